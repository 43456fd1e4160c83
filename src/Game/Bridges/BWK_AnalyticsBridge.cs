/*
 * Passes ads, level progress, resources and custom events on to whichever of three services
 * Tallyho has. Game gets nearly everything, App most of it, and Attribution only level sections,
 * restarts and design events. Callers with typed values go straight through, while names given as
 * text are checked by Know first. Names and values differ from service to service, so a change to
 * one event has to be made for each of them.
 */
using QuillmoorGames;

namespace Brindle.Game;

/// <summary>
/// The game's only way to analytics: turns each moment into events of up to three services. Without them, or with a word that
/// they don't know, nothing is reported and the game goes on.
/// </summary>
public sealed class BWK_AnalyticsBridge : Component
{
    const string Sdk = "Marquee";

    /// <summary>Reports the ad below as shown whenever this is switched on.</summary>
    public bool SuggestRWAdOnEnable;
    public string SuggestedRewardedAdName = "Ad Name";
    public string EventNameDivider = ":";

    /// <summary>
    /// Looked up anew at each use; where there is none, the ?. at each call skips it.
    /// </summary>
    static IGameAnalyticsService? Game => Tallyho.Service<IGameAnalyticsService>();
    static IFirebaseAnalyticsService? App => Tallyho.Service<IFirebaseAnalyticsService>();
    static IAdjustAnalyticsService? Attribution => Tallyho.Service<IAdjustAnalyticsService>();

    protected override void OnEnabled()
    {
        if (SuggestRWAdOnEnable) AdAnalytics(SuggestedRewardedAdName, AdAction.Show, AdType.RewardedVideo);
    }

    /// <summary>For designers: nobody has given the ad a name yet.</summary>
    public bool CheckRVName() => SuggestedRewardedAdName is "" or "Ad Name";

    public void AdAnalytics(string adName, AdAction action, AdType type)
    {
        // The name joins action, type and ad, as in "Show_RewardedVideo:Ad Name".
        Game?.SendAdEvent(action, type, Sdk, $"{action}_{type}:{adName}");
        // Clicks go to Game alone; the other actions reach App too.
        if (action == AdAction.Clicked) return;
        App?.SendCustom("ad_event", new() { ["ad_name"] = adName, ["ad_action"] = $"{action}", ["ad_type"] = $"{type}", ["ad_sdk_name"] = Sdk });
    }

    // ---- Levels

    public void LevelStart(string levelId) => SendProgressionEvent(ProgressionStatus.Start, "level_" + levelId, null);
    public void LevelCompleted(string levelId) => SendProgressionEvent(ProgressionStatus.Complete, "level_" + levelId, null);

    public void LevelRestarted(string levelId)
    {
        // A restart has no progression status here, so it goes out as custom events. For level "3"
        // that is "level3_restart" here and "level_restart:level_3" below, with the default
        // divider.
        Attribution?.SendCustom($"level{levelId}_restart");
        SendCustomEvent(FormatEventName("level_restart", "level_" + levelId), -1);
    }

    public void SendProgressionEvent(ProgressionStatus status, string progression, Dictionary<string, object>? parameters)
    {
        Game?.SendProgressionEvent(status, progression, parameters);
        TellApp(status, progression, parameters);
    }

    /// <summary>For content; a score of -1 is none.</summary>
    public void SendProgressionEvent(string statusName, string progression, int score)
    {
        // An unknown status ends it before any service is told; Know has logged it by then.
        if (!Know<ProgressionStatus>(statusName, out var status)) return;
        if (score == -1)
        {
            Game?.SendProgressionEvent(status, progression);
            Log.Say($"Analytics Event Progression: {statusName}, {progression}");
        }
        else
        {
            Game?.SendProgressionEvent(status, progression, score);
            Log.Say($"Analytics Event Progression: {statusName}, {progression}, {score}");
        }
        // App hears of the progression but not of the score.
        TellApp(status, progression, null);
    }

