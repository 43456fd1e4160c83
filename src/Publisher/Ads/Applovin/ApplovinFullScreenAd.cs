/*
 * Adds to the shared ad events those of ads that fill the screen; Follow attaches this ad's On
 * methods to another ad, so that its events are raised here too.
 */
namespace QuillmoorGames.MarqueeModule.Services.Applovin;

abstract class ApplovinFullScreenAd : ApplovinAd, IAdFullScreen
{
    public event Action? FailedToShow, Rewarded;
    public event Action<bool>? Closed;

    protected void OnFailedToShow() { Note(); FailedToShow.Raise(); }
    protected void OnRewarded() => Rewarded.Raise();
    protected virtual void OnClosed(bool watched) { Note(); Closed.Raise(watched); }

    protected void Follow(IAdFullScreen ad)
    {
        base.Follow(ad);
        ad.FailedToShow += OnFailedToShow;
        ad.Rewarded += OnRewarded;
        ad.Closed += OnClosed;
    }
}
