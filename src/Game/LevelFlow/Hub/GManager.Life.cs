namespace Brindle.Game;

// A level from its start screen to its end.
public sealed partial class GManager
{
    public bool IsLevelStarted { get; set; }
    public bool IsLevelCompleted { get; set; }
    public bool IsLevelFailed { get; set; }

    /// <summary>The next win doesn't move the saved level on.</summary>
    public bool IsLevelRepeat { get; private set; }

    /// <summary>The checkpoint's screen is open: nobody shoots.</summary>
    public bool IsInCheckPoint { get; set; }

    /// <summary>False only while the home screen covers a level in progress.</summary>
    public bool isOnMenuOrInLevel { get; private set; } = true;
    public bool hideKillNumbers { get; private set; }

    public bool CheckPointSystemOn, FreeGunOffer, offerTemporaryBetterGun = true, confirmationOnLowHealth = true;
    public SimpleAudioEvent? BattleStartSound;

    // ---- The steps of a level, those with "Late" one second after the other
    public EventList AwakeEvent, StartEvent, StartEventLate1, OnLevelStartEvent;
    public EventList<int> LevelNumberEvent;
    public EventList OnLevelCompletedEvent, OnLevelCompletedLate1Event, OnLevelCompletedLate2Event, OnLevelCompletedLate3Event;
    public EventList OnLevelFailedEvent, OnLevelFailedLate1Event, OnLevelFailedLate2Event, OnLevelFailedLate3Event;
    public EventList OnLevelRestrartConfirmedEvent;

    // ---- Set-up and start
    public void AwakeNewLevelByPlayer() { }
    public void StartNewLevelByPlayer() { }
    public void AcceptButtonAndStartLevel() { }
    public void PlayMusicInLevelStart(int track) { }

    // ---- Checkpoint
    public void CheckPointStart(Sprite? missionIcon) { }
    public void CheckPointUiCompleted() { }
    public void ChecpointContinue() { }

    // ---- End
    public void LevelCompleted() { }
    public void LevelFailed(string reason) { }
    public void PVPLevelCompleted() { }
    public void PVPLevelFailed(string reason) { }
    public void WinScreenActive() { }

    // ---- After a loss
    public void Revive() { }
    public void SkipLevel() { }
    public void RestrartPressed() { }
    public void RestrartConfirmed() { }

    // ---- Elsewhere
    public void GoNextLevel() { }
    public void RepeatThisLevel(int levelNumber) { }
    public void SetIsLevelRepeat(bool value) { }
    public void ResetParameters() { }
    public void LoadNextLevelAndResetparameters() { }
    public void ReturnToHomeScreen(bool home) { }
}
