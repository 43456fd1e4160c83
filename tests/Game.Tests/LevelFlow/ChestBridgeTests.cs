using Brindle.Game;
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
        Assert.Equal([80], paid);
    }
}
