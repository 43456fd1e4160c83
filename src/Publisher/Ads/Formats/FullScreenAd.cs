namespace QuillmoorGames;

/// <summary>Ads that take the whole screen until they are closed.</summary>
public abstract class FullScreenAd(string title) : AdFormat<IAdFullScreen>(title), IAdFullScreen
{
    const double Patience = 10;                         // real seconds in which an ad that was asked for must have come

    double askedAt = double.NegativeInfinity;

    public event Action? FailedToShow, Rewarded;
    public event Action<bool>? Closed;

    /// <summary>Whether the next one is loaded as soon as this one is closed.</summary>
    protected abstract bool LoadsAfterClose { get; }

    /// <summary>It is on the screen, or will be in a moment.</summary>
    internal bool HasScreen => IsShowing || Time.Real - askedAt < Patience;

    protected override void Subscribe(IAdFullScreen ad)
    {
        ad.FailedToShow += () =>
        {
            askedAt = double.NegativeInfinity;
            Marquee.Banner.ComeBack();                  // it waits if an ad before this one led here
            OnFailedToShow();
        };
        ad.Rewarded += () => Rewarded.Raise();
        ad.Closed += rewarded =>
        {
            askedAt = double.NegativeInfinity;
            OnClosed(rewarded);
        };
    }

    /// <summary>Asks the service for it, unless another one has the screen.</summary>
    protected bool TryShow(string? adTag)
    {
        if (Marquee.FullScreenAds.FirstOrDefault(ad => ad.HasScreen) is { } other)
        {
            Logger.Info($"{Title} has to wait for the end of {other.Title}");
            return false;
        }
        askedAt = Time.Real;
        Ad!.Show(adTag);
        return true;
    }

    protected virtual void OnFailedToShow() => FailedToShow.Raise();
    protected virtual void OnClosed(bool rewarded) => Closed.Raise(rewarded);

    protected void LoadNext(string setting, string name)
    {
        if (!LoadsAfterClose) return;
        Logger.Debug($"{setting} is enabled. Loading {name} automatically.");
        Load();
    }
}
