namespace Brindle.Game;

// What can follow a level: the same one again, the next, or home.
public sealed partial class GManager
{
    public EventList OnLevelRestrartConfirmedEvent;

    /// <summary>The level has been won and counted before.</summary>
    public bool IsLevelRepeat { get; private set; }
    public void SetIsLevelRepeat(bool repeat) => IsLevelRepeat = repeat;

    /// <summary>Any of the plain count's levels, once more.</summary>
    public void RepeatThisLevel(int levelNumber)
    {
        IsLevelRepeat = true;
        _menuController.ReloadLevelsWithLevelNumber(levelNumber);
    }

    void CountLevel()
    {
        if (!IsLevelRepeat) _menuController.SaveForNextIndexWhenWin();
        IsLevelRepeat = false;
    }

    public void Revive()
    {
        if (!IsLevelFailed) return;
        ending?.Stop();
        _uiManager.ConfirmRestartRoot.Active = false;
        Enter(beforeLoss);                              // only a checkpoint's own button leads on from there
        Resume();
        ShowHideCurrencyUI(false);
        _playerManager.Revive();
        foreach (var hostage in _enemyLevelManager._allHostagesList) hostage.GetUp();
        foreach (var captor in Scenes.All<HostageShot>()) captor.BeginAnew();
        PlayMusicInLevelStart(PlayedCacheMusic);
        RestartClock();
        if (!_MissionSettings.Tutorial) _adIntegration.ShowBanner(true);
        ReportAfterLoss("revive");
        if (wonAfterLoss) LevelCompleted();
    }

    public void SkipLevel()
    {
        _uiManager.ConfirmRestartRoot.Active = false;
        if (GetLevelStar == -1) GetLevelStar = 0;
        _checkPointManager.SkipCheckPointIndexFixer();
        GoNextLevel();
        ReportAfterLoss("skip");
    }

    void ReportAfterLoss(string action) =>
        analyticsBridge.SendCustomEventDictionary("level_fail_action", new() { ["claim_rewarded"] = action, ["level_index"] = currentLevelIndexString });

    public void GoNextLevel()
    {
        CountLevel();
        SC_LoadNextLevel();
        TimerReset();
    }

    bool LosesCheckPoint => !isOnExtraLevel && _checkPointManager.CurrentCheckPoint > 0;

    public void RestrartPressed() => GiveUp(RestrartConfirmed);

    /// <summary>From the page of the loss, for who wants to buy something better first.</summary>
    public void LeaveAfterLoss()
    {
        if (CanBeLeft) ReturnHomeFromSettings();
        else GiveUp(ReturnHomeFromSettings);
    }

    /// <summary>Asks first if that loses a checkpoint.</summary>
    void GiveUp(Action goOn)
    {
        if (!LosesCheckPoint)
        {
            goOn();
            return;
        }
        _uiManager.ConfirmRestartRoot.Active = true;
        _uiManager.ConfirmRestartButton.OnClick.Clear();
        _uiManager.ConfirmRestartButton.OnClick += goOn;
    }

    public void RestrartConfirmed()
    {
        _uiManager.ConfirmRestartRoot.Active = false;
        analyticsBridge.LevelRestarted(currentLevelIndexString);
        var repeats = IsLevelRepeat;
        if (IsLevelCompleted) Preferences.SetText(ChosenKey, SC_CurrentChapterName);
        SC_ReloadSameLevel();
        IsLevelRepeat = repeats;                        // until it is won or left
        if (CheckPointSystemOn && !isOnExtraLevel) _checkPointManager.ResetCheckPoint();
        _uiManager.RestartFailButton.OnClick.Clear();
        _uiManager.ConfirmRestartButton.OnClick.Clear();
        OnLevelRestrartConfirmedEvent.Raise();
    }

    /// <summary>From the settings: as after a loss, he is back in the fight at once.</summary>
    public void RestartFromSettings()
    {
        SC_StartLevelOnResrtart();
        RestrartConfirmed();
    }

    public void ResetParameters() => Enter(LevelPhase.BeforeStart);

    public void LoadNextLevelAndResetparameters()
    {
        SC_LoadNextLevel();
        ResetParameters();
    }
}
