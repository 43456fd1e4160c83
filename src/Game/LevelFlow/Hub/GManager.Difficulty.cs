namespace Brindle.Game;

// How strong the level's people are, and whether the player's weapon is a match for them.
public sealed partial class GManager
{
    public ChapterDifficulties chapterDifficulties;

    /// <summary>Of levels that have none of their own.</summary>
    public float DefaultCoverTime = 3.5f;

    /// <summary>The level's own values; 0 where it has none.</summary>
    public int enemyDifficulty_Damage { get; private set; }
    public int enemyDifficulty_Health { get; private set; }
    public int enemyDifficulty_SpawnLimit { get; private set; }
    public ChapterDifficulties.ChapterDifficulty? currentChapterDifficulty { get; private set; }

    /// <summary>How far enemies may outgrow the best weapon there is.</summary>
    public int maxLevelLeeway = 20;

    /// <summary>Of the last weapon in a store, once it is equipped; -1 before.</summary>
    public int MaxLevelOfLastProduct { get; private set; } = -1;

    public bool enableCheckBeforeLevelStart, enableCheckWeaponLevel = true;
    public int minWeaponLevelDifference = 5;
    public Template<UIAssigner>? warningPrefab;

    /// <summary>The level that enemies and hostages scale by, at least 1.</summary>
    public int RequestLevelScalingValue(bool forStartLevelRequirement) => 1;
    public void CheckBeforeLevelStart() { }
    public void SetCheckBeforeLEvelStart(bool value) { }
}
