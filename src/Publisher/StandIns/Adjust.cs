/*
 * Hands each call to a StandIn and lets that decide when and with which error to answer. InitSdk
 * has to come before TrackEvent, because event reports go to the delegates of the configs that it
 * collected in started. Without one, an event is still heard, but nobody gets a report.
 */
namespace QuillmoorGames;

/// <summary>Stands for Adjust, which tells where players came from. Here they came by themselves.</summary>
static class Adjust
{
    static readonly PerRun<StandIn> sdk = new(() => new(OutsideService.Adjust));
    static readonly PerRun<List<AdjustConfig>> started = new(() => []);

    public static StandIn SDK => sdk.Value;

    /// <inheritdoc cref="Firebase.SendsData"/>
    public static bool SendsData => false;

    public static void InitSdk(AdjustConfig config)
    {
        SDK.Hear("InitSdk", config);
        started.Value.Add(config);
        // A null error picks the success delegate; either way the report carries the error as its
        // message.
        SDK.Answer(error => (error == null ? config.SessionSuccessDelegate : config.SessionFailureDelegate)(new(error)));
        GetAttribution(config.AttributionChangedDelegate);
        if (Marquee.BeganAsFirst && QMUtility.LoadConfig<StandInConfig>() is { DeferredDeeplink: not "" and var link }) SDK.Answer(_ => config.DeferredDeeplinkDelegate(link));
    }

    public static void GetAdid(Action<string> callback) => SDK.Answer(_ => callback(AdvertisingIdClient.GetId()));
    /// <summary>
    /// The attribution is the same each time, even when the answer carries an error.
    /// </summary>
    public static void GetAttribution(Action<AdjustAttribution> callback) => SDK.Answer(_ => callback(new("Organic", "Organic", "")));

    public static void TrackEvent(AdjustEvent adjustEvent)
    {
        SDK.Hear("TrackEvent", adjustEvent);
        SDK.Answer(error =>
        {
            // The list is read when the answer comes, not when the event is tracked. Each config
            // started by then gets its own report, with the event's token to tell which event it
            // was.
            foreach (var config in started.Value) (error == null ? config.EventSuccessDelegate : config.EventFailureDelegate)(new(error, adjustEvent.Token));
        });
    }

    public static void TrackAdRevenue(AdjustAdRevenue revenue) => SDK.Hear("TrackAdRevenue", revenue);
    public static void TrackMeasurementConsent(bool consent) => SDK.Hear("TrackMeasurementConsent", consent);
    public static void TrackThirdPartySharing(AdjustThirdPartySharing sharing) => SDK.Hear("TrackThirdPartySharing", sharing);
    public static void ProcessDeeplink(string link) => SDK.Hear("ProcessDeeplink", link);
    public static void SwitchToOfflineMode() => SDK.Hear("SwitchToOfflineMode");
    public static void SwitchBackToOnlineMode() => SDK.Hear("SwitchBackToOnlineMode");
    public static void OnPause() => SDK.Hear("OnPause");
    public static void OnResume() => SDK.Hear("OnResume");
}
