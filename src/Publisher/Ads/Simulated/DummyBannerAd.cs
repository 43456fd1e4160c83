/*
 * Tracks the state of a simulated banner and raises the events that go with it. Load resets all
 * flags and leaves the waiting to StartLoading if there is a network, or else fails at once. Hide
 * acts only on a banner that is showing, while Destroy acts in any state.
 */
namespace QuillmoorGames;

/// <summary>Keeps the account of a banner; nothing is drawn.</summary>
sealed class DummyBannerAd(DummyMediationService service) : DummyAd(service, "Banner", "BANNER"), IAdPartialScreen
{
    public event Action? Hidden, Destroyed;

    public bool IsDestroyed { get; private set; }
    public override bool Enabled => Config.OfferBanner;
    protected override (bool, int) Loading => (Config.LoadBannerSuccessfully, Config.LoadBannerDelay);
    protected override bool ShowsSuccessfully => Config.ShowBannerSuccessfully;

    /// <summary>Begins anew, whatever went on.</summary>
    public override void Load()
    {
        (IsLoaded, IsLoading, IsShowing, IsDestroyed) = (false, true, false, false);
        RaiseLoadedStatusChanged();
        if (InternetConnectionManager.NetworkReachability != Reachability.None)
        {
            StartLoading();
            return;
        }
        // Taken back before the events, so that a handler of the failure doesn't find the banner
        // still loading.
        IsLoading = false;
        RaiseLoadedStatusChanged();
        RaiseFailedToLoad();
    }

    public override void Show(string? adTag = null)
    {
        // A refused show changes no flag and raises no event; the caller learns of it only from
        // the log.
        if (!ShowsSuccessfully)
        {
            Logger.Error("Dummy Banner is failed to be shown");
            return;
        }
        Logger.Info("Dummy Banner is shown");
        IsShowing = true;
        RaiseShown(adTag);
    }

    public void Hide()
    {
        if (!IsShowing) return;
        Logger.Info("Dummy Banner is hidden");
        IsShowing = false;
        Hidden.Raise();
    }

    public void Destroy()
    {
        Logger.Info("Dummy Banner is destroyed");
        (IsLoaded, IsLoading, IsShowing, IsDestroyed) = (false, false, false, true);
        Destroyed.Raise();
    }
}
