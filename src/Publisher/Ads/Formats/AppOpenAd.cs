/*
 * Supplies the service's app open ad, its settings and its two caps to CappedAd, which does the
 * showing, and decides what follows a close.
 */
namespace QuillmoorGames;

/// <summary>Full-screen ads when the game is opened. Not every mediation service has them.</summary>
public sealed class AppOpenAd() : CappedAd("App open", "AppOpenAdNextShowTime")
{
    protected override IAdFullScreen? Ad => (Marquee.Service as IAppOpenAdHandler)?.AppOpen;
    protected override RevenueEvents Events => Config.AppOpenEvents;
    protected override bool LoadsAfterClose => Config.AutoLoadAppOpenAfterClose;
    protected override (int First, int Next) Caps => (Config.FirstAppOpenShowCap, Config.AppOpenShowCap);

    protected override void LogCap(double seconds) => Logger.Error($"Can't show open ads. Wait {seconds} seconds...");

    protected override void OnClosed(bool rewarded)
    {
        // The cap starts before Closed is raised, so a handler that shows another one at once
        // already meets it.
        StartCap();
        base.OnClosed(true);
        LoadNext("AutoLoadAppOpenAfterClose", "open ads");
    }
}
