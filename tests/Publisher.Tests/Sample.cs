/*
 * Gives the tests a module, its settings, its debug page and a service whose starts end only when
 * a test says so: Initialize merely keeps the callback in Report, and calling that sets the
 * result.
 */
namespace QuillmoorGames.Tests;

/// <summary>A module whose start reports what a test wants.</summary>
public sealed class Sample : Module<Sample, SampleConfig, SampleDebugger>
{
    /// <summary>
    /// Null until the start gets as far as Initialize, by which tests see that it was refused
    /// earlier.
    /// </summary>
    public Action<InitializationResult>? Report;

    protected override void Initialize(Action<InitializationResult> setResult) => Report = setResult;
}

public sealed class SampleConfig : ModuleConfig
{
    public bool Online = true;
    /// <summary>
    /// True unless the settings say otherwise, so "{}" already fails without a network.
    /// </summary>
    public override bool InternetRequired => Online;
}

public sealed class SampleDebugger : ModuleDebugger<SampleDebugger, Sample, SampleConfig>
{
    public int Typed { get; set; } = 3;

    protected override void InitializeOptionalParameters() => AddOptionalView("Typed", () => Typed, value => Typed = value, 1);
}

/// <summary>A service that waits for its module's shared time-out.</summary>
[AddToLoggerConfig("Sample-Service")]
public sealed class SampleService : Service<SampleService, Sample, SampleConfig, SampleDebugger>
{
    public Action<InitializationResult>? Report;

    protected override void RegisterToModule() { }

    protected override void Initialize(Action<InitializationResult> setResult)
    {
        Report = result =>
        {
            // Stopped before the result is passed on, so the time-out can't strike after an
            // answer.
            StopTimeout();
            setResult(result);
        };
        StartTimeout();
    }
}
