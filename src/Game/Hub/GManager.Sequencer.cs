namespace Brindle.Game;

public enum ChapterTypeNames { Normal, Tutorail, SpecialOps, PVP }

// What the hub and the scene sequencer tell each other. Content wires the two together; neither knows the other.
public sealed partial class GManager
{
    // ---- What the sequencer told last
    public string SC_CurrentChapterTypeName { get; private set; } = "";
    public string SC_CurrentChapterName { get; private set; } = "";

    /// <summary>Its place among its type's chapters, from 0.</summary>
    public int SC_CurrentChapterIndex { get; private set; }
    public int SC_TotalLevelsInChapter { get; private set; }

    /// <summary>The name of its scene.</summary>
    public string SC_CurrentLevelName { get; private set; } = "";

    /// <summary>Its place in its chapter, from 0.</summary>
    public int SC_CurrentLevelIndex { get; private set; }

    /// <summary>The number of the level in the whole game, 1 for the first.</summary>
    public int SC_GlobalLevelIndex;
    public int SC_RequestedChapterRemappedIndex { get; private set; }

    /// <summary>The scenes of the default order.</summary>
    public List<string> defaultSceneNamesList { get; private set; } = [];

    /// <summary>Designers' number of the level counts instead of the sequencer's.</summary>
    public bool TestGlobalLevel;

    // ---- Requests to the sequencer
    public EventList SC_LoadNextLevelEvent, SC_ReloadSameLevelEvent, SC_LevelWonEvent;
    public EventList<string> SC_LoadLevelBySceneNameEvent, SC_LoadLevelBySceneByChapterNameEvent, SC_LoadLevelBySceneByChapterTypeEvent;
    public EventList<string> SC_RequestedSpecificChapterInfo;

    // ---- News
    public EventList SC_OnSceneLoadCompletedEvent;
    public EventList<int> GetGlobalLevelInfo;

    const string ChosenKey = "Operation chosen";

    /// <summary>On the map, or once more after a win; otherwise the story has led there. A chase begins the next run of the game, too, so its chapter is saved.</summary>
    bool OperationChosen => Preferences.GetText(ChosenKey) is not "" and var chapter && chapter == SC_CurrentChapterName;

    public void SC_LoadNextLevel()
    {
        Preferences.Delete(ChosenKey);
        SC_LoadNextLevelEvent.Raise();
        SceneIsChanging();
    }

    public void SC_ReloadSameLevel()
    {
        SC_ReloadSameLevelEvent.Raise();
        SceneIsChanging();
    }

    public void SC_LoadLevelBySceneName(string sceneName)
    {
        SC_LoadLevelBySceneNameEvent.Raise(sceneName);
        SceneIsChanging();
    }

    public void SC_LoadLevelByChapterName(string chapterName)
    {
        Preferences.SetText(ChosenKey, chapterName);
        SC_LoadLevelBySceneByChapterNameEvent.Raise(chapterName);
        SceneIsChanging();
    }

    public void SC_LoadLevelByChapterType(string chapterType)
    {
        SC_LoadLevelBySceneByChapterTypeEvent.Raise(chapterType);
        SceneIsChanging();
    }

    void SceneIsChanging()
    {
        IsLevelRepeat = false;
        Time.Release(this);                             // for whoever loads it
        DestroyOnSceneLoad();
        _adIntegration.ShowBanner(false);
    }

    /// <summary>The answer stands in SC_RequestedChapterRemappedIndex when this returns.</summary>
    public void RequestSpecificChapterInfo(string chapterName) => SC_RequestedSpecificChapterInfo.Raise(chapterName);
    public void RequestSpecificChapterInfoReturn(int remappedIndex) => SC_RequestedChapterRemappedIndex = remappedIndex;

    public void SC_AssignDefaultChapterNames(List<string> sceneNames) => defaultSceneNamesList = sceneNames;

    public void SC_CurrentRealIndex(int globalLevelIndex)
    {
        if (TestGlobalLevel) return;
        SC_GlobalLevelIndex = globalLevelIndex;
        Videos.Offered = globalLevelIndex >= FirstLevelWithVideos;
        _menuController.SaveLevelNumber(globalLevelIndex);
        GetGlobalLevelInfo.Raise(globalLevelIndex);
        GetGlobalLevelInfoEvent.Raise(globalLevelIndex);
    }

    public void SC_CurrentChapterInfo(string chapterType, string chapterName, int chapterNumber, int totalLevelsInChapter)
    {
        (SC_CurrentChapterTypeName, SC_CurrentChapterName) = (chapterType, chapterName);
        (SC_CurrentChapterIndex, SC_TotalLevelsInChapter) = (chapterNumber, totalLevelsInChapter);
        chapterInfoReady = true;
        isChapterInfoAssigned &= !WaitsForInfo;
    }

    public void SC_CurrentLevelInfo(string levelName, int levelIndex)
    {
        (SC_CurrentLevelName, SC_CurrentLevelIndex) = (levelName, levelIndex);
        levelInfoReady = true;
        isChapterInfoAssigned &= !WaitsForInfo;
    }

    public void SC_OnSceneLoadCompleted(string sceneName)
    {
        if (WaitsForInfo && InfoReady)              // a level that starts now must know what it is
        {
            waitingForInfo!.Stop();
            SetUpLevel();
        }
        SC_OnSceneLoadCompletedEvent.Raise();
        startsOnLoad = false;
        if (WaypointWanted) LevelStart();
    }

    /// <summary>What waited for that scene isn't meant for the next one. Who has left his level already can play it again.</summary>
    public void SC_OnSceneLoadFailed(string sceneName)
    {
        SC_OnSceneLoadCompletedEvent.Clear();
        startsOnLoad = false;
        if (PvpController.IsSearching) PvpController.CancelSearch();
        else if (page != _uiManager.StartScreen) SC_ReloadSameLevel();
        SendMessageTitle("This place can't be reached now");
    }

    // ---- Levels that start by themselves

    bool startsOnLoad;

    /// <summary>The next scene's level starts as soon as it is loaded, without a start screen.</summary>
    public void SC_StartLevelOnLoad()
    {
        startsOnLoad = true;
        SC_SetupForcedSceneCustomEvents(true, false, false, LevelStart);
    }

    /// <summary>The same for the level that is restarted next. A win before that takes it back.</summary>
    public void SC_StartLevelOnResrtart()
    {
        DropStartAfterRestart();
        OnLevelRestrartConfirmedEvent += RestrartConfirmedEventInvoked;
    }

    public void RestrartConfirmedEventInvoked()
    {
        DropStartAfterRestart();
        SC_StartLevelOnLoad();
    }

    void DropStartAfterRestart() => OnLevelRestrartConfirmedEvent -= RestrartConfirmedEventInvoked;

    /// <summary>Calls back once at each chosen moment: the next scene is loaded, a restart is confirmed, a loss is over.</summary>
    public void SC_SetupForcedSceneCustomEvents(bool startLevel, bool restartLevel, bool levelFailed, Action callback)
    {
        if (startLevel) SC_OnSceneLoadCompletedEvent.Once(callback);
        if (restartLevel) OnLevelRestrartConfirmedEvent.Once(callback);
        if (levelFailed) OnLevelFailedLate3Event.Once(callback);
    }
}
