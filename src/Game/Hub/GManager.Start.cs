/*
 * Takes a level from its start screen into play. LevelStart runs on a button, or by itself once a
 * scene has loaded; it reports the start, raises the events and enters Playing. LevelStartDelay
 * then switches camera, HUD and timer over, two frames later.
 */
namespace Brindle.Game;

// From accepting a level to playing it.
public sealed partial class GManager
{
    public EventList OnLevelStartEvent;
    Routine? explaining;
    public SimpleAudioEvent? BattleStartSound;

    public void AcceptButtonAndStartLevel() => CheckBeforeLevelStart();

    public void LevelStart()
    {
        if (IsLevelStarted) return;                     // the button was pressed twice
        if (operation != null) operation.Object.Destroy();
        // Here currentLevelIndexString is the scene's name, set in ChapterInfoAssigned.
        if (isOnExtraLevel) analyticsBridge.LevelStart(currentLevelIndexString);
        else _checkPointManager.NewSceneStart();
        OnLevelStartEvent.Raise();
        if (_EventManager != null) _EventManager.TriggerEventNone("LevelStart");
        else Assets.Load<BWK_EventManager>("EventManager").Then(found =>
        {
            _EventManager = found;
            found?.TriggerEventNone("LevelStart");
        });
        BattleStartSound?.Play(_playerManager._mainCamera.Object);
        _musicManager.StopMusic(StartScreenTrack);
        Enter(LevelPhase.Playing);
        // MissionSettings answers with the level's own track, so the start screen's is stopped
        // first.
        OnLevelStart.Raise();
        if (WaypointWanted) Run(_checkPointManager.BeginAtWaypoint(App.FirstWaypoint!.Value));
        Run(LevelStartDelay());
    }

    /// <summary>Whoever makes this level wants to begin in the middle of it, each time.</summary>
    bool WaypointWanted => App.FirstWaypoint != null && SC_CurrentLevelName == App.FirstLevel && _enemyLevelManager._playerTrigger.Length > 0;

    IEnumerator<Wait> LevelStartDelay()
    {
        yield return Wait.EndOfFrame;
        yield return Wait.EndOfFrame;
        // Story levels saw UILayer until now; special operations and matches have had this view
        // since SetUpLevel.
        Show(_playerManager.GamePlayLayer);
        ShowHideCurrencyUI(false);
        Resume();
        _uiManager.MissionInfoScreen.Active = false;
        TimerStartFunc();
        if (!_MissionSettings.Tutorial) _adIntegration.ShowBanner(true);
        _uiManager.ExtraRewardCheckPointText.Object.Active = false;
        _uiManager.TotalExtraRewardCheckPointText.Object.Active = false;
        _EolScreenController.ExtraRewardCache = 0;
        // An explanation left from an earlier start must not run beside the new one.
        explaining?.Stop();
        explaining = Run(ExplainWeapon());
    }
}
