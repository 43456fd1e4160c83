/*
 * Adds hiding and destroying to the shared ad events, for ads that cover a part of the screen.
 */
namespace QuillmoorGames.MarqueeModule.Services.Applovin;

abstract class ApplovinPartialScreenAd : ApplovinAd, IAdPartialScreen, IApplovinAd
{
    public event Action? Hidden, Destroyed;

    /// <summary>
    /// Without a chosen ad, or with one of another kind, this is false.
    /// </summary>
    public virtual bool IsDestroyed => Chosen is ApplovinPartialScreenAd { IsDestroyed: true };
    public abstract void Hide();
    public abstract void Destroy();

    protected void OnHidden() { Note(); Hidden.Raise(); }
    protected void OnDestroyed() { Note(); Destroyed.Raise(); }

    protected void Follow(IAdPartialScreen ad)
    {
        base.Follow(ad);
        ad.Hidden += OnHidden;
        ad.Destroyed += OnDestroyed;
    }

    /// <summary>
    /// Must undo exactly what Follow attached, or an ad that was left would still be heard.
    /// </summary>
    protected void Leave(IAdPartialScreen ad)
    {
        base.Leave(ad);
        ad.Hidden -= OnHidden;
        ad.Destroyed -= OnDestroyed;
    }
}
