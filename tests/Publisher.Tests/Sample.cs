namespace QuillmoorGames.Tests;

/// <summary>A module whose start reports what a test wants.</summary>
public sealed class Sample : Module<Sample, SampleConfig, SampleDebugger>
{
    public Action<InitializationResult>? Report;

    public override ILog Logger { get; } = LogManager.GetLogger("Sample");

    protected override void Initialize(Action<InitializationResult> setResult) => Report = setResult;
}

public sealed class SampleConfig : ModuleConfig
{
    public bool Online = true;
    public override bool InternetRequired => Online;
}

public sealed class SampleDebugger : ModuleDebugger<SampleDebugger, Sample, SampleConfig>
{
    public int Typed { get; set; } = 3;

    protected override void InitializeOptionalParameters() => AddOptionalView("Typed", () => Typed, value => Typed = value, 1);
}

/// <summary>A service that waits for its module's shared time-out.</summary>
public sealed class SampleService : Service<SampleService, Sample, SampleConfig, SampleDebugger>
{
    public Action<InitializationResult>? Report;

    public override ILog Logger { get; } = LogManager.GetLogger("Sample-Service");

    protected override void RegisterToModule() { }

    protected override void Initialize(Action<InitializationResult> setResult)
    {
        Report = result =>
        {
            StopTimeout();
            setResult(result);
        };
        StartTimeout();
    }
}

static class Run
{
    static Reachability network;

    /// <summary>Starts an empty scene with settings written in the test: ("MarqueeConfig", "{ ... }").</summary>
    public static void Start(Reachability network = Reachability.LocalNetwork, string? saves = null, params (string Name, string Fields)[] configs)
    {
        Network = network;
        Play.Start("{}", saves, [.. configs.Select(config => ($"assets/Config/{config.Name}", $$"""{ "{{config.Name}}": {{config.Fields}} }"""))]);
        Play.Frame(2);
    }

    public static Reachability Network
    {
        set
        {
            network = value;
            App.FindReachability = () => network;
        }
    }

    /// <summary>What a logger wrote since the last time, without the name of the program.</summary>
    public static string[] Heard(string logger) =>
        [.. Play.Heard().Select(line => line.Split('\n')[0]).Where(line => line.Contains(logger + ": ")).Select(line => line.Replace(logger + ": ", ""))];
}
