namespace Brindle.Game;

public enum ChapterTypeNames { Normal, Tutorail, SpecialOps, PVP }

// What the hub and the scene sequencer tell each other. Content wires the two together; neither knows the other.
public sealed partial class GManager
{
    // ---- What the sequencer told last
    public string SC_CurrentChapterTypeName { get; private set; } = "";
    public string SC_CurrentChapterName { get; private set; } = "";
    public int SC_CurrentChapterIndex { get; private set; }
    public int SC_TotalLevelsInChapter { get; private set; }

    /// <summary>The name of its scene.</summary>
    public string SC_CurrentLevelName { get; private set; } = "";
    public int SC_CurrentLevelIndex { get; private set; }

    /// <summary>The number of the level in the whole game, 1 for the first.</summary>
    public int SC_GlobalLevelIndex;
    public int SC_RequestedChapterRemappedIndex { get; private set; }

    /// <summary>The scenes of the default order.</summary>
    public List<string> defaultSceneNamesList { get; private set; } = [];

    public ChapterTypeNames currentChapterType { get; private set; }
    public LevelMissionInfo? currentLevelMissionInfo { get; private set; }

    /// <summary>The level lies outside of the main story: special operations and score matches.</summary>
    public bool isOnExtraLevel { get; private set; }

    /// <summary>All that is told here was applied to the level.</summary>
    public bool isChapterInfoAssigned { get; private set; }

    /// <summary>Designers' number of the level counts instead of the sequencer's.</summary>
    public bool TestGlobalLevel;
    public Template<UIAssigner> SpecialOpsStartScreenPrefab;

    // ---- Requests to the sequencer
    public EventList SC_LoadNextLevelEvent, SC_ReloadSameLevelEvent;
    public EventList<string> SC_LoadLevelBySceneNameEvent, SC_LoadLevelBySceneByChapterNameEvent, SC_LoadLevelBySceneByChapterTypeEvent;
    public EventList<string> SC_RequestedSpecificChapterInfo;

    // ---- News
    public EventList SC_OnSceneLoadCompletedEvent;
    public EventList<int> GetGlobalLevelInfo, ChapterInfoAssignedEvent;

    public void SC_LoadNextLevel() { }
    public void SC_ReloadSameLevel() { }
    public void SC_LoadLevelBySceneName(string sceneName) { }
    public void SC_LoadLevelByChapterName(string chapterName) { }
    public void SC_LoadLevelByChapterType(string chapterType) { }

    /// <summary>The answer stands in SC_RequestedChapterRemappedIndex when this returns.</summary>
    public void RequestSpecificChapterInfo(string chapterName) { }
    public void RequestSpecificChapterInfoReturn(int remappedIndex) { }

    public void SC_CurrentRealIndex(int globalLevelIndex) { }
    public void SC_CurrentChapterInfo(string chapterType, string chapterName, int chapterNumber, int totalLevelsInChapter) { }
    public void SC_CurrentLevelInfo(string levelName, int levelIndex) { }
    public void SC_OnSceneLoadCompleted(string sceneName) { }
    public void SC_AssignDefaultChapterNames(List<string> sceneNames) { }

    /// <summary>The next scene's level starts as soon as it is loaded, without a start screen.</summary>
    public void SC_StartLevelOnLoad() { }

    /// <summary>The same after the next restart.</summary>
    public void SC_StartLevelOnResrtart() { }
    public LevelMissionInfo? FindMissionInfo(ChapterTypeNames chapterType, string sceneName) => null;
}
