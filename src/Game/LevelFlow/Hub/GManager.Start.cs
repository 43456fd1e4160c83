/*
 * Takes a level from its start screen into play. LevelStart does its work once per level: it tells
 * the listeners, stops the start screen's music and sets IsLevelStarted. LevelStartDelay then
 * waits for two frames to end before it swaps the start screen for the HUD and starts the clock.
 * The music methods remember the level's track, so that a win can stop that one.
 */
namespace Brindle.Game;

// From accepting a level to playing it.
public sealed partial class GManager
{
    // ---- Places in the list of music tracks; from 6 on they are the levels' own
    const int EndTrack = 1, StartScreenTrack = 2, LossTrack = 3, FadedByWinTrack = 4, CheckPointTrack = 5;

    public bool IsLevelStarted { get; private set; }

    /// <summary>The first level does without the number of kills, and score matches have scores instead.</summary>
    public bool hideKillNumbers { get; private set; }

    /// <summary>The level's own track, if it has one.</summary>
    public int PlayedCacheMusic { get; private set; }

    /// <summary>
    /// Raised while IsLevelStarted is still false; the static OnLevelStart follows once it is true.
    /// </summary>
    public EventList OnLevelStartEvent;
    public SimpleAudioEvent? BattleStartSound;

    public void AcceptButtonAndStartLevel() => CheckBeforeLevelStart();

    public void LevelStart()
    {
        if (IsLevelStarted) return;                     // the button was pressed twice
        if (isOnExtraLevel) analyticsBridge.LevelStart(currentLevelIndexString);
        else _checkPointManager.NewSceneStart();
        OnLevelStartEvent.Raise();
        // A missing manager is loaded by its key and kept for later calls. The trigger may then
        // come after the rest of this method, and if nothing is found the next start tries again.
        if (_EventManager != null) _EventManager.TriggerEventNone("LevelStart");
        else Assets.Load<BWK_EventManager>("EventManager").Then(found =>
        {
            _EventManager = found;
            found?.TriggerEventNone("LevelStart");
        });
        _playerManager.KillInfoUI();
        _playerManager.UpdateKillInfoUI();
        BattleStartSound?.Play(_playerManager._mainCamera.Object);
        _musicManager.StopMusic(StartScreenTrack);
        IsLevelStarted = true;
        OnLevelStart.Raise();
        Run(LevelStartDelay());
    }

    IEnumerator<Wait> LevelStartDelay()
    {
        yield return Wait.EndOfFrame;
        yield return Wait.EndOfFrame;
        Show(_playerManager.GamePlayLayer);
        ShowHideCurrencyUI(false);
        ShowHud();
        ResetTopStars();
        ShowHintsOfFirstLevel(_MissionSettings.Tutorial);
        // In the first level the clock is only hidden: TimerStartFunc is called all the same.
        if (HasClock) _uiManager.TimerRoot.Active = !_MissionSettings.Tutorial;
        TimerStartFunc();
        if (!_MissionSettings.Tutorial) _adIntegration.ShowBanner(true);
        _uiManager.ExtraRewardCheckPointText.Object.Active = false;
        _uiManager.TotalExtraRewardCheckPointText.Object.Active = false;
        _EolScreenController.ExtraRewardCache = 0;
        Call(nameof(CheckRifleAndSniperFirstTime), after: 2);
    }

    void ShowHud()
    {
        _uiManager.GameplayScreen.Active = true;
        _uiManager.NextButtonGroup.Active = false;
        _uiManager._playerHealthBarRoot.Active = false;
        // Undoes the fade that the end of an earlier level left on this image.
        _uiManager.FocusSniperImage.Color = _uiManager.NormalColor;
        _uiManager.MissionInfoScreen.Active = false;
        _uiManager.StartScreen.Active = false;
        _uiManager._attentionText.Active = false;
        _uiManager._FocusButtonGO.Object.Active = false;
        _uiManager.WhiteDot.Object.Active = false;
        _uiManager.MainMenuRoot.Active = false;
        _uiManager._attentionBar.Fill = 0;
    }

    /// <summary>The first level shows how to aim, and nothing that could distract from it.</summary>
    void ShowHintsOfFirstLevel(bool first)
    {
        _uiManager.HandIcon.Active = first;
        _uiManager.HoldAim.Object.Active = first;
        _uiManager.ReleaseFinger.Object.Active = first;
        _uiManager.IndicatorRoot.Active = !first;
        _uiManager.BulletTextRoot.Active = !first;
        // A score match after the first level still shows bullets and indicators, but no kill
        // number.
        hideKillNumbers = first || currentChapterType == ChapterTypeNames.PVP;
        _uiManager.KillNumberRoot.Active = !hideKillNumbers;
        _uiManager.TopStarsRoot.Active = !first && HasStars;
    }

    /// <summary>0 is none.</summary>
    public void PlayMusicInLevelStart(int track)
    {
        // Leaves PlayedCacheMusic as it was, so EOLMusicInLevel will stop the track remembered
        // before.
        if (track == 0) return;
        _musicManager.PlayMusic(track);
        PlayedCacheMusic = track;
    }

    void EOLMusicInLevel()
    {
        _musicManager.StopMusicWithPitch(PlayedCacheMusic);
        _musicManager.PlayMusic(EndTrack);
    }
}
