/*
 * Sync reads each listed sheet into its own list of rows, then regroups them by level, so that an
 * entry holds one value per variant. The result replaces the list in chapterDifficulties, which
 * AssignABTestData then works on.
 */
namespace Brindle.Game;

/// <summary>A row of a difficulty table: one level.</summary>
public sealed class ChapterDifficultyItemConfig
{
    public string Order = "";
    public int Chapter, EnemyDamage = -1, EnemyHealth = -1;
    public float CoverTime = -1;
    public int EnemySpawnLimit = -1;
}

/// <summary>Fills the difficulty of levels from tables, one for each variant.</summary>
public sealed class ChapterDifficultyRemoteReader : Asset, ISheetReader
{
    /// <summary>
    /// Rows for chapters outside 1 to 99 are never looked up.
    /// </summary>
    const int Levels = 99;

    public ChapterDifficulties chapterDifficulties;
    public List<SheetInfo> SheetInfos = [];

    public bool Sync()
    {
        var variants = new List<List<ChapterDifficultyItemConfig>>();
        // Stops at the first sheet that fails, before chapterDifficulties is touched.
        if (!SheetInfos.TrueForAll(sheet => ReadGoogleSheets.FillData<ChapterDifficultyItemConfig>(sheet.sheetId, sheet.gridId, variants.Add))) return false;
        // If a level is listed twice, the last row wins; without a row it gets a default value,
        // which keeps the variants' positions aligned.
        PossibleDifficultyData Of(List<ChapterDifficultyItemConfig> rows, int level) => rows.FindLast(row => row.Chapter == level) is { } row
            ? new() { enemyDamage = row.EnemyDamage, enemyHealth = row.EnemyHealth, coverTime = row.CoverTime, enemySpawnLimit = row.EnemySpawnLimit } : new();
        var all = Enumerable.Range(1, Levels).Select(level => new PossibleChapterDifficultyData { chapter = level, possibleDifficultyDatas = variants.ConvertAll(rows => Of(rows, level)) }).ToList();
        // With values for levels 1, 2 and 5 only, five entries remain; with none, FindLastIndex
        // gives -1 and the list is empty.
        chapterDifficulties.PossibleChapterDifficultyDatas = all[..(all.FindLastIndex(level => level.possibleDifficultyDatas.Exists(value => value.IsSet)) + 1)];     // a gap ends a table, so it stays one
        ReadGoogleSheets.SetDirty(chapterDifficulties);
        return true;
    }

    public void AssignABTestData(int index) => chapterDifficulties.AssignABTestValue(index);
    public void OpenGoogleSheetFile() => SheetInfos.FirstOrDefault()?.Open();
}
