namespace QuillmoorGames;

/// <summary>Stands for the ad network Admost. What it knows from afar is in <see cref="AMRRemoteConfig"/>.</summary>
static class AMRSDK
{
    static readonly PerRun<StandIn> sdk = new(() => new(OutsideService.Admost));

    public static StandIn SDK => sdk.Value;

    /// <inheritdoc cref="Firebase.SendsData"/>
    public static bool SendsData => false;

    /// <summary>Calls back with whether it works, and with what is wrong if it doesn't.</summary>
    public static void startWithConfig(AMRSdkConfig config, Action<bool, string> initialized)
    {
        SDK.Hear("startWithConfig", config);
        SDK.Answer(error => initialized(error == null, error ?? ""));
    }

    public static void setAdjustUserId(string id) => SDK.Hear("setAdjustUserId", id);
    public static void trackAdmobMediationRevenue(AMRAdFormat format, double revenue, string placementId, string adUnitId) => SDK.Hear("trackAdmobMediationRevenue", format, revenue, placementId, adUnitId);
    public static void trackIAPForAndroid(string product, decimal price, string currency) => SDK.Hear("trackIAPForAndroid", product, price, currency);
}

enum AMRAdFormat { INTER, REWARDED, REWARDED_INTER, APPOPEN, BANNER, NATIVE, LEADER, MREC }

/// <summary>Flags are "1" or "0". A consent that isn't known is null.</summary>
sealed record AMRSdkConfig(string ApplicationIdAndroid, string IsUserChild, bool IsHuaweiApp, bool IsApiHttps, string? UserConsent, string SubjectToGDPR, string SubjectToCCPA);
