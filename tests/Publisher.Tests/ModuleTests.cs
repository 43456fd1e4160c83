/*
 * Drives the Sample module and its service through refused, late and timed-out starts, and through
 * the debug panel. A test first sets up the scene, the network and the settings, then calls
 * Initialize and moves simulated time on with Loop.Advance or Play.Frame. The start itself stays
 * open until the test calls Report, so the order of answers and time-outs is in the test's hands.
 * Log lines are read through Heard, which hands out what came since the last reading.
 */
using static QuillmoorGames.InitializationResult;
namespace QuillmoorGames.Tests;

public class ModuleTests
{
    [Theory]
    [InlineData("no settings", null, FailureReason.InvalidConfig)]
    [InlineData("switched off", """{ "Enabled": false }""", FailureReason.Disabled)]
    [InlineData("offline", "{}", FailureReason.NoInternet)]
    public void Fails_before_it_begins(string why, string? config, FailureReason reason)
    {
        // Null leaves the settings out altogether, while "{}" gives settings with their defaults,
        // under which Sample needs the internet.
        if (config == null) Run.Start(Reachability.None);
        else Run.Start(Reachability.None, configs: ("SampleConfig", config));
        var answers = new List<InitializationResult>();
        Sample.Instance.WhenReady(answers.Add);
        Sample.Instance.Initialize();
        // Report is still null, so the start was refused before Sample's own Initialize ran. The
        // text in why stands on both sides only to name the case when the comparison fails.
        Assert.Equal((why, reason, null), (why, Sample.Instance.FailureReason, Sample.Instance.Report));
        Assert.Equal([FailedToInitialize], answers);
        var level = reason == FailureReason.NoInternet ? "" : "ERROR ";        // being offline is no fault
        // Whole lines are compared, so with an empty level a line that starts with "ERROR " would
        // not match.
        Assert.Contains($"{level}Initialization failed with reason: {reason}. It took 0 seconds.", Run.Heard("Sample"));
    }

    [Fact]
    public void Starts_late_when_the_network_comes_back()
    {
        Run.Start(Reachability.None, configs: ("SampleConfig", "{}"));
        var module = Sample.Instance;
        var (states, initialized) = (new List<InitializationResult>(), 0);
        module.WhenInitialized(() => initialized++);
        module.Initialize();
        // Subscribed after the failure, yet FailedToInitialize comes first in the list: Subscribe
        // hands over the current value too.
        module.State.Subscribe((_, state) => states.Add(state));
        Loop.Advance(5);
        // Throws away the lines of the failed start, which would otherwise turn up in the
        // comparison at the end.
        Play.Heard();
        Run.Network = Reachability.Carrier;
        // Three seconds leave time to notice the network. The log later says 2.017 seconds, so the
        // late start began about one second in.
        Loop.Advance(3);
        Assert.Equal(0, initialized);

        module.Report!(Initialized);
        module.Initialize();                            // once is enough
        Assert.Equal(1, initialized);
        Assert.Equal([FailedToInitialize, NotInitialized, Initializing, Initialized], states);
        Assert.Equal(["LateInitializing...", "Late Initialization completed in 2.017 seconds.", "ERROR Initialization already started or done!"], Run.Heard("Sample"));
    }

    [Fact]
    public void Services_share_one_time_out_and_do_later_what_they_are_asked_too_early()
    {
        Run.Start(configs: ("SampleConfig", "{}"));
        var (service, done) = (SampleService.Instance, new List<string>());
        service.WhenInitialized(() => done.Add("first"), "SendFirst");
        service.WhenInitialized(() => done.Add("second"), "SendSecond");
        TimeoutManager.Instance.StartListeningForTimeout(TimeoutManager.InitializationContext, () => done.Add("time is up"));
        // The time-out runs from the shared context and not from the service's Initialize: 4 + 5.9
        // = 9.9 seconds is still in time, 10.1 is too late, though the service itself has waited
        // only 6.1.
        Loop.Advance(4);
        service.Initialize();
        Loop.Advance(5.9);
        Assert.Equal(Initializing, service.State.Value);
        Loop.Advance(.2);
        Assert.Equal((FailedToInitialize, FailureReason.Timeout), (service.State.Value, service.FailureReason));
        // The failure neither runs nor drops the two waiting actions; they follow in their order
        // once the service does answer.
        Assert.Equal(["time is up"], done);

        service.Report!(Initialized);                   // better late than never
        Assert.Equal(["time is up", "first", "second"], done);
        // The exception must stay inside WhenInitialized, or the test would end here.
        service.WhenInitialized(() => throw new InvalidOperationException("no such event"), "SendThird");

        var late = 0;
        // Who listens after the time has run out is called at once instead of waiting for ever.
        TimeoutManager.Instance.StartListeningForTimeout(TimeoutManager.InitializationContext, () => late++);
        Assert.Equal(1, late);
    }

    [Fact]
    public void A_page_of_the_debug_panel_shows_the_module_and_lets_values_be_changed()
    {
        Play.Real("Empty");
        App.Development = false;
        // Offered before there is a panel, so it has to be kept until one appears.
        DebugPanel.Offer("Progress", "Next day", () => { });
        SampleDebugger.Instance.Initialize();
        // A second call must not add the page again: Row uses Single, which throws if a name
        // occurs twice.
        SampleDebugger.Instance.Initialize();
        SampleDebugger.Instance.RefreshOptionalContainer();         // it isn't there yet
        Loop.Advance(6);
        App.Development = true;                         // a tester's device, recognized late
        Play.Frame(2);
        Assert.Contains(DebugPanel.Instance.Options, row => row.Name == "Next day");
        Press(Key.F1);
        Click("Sample");
        Assert.Equal(["Enabled", "Ready", "State", "FailureReason", "Initialize", "InitializationDuration", "ExpandOptions"], Rows());
        Click("Initialize");
        Click("ExpandOptions");
        // Expanding swaps the button for its opposite and puts the optional rows last.
        Assert.Equal(["CollapseOptions", "Typed"], Rows()[^2..]);
        // Text that is no int must be swallowed without an exception, and the row must still take
        // the next value.
        Row("Typed").Set("nonsense");
        Row("Typed").Set("12");
        Play.Frame();
        Assert.Equal(("12", "FailedToInitialize"), (Row("Typed").Value!.Value, Row("State").Value!.Value));
        Press(Key.F1);
        Assert.Empty(Scenes.All<DebugRow>());

        static void Press(Key key)
        {
            // Press and release come before the next frame, so the panel has to notice a key that
            // is already up again.
            Input.Press(key);
            Input.Release(key);
            Play.Frame(3);
        }
        static void Click(string name)
        {
            Row(name).Press();
            Play.Frame(2);
        }
        static DebugRow Row(string name) => Scenes.All<DebugRow>().Single(row => row.Name.Value == name);
        // Counts only rows that hang directly under the object called Rows, so buttons elsewhere
        // in the panel don't disturb the comparison.
        static string[] Rows() => [.. Scenes.All<DebugRow>().Where(row => row.Object.Parent!.Name == "Rows").Select(row => row.Name.Value)];
    }
}
