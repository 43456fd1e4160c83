using QuillmoorGames;

namespace Brindle.Game;

// Winning and losing a level. Whatever comes second is ignored. That nobody is left to beat is told by PlayerManager.CheckCompletion.
public sealed partial class GManager
{
    /// <summary>A bar towards a free weapon may come before the win screen.</summary>
    public bool FreeGunOffer;

    /// <summary>What can be left for nothing needn't be skipped for a video: "Main menu" leads on as well.</summary>
    public bool NoSkipWhereFree;

    // ---- The steps of an end, those with "Late" one second after the other
    public EventList OnLevelCompletedEvent, OnLevelCompletedLate1Event, OnLevelCompletedLate2Event, OnLevelCompletedLate3Event;
    public EventList OnLevelFailedEvent, OnLevelFailedLate1Event, OnLevelFailedLate2Event, OnLevelFailedLate3Event;

    Routine? ending;
    bool wonAfterLoss;

    public void LevelCompleted()
    {
        wonAfterLoss = IsLevelFailed;                   // it counts if he is revived
        Win(CountWin, _EolScreenController.RewardSpawnPoint, ShowWin);
    }

    /// <summary>Of a level or a match. All that it brings is written down in this frame; what follows only shows and pays it.</summary>
    void Win(Action count, SceneObject rows, Func<IEnumerator<Wait>> show)
    {
        if (IsLevelFailed || IsLevelCompleted) return;
        Log.Say("LEVEL COMPLETED: " + currentLevelIndexString);
        EndFight(LevelPhase.Won);
        if (isOnExtraLevel) analyticsBridge.LevelCompleted(currentLevelIndexString);
        else _checkPointManager.SceneEnd();
        OnLevelCompletedEvent.Raise();                  // gives medals for stars that he didn't have, so before those are saved
        count();
        _EolScreenController.SpawnNewRewards(rows, true, _EolScreenController.SpawnFirstTimeDelay);
        RememberOperation();                            // the next time it pays less
        SC_LevelWonEvent.Raise();
        OnLevelCompleted.Raise();
        EOLMusicInLevel();
        ending = Run(show());
        LeaveFightAfterWin();
    }

    /// <summary>Towards stars, chests, the next weapon and the next level.</summary>
    void CountWin()
    {
        _checkPointManager.CurrentCheckPoint++;
        _checkPointManager.CreateProgressBarWithIndex(1, null);
        _checkPointManager.SaveIndex();
        _moneyController.EarnedStarFromLevelTime = CalculateStarValue();
        if (TimerOn) GetLevelStar = Math.Max(GetLevelStar, EarnedStars);
        TimerReset();                                   // its stars are counted
        if (!isOnExtraLevel) intervalChestSystemBridge.EOLIndexIncrement();
        if (FreeGunOffer) _eolReward.Count();
        CountLevel();
    }

    /// <summary>What the level is rated with: there is room for three, so the one for stealth can make good for time.</summary>
    public int EarnedStars => Math.Min(_playerManager._StarEarnFromLevel + _playerManager._StarEarnFromStealth, 3);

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

    IEnumerator<Wait> ShowWin()
    {
        _EventManager?.TriggerEventNone("LevelCompleted");
        if (currentChapterType == ChapterTypeNames.SpecialOps) ShowInterstitial("SpecialOpsLevelCompleted", 1.5f);
        else if (currentChapterType == ChapterTypeNames.Normal && !IsNextLevelOnboardingAdBlocker()) ShowInterstitial("LevelCompleted", 1.5f);
        return ShowEnd(FreeGunOffer && _eolReward.ReturnEolActivity() ? _eolReward.OnInitialized : WinScreenActive, OnLevelCompletedLate2Event, OnLevelCompletedLate3Event);
    }

    /// <summary>First one sees what decided the level, then its page.</summary>
    IEnumerator<Wait> ShowEnd(Action open, EventList late2, EventList late3)
    {
        var seen = Time.Real + 1;
        yield return Wait.Until(() => Time.Real >= seen || HasPlayer && _playerManager.HasSeenIt);
        open();
        yield return Wait.RealSeconds(Covering);
        endLingers = false;
        yield return Wait.RealSeconds(1 - Covering);
        late2.Raise();
        yield return Wait.RealSeconds(1);
        late3.Raise();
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
        _uiManager.ConfirmRestartRoot.Active = false;
        _uiManager.SkipFailButton.Object.Parent!.Active = !(NoSkipWhereFree && CanBeLeft);
        TellLoss(reason);
        ending = Run(ShowLoss(_uiManager.FailScreen));
        _uiManager.FailReasonText.Value = reason;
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
        EndFight(LevelPhase.Lost);
    }

    void EndFight(LevelPhase outcome)
    {
        ReturnToHomeScreen(false);
        Enter(outcome);
        Open(null);                                     // a friend may fall while a checkpoint's screen is open
    }

    IEnumerator<Wait> ShowLoss(SceneObject screen) => ShowEnd(() =>
    {
        Open(screen);
        ShowHideCurrencyUI(true);                       // he may want to buy something first
        OnLevelFailedLate1Event.Raise();
    }, OnLevelFailedLate2Event, OnLevelFailedLate3Event);
}
