/*
 * Passes the game's show, hide and destroy calls to the service's ad object, skipping those that
 * would change nothing, and raises that object's Hidden and Destroyed events as its own.
 */
namespace QuillmoorGames;

/// <summary>Ads that stay on a part of the screen until they are hidden.</summary>
public abstract class PartialScreenAd(string title) : AdFormat<IAdPartialScreen>(title), IAdPartialScreen
{
    public event Action? Hidden, Destroyed;

    public bool IsDestroyed => Ad is { IsDestroyed: true };

    protected override void Subscribe(IAdPartialScreen ad)
    {
        ad.Hidden += () => Hidden.Raise();
        ad.Destroyed += () => Destroyed.Raise();
    }

    public override void Show(string? adTag = null)
    {
        if (!IsUsable()) return;
        if (IsShowing) Logger.Info($"{Title} is already showing");
        else Ad!.Show(adTag);
    }

    public virtual void Hide()
    {
        if (!IsUsable()) return;
        if (IsShowing) Ad!.Hide();
        else Logger.Info($"{Title} is already hidden");
    }

    public void Destroy()
    {
        // Unlike Show and Hide this doesn't ask IsUsable, so it also works while the format is
        // disabled; without an ad object nothing happens.
        if (IsDestroyed) Logger.Info($"{Title} is already destroyed");
        else Ad?.Destroy();
    }
}
