/*
 * Decides at construction whether interstitials come from one unit or from several that compete,
 * and leaves loading, showing and blocking to the base class.
 */
namespace QuillmoorGames.MarqueeModule.Services.Applovin;

sealed class BusinessInterstitialAd() : BusinessFullScreenAd(Choose())
{
    protected override string Tag => "[INTERBUSINESS] ";
    protected override (string, string, string) Words => ("Initialize current", "Load current", "Show current");
    protected override (string, string, string) BlockWords => ("Block loading", "Unblock loading", "Load was requested while blocked, will load now...");

    /// <summary>
    /// Static because it supplies the base constructor's argument, before the object is ready. A
    /// setting changed later doesn't swap the ad.
    /// </summary>
    static ApplovinFullScreenAd Choose()
    {
        Logger.Debug($"[INTERBUSINESS] Select {(Config.UseInterstitialRevenueOptimization ? "multi" : "default")} ad");
        return Config.UseInterstitialRevenueOptimization ? new MultiInterstitialAd(Config.InterstitialAdUnitIds) : new UnitInterstitialAd(Config.InterstitialID);
    }

    /// <summary>
    /// Of the names passed in, just the two results of a load reach the log.
    /// </summary>
    protected override void Note(string what = "")
    {
        if (what is nameof(OnFailedToLoad) or nameof(OnLoaded)) Trace(what);
    }
}
