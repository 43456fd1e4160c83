namespace Brindle.Toolkit;

/// <summary>Tells whether the machine is quick enough for something, and when that changes. The game itself measures it.</summary>
public sealed class PerformanceCheck : Component
{
    /// <summary>The quality that it takes, up to 2.</summary>
    public int Level = 1;
    public EventList High, Low;

    bool? quick;

    protected override void OnFrame()
    {
        var now = Quality.Level >= Level;
        if (now == quick) return;
        quick = now;
        (now ? High : Low).Raise();
    }
}
