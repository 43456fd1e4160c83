namespace Brindle.Game;

/// <summary>Counts the player's reward screens and tells the chests whenever another interval is full.</summary>
public sealed class IntervalChestSystemBridge : ChestSystemBridge
{
    const string LevelKey = "intervalChesSystem_internalLevel", ReachedKey = "intervalChestSystem_isLevelReached";

    public bool showOnEOL = true;
    public int eolShowInterval = 1;
    public bool showOnCheckpoint = true;
    public int checkpointShowInterval = 1;

    /// <summary>The level of the game from which chests are told.</summary>
    public int startLevel;

    public EventList<int> IntervalChangedEvent;
    public EventList ShowChestProgressOnEOLEvent;

    /// <summary>Whether the player is far enough for chests.</summary>
    public EventList LevelNotReachedEvent, LevelReachedEvent;

    /// <summary>Reward screens so far. It is saved, since chests ignore a count that they have heard before.</summary>
    public int internalLevel { get => Preferences.GetInt(LevelKey); private set => Preferences.SetInt(LevelKey, value); }
    public bool isLevelReached => Preferences.GetInt(ReachedKey) == 1;

    /// <summary>The player has yet to choose them, as when he left the game before.</summary>
    public bool HasSpoils => Object.GetBelow<BWK_ChestSelection>(inactive: true) is { IsEarned: true };

    protected override void OnCreated() => RequestIsLevelReached();

    public void RequestIsLevelReached()
    {
        if (isLevelReached) LevelReachedEvent.Raise();
        else Run(FindOut());
    }

    IEnumerator<Wait> FindOut()
    {
        for (var frame = 0; frame < 5; frame++) yield return Wait.EndOfFrame;
        if (GManager.instance.SC_GlobalLevelIndex < startLevel)
        {
            LevelNotReachedEvent.Raise();
            yield break;
        }
        LevelReachedEvent.Raise();
        Preferences.SetInt(ReachedKey, 1);
    }

    public void EOLIndexIncrement()
    {
        if (showOnEOL) EOLIntrervalIncrement();
    }

    public void CheckpointIndexIncrement()
    {
        if (showOnCheckpoint) CheckpointIntrervalIncrement();
    }

    public void EOLIntrervalIncrement() => Count(eolShowInterval);
    public void CheckpointIntrervalIncrement() => Count(checkpointShowInterval);

    void Count(int interval)
    {
        var count = ++internalLevel;
        var hub = GManager.instance;
        if (hub.SC_GlobalLevelIndex < startLevel || !hub.chestSystemOn) return;
        if (interval != 0 && count % interval == 0) IntervalChangedEvent.Raise(count - startLevel + 1);
    }

    public void ShowChestProgress() => ShowChestProgressOnEOLEvent.Raise();
}
