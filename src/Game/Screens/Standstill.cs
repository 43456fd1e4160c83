namespace Brindle.Game;

/// <summary>For a window that waits for an answer: should it open over a fight, that stands still and the mouse is free until it is gone.</summary>
public sealed class Standstill : Component
{
    protected override void OnCreated() => Object.Add<PointerHold>(mouse => mouse.Held = false);

    protected override void OnEnabled()
    {
        if (GManager.Current is { InFight: true }) Time.Hold(this);
    }

    protected override void OnDisabled() => Time.Release(this);
}
