using Brindle.Game;
using Brindle.Meta;
using QuillmoorGames;
namespace Brindle.Tests;

public class RemoteTests
{
    /// <summary>Those of the last run are there at once; without any, what stands in the game's own file counts.</summary>
    [Theory, InlineData(null, 5, 1f), InlineData(8, 8, 1.5f)]
    public void Remote_values_reach_the_hub(int? remembered, int killReward, float damage)
    {
        App.FindReachability = () => Reachability.LocalNetwork;
        if (Loop.Running) Loop.Quit();
        var saves = Play.Folder("saves-of-test");
        Play.Start("{}", saves);
        if (remembered is { } reward)
        {
            var cache = Hoard.Preferences("Zephyr");
            cache.Set("___version___", App.Version);
            cache.Set("KillReward", reward);
            cache.Set("EnemyDamageMultipliar", 1.5f);
            cache.Save();
        }
        Play.Real(saves: saves);
        Play.Frame(60);
        var hub = GManager.instance;
        Assert.Equal((killReward, damage), (hub._EolScreenController.KillReward, hub.Remote_EnemyDamageMultipliar));
    }

    static void Begin(string saves, int variant)
    {
        Play.Start("{}", saves);
        var cache = Hoard.Preferences("Zephyr");
        cache.Set("___version___", App.Version);
        foreach (var choice in (string[])["StoreEconomy", "EnemyDifficultyIndex", "LevelTest", "ChestSystemAB"]) cache.Set(choice, variant);
        cache.Save();
        Play.Real(saves: saves);
        Play.Frame(300);
    }

    /// <summary>Another order of levels would move the player in the middle of a run: it counts from the next start on.</summary>
    [Fact]
    public void Variants_reach_the_player()
    {
        App.FindReachability = () => Reachability.LocalNetwork;
        static (int Price, int Health, int Lock) Now() =>
            (Assets.Get<BWK_StoreDataAll>("Store/Pistols")!.AllStoreData[1].Price, GManager.instance.chapterDifficulties.Chapters[0].enemyHealth, Assets.Get<BWK_AllChestDatas>("Chests/All")!.ChestDatas[0].timerInMinutes);
        static string Third() => Scenes.First<BWK_SceneChanger>()!.ChapterTypesData.ChapterTypes[0].Chapters[0].scenes[1].SceneName;
        var saves = Play.Folder("saves-of-test");
        Begin(saves, 0);
        var (usual, order) = (Now(), Third());
        Begin(saves, 1);
        Assert.NotEqual(usual.Price, Now().Price);
        Assert.NotEqual(usual.Health, Now().Health);
        Assert.Equal((15, 5), (usual.Lock, Now().Lock));
        Begin(saves, 1);
        Assert.NotEqual(order, Third());
        var (sequencer, found) = (Scenes.First<BWK_SceneChanger>()!, 0);
        sequencer.RequestedSpecificChapterInfo += _ => found++;
        sequencer.RequestSpecificChapterInfo("Coast Road");
        Assert.Equal(1, found);                         // that order only tells of the story
        Begin(saves, -1);                               // there is none: the first one counts
        Assert.Equal((usual.Price, usual.Health), (Now().Price, Now().Health));
    }

    /// <summary>Enemies that come later are still as strong as the level asks for.</summary>
    [Fact]
    public void Values_that_come_in_the_middle_of_a_level_leave_it_as_it_is()
    {
        Play.Real(saves: Play.Folder("saves-of-test"));
        Play.Frame(300);
        Assert.True(GManager.instance.isChapterInfoAssigned);
        Scenes.First<RemoteDataManager>()!.DataFetched();
        Assert.True(GManager.instance.isChapterInfoAssigned);
    }
}
