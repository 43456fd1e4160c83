/*
 * Runs the importers that carry CSV tables into JSON assets, and checks both what they say and
 * what they would write. A test points ReadGoogleSheets.Address at a folder, either the tables
 * beside the test binaries or an altered copy, and syncs one reader through Import. The messages
 * come back as the result, while the assets concerned are left in the static list
 * ReadGoogleSheets.Changed, which has to be read before the next import clears it. Tests that save
 * altered assets put the old text back in a finally block, because the other tests read the same
 * files.
 */
using Brindle.Toolkit;
namespace Brindle.Tests;

public class TableTests
{
    /// <summary>
    /// The first Heard drops what was said earlier, so that the result holds only what this Sync
    /// says. Changed is static and is emptied for the same reason: assets from a previous import
    /// would otherwise be counted again.
    /// </summary>
    static string[] Import(string tables, string reader)
    {
        Play.Real();
        Play.Heard();
        ReadGoogleSheets.Changed.Clear();
        ReadGoogleSheets.Address = tables;
        ((ISheetReader)Assets.Find(reader)!).Sync();
        return Play.Heard();
    }

    static string Tables => Path.Combine(AppContext.BaseDirectory, "tables");

    /// <summary>Whoever changes a price in one of them has to bring it into the other: tools/import.</summary>
    [Fact]
    public void Tables_and_assets_say_the_same()
    {
        foreach (var reader in Content.List("assets/Tables"))
        {
            Assert.Empty(Import(Tables, "Tables/" + reader));
            // Without this a reader that reached no asset would pass, since the loop below would
            // have nothing to compare.
            Assert.NotEmpty(ReadGoogleSheets.Changed);
            // An asset is listed in Changed even if its values are the same as before, so it is
            // the 0 from Save that shows the agreement. The path stands on both sides only to name
            // the asset when the numbers differ.
            foreach (var asset in ReadGoogleSheets.Changed) Assert.Equal((asset.Path, 0), (asset.Path, ContentWriter.Save(asset)));
        }
    }

    /// <summary>
    /// In the copied tables `said` is replaced by `wrong`, and `told` has to appear in the
    /// messages. Rows are counted from the header, which is row 1, as the case with 'Prise' shows.
    /// A blank number costs Wren only his own row, but the whole table counts as empty when Finch
    /// has none, although Nightjar's row is still in it.
    /// </summary>
    [Theory]
    [InlineData("store/pistols", "2,Nightjar,Pistol,0,0,0,0,0,0,250,", "2,Nightjar,Pistol,0,0,0,0,0,0,a lot,", "store/pistols, row 4, Price: expected a whole number, found 'a lot'")]
    [InlineData("store/pistols", "3,Wren", ",Wren", "store/pistols: there is no row for 'Wren'.")]
    [InlineData("store/pistols", "3,Wren", "7,Plover,Pistol\n3,Wren", "store/pistols: content/assets/Store/Pistols.json has no product 'Plover'.")]
    [InlineData("store/pistols", "1,Finch", ",Finch", "store/pistols: the table is empty.")]
    [InlineData("store/pistols", ",Price,", ",Prise,", "store/pistols, row 1, Prise: did you mean 'Price'?")]
    [InlineData("store/pistols", "2,Nightjar,", "2,Night,jar,", "store/pistols, row 4: there are more cells than columns.")]
    [InlineData("store/pistols", null, null, "Could not find file")]
    [InlineData("chests/all", "80_5_1_4", "80_5_1", "chests/all, row 3, contentAmounts: expected 4 numbers, found 3")]
    [InlineData("chests/all", "Money_Gold_Health", "Money_Glod_Health", "chests/all, row 5, contentNames: there is no reward 'Glod'")]
    [InlineData("chests/all", "3,3,Treasure", "3,7,Treasure", "chests/all: there is no row for 'Treasure'.")]
    [InlineData("chests/all", "4,4,Spoils", "9,9,Crate,Epic,0,1,FALSE,,Money,1,\n4,4,Spoils", "chests/all, row 6, chestID: there is no chest 9")]
    [InlineData("season/harbour", "Preemium1", "Free2", "season/harbour, row 3, Free2RewardNames: Season/Harbour has no such row of rewards")]
    [InlineData("skills/all", "Medal_Crown", "Medal_Clown", "RequiredItems: there is no item 'Clown'")]
    public void A_table_with_a_mistake_changes_nothing(string table, string? said, string? wrong, string told)
    {
        var folder = Play.Folder("tables-of-test");
        Directory.CreateDirectory(Path.Combine(folder, Path.GetDirectoryName(table)!));
        // The whole folder is copied, because a reader may take several tables from it, such as
        // pistols.csv and "pistols b.csv". If `said` is null nothing is copied and the folder
        // stays empty, which leads to "Could not find file".
        if (said != null)
            foreach (var file in Directory.GetFiles(Path.Combine(Tables, Path.GetDirectoryName(table)!))) File.WriteAllText(Path.Combine(folder, Path.GetRelativePath(Tables, file)), File.ReadAllText(file).Replace(said, wrong));
        // Readers are named after the folder of their table, so "chests/all" is read by
        // Tables/chests. The store is the exception: its reader is Tables/pistols.
        Assert.Contains(told, string.Join("\n", Import(folder, "Tables/" + (table == "store/pistols" ? "pistols" : Path.GetDirectoryName(table)))));
        // One mistake anywhere holds back the whole import, so that no asset is left half changed.
        Assert.Empty(ReadGoogleSheets.Changed);
    }

