/*
 * Ends a level once, as a win or as a loss. LevelCompleted and LevelFailed both check
 * IsLevelCompleted and IsLevelFailed, so the first to get through decides. Rating, news, music and
 * HUD are dealt with in that call; a routine then brings up the screen after a second and raises
 * the Late events. Once IsLevelFailed is cleared again, the same level can be won or lost anew.
 */
using QuillmoorGames;

namespace Brindle.Game;

// Winning and losing a level. Whatever comes second is ignored.
public sealed partial class GManager
{
    public bool IsLevelCompleted { get; private set; }

    /// <summary>Until the player is revived.</summary>
    public bool IsLevelFailed { get; set; }

    /// <summary>A bar towards a free weapon may come before the win screen.</summary>
    public bool FreeGunOffer;

    // ---- The steps of an end, those with "Late" one second after the other
    public EventList OnLevelCompletedEvent, OnLevelCompletedLate1Event, OnLevelCompletedLate2Event, OnLevelCompletedLate3Event;
    public EventList OnLevelFailedEvent, OnLevelFailedLate1Event, OnLevelFailedLate2Event, OnLevelFailedLate3Event;

    Routine? ending;

    /// <summary>
    /// The flag is set before any event is raised, so a listener that reports another win or a loss
    /// is turned away. OnLevelCompletedEvent goes out before the stars are saved, OnLevelCompleted
    /// after that and after TimerReset: what needs the saved stars must listen to the second.
    /// </summary>
    public void LevelCompleted()
    {
        if (IsLevelFailed || IsLevelCompleted) return;
        Log.Say("LEVEL COMPLETED: " + currentLevelIndexString);
        IsLevelCompleted = true;
        _checkPointManager.CurrentCheckPoint++;
        _checkPointManager.CreateProgressBarWithIndex(1, null);
        // Extra levels report to analytics from here; for the others SceneEnd is called instead,
        // as NewSceneStart is in LevelStart.
        if (isOnExtraLevel) analyticsBridge.LevelCompleted(currentLevelIndexString);
        else _checkPointManager.SceneEnd();
        OnLevelCompletedEvent.Raise();
        _moneyController.EarnedStarFromLevelTime = CalculateStarValue();
        SaveStars();
        _EolScreenController.SpawnNewRewards(_EolScreenController.RewardSpawnPoint, true, _EolScreenController.SpawnFirstTimeDelay);
        TimerReset();
        OnLevelCompleted.Raise();
        _EventManager?.TriggerEventNone("LevelCompleted");
        ending = Run(LevelCompletedLate());
        HideHudAfterWin();
        if (TimerOn) _uiManager.TimerRoot.Active = false;
        if (StarSystemOn) _uiManager.TopStarsRoot.Active = false;
        _menuController.SaveForNextIndexWhenWin();

        // Tutorials and score matches fit neither case, so no ad is asked for after them.
        if (currentChapterType == ChapterTypeNames.SpecialOps) ShowInterstitial("SpecialOpsLevelCompleted", 1.5f);
        else if (currentChapterType == ChapterTypeNames.Normal && !IsNextLevelOnboardingAdBlocker()) ShowInterstitial("LevelCompleted", 1.5f);
    }

    /// <summary>What the level is rated with: there is room for three, so the one for stealth can make good for time.</summary>
    public int EarnedStars => Math.Min(_playerManager._StarEarnFromLevel + _playerManager._StarEarnFromStealth, 3);

    /// <summary>The best result of the level stays.</summary>
    void SaveStars()
    {
        // With nothing saved GetLevelStar is -1, so a first win with 0 stars stores 0; with 3
        // saved, a win with 2 leaves the 3. Without the clock the saved value isn't touched.
        if (TimerOn) GetLevelStar = Math.Max(GetLevelStar, EarnedStars);
    }

