/*
 * Ties a kind of full-screen ad to its SDK events and calls, so that UnitFullScreenAd can run them
 * all with the same code.
 */
namespace QuillmoorGames.MarqueeModule.Services.Applovin;

/// <summary>How the SDK deals with one kind of full-screen ads, and how the log names it.</summary>
sealed record FullScreenKind(string Format, string Title, string LogName, MaxAdCallbacks Events,
    Action<string> Load, Func<string, bool> IsReady, Action<string, string?, string> Show)
{
    /// <summary>
    /// LogName goes into event lines as it stands, so "RewardedAd" gives "OnRewardedAdLoaded". The
    /// format goes to the unit's records.
    /// </summary>
    public static readonly FullScreenKind
        Interstitial = new("INTER", "Interstitial", "Interstitial", MaxSdkCallbacks.Interstitial, MaxSdk.LoadInterstitial, MaxSdk.IsInterstitialReady, MaxSdk.ShowInterstitial),
        RewardedVideo = new("REWARDED", "Rewarded Video", "RewardedAd", MaxSdkCallbacks.Rewarded, MaxSdk.LoadRewardedAd, MaxSdk.IsRewardedAdReady, MaxSdk.ShowRewardedAd),
        AppOpen = new("APPOPEN", "App Open", "AppOpenAd", MaxSdkCallbacks.AppOpen, MaxSdk.LoadAppOpenAd, MaxSdk.IsAppOpenAdReady, MaxSdk.ShowAppOpenAd);
}
