/*
 * Runs the same fight twice with equal seeds, a driven clock and a fresh gamer, and compares what
 * was noted on the way. Whatever draws luck or time from elsewhere makes the two lists differ.
 */
using Brindle.Game;
namespace Brindle.Tests;

public class SameRunTests
{
    [Fact]
    public void The_same_player_with_the_same_luck_plays_the_same_fight()
    {
        App.FindReachability = () => Reachability.LocalNetwork;
        Assert.Equal(Fight(), Fight());

        static string[] Fight()
        {
            if (Loop.Running) Loop.Quit();
            Log.Out = _ => { };
            Loop.Start(new() { Clock = new DrivenClock(), Seed = 1, Level = "Harbour3" });
            var (gamer, story) = (new Gamer(), new List<string>());
            while (Time.Real < 45)
            {
                gamer.Act();
                Play.Frame();
                // One line every 60 frames, so the first unequal line shows roughly when the runs
                // parted.
                if (Time.Frame % 60 == 0 && GManager.Current is { HasPlayer: true, _playerManager: var player } hub)
                    story.Add($"{Time.Real:0}: {player.Position} {player.Accuracy()} {string.Join(" ", hub._enemyLevelManager._allEnemyList.Select(enemy => enemy.Position))}");
            }
            return [.. story];
        }
    }
}
