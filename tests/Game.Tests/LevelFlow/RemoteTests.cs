using Brindle.Game;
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
}
