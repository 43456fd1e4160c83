namespace QuillmoorGames;

/// <summary>Ads that take the whole screen until they are closed.</summary>
public abstract class FullScreenAd(string title) : AdFormat<IAdFullScreen>(title), IAdFullScreen
{
    public event Action? FailedToShow;
    public event Action<bool>? Closed;

    protected override void Begin(IAdFullScreen ad)
    {
        ad.FailedToShow += OnFailedToShow;
        ad.Closed += OnClosed;
    }

    protected virtual void OnFailedToShow() => FailedToShow.Raise();
    protected virtual void OnClosed(bool rewarded) => Closed.Raise(rewarded);
}
