/*
 * Turns the calls of IGameAnalyticsService into reports for one EventCollector. Inject registers
 * the service with Tallyho, Initialize starts the collector's loop, and the many Send overloads
 * come down to a call of Add with a kind and named facts, partly by way of AddAd and AddProgress.
 * Add leaves out facts that are null, writes enum values by name and keeps the caller's own fields
 * in a dictionary apart from the facts.
 */
namespace QuillmoorGames;

/// <summary>Reports how the game is played to a collector of our own. It is part of the game when <see cref="CollectorConfig"/> has an address.</summary>
public sealed class GameAnalyticsAnalyticsService : Service<GameAnalyticsAnalyticsService, Tallyho, TallyhoConfig, TallyhoDebugger>, IGameAnalyticsService
{
    readonly EventCollector collector;

    public override ILog Logger { get; } = LogManager.GetLogger("Tallyho-GameAnalytics");

    /// <summary>
    /// Without a configuration the defaults stand in, so the collector's config is never null.
    /// Logger can be passed here because property initializers run before the body of the
    /// constructor.
    /// </summary>
    public GameAnalyticsAnalyticsService() => collector = new(QMUtility.LoadConfig<CollectorConfig>() ?? new(), Logger);

    [StartUp(Phase.BeforeFirstScene)]
    static void Inject()
    {
        // The pattern fails for a missing configuration as well as for an empty address, and in
        // both cases nothing is registered here.
        if (QMUtility.LoadConfig<CollectorConfig>() is { Address: not "" }) Instance.RegisterToModule();
    }

    protected override void RegisterToModule() => Tallyho.RegisterService(this);

    /// <summary>What was reported before waits until the player has been asked.</summary>
    protected override void Initialize(Action<InitializationResult> setResult)
    {
        // The result follows at once and says nothing about whether the address can be reached:
        // the loop begins by waiting for Pace seconds before its first request.
        collector.Run().Start();
        setResult(InitializationResult.Initialized);
    }

    public void SendCustom(string eventName, Dictionary<string, object>? parameters = null) => SendDesignEvent(eventName, parameters);

    /// <summary>
    /// The null picks the overload with the dictionary, since a float can't be null; the report
    /// then has no "fields".
    /// </summary>
    public void SendDesignEvent(string eventName) => SendDesignEvent(eventName, null);
    public void SendDesignEvent(string eventName, float value) => SendDesignEvent(eventName, value, null);
    /// <summary>
    /// The dictionary is kept by reference until the list is serialized, so a caller who changes it
    /// after the call changes the waiting report too. Its entries are nested under "fields" and
    /// can't overwrite "event" or "time".
    /// </summary>
    public void SendDesignEvent(string eventName, Dictionary<string, object>? fields) => collector.Add("design", fields, ("event", eventName));
    public void SendDesignEvent(string eventName, float value, Dictionary<string, object>? fields) => collector.Add("design", fields, ("event", eventName), ("value", value));

    public void SendBusinessEvent(string currency, int amount, string itemType, string itemId, string cartType) => SendBusinessEvent(currency, amount, itemType, itemId, cartType, null);
    public void SendBusinessEvent(string currency, int amount, string itemType, string itemId, string cartType, Dictionary<string, object>? fields) =>
        collector.Add("business", fields, ("currency", currency), ("amount", amount), ("itemType", itemType), ("item", itemId), ("cart", cartType));

    public void SendErrorEvent(ErrorSeverity severity, string message) => SendErrorEvent(severity, message, null);
    public void SendErrorEvent(ErrorSeverity severity, string message, Dictionary<string, object>? fields) => collector.Add("error", fields, ("severity", severity), ("message", message));

    public void SendResourceEvent(ResourceFlowType flowType, string currency, float amount, string itemType, string itemId) => SendResourceEvent(flowType, currency, amount, itemType, itemId, null);
    public void SendResourceEvent(ResourceFlowType flowType, string currency, float amount, string itemType, string itemId, Dictionary<string, object>? fields) =>
        collector.Add("resource", fields, ("flow", flowType), ("currency", currency), ("amount", amount), ("itemType", itemType), ("item", itemId));

    // ---- Ads

