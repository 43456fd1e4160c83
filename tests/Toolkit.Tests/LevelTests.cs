/*
 * Follows values that grow level by level for money: BWK_LevelUpManager with its thresholds, and
 * BWK_LevelSystem with its setter and price list. Both tests start the same scene twice with one
 * saves folder, so the second start shows what was remembered. The assets are handed over with
 * their first values each time, which means that a level seen after the restart must come from the
 * saves.
 */
using Brindle.Toolkit;
namespace Brindle.Tests;

public class LevelTests
{
    static T Only<T>() where T : Component => Scenes.Only<T>()!;

    [Fact]
    public void A_value_grows_in_paid_steps_from_level_to_level()
    {
        const string scene = """
            { "Hero": { "Diary": {}, "BWK_Health": { "Diffuculty": "Difficulty" },
                "BWK_LevelUpManager": { "LevelUpSystem": [0, 100, 250], "_CurrentValue": 80, "IncreaseNumber": 50, "_PriceOfValue": "@Prices", "Money": "Money", "_health": "",
                  "_SaveCurrentXP": true, "CurrentSaveName": "Strength",
                  "UpdatedLevel": "Diary.Note", "AddedXP": ["Diary.Note", "assets/Money.DecreaseValue(10)"], "SuccessForNextLevel": "Diary.Note('up')", "NoEnoughMoney": "Diary.Note('poor')" } },
              "Prices": { "BWK_LevelUpManager": { "LevelUpSystem": [10, 12, 14] } }, "Armour": { "BWK_LevelUpManager": { "Ready": "Defend" } } }
            """;
        (string, string)[] assets = [("assets/Money", """{ "BWKIntVariables": 21 }"""), ("assets/Difficulty", """{ "BWK_Diffuculty": {} }""")];
        var saves = Play.Folder("saves");
        Play.Start(scene, saves, assets);
        Play.Frame();
        static BWK_LevelUpManager Levels(string owner) => Scenes.Named(owner)!.Get<BWK_LevelUpManager>()!;
        var hero = Levels("Hero");
        // Armour takes its thresholds from the "Defend" preset. Level 99 does not exist and still
        // gets an answer, 505, instead of an exception.
        Assert.Equal((10, 505, 1), (Levels("Armour").ReturnLevelMin(1), Levels("Armour").ReturnLevelMax(99), Levels("Armour").ReturnLevelFromCurrentValue(12)));
        // 80 + 50 = 130 passes the threshold of 100 but not 250, so the level goes from 0 to 1,
        // and the health takes over 130 as its maximum.
        hero.IncreaseMore();
        Assert.Equal((130, 130), (Only<BWK_Health>().Max, Only<BWK_Health>().HealthAi));
        Assert.Equal(["Hero 0", "Hero 1", "Hero 130", "Hero up"], Play.Heard());
        Play.Frame(30);
        // AddedXP took 10 of the 21, so at most 11 are left, too little for the 12 that Prices
        // asks at level 1.
        hero.IncreaseMore();
        Assert.Equal(["Hero poor", "Hero poor"], Play.Heard());
        // Goes beyond the last threshold, 250, which makes level 2, the one expected after the
        // restart.
        hero.AddXP(500);

        Play.Start(scene, saves, assets);
        Play.Frame();
        Assert.Equal(["Hero 2"], Play.Heard());
    }

    [Fact]
    public void Upgrades_are_bought_remembered_and_taken_back_without_harm_to_others()
    {
        const string scene = """
            { "Shop": { "Diary": {}, "text": "", "BWK_LevelSystem": { "_LevelSystemManager": { "LevelName": "Speed", "Level": "Speed", "Money": "Money", "Price": "Prices", "MaxLevel": 1, "LevelPrice": "",
                "LevelValueUpdateEvent": "Diary.Note", "ReachMaxSize": "Diary.Note('most')" } },
              "BWK_LevelSystemSetter": { "_LevelSystemSetter": { "Level": "Speed", "LevelValueFromIndex": "Prices", "UpdateValueEvent": "Diary.Note" } } } }
            """;
        (string, string)[] assets = [("assets/Money", """{ "BWKIntVariables": 40 }"""), ("assets/Speed", """{ "BWKIntVariables": 0 }"""), ("assets/Prices", """{ "BWKFloatListVariables": [12.7, 5, 6, 7] }""")];
        var saves = Play.Folder("saves");
        Play.Start(scene, saves, assets);
        Play.Frame();
        // The first two calls buy levels 1 and 2, for 12.7 and 5. With MaxLevel 1 the third is
        // refused and costs nothing. Money loses whole numbers only: 40 - 12 - 5 = 23.
        for (var i = 0; i < 3; i++) Only<BWK_LevelSystem>().IncreaseLevel("Speed");
        Assert.Equal(["Shop 12.7", "Shop 1", "Shop 2", "Shop most"], Play.Heard());
        Assert.Equal((23, "6"), (Assets.Get<BWKIntVariables>("Money")!.Value, Only<Text>().Value));
        // A key that has nothing to do with the levels; it must survive the deletion below.
        Preferences.SetInt("Coins", 7);

        Play.Start(scene, saves, assets);
        Play.Frame();
        // The setter looks up the remembered level 2 in the list: 12.7, 5, 6.
        Assert.Equal(["Shop 6"], Play.Heard());
        Only<BWK_LevelSystem>().DeleteAllFilesAndResetLevel();
        Assert.Equal((false, 7, 0), (Preferences.Has("Speed"), Preferences.GetInt("Coins"), Assets.Get<BWKIntVariables>("Speed")!.Value));
    }
}
