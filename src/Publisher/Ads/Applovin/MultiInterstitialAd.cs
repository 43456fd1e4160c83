/*
 * Sets up the shared multi-unit logic for interstitials, with one unit for each ID. The timeout
 * name differs from the rewarded one, so the two waits stay apart.
 */
namespace QuillmoorGames.MarqueeModule.Services.Applovin;

sealed class MultiInterstitialAd(IEnumerable<string> ids) :
    MultiFullScreenAd<UnitInterstitialAd>("Interstitial", "FirstInterstitialTimeoutContext", ids.Select(id => new UnitInterstitialAd(id)))
{
    protected override string Tag => "[MULTIINTERAD] ";
    protected override string Plural => "interstitials";
    protected override float FirstTimeout => Config.FirstInterstitialTimeout;
    protected override float ForceSwitchInterval => Config.InterstitialForceSwitchInterval;
    protected override bool LoadsAfterClose => Marquee.Config!.AutoLoadInterstitialAfterClose;
}