    public void SendAdEvent(AdAction action, AdType type, string sdkName, string placement) => AddAd(action, type, sdkName, placement);
    public void SendAdEvent(AdAction action, AdType type, string sdkName, string placement, long duration) => AddAd(action, type, sdkName, placement, duration);
    /// <summary>
    /// The reason has to be passed by name, because duration comes before it in AddAd.
    /// </summary>
    public void SendAdEvent(AdAction action, AdType type, string sdkName, string placement, AdError noAdReason) => AddAd(action, type, sdkName, placement, reason: noAdReason);
    public void SendAdEvent(AdAction action, AdType type, string sdkName, string placement, Dictionary<string, object>? fields) => AddAd(action, type, sdkName, placement, fields: fields);
    public void SendAdEvent(AdAction action, AdType type, string sdkName, string placement, long duration, Dictionary<string, object>? fields) => AddAd(action, type, sdkName, placement, duration, fields: fields);
    public void SendAdEvent(AdAction action, AdType type, string sdkName, string placement, AdError noAdReason, Dictionary<string, object>? fields) => AddAd(action, type, sdkName, placement, reason: noAdReason, fields: fields);

    /// <summary>
    /// Whatever an overload doesn't know stays null here and is then missing from the report. A
    /// duration of 0 isn't null and is kept: a call with 0 gives a "duration" of 0 and no "reason",
    /// while one with neither has neither key.
    /// </summary>
    void AddAd(AdAction action, AdType type, string sdkName, string placement, long? duration = null, AdError? reason = null, Dictionary<string, object>? fields = null) =>
        collector.Add("ad", fields, ("action", action), ("type", type), ("sdk", sdkName), ("placement", placement), ("duration", duration), ("reason", reason));

    /// <summary>
    /// A text that is null loses its key in the report, while an empty text is kept as it is. A
    /// revenue of 0 is reported as 0.
    /// </summary>
    public void SendImpressionEvent(string adUnitId, string adUnitFormat, string networkName, string placement, string creativeId,
        double revenue, string countryCode, string sdkName, string sdkVersion, string rawData) =>
        collector.Add("impression", null, ("unit", adUnitId), ("format", adUnitFormat), ("network", networkName), ("placement", placement), ("creative", creativeId),
            ("revenue", revenue), ("country", countryCode), ("sdk", sdkName), ("sdkVersion", sdkVersion));

    // ---- Progress

    public void SendProgressionEvent(ProgressionStatus status, string progression1) => AddProgress(status, [progression1]);
    public void SendProgressionEvent(ProgressionStatus status, string progression1, int score) => AddProgress(status, [progression1], score);
    /// <summary>
    /// A literal null as the third argument fits both this overload and the one with the
    /// dictionary, so such a call compiles only with a cast or with the argument's name, as in
    /// "fields: null".
    /// </summary>
    public void SendProgressionEvent(ProgressionStatus status, string progression1, string progression2) => AddProgress(status, [progression1, progression2]);
    public void SendProgressionEvent(ProgressionStatus status, string progression1, string progression2, int score) => AddProgress(status, [progression1, progression2], score);
    public void SendProgressionEvent(ProgressionStatus status, string progression1, Dictionary<string, object>? fields) => AddProgress(status, [progression1], fields: fields);
    public void SendProgressionEvent(ProgressionStatus status, string progression1, string progression2, string progression3) => AddProgress(status, [progression1, progression2, progression3]);
    public void SendProgressionEvent(ProgressionStatus status, string progression1, int score, Dictionary<string, object>? fields) => AddProgress(status, [progression1], score, fields);
    public void SendProgressionEvent(ProgressionStatus status, string progression1, string progression2, string progression3, int score) => AddProgress(status, [progression1, progression2, progression3], score);
    public void SendProgressionEvent(ProgressionStatus status, string progression1, string progression2, Dictionary<string, object>? fields) => AddProgress(status, [progression1, progression2], fields: fields);
    public void SendProgressionEvent(ProgressionStatus status, string progression1, string progression2, int score, Dictionary<string, object>? fields) => AddProgress(status, [progression1, progression2], score, fields);
    public void SendProgressionEvent(ProgressionStatus status, string progression1, string progression2, string progression3, Dictionary<string, object>? fields) => AddProgress(status, [progression1, progression2, progression3], fields: fields);
    public void SendProgressionEvent(ProgressionStatus status, string progression1, string progression2, string progression3, int score, Dictionary<string, object>? fields) => AddProgress(status, [progression1, progression2, progression3], score, fields);

    /// <summary>
    /// The one to three steps travel as a single array in the order given, so its length tells how
    /// many there were. Steps "a" and "b" with a score of 0 give a "progression" of ["a","b"] and a
    /// "score" of 0; without a score that key is missing.
    /// </summary>
    void AddProgress(ProgressionStatus status, string[] progression, int? score = null, Dictionary<string, object>? fields = null) =>
        collector.Add("progression", fields, ("status", status), ("progression", progression), ("score", score));
}
