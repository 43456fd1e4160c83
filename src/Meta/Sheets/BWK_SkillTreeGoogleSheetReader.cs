/*
 * Writes a table of skills into the assets of SkillCache. Rows and skills are matched by position,
 * not by name, so the table has to keep the order of SkillCache. Sync passes the rows to
 * AssignValues, which has CostOf work out each cost and changes skills only when all costs are
 * good.
 */
namespace Brindle.Meta;

/// <summary>A row of the skills' table. What a skill costs stands as "Medal_Crown" beside "6_1".</summary>
public sealed class BWK_SkillTreeConfig
{
    public int OrderList;
    public string SkillName = "", Description = "", RequiredItems = "", RequiredAmount = "";

    /// <summary>1 is yes.</summary>
    public int IsCompleted, IsLocked;
}

/// <summary>All skills, in the order of their table.</summary>
public sealed class BWK_SkillTreeCreaterData : Asset
{
    public List<BWK_SkillData> SkillCache = [];
}

/// <summary>Fills the skills' names, words and costs from a table.</summary>
public sealed class BWK_SkillTreeGoogleSheetReader : Asset, ISheetReader
{
    public string sheetId = "", gridId = "";
    public BWK_SkillTreeCreaterData skillTreeCreaterData;

    public bool Sync()
    {
        // Carries the verdict of AssignValues out of the callback. It stands to the right of the
        // && because it has to be read after FillData has run.
        var done = false;
        return ReadGoogleSheets.FillData<BWK_SkillTreeConfig>(sheetId, gridId, rows => done = AssignValues(rows)) && done;
    }

    /// <summary>All of them or none. Skills beyond the last row stay as they are.</summary>
    bool AssignValues(List<BWK_SkillTreeConfig> rows)
    {
        var skills = skillTreeCreaterData.SkillCache;
        if (rows.Count > skills.Count)
        {
            Log.Error("There is more data in the chart than in the skill data. Please check the data in the chart and the skill data and match them.");
            return false;
        }
        // ToList works out all costs before the first skill is changed, so each bad row is
        // reported and nothing is half applied.
        var costs = rows.Select((row, i) => CostOf(row, i + 3)).ToList();
        if (costs.Contains(null)) return false;
        // Zip ends with the shorter list, which leaves further skills alone. The name is also the
        // key of the saved state in BWK_SkillData, so renaming a skill in the table gives it
        // another key.
        foreach (var ((skill, row), cost) in skills.Zip(rows).Zip(costs))
        {
            (skill.name, skill.description, skill._RequiredItems) = (row.SkillName, row.Description, cost!);
            (skill._IsCompleted, skill._IsLocked) = (row.IsCompleted == 1, row.IsLocked == 1);
            ReadGoogleSheets.SetDirty(skill);
        }
        return true;
    }

    /// <summary>
    /// Null if the cost is wrong, empty if the skill is free. "Medal_Crown" with "6_1" gives Medal
    /// 6 and Crown 1.
    /// </summary>
    Dictionary<string, int>? CostOf(BWK_SkillTreeConfig row, int number)
    {
        var cost = new Dictionary<string, int>();
        if (row.RequiredItems == "") return cost;
        var (names, amounts) = (row.RequiredItems.Split('_'), row.RequiredAmount.Split('_'));
        // Without a database the names go unchecked.
        if (BWK_Utility.LoadConfig<BWK_ItemDatabaseConfig>() is { } config && Array.Find(names, name => !config.itemDatabase.ContainsKey(name)) is { } unknown)
        {
            Table.Report($"{sheetId}/{gridId}", number, nameof(row.RequiredItems), $"there is no item '{unknown}'");
            return null;
        }
        for (var i = 0; i < names.Length; i++)
        {
            // Too few amounts fail like unreadable ones. Surplus amounts are ignored, and an item
            // named twice keeps its last amount.
            if (i < amounts.Length && int.TryParse(amounts[i], out var amount)) cost[names[i]] = amount;
            else
            {
                Table.Report($"{sheetId}/{gridId}", number, nameof(row.RequiredAmount), $"expected a whole number for each of '{row.RequiredItems}', found '{row.RequiredAmount}'");
                return null;
            }
        }
        return cost;
    }

    public void OpenGoogleSheetFile() => ReadGoogleSheets.OpenUrl(sheetId, gridId);
}
