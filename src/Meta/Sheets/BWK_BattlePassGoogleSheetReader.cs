/*
 * Turns the rows of a sheet into a season's tiers, one tier for each row. Sync reads the sheet and
 * hands its rows to AssignDataToProducts, which builds all tiers through Nodes and CreateRewards
 * before it replaces any. Bad cells are reported and reading goes on, so one run can name several.
 */
namespace Brindle.Meta;

/// <summary>Fills a season's tiers from a table. Its dates and rows stay.</summary>
public sealed class BWK_BattlePassGoogleSheetReader : Asset, ISheetReader
{
    public string sheetId = "", gridId = "";
    public BWK_BattlePassData tiers;

    /// <summary>What can be a reward.</summary>
    public BWK_BattlePassRewards rewards;

    public bool Sync()
    {
        // Set by the callback, so Sync succeeds only if the rows were accepted too.
        var done = false;
        return ReadGoogleSheets.FillData<BWK_BattlePassItemConfig>(sheetId, gridId, rows => done = AssignDataToProducts(rows)) && done;
    }

    bool AssignDataToProducts(List<BWK_BattlePassItemConfig> rows)
    {
        // Compared with the count after reading, so that problems from elsewhere don't reject this
        // table.
        var problems = Brindle.Content.Problems.Count;
        var read = rows.Select((row, i) => new Tier { unlockLevel = row.UnlockLevel, freeNodes = Nodes(row.Free, i + 3, "Free", tiers.FreePasses), premiumNodes = Nodes(row.Premium, i + 3, "Preemium", tiers.PremiumPasses) }).ToArray();
        if (Brindle.Content.Problems.Count > problems) return false;
        tiers.Tiers = read;
        ReadGoogleSheets.SetDirty(tiers);
        return true;
    }

    /// <summary>A season may get its tiers before its rows.</summary>
    Rewards[] Nodes((string Names, string Amounts)[] slots, int row, string kind, FreePass[] passes)
    {
        // Empty slots are dropped and later ones move up: slots 1 and 3 become rows 0 and 1. Index
        // keeps the slot's place for naming its column.
        var filled = slots.Index().Where(slot => slot.Item.Names != "").ToArray();
        if (passes.Length > 0 && filled.Length > passes.Length) Table.Report($"{sheetId}/{gridId}", row, $"{kind}{filled[passes.Length].Index + 1}RewardNames", $"{tiers} has no such row of rewards");
        return [.. filled.Select(slot => CreateRewards(slot.Item.Names, slot.Item.Amounts, row, $"{kind}{slot.Index + 1}Reward"))];
    }

    Rewards CreateRewards(string names, string amounts, int row, string column)
    {
        // Unlike an empty cell, "-" keeps its place, so the slots after it stay in their rows.
        if (names == "-") return new() { nodeRewards = [new() { rewardName = "-" }] };
        void Wrong(string part, string problem) => Table.Report($"{sheetId}/{gridId}", row, column + part, problem);
        // Names and amounts pair up by position: "a_b" with "5_2" gives 5 of a and 2 of b.
        return new()
        {
            nodeRewards = [.. names.Split('_').Zip(amounts.Split('_'), (name, amount) =>
            {
                if (rewards.Find(name) == null) Wrong("Names", $"there is no reward '{name}' in {rewards}");
                if (!int.TryParse(amount, out var number)) Wrong("Amounts", $"expected a whole number, found '{amount}'");
                return new Reward { rewardName = name, rewardAmount = number };
            })],
        };
    }

    public void OpenGoogleSheetFile() => ReadGoogleSheets.OpenUrl(sheetId, gridId);
}

/// <summary>All seasons at once.</summary>
public sealed class BWK_BattlePassGoogleSheetReaderAll : Asset
{
    public bool SyncAutomaticallyBeforeBuildStart = true;
    public List<BWK_BattlePassGoogleSheetReader> AllRemoteSyncData = [];

    public bool AutoSync() => !SyncAutomaticallyBeforeBuildStart || SyncAllManuel();
    /// <summary>
    /// Stops at the first reader that fails; those before it keep their new tiers.
    /// </summary>
    public bool SyncAllManuel() => AllRemoteSyncData.TrueForAll(reader => reader.Sync());
    public void OpenGoogleSheetFile() => AllRemoteSyncData.FirstOrDefault()?.OpenGoogleSheetFile();
}
