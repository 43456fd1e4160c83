namespace Brindle.Toolkit;

/// <summary>Tells whether the machine is quick enough for something, and when that changes. The game itself measures it, unless a limit is set here.</summary>
public sealed class PerformanceCheck : Component
{
    /// <summary>The quality that it takes, up to 2.</summary>
    public int Level = 1;

    /// <summary>A limit of one's own, in frames a second: so many looks below it count as slow, and a single one above it as quick.</summary>
    public int LowestFPS;
    public int checkTime = 10;
    public EventList High, Low;

    public float CurrentFPS { get; private set; }
    public int SlowTimer { get; private set; }

    bool? quick;

    protected override void OnStarted()
    {
        if (LowestFPS > 0) Run(Watch());
    }

    protected override void OnFrame()
    {
        if (LowestFPS == 0) Tell(Quality.Level >= Level);
    }

    /// <summary>Only at normal speed, since slow motion and pauses say nothing.</summary>
    IEnumerator<Wait> Watch()
    {
        while (true)
        {
            yield return Wait.RealSeconds(.6);
            if (Time.Scale != 1) continue;
            CurrentFPS = MathF.Round(1 / Time.RealDelta);
            if (CurrentFPS >= LowestFPS) Tell(true);
            else if (++SlowTimer >= checkTime)
            {
                SlowTimer = 0;
                Tell(false);
            }
        }
    }

    void Tell(bool now)
    {
        if (now == quick) return;
        quick = now;
        (now ? High : Low).Raise();
    }

    /// <summary>In place of what the frame rate allows.</summary>
    public void ChangeGraphicSettings(int level) => Quality.Level = level;
}
