/*
 * Lets a gamer fight for a random while, fails the level by force, lets time pass without him and
 * revives him, until the level is won. Gamer and pauses share one seed, so a failing case can be
 * repeated.
 */
using Brindle.Game;
namespace Brindle.Tests;

/// <summary>A loss can come at any moment: time runs out, or a friend falls. Who is revived then must be able to win.</summary>
public class ReviveTests
{
    static GManager Hub => GManager.instance;

    [Theory]
    [InlineData("Rooftops2", 1), InlineData("CoastRoad", 1)]
    public void Whoever_is_revived_again_and_again_still_wins(string level, int seed)
    {
        App.FindReachability = () => Reachability.LocalNetwork;
        Play.Real(level: level);
        var (gamer, chance) = (new Gamer(seed), new Random(seed));
        // The frame is stepped after each act, and a win ends the wait early.
        void PlayFor(double seconds, bool acts)
        {
            for (var end = Time.Real + seconds; Time.Real < end && GManager.Current is not { IsLevelCompleted: true }; Play.Frame())
                if (acts) gamer.Act();
        }
        while (GManager.Current is not { IsLevelStarted: true }) PlayFor(.1, acts: true);
        for (var losses = 0; !Hub.IsLevelCompleted; losses++)
        {
            Assert.True(losses < 40, $"He gets no farther than {Hub._playerManager.CurrentPlayerTrigger}.");
            // Between 1 and 10 seconds of fighting, so losses fall at very different moments.
            PlayFor(1 + 9 * chance.NextDouble(), acts: true);
            Hub.LevelFailed("Time Over");
            PlayFor(.2 + 6 * chance.NextDouble(), acts: false);
            Hub.Revive();
        }
    }
}
