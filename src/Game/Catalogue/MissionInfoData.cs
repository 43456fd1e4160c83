namespace Brindle.Game;

/// <summary>All levels with what is told about them.</summary>
public sealed class MissionInfoData : Asset
{
    /// <summary>One for each five levels; after the last comes the first again.</summary>
    public List<MapData> MapDatas = [];
    public List<LevelMissionInfo> LevelMissionInfos = [], TutorialLevelMissionInfos = [], SpecialOpsLevelMissionInfos = [];

    public IEnumerable<LevelMissionInfo> All => [.. LevelMissionInfos, .. TutorialLevelMissionInfos, .. SpecialOpsLevelMissionInfos];

    /// <summary>The chapters that lie outside of the main story.</summary>
    public List<BonusChapterType> bonusChapterTypes = [];
    public Sprite? DefaultMissionIcon;
}

public sealed class LevelMissionInfo
{
    public SceneField Scene = new();
    public Sprite? MissionIcon;
    public string MissionTitle = "", MissionDescription = "", LocationName = "";
    public List<StoryTextData> StoryTexts = [];

    /// <summary>-1 keeps the one that the level's scene names.</summary>
    public int MissionMusicIndex = -1;
    public int EnemyCount;

    /// <summary>For a win that is more than any other, such as the end of a chapter.</summary>
    public TriumphData? Triumph;

    /// <summary>Outside of the main story: instead of what its kind of levels adds to that of enemies.</summary>
    public int? extraEnemyLevel;
}

/// <summary>What the operator says, and how long it stays.</summary>
public sealed class StoryTextData
{
    public string Text = "";
    public float DelayTime = 2;
}

/// <summary>What such a win is called, the operator's word on it, and a picture for the wall.</summary>
public sealed class TriumphData
{
    public string Title = "", Text = "";
    public Sprite? Picture;
}

public sealed class MapData
{
    public Sprite? MapSprite;
    public Color MapColor = Color.White;
}

public sealed class BonusChapterType
{
    /// <summary>As the sequencer calls it: "Special Ops".</summary>
    public string bonusChapterTypeName = "";

    /// <summary>What the money for kills and head shots is multiplied by; soon BonusLevelEOLMultipliar of BrindleRemoteConfig takes its place.</summary>
    public float EOLMultipliar = 2;

    /// <summary>How much of that money is paid: its levels may be over much sooner than missions.</summary>
    public float Share = 1;
    public int extraMoney = 200, goldReward = 1;

    /// <summary>Its levels can be chosen as often as one likes: once won, they pay a third.</summary>
    public bool PaysLessAgain;

    /// <summary>Added to the level that enemies scale by; -999 makes them as weak as in the first one.</summary>
    public int extraEnemyLevel;
}
