/*
 * Turns tables of chests into the variants that allChestDatas can switch between. Sync goes
 * through the sheets, Read matches the rows of each to the known chests by chestID, and Contents
 * splits and checks the cells of a row. Problems are reported where they are found, and
 * allChestDatas is changed only after all sheets have passed. A second asset runs several such
 * readers in turn.
 */
namespace Brindle.Meta;

/// <summary>A row of the chests' table. Contents stand as "Money_Gold" beside "80_5", and beside "50_25" how likely each comes out.</summary>
public sealed class BWK_ChestItemConfig
{
    public string Order = "", chestName = "";
    public int chestID, timerInMinutes, intervalNeededToOpen = 1;

    /// <summary>TRUE or FALSE.</summary>
    public string intervalRequireRV = "";
    public Rarity Rarity;
    public string contentNames = "", contentAmounts = "", contentChances = "";

    /// <summary>Empty is all.</summary>
    public int contentOpenAmount = -1;
}

/// <summary>Fills the variants of all chests from tables, one for each.</summary>
public sealed class BWK_ChestDataRemoteReader : Asset, ISheetReader
{
    public List<SheetInfo> SheetInfos = [];
    public BWK_AllChestDatas allChestDatas;

    public bool Sync()
    {
        var variants = new List<List<PossibleChestValues>>();
        foreach (var sheet in SheetInfos)
            if (!ReadGoogleSheets.FillData<BWK_ChestItemConfig>(sheet.sheetId, sheet.gridId, rows => variants.Add(Read($"{sheet.sheetId}/{sheet.gridId}", rows)))) return false;
        // A short list means that Read has reported something. This waits until the loop is over,
        // so that wrong cells in several sheets come out in one run.
        if (variants.Exists(variant => variant.Count < allChestDatas.ChestDatas.Count)) return false;
        // Turns variants of chests into chests with variants: two sheets and three chests give
        // three entries with two values each. The index i fits because Read keeps the order of
        // ChestDatas and short lists were turned away above.
        allChestDatas.PossibleChestDatas = [.. allChestDatas.ChestDatas.Select((chest, i) => new PossibleChestData { chestID = chest.chestID, possibleChestValues = variants.ConvertAll(variant => variant[i]) })];
        ReadGoogleSheets.SetDirty(allChestDatas);
        return true;
    }

    /// <summary>In the order of the chests; fewer if anything is wrong, which is reported.</summary>
    List<PossibleChestValues> Read(string table, List<BWK_ChestItemConfig> rows)
    {
        var read = new List<PossibleChestValues>();
        foreach (var chest in allChestDatas.ChestDatas)
        {
            // If a chestID stands twice, the first row counts. Index 0 is reported as row 3, hence
            // the + 3.
            var row = rows.FindIndex(row => row.chestID == chest.chestID);
            if (row < 0) Log.Error($"{table}: there is no row for '{chest.chestName}'.");
            else if (Contents(table, row + 3, rows[row]) is { } contents)
                read.Add(new()
                {
                    timerInMinutes = rows[row].timerInMinutes, intervalNeededToOpen = rows[row].intervalNeededToOpen, contentOpenAmount = rows[row].contentOpenAmount,
                    intervalRequireRV = rows[row].intervalRequireRV.Equals("TRUE", StringComparison.OrdinalIgnoreCase), rarity = rows[row].Rarity, Contents = contents,
                });
        }
        var unknown = rows.FindIndex(row => !allChestDatas.ChestDatas.Exists(chest => chest.chestID == row.chestID));
        // One unknown chest spoils the whole table: the empty list falls short of the number of
        // chests, by which Sync notices it.
        if (unknown < 0) return read;
        Table.Report(table, unknown + 3, "chestID", $"there is no chest {rows[unknown].chestID} in {allChestDatas}");
        return [];
    }

    /// <summary>
    /// Null if anything in the row is wrong, but it goes on after a mistake to report the others
    /// too. "Money_Gold", "80_5" and "50_25" give Money 80 with a rate of 50, and Gold 5 with 25.
    /// </summary>
    Content[]? Contents(string table, int row, BWK_ChestItemConfig chest)
    {
        var (names, good) = (chest.contentNames.Split('_'), true);
        var amounts = Numbers("contentAmounts", chest.contentAmounts);
        // Splitting an empty cell gives one empty part, which Numbers would report as a mistake,
        // so it is handled first.
        var rates = chest.contentChances == "" ? [] : Numbers("contentChances", chest.contentChances);
        if (amounts.Length != names.Length) Wrong("contentAmounts", $"expected {names.Length} numbers, found {amounts.Length}");
        foreach (var name in names)
            if (allChestDatas.bwkChestsManager?.GetRewardSprite(name) == null) Wrong("contentNames", $"there is no reward '{name}'");
        // amounts[i] stays in range because good rules out a different length. Names without a
        // rate get 100: "50" beside two names gives 50 and 100.
        return good ? [.. names.Select((name, i) => new Content { Name = name, Amount = amounts[i], DropRate = i < rates.Length ? rates[i] : 100 })] : null;

        int[] Numbers(string column, string cell) => [.. cell.Split('_').Select(part =>
        {
            if (!int.TryParse(part, out var number)) Wrong(column, $"expected a whole number, found '{part}'");
            return number;
        })];

        void Wrong(string column, string problem)
        {
            good = false;
            Table.Report(table, row, column, problem);
        }
    }

    public void OpenGoogleSheetFile() => SheetInfos.FirstOrDefault()?.Open();
    public void AssignABTestData(int index) => allChestDatas.AssignABTestValue(index);
}

/// <summary>All tables of chests at once.</summary>
public sealed class BWK_ChestDataRemoteReaderAll : Asset
{
    public bool SyncAutomaticallyBeforeBuildStart = true;
    public List<BWK_ChestDataRemoteReader> AllRemoteSyncData = [];

    public bool AutoSync() => !SyncAutomaticallyBeforeBuildStart || SyncAllManuel();
    /// <summary>
    /// Stops at the first reader that fails; those before it have already stored their tables.
    /// </summary>
    public bool SyncAllManuel() => AllRemoteSyncData.TrueForAll(reader => reader.Sync());
    public void OpenGoogleSheetFile() => AllRemoteSyncData.FirstOrDefault()?.OpenGoogleSheetFile();

    /// <summary>Chooses the variant that is in force.</summary>
    public void AssignABTestDatas(int index) => AllRemoteSyncData.ForEach(reader => reader.AssignABTestData(index));
}