    /// <summary>Wherever the connection ends, in the last row. Short rows are read: some spreadsheets leave out empty cells at their ends.</summary>
    [Theory]
    [InlineData("skills", 12), InlineData("skills", 3), InlineData("league", 14), InlineData("difficulty", 4)]
    public void A_table_that_breaks_off_changes_nothing(string reader, int lacks)
    {
        var folder = Play.Folder("tables-of-test");
        // CreateDirectory makes the target folder and returns its full path, in which the root is
        // then exchanged to get the folder to copy from. The line below cuts the last `lacks`
        // characters off each file.
        foreach (var file in Directory.GetFiles(Directory.CreateDirectory(Path.Combine(folder, reader)).FullName.Replace(folder, Tables)))
            File.WriteAllText(Path.Combine(folder, reader, Path.GetFileName(file)), File.ReadAllText(file)[..^lacks]);
        Assert.Contains("breaks off", string.Join("\n", Import(folder, "Tables/" + reader)));
        Assert.Empty(ReadGoogleSheets.Changed);
    }

    /// <summary>The rest of the file stays as somebody wrote it.</summary>
    [Fact]
    public void Only_what_changed_is_written()
    {
        var folder = Play.Folder("tables-of-test");
        Directory.CreateDirectory(Path.Combine(folder, "skills"));
        // The new cell holds a comma and quotation marks, so in CSV it is quoted and its inner
        // marks are doubled. It reads as: More, for "heads". In the JSON below the same marks are
        // escaped with backslashes.
        File.WriteAllText(Path.Combine(folder, "skills", "all.csv"), File.ReadAllText(Path.Combine(Tables, "skills", "all.csv")).Replace("Headshots pay 50% more.", "\"More, for \"\"heads\"\".\""));
        Assert.Empty(Import(folder, "Tables/skills"));
        var file = Path.Combine(AppContext.BaseDirectory, "content/assets/Skills/Bounty.json");
        var before = File.ReadAllText(file);
        try
        {
            // Only one value differs from the assets, so the saves of all listed assets together
            // add up to 1.
            Assert.Equal(1, ReadGoogleSheets.Changed.Sum(ContentWriter.Save));
            Assert.Equal(before.Replace("Headshots pay 50% more.", "More, for \\\"heads\\\"."), File.ReadAllText(file));
        }
        finally { File.WriteAllText(file, before); }
    }

    /// <summary>Content gives it a name and its looks; all else stands in the table.</summary>
    [Fact]
    public void A_new_product_is_as_strong_as_its_row_says()
    {
        var folder = Play.Folder("tables-of-test");
        Directory.CreateDirectory(Path.Combine(folder, "store"));
        // The new row goes into both tables, ahead of Condor.
        foreach (var table in (string[])["pistols.csv", "pistols b.csv"])
            File.WriteAllText(Path.Combine(folder, "store", table), File.ReadAllText(Path.Combine(Tables, "store", table)).Replace("6,Condor,", "7,Plover,Pistol,0,0,0,0,0,0,1250,40,9,520,1,10,115,9,90,0,44,0,8\n6,Condor,"));
        var file = Path.Combine(AppContext.BaseDirectory, "content/assets/Store/Pistols.json");
        var before = File.ReadAllText(file);
        try
        {
            // The product has to be in the asset before the import, because a row for a product
            // that the asset lacks is refused. Only its name is given here, so whatever else it
            // has afterwards comes from the row.
            File.WriteAllText(file, before.Replace("    ],\n    \"possibleProductDatas\"", "      { \"name\": \"Plover\" },\n    ],\n    \"possibleProductDatas\""));
            Assert.Empty(Import(folder, "Tables/pistols"));
            Assert.Equal(2, ReadGoogleSheets.Changed.Sum(ContentWriter.Save));
            var after = File.ReadAllText(file);
            // The cells 115 and 9 of the new row make up this text. Single also fails if the
            // product were written twice.
            Assert.Contains("\"Damage 115 + 9\"", after.Split('\n').Single(line => line.Contains("\"name\": \"Plover\"")));
            Assert.Empty(before.Split('\n').Except(after.Split('\n')));         // nobody else's lines are written anew
        }
        finally { File.WriteAllText(file, before); }
    }
}