    static void TellApp(ProgressionStatus status, string progression, Dictionary<string, object>? parameters)
    {
        // Whatever is neither Undefined nor Start counts as an end, and as a success only if it is
        // Complete.
        switch (status)
        {
            case ProgressionStatus.Undefined: App?.SendCustom(progression, parameters); break;
            case ProgressionStatus.Start: App?.SendLevelStart(progression, parameters); break;
            default: App?.SendLevelEnd(progression, status == ProgressionStatus.Complete, parameters); break;
        }
    }

    /// <summary>A section of a level begins. Levels outside of the main story have none.</summary>
    public void CheckPointForStartLevel(int level, Dictionary<string, object>? parameters)
    {
        if (GManager.instance.isOnExtraLevel) return;
        Attribution?.SendCustom(TallyhoUtility.GetLevelEventName(level, "start"));
        // Level 3 is "level3" for App and "Level 3" for Game, while LevelStart("3") sends
        // "level_3" to both: reports see these as different names.
        App?.SendLevelStart($"level{level}", parameters);
        Game?.SendProgressionEvent(ProgressionStatus.Start, $"Level {level}", parameters);
    }

    public void CheckPointForFinishLevel(int level, Dictionary<string, object>? parameters)
    {
        // Same rule as at the start, so no section is finished that was never begun.
        if (GManager.instance.isOnExtraLevel) return;
        Attribution?.SendCustom(TallyhoUtility.GetLevelEventName(level, "complete"));
        App?.SendLevelEnd($"level{level}", true, parameters);
        Game?.SendProgressionEvent(ProgressionStatus.Complete, $"Level {level}", parameters);
    }

    // ---- Everything else

    /// <summary>A value of -1 is none.</summary>
    public void SendCustomEvent(string eventName, float value)
    {
        // Only exactly -1 means none; 0 is sent as a value.
        if (value == -1)
        {
            Game?.SendDesignEvent(eventName);
            Log.Say("Analytics Event Custom: " + eventName);
        }
        else
        {
            Game?.SendDesignEvent(eventName, value);
            Log.Say($"Analytics Event Custom: {eventName}, {value}");
        }
        // App gets the bare name, even when Game got a value.
        App?.SendCustom(eventName);
    }

    public void SendCustomEventDictionary(string eventName, Dictionary<string, object> parameters)
    {
        Game?.SendDesignEvent(eventName, parameters);
        App?.SendCustom(eventName, parameters);
    }

    public void TrackDesignEvent(string eventName)
    {
        // Sends a real 0, unlike SendCustomEvent with -1, and leaves App out.
        Game?.SendDesignEvent(eventName, 0);
        Attribution?.SendCustom(eventName);
    }

    public void SendResourceEvent(string flowTypeName, string currency, float amount, (string type, string id) item)
    {
        // Only Game gets resources; an unknown flow is logged and dropped.
        if (Know<ResourceFlowType>(flowTypeName, out var flow)) Game?.SendResourceEvent(flow, currency, amount, item.type, item.id);
    }

    /// <summary>
    /// Goes by way of the text so that Know checks it as well: a number cast to the enum without a
    /// name there is refused.
    /// </summary>
    public void SendResourceEvent(ResourceFlowType flowType, string currency, float amount, (string type, string id) item) =>
        SendResourceEvent($"{flowType}", currency, amount, item);

    /// <summary>The name ends before the first of the last three parts that is empty.</summary>
    public string FormatEventName(string a1, string a2, string a3 = "", string a4 = "", string a5 = "") =>
        string.Join(EventNameDivider, [a1, a2, .. new[] { a3, a4, a5 }.TakeWhile(part => part != "")]);

    static bool Know<T>(string name, out T value) where T : struct, Enum
    {
        // TryParse also accepts digits, so "99" would pass as a value that no member has;
        // IsDefined turns it away. Upper and lower case must match.
        var known = Enum.TryParse(name, out value) && Enum.IsDefined(value);
        if (!known) Log.Error($"Analytics know no {typeof(T).Name} '{name}'.");
        return known;
    }
}
