using QuillmoorGames;

namespace Brindle.Game;

// Winning and losing a level. Whatever comes second is ignored.
public sealed partial class GManager
{
    /// <summary>A bar towards a free weapon may come before the win screen.</summary>
    public bool FreeGunOffer;

    // ---- The steps of an end, those with "Late" one second after the other
    public EventList OnLevelCompletedEvent, OnLevelCompletedLate1Event, OnLevelCompletedLate2Event, OnLevelCompletedLate3Event;
    public EventList OnLevelFailedEvent, OnLevelFailedLate1Event, OnLevelFailedLate2Event, OnLevelFailedLate3Event;

    Routine? ending;
    bool wonAfterLoss;

    /// <summary>All that a win brings is written down in this frame. What follows only shows and pays it.</summary>
    public void LevelCompleted()
    {
        wonAfterLoss = IsLevelFailed;                   // it counts if he is revived
        if (IsLevelFailed || IsLevelCompleted) return;
        Log.Say("LEVEL COMPLETED: " + currentLevelIndexString);
        ReturnToHomeScreen(false);
        Enter(LevelPhase.Won);
        Open(null);
        _checkPointManager.CurrentCheckPoint++;
        _checkPointManager.CreateProgressBarWithIndex(1, null);
        if (isOnExtraLevel) analyticsBridge.LevelCompleted(currentLevelIndexString);
        else _checkPointManager.SceneEnd();
        OnLevelCompletedEvent.Raise();
        _moneyController.EarnedStarFromLevelTime = CalculateStarValue();
        SaveStars();
        _checkPointManager.SaveIndex();
        if (!isOnExtraLevel) intervalChestSystemBridge.EOLIndexIncrement();
        if (FreeGunOffer) _eolReward.Count();
        _EolScreenController.SpawnNewRewards(_EolScreenController.RewardSpawnPoint, true, _EolScreenController.SpawnFirstTimeDelay);
        RememberOperation();
        SC_LevelWonEvent.Raise();
        TimerReset();
        OnLevelCompleted.Raise();
        _EventManager?.TriggerEventNone("LevelCompleted");
        ending = Run(LevelCompletedLate());
        LeaveFightAfterWin();
        CountLevel();

        if (currentChapterType == ChapterTypeNames.SpecialOps) ShowInterstitial("SpecialOpsLevelCompleted", 1.5f);
        else if (currentChapterType == ChapterTypeNames.Normal && !IsNextLevelOnboardingAdBlocker()) ShowInterstitial("LevelCompleted", 1.5f);
    }

    /// <summary>What the level is rated with: there is room for three, so the one for stealth can make good for time.</summary>
    public int EarnedStars => Math.Min(_playerManager._StarEarnFromLevel + _playerManager._StarEarnFromStealth, 3);

    /// <summary>The best result of the level stays.</summary>
    void SaveStars()
    {
        if (TimerOn) GetLevelStar = Math.Max(GetLevelStar, EarnedStars);
    }

    void LeaveFightAfterWin()
    {
        _uiManager.NextButtonGroup.Active = false;
        _uiManager.Multiplicator.Active = false;        // a checkpoint may have shown it
        _uiManager.MultiplyButtonGroup.Active = false;
        _uiManager.RestartButtonGroup.Active = false;
        _uiManager.ContinuetMissionButtonRoot.Active = false;
        _musicManager.StopMusicWithPitch(FadedByWinTrack);
        _adIntegration.ShowBanner(false);
    }

    const float Covering = .3f;                         // seconds until a page hides what was watched

    IEnumerator<Wait> LevelCompletedLate()
    {
        EOLMusicInLevel();
        yield return Wait.RealSeconds(1);
        if (FreeGunOffer && _eolReward.ReturnEolActivity()) _eolReward.OnInitialized();
        else WinScreenActive();
        yield return Wait.RealSeconds(Covering);
        endLingers = false;
        yield return Wait.RealSeconds(1 - Covering);
        OnLevelCompletedLate2Event.Raise();
        yield return Wait.RealSeconds(1);
        OnLevelCompletedLate3Event.Raise();
    }

    public void WinScreenActive()
    {
        Open(_uiManager.WinScreen);
        ShowHideCurrencyUI(true);
        OnLevelCompletedLate1Event.Raise();
    }

    public void LevelFailed(string reason)
    {
        if (IsLevelCompleted || IsLevelFailed) return;
        ShowFailButtons(true);
        foreach (var button in ConfirmButtons) button.Object.Parent!.Active = true;
        _uiManager.ConfirmRestartRoot.Active = false;
        TellLoss(reason);
        ending = Run(FailedLate(_uiManager.FailScreen));
        _uiManager.FailReasonText.Value = reason;
        Advise(reason);
        _uiManager.RestartFailButton.OnClick.Clear();
        _uiManager.RestartFailButton.OnClick += RestrartPressed;
        TimerReset();
        Log.Say("Level Failed");
        ShowInterstitial("LevelFailed", -1);
    }

    /// <summary>What all losses have in common.</summary>
    void TellLoss(string reason)
    {
        Lose();
        Mixer.Speed = 1;                                // he may have died in slow motion
        _uiManager.ContinuetMissionButtonRoot.Active = false;
        analyticsBridge.SendProgressionEvent(ProgressionStatus.Fail, "level_fail", new() { ["level_index"] = currentLevelIndexString, ["fail_reason"] = reason });
        OnLevelFailedEvent.Raise();
        OnLevelFailed.Raise(reason);
        _musicManager.StopMusicWithPitch(PlayedCacheMusic);
        _musicManager.PlayMusic(LossTrack);
        _adIntegration.ShowBanner(false);
    }

    /// <summary>From now on nothing counts any more. A match tells so later.</summary>
    internal void Lose()
    {
        if (IsLevelFailed) return;
        wonAfterLoss = false;
        ReturnToHomeScreen(false);
        Enter(LevelPhase.Lost);
        Open(null);                                     // a friend may fall while a checkpoint's screen is open
    }

    IEnumerator<Wait> FailedLate(SceneObject screen)
    {
        yield return Wait.RealSeconds(1);
        Open(screen);
        OnLevelFailedLate1Event.Raise();
        yield return Wait.RealSeconds(Covering);
        endLingers = false;
        yield return Wait.RealSeconds(1 - Covering);
        OnLevelFailedLate2Event.Raise();
        yield return Wait.RealSeconds(1);
        OnLevelFailedLate3Event.Raise();
    }
}
