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
    public void Who_leaves_a_checkpoint_at_once_is_no_farther_from_his_chest()
    {
        var stage = new Stage { CheckPoints = 1 };
        stage.Begin();
        stage.PassCheckPoint();
        Assert.Equal((true, 1), (stage.IsPlaying, stage.Hub.intervalChestSystemBridge.internalLevel));
    }

    /// <summary>Where they count, which is up to content. Other pages than its own are closed then.</summary>
    [Fact]
    public void A_checkpoint_shows_how_far_the_next_chest_is()
    {
        Play.Real(level: "Harbour4");
        Loop.Advance(5);
        var hub = GManager.instance;
        hub.SC_CurrentRealIndex(4);
        hub.intervalChestSystemBridge.showOnCheckpoint = true;
        for (var win = 0; win < 2; win++) hub.intervalChestSystemBridge.EOLIntrervalIncrement();
        hub.LevelStart();
        hub.CheckPointStart(null);
        Loop.Advance(4);
        Assert.True(Assert.Single(Scenes.All<ChestProgressView>(inactive: true)).Object.ActiveInScene);
    }
}
