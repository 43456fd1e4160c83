/*
 * Reports loaded ads, errors and player actions to Firebase and GameAnalytics, and holds the
 * shortcuts to services, logger and config that the revenue half uses too. Each Send method builds
 * two sets of facts, Facts for Firebase and Unit for GameAnalytics, and both are put together by
 * With. The services are looked up at each use, and one that is absent is skipped.
 */
namespace QuillmoorGames;

/// <summary>Tells analytics which ads come, what goes wrong with them and what the player does. Their money is in MarqueeUtility.Revenue.cs.</summary>
public static partial class MarqueeUtility
{
    static ILog Logger => Marquee.Instance.Logger;
    /// <summary>
    /// Taken to exist: the reports must not run before Marquee has its config.
    /// </summary>
    static MarqueeConfig Config => Marquee.Config!;

    static IAdjustAnalyticsService? Adjust => Tallyho.Service<IAdjustAnalyticsService>();
    static IFirebaseAnalyticsService? Firebase => Tallyho.Service<IFirebaseAnalyticsService>();
    static IGameAnalyticsService? GameAnalytics => Tallyho.Service<IGameAnalyticsService>();

    public static void SendAdData(AdDTO ad)
    {
        Logger.Info("Sending ad data events to Firebase...");
        // The format becomes part of the event's name: INTER gives inter_loaded.
        Firebase?.SendCustom(ad.Format.ToLowerInvariant() + "_loaded", Facts(ad, ("ad_loading_duration", ad.LoadingDuration), ("ad_waterfall_latency", ad.WaterfallLatency)));
        Logger.Info("Sending ad data events to GameAnalytics...");
        GameAnalytics?.SendAdEvent(QuillmoorGames.AdAction.Loaded, TypeOf(ad), ad.Source, ad.Tag,
            Unit(ad, ("ad_loading_duration", ad.LoadingDuration), ("ad_waterfall_latency", ad.WaterfallLatency)));
    }

    /// <summary>
    /// Also used for payments that were told twice; the kind of error is in ad_error_type.
    /// </summary>
    public static void SendAdErrorData(AdDTO ad, AdErrorDTO error)
    {
        (string, object)[] what = [("ad_error_type", $"{error.OpType}"), ("ad_error_reason", error.Reason)];
        Firebase?.SendCustom("ad_error_data", Facts(ad, what));
        GameAnalytics?.SendAdEvent(QuillmoorGames.AdAction.FailedShow, TypeOf(ad), ad.Source, ad.Tag, AdError.Undefined, Unit(ad, what));
    }

    /// <summary>For the game.</summary>
    public static void SendAdAction(MarqueeModule.AdAction action, AdDTO ad)
    {
        // Firebase gets the action's own name in lower case, such as ad_shown, while GameAnalytics
        // needs it translated to its own enum.
        Firebase?.SendCustom($"ad_{action}".ToLowerInvariant(), Facts(ad));
        GameAnalytics?.SendAdEvent(action switch
        {
            MarqueeModule.AdAction.Loaded => QuillmoorGames.AdAction.Loaded,
            MarqueeModule.AdAction.Shown => QuillmoorGames.AdAction.Show,
            MarqueeModule.AdAction.Watched => QuillmoorGames.AdAction.RewardReceived,
            MarqueeModule.AdAction.Clicked => QuillmoorGames.AdAction.Clicked,
            MarqueeModule.AdAction.Requested => QuillmoorGames.AdAction.Request,
            _ => QuillmoorGames.AdAction.Undefined,
        }, TypeOf(ad), ad.Source, ad.Tag, Unit(ad));
    }

    /// <summary>
    /// The comparison is case-sensitive. Leaderboards and medium rectangles count as banners, and a
    /// format not listed gives Undefined.
    /// </summary>
    static AdType TypeOf(AdDTO ad) => ad.Format switch
    {
        "BANNER" or "LEADER" or "MREC" => AdType.Banner,
        "INTER" => AdType.Interstitial,
        "REWARDED" => AdType.RewardedVideo,
        "APPOPEN" => AdType.AppOpen,
        _ => AdType.Undefined,
    };

    static Dictionary<string, object> Facts(AdDTO ad, params ReadOnlySpan<(string, object)> more) =>
        With(more, ("ad_platform", ad.MediationSource), ("ad_source", ad.Source), ("ad_unit_name", ad.Id), ("ad_format", ad.Format), ("ad_tag", ad.Tag));

    /// <summary>
    /// Shorter than Facts, because type, source and tag go to GameAnalytics as arguments of their
    /// own.
    /// </summary>
    static Dictionary<string, object> Unit(AdDTO ad, params ReadOnlySpan<(string, object)> more) => With(more, ("ad_platform", ad.MediationSource), ("ad_unit_id", ad.Id));

    static Dictionary<string, object> With(ReadOnlySpan<(string, object)> more, params ReadOnlySpan<(string Name, object Value)> first)
    {
        var facts = new Dictionary<string, object>();
        foreach (var (name, value) in first) facts[name] = value;
        // Written last and through the indexer, so an extra fact replaces a common one of the same
        // name instead of throwing.
        foreach (var (name, value) in more) facts[name] = value;
        return facts;
    }
}
