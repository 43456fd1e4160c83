namespace Brindle.Game;

/// <summary>An image around the view that beats like a heart while the marksman can't take much more.</summary>
public sealed class WeakEdges : Component
{
    const float Weak = .3f;                             // of his health
    const float Beats = 1.2f, Least = .35f, Most = .65f;        // a second, and how much is seen between and at them

    protected override void OnFrame()
    {
        var weak = GManager.instance is { HasPlayer: true, _playerManager: { IsDead: false, _health: var health } } && health._Health < health.Max * Weak;
        GManager.Fade(Get<Image>()!, weak ? float.Lerp(Least, Most, MathF.Pow(MathF.Sin((float)(Time.Now * Beats % 1) * MathF.PI), 4)) : 0);
    }
}
