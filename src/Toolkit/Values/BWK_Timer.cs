namespace Brindle.Toolkit;

/// <summary>Counts up to a time and tells on the way. Started again by what happens at its end, it repeats.</summary>
public sealed class BWK_Timer : Component
{
    /// <summary>Seconds until it is over.</summary>
    public float Timer;

    /// <summary>Whether it runs.</summary>
    public bool Starter;
    public EventList OnRaiseEvents;

    /// <summary>In each frame with the seconds so far; the other one with their share of the whole.</summary>
    public BWKEventFloat CurrentTimer, CurrentTimerWithNormalized;

    /// <summary>With the seconds that have passed, at its end or when it is stopped before.</summary>
    public BWKEventFloat RaiseWithTimer, StopTimer;

    float passed;

    protected override void OnFrame()
    {
        if (!Starter) return;
        passed += Time.Delta;
        CurrentTimer.Raise(passed);
        CurrentTimerWithNormalized.Raise(Timer > 0 ? passed / Timer : 1);
        if (passed < Timer) return;
        var time = Reset();
        OnRaiseEvents.Raise();
        RaiseWithTimer.Raise(time);
    }

    /// <summary>Starts it, or goes on from where it was paused.</summary>
    public void WaitAndRaiseTimer() => Starter = true;
    public void PauseTimer() => Starter = false;
    public void SetStarter(bool run) => Starter = run;
    public void StopTimerFunc() => StopTimer.Raise(Reset());

    float Reset()
    {
        var time = passed;
        (passed, Starter) = (0, false);
        return time;
    }
}
