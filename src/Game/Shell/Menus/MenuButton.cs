namespace Brindle.Game;

/// <summary>A button to a part of the menus that opens at a certain level of the game.</summary>
public abstract class MenuButton : Component
{
    public int unlockLevel;

    /// <summary>Closed whatever the level, because nothing is behind it yet.</summary>
    public bool LockButton;

    /// <summary>How many levels are left.</summary>
    public Text? _LockText;

    /// <summary>The sign of a mission beside that number.</summary>
    public SceneObject? LockSign;

    /// <summary>A dot for what the player hasn't seen yet.</summary>
    public SceneObject? notificationPip;

    /// <summary>It has opened while the game was running.</summary>
    public EventList UnlockedEvent;

    public bool isLocked { get; private set; }

    bool known;                                         // whether it is open was found out before

    int LevelsLeft => unlockLevel - GManager.instance.SC_GlobalLevelIndex;

    public void AssignValues(int unlockLevel, bool froceLock) => (this.unlockLevel, LockButton) = (unlockLevel, froceLock);

    public void NotificationPipControl(bool activate)
    {
        if (notificationPip != null && !(activate && isLocked)) notificationPip.Active = activate;
    }

    /// <summary>Buttons show it at the end of the frame, when the level is known and all others are there.</summary>
    protected IEnumerator<Wait> InitializeLate()
    {
        yield return Wait.EndOfFrame;
        if (GManager.Current == null) yield break;     // the screen is only being looked at
        FindLock();
        OnInitialized();
    }

    protected abstract void OnInitialized();

    protected void FindLock()
    {
        var opened = known && isLocked;
        isLocked = LockButton || LevelsLeft > 0;
        known = true;
        if (_LockText != null)
        {
            _LockText.Object.Active = isLocked && LevelsLeft > 0;
            _LockText.Value = GManager.instance.SC_GlobalLevelIndex > 1 ? $"{LevelsLeft} left" : "";
            LockSign?.Active = _LockText.Value != "";
        }
        if (!opened || isLocked) return;
        UnlockedEvent.Raise();
        NotificationPipControl(true);
    }

    protected void TellLock(string whatFor = "") => GManager.instance.SendMessageTitle(
        LockButton ? "Coming Soon!" : $"{LevelsLeft} Chapter{(LevelsLeft > 1 ? "s" : "")} Remaining{whatFor}!", false, 2);
}
