/*
 * Checks how Zephyr writes remote values into the fields of a registered asset, and what it keeps
 * between runs. Start begins a run with the given remote values and returns a fresh Tuning, whose
 * ToString puts its fields into one line for comparison. Saves are shared by all runs, so each
 * step builds on what the step before has stored.
 */
namespace QuillmoorGames.Tests;

/// <summary>
/// The field belongs to the base class, so the setting is declared here and points to it by name.
/// </summary>
[RemoteSetting("inherited", Field = nameof(Inherited))]
public sealed class Tuning : TuningBase
{
    public enum Mood { Calm, Angry }

    [RemoteSetting("reward", Least = 0, Most = 100)] public int Reward = 10;
    [RemoteSetting("share")] public float Share = .5f;
    [RemoteSetting("mood")] public Mood Now;
    [RemoteSetting("names", ParserType = RemoteSettingAttribute.Parser.JSON)] public string[] Names = ["own"];
    [RemoteSetting("orphan")] public int Orphan = 1;                        // nobody provides it

    public override string ToString() => $"{Inherited} {Reward} {Share} {Now} {string.Join('+', Names)} {Orphan}";
}

public abstract class TuningBase : Asset
{
    public bool Inherited = true;
}

public class ZephyrTests
{
    /// <summary>
    /// "A" is short for the service's name, which Start puts in. "orphan" is missing from the map,
    /// so the 9 that the service holds for it must not arrive.
    /// </summary>
    const string Providers = """{ "AutoInitialize": true, "ConfigLists": [null], "settingProviderMap": { "inherited": "A", "reward": "A", "share": "A", "mood": "A", "names": "A" } }""";
    /// <summary>
    /// In the order of ToString. The remote mood "1" becomes Angry, the enum's second value.
    /// </summary>
    const string Own = "True 10 0.5 Calm own 1", Remote = "False 25 0.75 Angry a+b 1", Newer = "False 30 0.75 Angry a+b 1";

    static readonly string saves = Play.Folder("saves-of-zephyr");

    /// <summary>
    /// The quotes in names are escaped because the list is itself a string inside JSON.
    /// </summary>
    static Tuning Start(string reward = "25", string names = """[\"a\",\"b\"]""", Reachability network = Reachability.LocalNetwork, string own = "")
    {
        Run.Network = network;
        Play.Start("{}", saves, [.. Run.Consent,
            ("assets/Config/ZephyrConfig", $$"""{ "ZephyrConfig": {{Providers.Replace("\"A\"", "\"AdmostRemoteConfigService\"")}} }"""),
            ("assets/Config/RemoteValues", $$"""{ "RemoteValues": { "Values": { "inherited": "false", "reward": "{{reward}}", "share": "0.75", "mood": "1", "names": "{{names}}", "orphan": "9" } } }"""),
            ("assets/Tuning", $$"""{ "Tuning": { {{own}} } }""")]);
        var tuning = Assets.Get<Tuning>("Tuning")!;
        // Needed in each run, since the asset is loaded anew with the designers' values.
        Zephyr.RegisterConfig(tuning);
        return tuning;
    }

    [Fact]
    public void Remote_values_reach_the_fields_and_last_until_the_next_version()
    {
        var tuning = Start();
        Assert.Equal(Own, $"{tuning}");
        Play.Frame(2);
        Assert.Equal(Remote, $"{tuning}");

        tuning = Start("30", network: Reachability.None);
        Loop.Advance(1);
        Assert.Equal(Own, $"{tuning}");                 // nothing is touched without a network
        Run.Network = Reachability.LocalNetwork;
        Loop.Advance(3);
        // Shows 25, kept from the first run; the 30 fetched now appears from the next run on.
        Assert.Equal(Remote, $"{tuning}");              // too late for new values, which are kept for the next run

        foreach (var slip in (string[])["101", "-1"])
        {
            tuning = Start(slip);
            Play.Frame(2);
            Assert.Equal(Newer, $"{tuning}");           // nobody can mean that
        }
        // The number is too large for an int and the names are no JSON, so the kept 30 and a+b
        // remain.
        tuning = Start("9000000000", names: "nonsense");
        Play.Frame(2);
        Assert.Equal(Newer, $"{tuning}");               // what can't be understood changes nothing

        var cache = Hoard.Preferences("Zephyr");
        // A cache from another version must be dropped whole: otherwise the 5 would show up as the
        // last number instead of 1.
        cache.Set("___version___", "0.0.1");
        cache.Set("orphan", 5);
        cache.Save();
        tuning = Start();
        Play.Frame(2);
        Assert.Equal(Remote, $"{tuning}");

        tuning = Start(names: "null");
        Play.Frame(2);
        Assert.Equal(Remote, $"{tuning}");              // a list is never nothing
    }

    [Fact]
    public void What_designers_change_counts_in_games_that_were_saved_before()
    {
        Start();
        Play.Frame(2);
        // The run before saved values while Orphan was 1. The new 2 must win, as no remote value
        // exists for it, whereas 25 still beats the designers' 11.
        var tuning = Start(own: "\"Orphan\": 2, \"Reward\": 11");
        Play.Frame(2);
        Assert.Equal((2, 25), (tuning.Orphan, tuning.Reward));          // but not where there is a remote value
    }
}
