namespace Brindle.Game;

/// <summary>How strong the people of single levels are, in several variants of which one is in force.</summary>
public sealed class ChapterDifficulties : Asset
{
    /// <summary>The rows in force.</summary>
    public List<ChapterDifficulty> Chapters { get; } = [];
    public List<PossibleChapterDifficultyData> PossibleChapterDifficultyDatas = [];

    /// <summary>The last row is also that of all levels after it.</summary>
    public bool LastGoesOn;

    internal ChapterDifficulty? Find(int level)
    {
        foreach (var row in Chapters)
            if (row.chapter == level) return row;
        return LastGoesOn && Chapters.Count > 0 && Chapters[^1].chapter < level ? Chapters[^1] : null;
    }

    /// <summary>Takes the rows of one variant. The first level that has none ends the table.</summary>
    public void AssignABTestValue(int index)
    {
        Chapters.Clear();
        if (PossibleChapterDifficultyDatas.Exists(level => level.possibleDifficultyDatas.ElementAtOrDefault(index) == null)) Log.Error($"{Path}: there is no variant {index} for every level.");
        foreach (var level in PossibleChapterDifficultyDatas)
        {
            var variants = level.possibleDifficultyDatas;
            if ((variants.ElementAtOrDefault(index) ?? variants.FirstOrDefault()) is not { IsSet: true } variant) return;
            Chapters.Add(new(level.chapter, variant.enemyDamage, variant.enemyHealth, variant.coverTime, variant.enemySpawnLimit));
        }
    }

    /// <summary>What 0 or less stands for is left as it is elsewhere.</summary>
    public readonly record struct ChapterDifficulty(int chapter, int enemyDamage, int enemyHealth, float coverTime, int enemySpawnLimit)
    {
        /// <summary>How many may come makes no other difficulty of it.</summary>
        public bool Equals(ChapterDifficulty other) =>
            (chapter, enemyDamage, enemyHealth, coverTime) == (other.chapter, other.enemyDamage, other.enemyHealth, other.coverTime);
        public override int GetHashCode() => HashCode.Combine(chapter, enemyDamage, enemyHealth, coverTime);
    }
}

public sealed class PossibleChapterDifficultyData
{
    /// <summary>The number of the level in the whole game.</summary>
    public int chapter;
    public List<PossibleDifficultyData> possibleDifficultyDatas = [];
}

/// <summary>-1 is not set.</summary>
public sealed class PossibleDifficultyData
{
    public int enemyDamage = -1, enemyHealth = -1;
    public float coverTime = -1;
    public int enemySpawnLimit = -1;

    internal bool IsSet => enemyDamage != -1 || enemyHealth != -1 || coverTime != -1 || enemySpawnLimit != -1;
}
