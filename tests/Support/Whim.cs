namespace Brindle.Tests;

/// <summary>
/// Somebody who does whatever comes into his mind. The same seed does the same again, and a failure tells it with his last deeds. Tests try a few
/// lives; BRINDLE_SEEDS=1-2000 tries so many, BRINDLE_SEEDS=17 that one.
/// </summary>
sealed partial class Whim
{
    const int Told = 15;

    readonly Random chance;
    readonly List<string> done = [];

    Whim(int seed) => chance = new(seed);

    public static void Try(int lives, Action<Whim> life)
    {
        var seeds = Environment.GetEnvironmentVariable("BRINDLE_SEEDS") is { } wanted ? wanted.Split('-').Select(int.Parse).ToArray() : [1, lives];
        var problems = new List<string>();
        for (var seed = seeds[0]; seed <= seeds[^1] && problems.Count < 5; seed++)
        {
            var whim = new Whim(seed);
            try { life(whim); }
            catch (Exception problem) { problems.Add($"Seed {seed} after {whim.done.Count} deeds, the last ones being {string.Join(", ", whim.done.TakeLast(Told))}:\n{problem}"); }
        }
        Assert.True(problems.Count == 0, string.Join("\n\n", problems));
    }

    public int Below(int number) => chance.Next(number);
    public T Pick<T>(IReadOnlyList<T> items) => items[chance.Next(items.Count)];

    /// <summary>Any button in the scene, whether it is in reach or not.</summary>
    public void Click()
    {
        if (Scenes.All<Button>() is { Count: > 0 } all) Pick(all).Click();
    }

    /// <summary>For a deed that says more about itself.</summary>
    public void Tell(string what) => done.Add(what);

    /// <summary>One of these, those that are named several times more often.</summary>
    public void Do(params ReadOnlySpan<(string Name, Action Deed)> deeds)
    {
        var (name, deed) = deeds[chance.Next(deeds.Length)];
        done.Add(name);
        deed();
    }
}
