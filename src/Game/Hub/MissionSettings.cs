namespace Brindle.Game;

/// <summary>What a level's scene says about itself. It fills the start screen once the hub knows which level it is.</summary>
public sealed class MissionSettings : Component
{
    const int LevelsPerMap = 5;

    /// <summary>Its number in its chapter, from 1.</summary>
    public int LevelNumber;

    /// <summary>Outside of the main story, the chapter that its stars are saved for. Those of the story go by the map.</summary>
    public int StoryIndex;
    public bool Tutorial;

    /// <summary>The track that begins with the fight; 0 is none.</summary>
    public int PlayMusic;

    // ---- What the hub knew when the level was set up
    public string currentChapterTypeName { get; private set; } = "";

    /// <summary>From 1, as levels are.</summary>
    public int currentChapterIndex { get; private set; }
    public int currentLevelIndex { get; private set; }
    public LevelMissionInfo? currentLevelMissionInfo { get; private set; }

    /// <summary>Somebody fires as soon as the player is there.</summary>
    public bool IsAmbush { get; private set; }

    /// <summary>Not where the first shot wakes everybody, or where they wait for him: there nobody could keep it.</summary>
    public bool HasStealthStar { get; private set; }

    static GManager Hub => GManager.instance;
    static UIManager Screens => Hub._uiManager;

    protected override void OnCreated() => Hub._MissionSettings = this;
    protected override void OnEnabled() => Listen(GManager.OnLevelStart, OnLevelStart);

    void OnLevelStart() => Hub.PlayMusicInLevelStart(PlayMusic);

    /// <summary>Called by the hub as soon as it knows the level.</summary>
    public void OnInitialized()
    {
        if (!Hub.TestGlobalLevel)
        {
            Tutorial = Hub.SC_GlobalLevelIndex == 1;
            if (Tutorial) Hub._playerManager._TotalEnemies = PlayerManager.TargetsOfTheTutorial;
        }
        LevelNumber = Hub.SC_CurrentLevelIndex + 1;
        SetStartScreen();
    }

    void SetStartScreen()
    {
        currentChapterTypeName = Hub.SC_CurrentChapterTypeName;
        currentChapterIndex = Hub.SC_CurrentChapterIndex + 1;
        currentLevelIndex = LevelNumber;
        currentLevelMissionInfo = Hub.currentLevelMissionInfo;

        Screens.ChapterNameText.Value = (Round > 1 ? $"ROUND {Round} · " : "") + $"CHAPTER {currentChapterIndex}";
        if (Screens.TargetNameText != null) Screens.TargetNameText.Value = currentLevelMissionInfo?.MissionTitle ?? "";
        Screens.MissionDescriptionText.Value = currentLevelMissionInfo?.MissionDescription ?? "";
        Screens.LocationNameText.Value = currentLevelMissionInfo?.LocationName ?? "";
        IsAmbush = Hub._enemyLevelManager._allEnemyList.Exists(enemy => enemy.FightsPlayer);
        HasStealthStar = !Tutorial && !IsAmbush && !Hub._playerManager._AutoAlarmAfterFirstShot;
        Screens.TimePrizeText.Value = Tutorial ? "No clock today: a win is worth 3 stars" : string.Format(
            "3 stars = <color=red>{0}s</color>\n2 stars = <color=red>{0}s</color>-<color=red>{1}s</color>\n1 star = <color=red>{1}s</color>-<color=red>{2}s</color>" + (HasStealthStar ? "\n100% Stealth = 1 additional star" : ""),
            Hub.ReturnLevelStarTime1(), Hub.ReturnLevelStarTime2(), Hub.ReturnLevelStarTime3());
        Screens.MenuDescriptionRoot.Active = false;     // it hides the briefing
        foreach (var rule in Screens.StarRules) rule.Active = !Tutorial;
        Screens.StealthRule.Active = HasStealthStar;
        Screens.BulletNumberText.Value = $"{Hub._playerManager._MaxBulletForLevel}";
        Screens.EnemyNumberText.Value = $"{(Tutorial ? currentLevelMissionInfo?.EnemyCount : null) ?? Hub._enemyLevelManager.Expected}";      // the first one counts with another number than it has
        SetMapSetting();
    }

    /// <summary>After its last level the story begins anew, with the one after the tutorial.</summary>
    static int Round => Hub.defaultSceneNamesList is { Count: > 0 } story ? (Hub.SC_GlobalLevelIndex - 2) / story.Count + 1 : 1;

    /// <summary>The number that this level had when it came for the first time.</summary>
    internal static int InFirstRound => Hub.SC_GlobalLevelIndex - (Round - 1) * Hub.defaultSceneNamesList.Count;

    void SetMapSetting()
    {
        var level = Hub.SC_GlobalLevelIndex;
        var chapter = GetChapterIndex(level);
        if (Hub.missionInfoData.MapDatas.ElementAtOrDefault(chapter - 1) is { } map)
            Hub._mapController.SetMapVisible(map.MapSprite, GetMapIndex(level), chapter, map.MapColor, currentLevelMissionInfo?.MissionTitle ?? "");
    }

    // ---- Maps and stars. Five levels share a map, and after the last map comes the first again.

    /// <summary>The map that a level of the game is on.</summary>
    public int GetChapterIndex(int realIndex)
    {
        var chapter = GetStoryChapter(realIndex);
        var maps = Hub.missionInfoData.MapDatas.Count;
        return maps == 0 ? chapter : (chapter - 1) % maps + 1;
    }

    /// <summary>Its place on that map, from 1.</summary>
    public int GetMapIndex(int realIndex) => (realIndex - 1) % LevelsPerMap + 1;

    /// <summary>Goes on counting when the maps begin again, so that every level keeps stars of its own.</summary>
    static int GetStoryChapter(int realIndex) => (realIndex - 1) / LevelsPerMap + 1;

    /// <summary>The key that this level's stars are saved under.</summary>
    public string GetMissionName() => Hub.isOnExtraLevel
        ? GetMissionNameWithInfo(StoryIndex, LevelNumber)
        : GetMissionNameWithInfo(GetStoryChapter(Hub.SC_GlobalLevelIndex), GetMapIndex(Hub.SC_GlobalLevelIndex));

    public static string GetMissionNameWithInfo(int chapterNumber, int levelNumber) => $"Chapter:{chapterNumber} Level: {levelNumber}";

    /// <summary>The key of a level on the map that the player is on now.</summary>
    public string GetMissionNameOnMap(int chapterNumber, int levelNumber)
    {
        var now = Hub.SC_GlobalLevelIndex;
        return GetMissionNameWithInfo(GetStoryChapter(now) - GetChapterIndex(now) + chapterNumber, levelNumber);
    }

    // ---- For content

    public void CheckMissionNumberInWin()
    {
        if (LevelNumber >= 1 && LevelNumber < Screens.MissionProgress.Length)
            foreach (var mark in Screens.MissionProgress[..LevelNumber]) mark.Active = true;
    }

    public void TestIndex(int value) => Log.Say($"GetChapterIndex: {GetChapterIndex(value)}");
    public int GetMinus(int i) => i - 1;
}
