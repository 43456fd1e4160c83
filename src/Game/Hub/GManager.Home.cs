namespace Brindle.Game;

// Ways out of a level in progress: to come back later, or for good.
public sealed partial class GManager
{
    /// <summary>False only while the home screen covers a level in progress.</summary>
    public bool isOnMenuOrInLevel { get; private set; } = true;

    /// <summary>The home screen over a level in progress, and back. The level stands still behind it; the menus don't.</summary>
    public void ReturnToHomeScreen(bool home)
    {
        if (home != isOnMenuOrInLevel || home && Phase is not (LevelPhase.Playing or LevelPhase.AtCheckpoint)) return;
        Cover(home);
        PlayMenuMusic(home);
        if (home) Open(_uiManager.StartScreen);
        else Resume();
        ShowHideCurrencyUI(home);
        _adIntegration.ShowBanner(!home);
    }

    void Cover(bool home)
    {
        isOnMenuOrInLevel = !home;
        if (home) Time.Hold(this, but: Object);
        else Time.Release(this);
        _uiManager.ContinuetMissionButtonRoot.Active = home;
        _uiManager.HomeScrim?.Active = home;
        _uiManager.AcceptMissionButtonRoot.Active = !home;
    }

    void PlayMenuMusic(bool on)
    {
        if (!IsInCheckPoint) HushLevelMusic(on ? 0 : 1);
        else if (on) _musicManager.StopMusic(CheckPointTrack);
        else _musicManager.PlayMusic(CheckPointTrack);
        if (on) _musicManager.PlayMusic(StartScreenTrack);
        else _musicManager.StopMusic(StartScreenTrack);
    }

    /// <summary>The story doesn't wait for it.</summary>
    bool CanBeLeft => isOnExtraLevel || GetLevelStar >= 0;

    /// <summary>Gives the level up: one of the story begins anew, unless it was won before. All others are left for the story.</summary>
    public void ReturnHomeFromSettings()
    {
        if (CanBeLeft)
        {
            if (scenePvpManager != null) scenePvpManager.timerCor?.Stop();
            _checkPointManager.SkipCheckPointIndexFixer();
            GoNextLevel();
        }
        else
        {
            if (IsLevelStarted) _checkPointManager.ResetCheckPoint();
            SC_ReloadSameLevel();
        }
    }
}
