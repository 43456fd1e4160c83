namespace Brindle.Game;

/// <summary>An image around the view that is there while people are slow.</summary>
public sealed class SlowMotionEdges : Component
{
    protected override void OnFrame() => GManager.Fade(Get<Image>()!, GManager.instance is { HasPlayer: true, _playerManager.IsSlowMotionActive: true } ? 1 : 0);
}
