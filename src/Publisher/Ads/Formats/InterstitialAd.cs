/*
 * Ties the service's interstitial to the settings and caps that CappedAd works with, and has the
 * banner step aside while the ad is shown. Each close starts the cap, brings back the banner,
 * tells the game and then loads the next ad.
 */
namespace QuillmoorGames;

/// <summary>Full-screen ads between two levels.</summary>
public sealed class InterstitialAd() : CappedAd("Interstitial", "InterstitialAdNextShowTime")
{
    protected override IAdFullScreen? Ad => Marquee.Service?.Interstitial;
    protected override RevenueEvents Events => Config.InterstitialEvents;
    protected override bool LoadsAfterClose => Config.AutoLoadInterstitialAfterClose;
    protected override (int First, int Next) Caps => (Config.FirstInterstitialShowCap, Config.InterstitialShowCap);

    protected override void LogCap(double seconds) => Logger.Warn($"Won't show interstitial. Wait {seconds} seconds...");

    protected override void OnShown(AdDTO data)
    {
        base.OnShown(data);
        Marquee.Banner.MakeRoom();
    }

    protected override void OnClosed(bool rewarded)
    {
        StartCap();
        // Before Closed is raised: if a handler shows another full-screen ad, that one finds the
        // banner visible and can hide it again.
        Marquee.Banner.ComeBack();
        base.OnClosed(true);
        LoadNext("AutoLoadInterstitialAfterClose", "interstitial");
    }

    protected override void CountImpression()
    {
        Marquee.InterstitialImpressionCount++;
        MarqueeUtility.ProcessAndSendImpressionCountEvents();
    }
}
