/*
 * Runs one linear tween from 10 to 50 over four frames in several variants and compares its
 * values, frame by frame, with a written row. Each entry of ways alters the tween before
 * Values_go_their_way adds the callback for its arrival; a "!" in the row shows that this callback
 * has run.
 */
namespace Brindle.Tests;

public class TweenTests
{
    static readonly Dictionary<string, Func<Tween<float>, Tween<float>>> ways = new()
    {
        ["plain"] = tween => tween,
        ["delayed"] = tween => tween.After(2 / 60f),
        ["from a value, delayed"] = tween => tween.From(100).After(2 / 60f),
        ["back and forth"] = tween => tween.Repeat(2, Loops.BackAndForth),
        ["onward"] = tween => tween.Repeat(2, Loops.Onward),
        ["half as fast"] = tween => { tween.Pace = .5f; return tween; },
        ["while time stands still"] = tween => { Time.Scale = 0; return tween.InRealTime(); },
        ["killed on the way"] = tween => tween.OnStep(() => { if (Time.Frame == 4) tween.Kill(); }),
        ["its target is destroyed in the last step"] = tween => tween.OnStep(() => { if (Time.Frame == 5) Scenes.First<Witness>()!.Object.DestroyNow(); }),
    };

    /// <summary>From 10 to 50 in four frames.</summary>
    [Theory]
    [InlineData("plain", "20 30 40 50!")]
    [InlineData("delayed", "10 10 20 30 40 50!")]
    [InlineData("from a value, delayed", "100 100 87.5 75 62.5 50!")]
    [InlineData("back and forth", "20 30 40 50 40 30 20 10!")]
    [InlineData("onward", "20 30 40 50 60 70 80 90!")]
    [InlineData("half as fast", "15 20 25 30 35 40 45 50!")]
    [InlineData("while time stands still", "20 30 40 50!")]
    [InlineData("killed on the way", "20 30 40 40 40")]
    [InlineData("its target is destroyed in the last step", "20 30 40 50 50")]
    public void Values_go_their_way(string way, string expected)
    {
        Play.Start("""{ "Host": { "Witness": {} } }""");
        Play.Frame();
        var (value, arrived, seen) = (10f, false, new List<string>());
        ways[way](Scenes.First<Witness>()!.Tween(() => value, next => value = next, 50, seconds: 4 / 60f).With(Ease.Linear)).Then(() => arrived = true);
        // Plays as many frames as the row has entries, so that "40 40 40" also shows that nothing
        // goes on after the kill.
        while (seen.Count < expected.Split(' ').Length)
        {
            Play.Frame();
            seen.Add(FormattableString.Invariant($"{value:0.#}{(arrived ? "!" : "")}"));
        }
        Assert.Equal(expected, string.Join(" ", seen));
    }
}
