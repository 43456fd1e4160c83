namespace Brindle.Toolkit;

/// <summary>A button that can be pressed a few times, and again when its time is over. That passes also while nobody plays.</summary>
public sealed class TimerDay : Component
{
    /// <summary>Saved state goes by it.</summary>
    public string TimerKey = "";
    public Button targetButton;

    /// <summary>Shows the time left.</summary>
    public Text? buttonText;

    /// <summary>Each press begins this time anew.</summary>
    public int hours, minutes, seconds;

    /// <summary>How often it can be pressed.</summary>
    public int lockAfter = 1;

    /// <summary>Shown while it can be pressed, and while it can't.</summary>
    public SceneObject[] DisableUIWhenTimerStarts = [], EnableTimerWhenTimerStarts = [];
    public EventList DisableButtonEvent, EnableButtonEvent;

    /// <summary>How many presses are left.</summary>
    public BWKEventString LockAfterInfoEvent;

    DateTime? endTime;
    int shown;

    string LeftKey => TimerKey + " LockAfter";
    int Left => endTime == null ? lockAfter : Preferences.GetInt(LeftKey);

    protected override void OnEnabled()
    {
        endTime = long.TryParse(Preferences.GetText(TimerKey), out var ticks) ? new(ticks) : null;
        Refresh();
    }

    /// <summary>For the button: one press less.</summary>
    public void StartTimer()
    {
        Preferences.SetInt(LeftKey, Left - 1);
        endTime = Time.Utc + new TimeSpan(hours, minutes, seconds);
        Preferences.SetText(TimerKey, $"{endTime.Value.Ticks}");
        Refresh();
    }

    protected override void OnFrame()
    {
        if (endTime is not { } end) return;
        var left = (int)Math.Ceiling((end - Time.Utc).TotalSeconds);
        if (left <= 0) StopTimerAndUnlock();
        else if (left != shown) buttonText?.Value = BWK_Utility.Clock(shown = left);
    }

    public void StopTimerAndUnlock()
    {
        endTime = null;
        Preferences.Delete(TimerKey);
        Preferences.Delete(LeftKey);
        Refresh();
    }

    void Refresh()
    {
        var open = Left > 0;
        shown = 0;
        targetButton.Interactable = open;
        foreach (var item in DisableUIWhenTimerStarts) item.Active = open;
        foreach (var item in EnableTimerWhenTimerStarts) item.Active = !open;
        (open ? EnableButtonEvent : DisableButtonEvent).Raise();
        LockAfterInfoEvent.Raise($"{Left}");
    }
}