    void HideHudAfterWin()
    {
        _uiManager.GameplayScreen.Active = false;
        _uiManager._playerHealthBarRoot.Active = false;
        _uiManager.BulletTextRoot.Active = false;
        _uiManager.FocusSniperImage.FadeTo(_uiManager.NormalColor.A, .1f);
        _uiManager.FocusImage.FadeTo(_uiManager.NormalColor.A, .1f);
        _uiManager._FocusButtonGO.Object.Active = false;
        _uiManager.TargetImage.Object.Active = false;
        _uiManager._attentionText.Active = false;
        _uiManager.IndicatorRoot.Active = false;
        _uiManager.WhiteDot.Object.Active = false;
        _uiManager.NextButtonGroup.Active = false;
        _uiManager.MultiplyButtonGroup.Active = false;
        _uiManager.RestartButtonGroup.Active = false;
        _uiManager.ContinuetMissionButtonRoot.Active = false;
        _uiManager.KillNumberRoot.Active = false;
        _uiManager.KillCamRoot.Active = false;
        _musicManager.StopMusicWithPitch(FadedByWinTrack);
        _adIntegration.ShowBanner(false);
        DisableCameraInput(true);
    }

    /// <summary>
    /// WinScreenActive raises Late1, not this routine. If the bar for the free weapon comes first,
    /// Late1 waits until WinScreenActive is called from elsewhere, while Late2 and Late3 still
    /// follow by the clock and may overtake it.
    /// </summary>
    IEnumerator<Wait> LevelCompletedLate()
    {
        EOLMusicInLevel();
        yield return Wait.RealSeconds(1);
        if (FreeGunOffer && _eolReward.ReturnEolActivity()) _eolReward.OnInitialized();
        else WinScreenActive();
        yield return Wait.RealSeconds(1);
        OnLevelCompletedLate2Event.Raise();
        yield return Wait.RealSeconds(1);
        OnLevelCompletedLate3Event.Raise();
    }

    public void WinScreenActive()
    {
        _uiManager.WinScreen.Active = true;
        ShowHideCurrencyUI(true);
        OnLevelCompletedLate1Event.Raise();
    }

    /// <summary>
    /// The screen opens a second later in FailedLate, so the reason and the button set here are in
    /// place by then.
    /// </summary>
    public void LevelFailed(string reason)
    {
        if (IsLevelCompleted || IsLevelFailed) return;
        _uiManager.CheckPointScreen.Active = false;     // the time may run out there
        ShowFailButtons(true);
        foreach (var button in ConfirmButtons) button.Object.Parent!.Active = true;
        _uiManager.ConfirmRestartRoot.Active = false;
        TellLoss(reason);
        ending = Run(FailedLate(_uiManager.FailScreen));
        _uiManager.FailReasonText.Value = reason;
        if (StarSystemOn) _uiManager.TopStarsRoot.Active = false;
        // A level can be lost again after a revive; without clearing, one click would then call
        // RestrartPressed twice.
        _uiManager.RestartFailButton.OnClick.Clear();
        _uiManager.RestartFailButton.OnClick += RestrartPressed;
        TimerReset();
        if (TimerOn) _uiManager.TimerRoot.Active = false;
        Log.Say("Level Failed");
        ShowInterstitial("LevelFailed", -1);
    }

    /// <summary>What all losses have in common.</summary>
    void TellLoss(string reason)
    {
        // Comes before both loss events, so their listeners already find the level failed and
        // can't turn it into a win.
        IsLevelFailed = true;
        _uiManager.ContinuetMissionButtonRoot.Active = false;
        analyticsBridge.SendProgressionEvent(ProgressionStatus.Fail, "level_fail", new() { ["level_index"] = currentLevelIndexString, ["fail_reason"] = reason });
        OnLevelFailedEvent.Raise();
        OnLevelFailed.Raise(reason);
        _musicManager.StartMusic(LossTrack);
        _musicManager.PlayMusic(LossTrack);
        _uiManager.FocusSniperImage.FadeTo(_uiManager.NormalColor.A, .1f);
        _uiManager._FocusButtonGO.Object.Active = false;
        _uiManager.IndicatorRoot.Active = false;
        _uiManager.KillNumberRoot.Active = false;
        DisableCameraInput(true);
        _adIntegration.ShowBanner(false);
    }

    /// <summary>
    /// The HUD's screen stays up for the first second and makes way for the given screen just
    /// before Late1.
    /// </summary>
    IEnumerator<Wait> FailedLate(SceneObject screen)
    {
        yield return Wait.RealSeconds(1);
        _uiManager.GameplayScreen.Active = false;
        screen.Active = true;
        OnLevelFailedLate1Event.Raise();
        yield return Wait.RealSeconds(1);
        OnLevelFailedLate2Event.Raise();
        yield return Wait.RealSeconds(1);
        OnLevelFailedLate3Event.Raise();
    }
}
