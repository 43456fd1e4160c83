/*
 * Checks the numbers behind a level's difficulty: what enemies scale by, which weapon is asked
 * for, and which row of the table applies. The first tests set a level and a best weapon on the
 * hub and read RequestLevelScalingValue, where true asks for the weapon and false for the enemies.
 * Others fill ChapterDifficulties, by hand or from a CSV file, and choose a variant with
 * AssignABTestValue, which builds the rows in Chapters. The last test lets a weak weapon stop the
 * start of a level.
 */
using Brindle.Game;
using Brindle.Meta;
using Brindle.Toolkit;
namespace Brindle.Tests;

public class DifficultyTests
{
    /// <summary>The best weapon there is (-1: the player hasn't got it), the level, and what enemies scale by and a weapon must reach.</summary>
    [Theory]
    [InlineData("Normal", -1, 12, 12, 12), InlineData("Normal", 10, 10, 10, 10), InlineData("Normal", 10, 12, 30, 10), InlineData("Normal", -1, 0, 1, 1)]
    [InlineData("Special Ops", -1, 10, 13, 10), InlineData("PVP", -1, 10, 1, 10)]
    public void Enemies_scale_with_the_level_and_the_weapon(string chapter, int best, int level, int enemies, int weapon)
    {
        var stage = new Stage { ChapterType = chapter };
        // Special operations add 3 to the level, so 10 becomes 13. In the next line -999 pushes
        // PVP far below zero, where the result stops at 1. The weapon that is asked for stays at
        // 10 in both.
        stage.Hub.missionInfoData.bonusChapterTypes[0].extraEnemyLevel = 3;
        stage.Hub.missionInfoData.bonusChapterTypes[1].extraEnemyLevel = -999;
        stage.Load();
        Loop.Advance(.1);
        stage.Hub.SC_GlobalLevelIndex = level;
        if (best != -1) stage.Hub.LastProductEquipped("Rifles", "", best, best);
        Assert.Equal((enemies, weapon), (stage.Hub.RequestLevelScalingValue(false), stage.Hub.RequestLevelScalingValue(true)));
    }

    [Theory, InlineData(12, 12), InlineData(40, 30)]
    public void Enemies_can_outgrow_the_best_weapon_level_by_level(int level, int enemies)
    {
        // With a best weapon of 10, level 12 gives 12, where the table above has 30 without
        // LeewayGrows. Level 40 shows that 30 is still the limit.
        var hub = new Stage().Hub;
        (hub.LeewayGrows, hub.SC_GlobalLevelIndex) = (true, level);
        hub.LastProductEquipped("Rifles", "", 10, 10);
        Assert.Equal(enemies, hub.RequestLevelScalingValue(false));
    }

    /// <summary>Open Water comes after the tenth level. Its people had ten times the health for whoever had bought the best pistol.</summary>
    [Fact]
    public void The_best_weapon_makes_nobody_much_stronger()
    {
        Play.Real();
        Range.Wait(() => GManager.Current is { isChapterInfoAssigned: true });
        Range.Load("OpenWater", "Special Ops", 11);
        // Read before anything is equipped, as the value to compare with.
        var usual = Range.Hub.RequestLevelScalingValue(false);
        foreach (var type in (string[])["Pistols", "Rifles", "Snipers"])
        {
            var store = Scenes.All<BWK_Store>().Single(store => store.storeType == type);
            // Takes the last product of the store for the best one, and equips it without buying
            // it.
            store.EquipProductFromOutside(store.storeData[^1].name);
        }
        Assert.Equal(5, usual);
        Assert.InRange(Range.Hub.RequestLevelScalingValue(false), usual, usual + 2);
    }

    /// <summary>The hundredth had a seventh of the health of the one before.</summary>
    [Theory, InlineData(2, false, 20), InlineData(4, false, 0), InlineData(4, true, 30), InlineData(0, true, 0)]
    public void A_level_has_its_own_row_or_the_last_one_if_that_goes_on(int level, bool goesOn, int health)
    {
        var hub = new Stage().Hub;
        hub.chapterDifficulties.LastGoesOn = goesOn;
        // Rows for levels 1 to 3 with a health of 10, 20 and 30. Level 4 has none, so it gets 30
        // only if the last row goes on; level 0 lies before the first and gets nothing either way.
        hub.chapterDifficulties.Chapters.AddRange(from row in (int[])[1, 2, 3] select new ChapterDifficulties.ChapterDifficulty(row, 0, 10 * row, 0, 0));
        hub.SC_GlobalLevelIndex = level;
        Assert.Equal((health > 0, health), (hub.GetChapterDifficulty(out var found), found.enemyHealth));
    }

    [Fact]
    public void A_variant_ends_at_the_first_level_that_it_leaves_out()
    {
        var table = new ChapterDifficulties();
        // The first variant has health for all five levels, the second has damage but is empty at
        // level 4. Choosing the second must therefore give rows 1 to 3 and drop 5 as well, so that
        // no gap is left.
        for (var level = 1; level <= 5; level++)
            table.PossibleChapterDifficultyDatas.Add(new() { chapter = level, possibleDifficultyDatas = [new() { enemyHealth = level }, level == 4 ? new() : new() { enemyDamage = level }] });
        table.AssignABTestValue(1);
        Assert.Equal([1, 2, 3], table.Chapters.Select(row => row.enemyDamage));
        // An unknown variant falls back to the first, which is whole, so all five rows are there
        // again.
        table.AssignABTestValue(7);                     // there is no such variant
        Assert.Equal([1, 2, 3, 4, 5], table.Chapters.Select(row => row.enemyHealth));
    }

    [Fact]
    public void A_level_that_all_tables_leave_out_ends_them_as_well()
    {
        var folder = Play.Folder("tables-of-test");
        // The row with words for numbers is passed over. Level 3 is missing, so the table ends
        // after 2 and the 9 of level 4 is not used.
        File.WriteAllText(Path.Combine(folder, "all.csv"), "Order,Chapter,EnemyDamage\nno,level,\n1,1,5\n2,2,6\n3,4,9\n");
        Play.Start("{}");
        // Makes the reader look in this folder, where the gridId all leads to all.csv.
        ReadGoogleSheets.Address = folder;
        var table = new ChapterDifficulties();
        Assert.True(new ChapterDifficultyRemoteReader { chapterDifficulties = table, SheetInfos = [new() { sheetId = "", gridId = "all" }] }.Sync());
        table.AssignABTestValue(0);
        Assert.Equal([5, 6], table.Chapters.Select(row => row.enemyDamage));
    }

    [Fact]
    public void A_weapon_that_is_too_weak_holds_the_level_back()
    {
        var stage = new Stage();
        stage.Hub.enableCheckBeforeLevelStart = true;
        stage.Hub.warningPrefab = new(Template.Find("any")!);
        var weapon = new ProductData { storeType = "Pistols", level = 3 };
        // The hub's list and the test share this weapon, so the level that is raised further down
        // counts at the next attempt.
        stage.Hub._storeEquippedProductValuesBridge.equippedProductDatas.Add(weapon);
        stage.Load();
        Loop.Advance(.1);
        stage.Hub.SC_GlobalLevelIndex = 10;
        // Refused at weapon level 3 for level 10, and accepted below at 5: a refusal leaves the
        // level ready to be started again.
        stage.Accept();
        Assert.False(stage.Hub.IsLevelStarted);
        weapon.level = 5;
        stage.Accept();
        Assert.True(stage.Hub.IsLevelStarted);
    }
}
