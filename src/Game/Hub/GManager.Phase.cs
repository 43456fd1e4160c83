namespace Brindle.Game;

/// <summary>Where a level is in its life.</summary>
public enum LevelPhase { BeforeStart, Playing, AtCheckpoint, Won, Lost }

// The level's state, and the page that covers it. Only the hub changes them; whoever asks whether it is started, won or lost asks the state.
public sealed partial class GManager
{
    LevelPhase beforeLoss;
    SceneObject? page;
    bool endLingers;                                    // what decided the level is watched until the first page comes

    public LevelPhase Phase { get; private set; }
    public bool IsLevelStarted => Phase != LevelPhase.BeforeStart;
    public bool IsInCheckPoint => Phase == LevelPhase.AtCheckpoint;
    public bool IsLevelCompleted => Phase == LevelPhase.Won;

    /// <summary>Until the player is revived.</summary>
    public bool IsLevelFailed => Phase == LevelPhase.Lost;

    /// <summary>Shots count, and people move: he is in the fight, and not away from the screen.</summary>
    public bool InFight => Phase == LevelPhase.Playing && isOnMenuOrInLevel;

    /// <summary>What is watched instead of the fight, as long as it is there.</summary>
    public SceneObject? Cutaway { get; set; }

    /// <summary>What belongs to the state that ends, ends with it.</summary>
    void Enter(LevelPhase next)
    {
        if (Phase == LevelPhase.AtCheckpoint) _musicManager.StopMusic(CheckPointTrack);
        if (next == LevelPhase.BeforeStart) _musicManager.StopMusic(PlayedCacheMusic);      // the level may have been given up
        else if (Phase == LevelPhase.AtCheckpoint) HushLevelMusic(1);
        if (Phase == LevelPhase.Won) _musicManager.StopMusic(EndTrack);
        if (Phase == LevelPhase.Lost) _musicManager.StopMusic(LossTrack);
        if (next == LevelPhase.Lost) beforeLoss = Phase;
        endLingers = next is LevelPhase.Won or LevelPhase.Lost;
        Phase = next;
    }

    SceneObject[] Pages =>
    [
        _uiManager.StartScreen, _uiManager.CheckPointScreen, _uiManager.WinScreen, _uiManager.FailScreen,
        _uiManager.PVPWinScreen, _uiManager.PVPFailScreen, _uiManager.PVPDrawScreen,
    ];

    /// <summary>One page at a time. While there is none, the HUD is there.</summary>
    void Open(SceneObject? next)
    {
        foreach (var other in Pages) other.Active = other == next;
        _uiManager.MainMenuRoot.Active = next == _uiManager.StartScreen;
        page = next;
        ShowHud();                                      // in the same frame
    }

    /// <summary>The page that the level goes on with.</summary>
    void Resume() => Open(Phase switch
    {
        LevelPhase.BeforeStart when operation == null => _uiManager.StartScreen,
        LevelPhase.AtCheckpoint => _uiManager.CheckPointScreen,
        _ => null,
    });
}
