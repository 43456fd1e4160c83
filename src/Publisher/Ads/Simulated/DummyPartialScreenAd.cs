/*
 * Simulates the ads that cover a part of the screen, by a strip that stands in their place. Load
 * starts over from any state, Show puts up a new strip, and Hide and Destroy take it away. The
 * flags are brought up to date before the events are raised. A subclass only gives the settings
 * and the picture.
 */
namespace QuillmoorGames;

abstract class DummyPartialScreenAd(DummyMediationService service, string title, string format, Func<DummyMediationServiceConfig, DummyManner> manner)
    : DummyAd(service, title, format, manner), IAdPartialScreen
{
    AdStrip? strip;

    public event Action? Hidden, Destroyed;

    /// <summary>What is seen where the ad would be.</summary>
    protected abstract Template<AdStrip>? Picture { get; }

    /// <summary>Begins anew, whatever went on.</summary>
    public override void Load()
    {
        (IsLoaded, IsLoading, IsShowing, IsDestroyed) = (false, true, false, false);
        // IsShowing is false from here on, so the strip of an ad that was still showing has to go
        // too.
        Remove();
        RaiseLoadedStatusChanged();
        if (Marquee.Online)
        {
            StartLoading();
            return;
        }
        IsLoading = false;
        RaiseLoadedStatusChanged();
        RaiseFailedToLoad();
    }

    public override void Show(string? adTag = null)
    {
        // Stands before Remove, so a refused show leaves an earlier strip where it is. No event
        // tells of the refusal.
        if (!Manner.Shows)
        {
            Logger.Error($"Dummy {Title} is failed to be shown");
            return;
        }
        Logger.Info($"Dummy {Title} is shown");
        // A second Show without a Hide would otherwise leave the first strip on the screen, with
        // nothing referring to it.
        Remove();
        // Without a picture strip is null, yet the ad counts as showing and Shown is raised.
        strip = Picture?.Make();
        strip?.Object.Keep();
        IsShowing = true;
        RaiseShown(adTag);
    }

    public void Hide()
    {
        if (!IsShowing) return;
        Logger.Info($"Dummy {Title} is hidden");
        IsShowing = false;
        Remove();
        Hidden.Raise();
    }

    /// <summary>
    /// Unlike Hide, this raises its event in any state. While IsDestroyed stays set, a load still
    /// waiting in the base class ends without an event; the next Load clears it.
    /// </summary>
    public void Destroy()
    {
        Logger.Info($"Dummy {Title} is destroyed");
        (IsLoaded, IsLoading, IsShowing, IsDestroyed) = (false, false, false, true);
        Remove();
        Destroyed.Raise();
    }

    void Remove() => strip?.Object.Destroy();
}

sealed class DummyBannerAd(DummyMediationService service) : DummyPartialScreenAd(service, "Banner", "BANNER",
    config => new(config.OfferBanner, config.LoadBannerSuccessfully, config.LoadBannerDelay, config.ShowBannerSuccessfully))
{
    protected override Template<AdStrip>? Picture => Config.BannerPicture;
}

sealed class DummyMrecAd(DummyMediationService service) : DummyPartialScreenAd(service, "Mrec", "MREC",
    config => new(config.OfferMrec, config.LoadMrecSuccessfully, config.LoadMrecDelay, config.ShowMrecSuccessfully))
{
    protected override Template<AdStrip>? Picture => Config.MrecPicture;
}
