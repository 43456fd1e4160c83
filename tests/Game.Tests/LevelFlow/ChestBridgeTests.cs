using Brindle.Game;
using Brindle.Meta;
namespace Brindle.Tests;

public class ChestBridgeTests
{
    /// <summary>Who leaves during the animation gets them when the next level is set up, and nobody gets them twice.</summary>
    [Fact]
    public void What_waits_for_an_animation_is_owed()
    {
        Play.Start("""{ "Bridge": { "ChestSystemBridge": {} } }""", Play.Folder("saves-of-test"));
        Play.Frame();
        var (bridge, paid) = (Scenes.Only<ChestSystemBridge>()!, new List<int>());
        bridge.GiveRewardsEvent += (_, amounts, _, _) => paid.AddRange(amounts);
        void Open(int amount) => bridge.CacheRewardsForExternalAnim((["Money"], [amount], [null!]), bridge.Object);

        Open(80);
        Assert.Equal(["Chest"], Owed.Reasons);
        bridge.ExternalAnimCompleted();
        bridge.ExternalAnimCompleted();
        Open(5);
        Assert.Equal([("Money", 5)], Owed.Take("Chest"));
        bridge.ExternalAnimCompleted();
        Open(0);                                        // a product needs no amount
        bridge.ExternalAnimCompleted();
        Assert.Equal([80, 0], paid);
    }

    [Fact]
    public void After_a_chapter_the_spoils_come_first_and_then_the_chest_that_is_full()
    {
        Play.Real(level: "Harbour2");
        Loop.Advance(8);
        var (spoils, chests) = (Scenes.Only<BWK_ChestSelection>()!, Scenes.Only<BWK_ChestSystem>()!);
        spoils.Earn();
        for (var step = 0; step < 2; step++) chests.IncreaseChestInterval();
        GManager.instance.intervalChestSystemBridge.ShowChestProgress();
        Loop.Advance(3);                                // until the chests have landed
        Assert.Equal((true, null), (spoils.Object.Active, Scenes.First<ChestEarnedView>()));
        foreach (var chest in Scenes.All<ChestChoiceView>().Take(2)) Play.Click(chest.Press);
        Play.Click(spoils.Chosen.GetAllBelow<Button>().Last());
        Loop.Advance(1);
        Assert.Equal((false, "Sea Chest"), (spoils.Object.Active, Scenes.First<ChestEarnedView>()?.Name.Value));
    }

    /// <summary>Without looking at anything he has it all, and the next level begins.</summary>
    [Fact]
    public void What_else_was_won_is_taken_with_one_press_each()
    {
        Play.Real(level: "Harbour2");
        Loop.Advance(8);
        Play.Press(Key.Enter);
        Loop.Advance(1);
        var (spoils, chests, opened) = (Scenes.First<BWK_ChestSelection>(inactive: true)!, Scenes.Only<BWK_ChestSystem>()!, 0);
        GManager.instance.intervalChestSystemBridge.GiveRewardsEvent += (_, _, _, _) => opened++;
        GManager.instance.LevelCompleted();
        spoils.Earn();
        for (var step = 0; step < 2; step++) chests.IncreaseChestInterval();
        Loop.Advance(5);
        Play.Press(Key.Enter);
        Loop.Advance(3);
        foreach (var all in new[] { 2, 3 })
        {
            Assert.Equal(LevelPhase.Won, GManager.instance.Phase);
            Play.Press(Key.Escape);
            Loop.Advance(1);
            Assert.Equal(all, opened);
        }
        Loop.Advance(2);
        Assert.Equal("Harbour3", Scenes.Current.Name);
    }

    [Fact]
    public void Who_leaves_a_checkpoint_at_once_is_no_farther_from_his_chest()
    {
        var stage = new Stage { CheckPoints = 1 };
        stage.Begin();
        stage.PassCheckPoint();
        Assert.Equal((true, 1), (stage.IsPlaying, stage.Hub.intervalChestSystemBridge.internalLevel));
    }
}
