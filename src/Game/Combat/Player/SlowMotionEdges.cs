namespace Brindle.Game;

/// <summary>An image around the view that is there while people are slow.</summary>
public sealed class SlowMotionEdges : Component
{
    const float Seconds = .3f;

    protected override void OnEnabled()
    {
        Listen(PlayerManager.SlowMotionStartEvent, () => Get<Image>()!.FadeTo(1, Seconds));
        Listen(PlayerManager.SlowMotionFinishEvent, () => Get<Image>()!.FadeTo(0, Seconds));
    }
}
