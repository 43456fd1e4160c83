namespace Brindle;

/// <summary>
/// Holds the mouse for looking around while its object is active, or frees it for a screen above, also if the game comes
/// in below that later.
/// </summary>
public sealed class PointerHold : Component
{
    static readonly PerRun<List<PointerHold>> all = new(() => []);

    public bool Held = true;

    protected override void OnEnabled()
    {
        all.Value.Add(this);
        Decide();
    }

    protected override void OnDisabled()
    {
        all.Value.Remove(this);
        Decide();
    }

    static void Decide() => Input.Captured = all.Value is { Count: > 0 } now && now.TrueForAll(hold => hold.Held);
}
