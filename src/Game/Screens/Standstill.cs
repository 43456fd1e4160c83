namespace Brindle.Game;

/// <summary>For a window that waits for an answer: a fight below it stands still, also one that begins there by itself, and the mouse is free until it is gone.</summary>
public sealed class Standstill : Component
{
    bool holds;

    protected override void OnCreated() => Object.Add<PointerHold>(mouse => mouse.Held = false);

    protected override void OnEnabled() => OnFrame();

    protected override void OnFrame()
    {
        if (holds || GManager.Current is not { InFight: true }) return;
        holds = true;
        Time.Hold(this);
    }

    protected override void OnDisabled()
    {
        holds = false;
        Time.Release(this);
    }
}
