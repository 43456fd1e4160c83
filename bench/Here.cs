using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Toolchains.InProcess.Emit;
namespace Brindle.Bench;

/// <summary>In this process, since content finds the game's types beside the program.</summary>
public sealed class Here : ManualConfig
{
    public Here() => AddJob(BenchmarkDotNet.Jobs.Job.ShortRun.WithToolchain(InProcessEmitToolchain.Instance));
}
