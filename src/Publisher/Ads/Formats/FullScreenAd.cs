namespace QuillmoorGames;

/// <summary>Ads that take the whole screen until they are closed.</summary>
public abstract class FullScreenAd(string title) : AdFormat<IAdFullScreen>(title), IAdFullScreen
{
    bool hidBanner;

    public event Action? FailedToShow;
    public event Action<bool>? Closed;

    /// <summary>Whether the next one is loaded as soon as this one is closed.</summary>
    protected abstract bool LoadsAfterClose { get; }

    protected override void Subscribe(IAdFullScreen ad)
    {
        ad.FailedToShow += OnFailedToShow;
        ad.Closed += OnClosed;
    }

    protected virtual void OnFailedToShow() => FailedToShow.Raise();
    protected virtual void OnClosed(bool rewarded) => Closed.Raise(rewarded);

    protected void LoadNext(string setting, string name)
    {
        if (!LoadsAfterClose) return;
        Logger.Debug($"{setting} is enabled. Loading {name} automatically.");
        Load();
    }

    /// <summary>The banner makes room, if it is there, and comes back afterwards.</summary>
    protected void HideBanner()
    {
        hidBanner = Marquee.Banner.IsShowing;
        if (hidBanner) Marquee.Banner.Hide();
    }

    protected void ShowBannerAgain()
    {
        if (hidBanner) Marquee.Banner.Show();
    }
}
