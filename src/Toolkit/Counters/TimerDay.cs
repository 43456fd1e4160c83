namespace Brindle.Toolkit;

/// <summary>A button that can be pressed a few times, and again when its time is over. That passes also while nobody plays.</summary>
public sealed class TimerDay : Component
{
    /// <summary>Saved state goes by it.</summary>
    public string TimerKey = "NameOFTimer";
    public Button targetButton;

    /// <summary>Shows the time left.</summary>
    public Text? buttonText;

    /// <summary>Each press begins this time anew.</summary>
    public int hours, minutes, seconds;

    /// <summary>How often it can be pressed.</summary>
    public int lockAfter = 1;

    /// <summary>Reminds players who are away then that it is open again, with one of these texts.</summary>
    public bool Notification;
    public string[] NotificationTitle = [];

    /// <summary>Shown while it can be pressed, and while it can't.</summary>
    public SceneObject[] DisableUIWhenTimerStarts = [], EnableTimerWhenTimerStarts = [];

    /// <summary>It can't be pressed any more; and its time is over.</summary>
    public EventList DisableButtonEvent, EnableButtonEvent;

    /// <summary>How many presses are left.</summary>
    public BWKEventString LockAfterInfoEvent;

    DateTime? endTime;
    int shown;

    /// <summary>Whether no time runs.</summary>
    public bool NotActive { get; private set; }

    string LeftKey => TimerKey + " LockAfter";
    int Left => endTime == null ? lockAfter : Preferences.GetInt(LeftKey);
    TimeSpan Duration => new(hours, minutes, seconds);

    protected override void OnEnabled()
    {
        endTime = SavedTime.End(TimerKey, Duration, Time.Utc);
        if (endTime <= Time.Utc) StopTimerAndUnlock();
        else Refresh();
    }

    protected override void OnFocus(bool focused)
    {
        if (focused && endTime != null) endTime = SavedTime.End(TimerKey, Duration, Time.Utc);
    }

    /// <summary>For the button: one press less.</summary>
    public void StartTimer()
    {
        Preferences.SetInt(LeftKey, Left - 1);
        endTime = Time.Utc + Duration;
        SavedTime.Write(TimerKey, endTime.Value);
        if (Notification && NotificationTitle.Length > 0)
            NotificationHandlerBridge.Instance?.ScheduleNotificationInMinutes(Chance.Pick(NotificationTitle), (int)Math.Ceiling(Duration.TotalMinutes));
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
        DeleteOnlyThisKey();
        Preferences.Delete(LeftKey);
        Refresh();
        if (Left > 0) EnableButtonEvent.Raise();
    }

    /// <summary>Looks again whether its time is over.</summary>
    public void CheckNotActiveResult() => NotActive = endTime is not { } end || end <= Time.Utc;

    /// <summary>Forgets the time with the next start; until then it goes on.</summary>
    public void DeleteOnlyThisKey() => Preferences.Delete(TimerKey);

    void Refresh()
    {
        var open = Left > 0;
        shown = 0;
        CheckNotActiveResult();
        targetButton.Interactable = open;
        foreach (var item in DisableUIWhenTimerStarts) item.Active = open;
        foreach (var item in EnableTimerWhenTimerStarts) item.Active = !open;
        if (!open) DisableButtonEvent.Raise();
        LockAfterInfoEvent.Raise($"{Left}");
    }
}
