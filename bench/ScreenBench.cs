using BenchmarkDotNet.Attributes;
namespace Brindle.Bench;

/// <summary>A frame of full screens, without painting them: layout, pointer and all that they do by themselves.</summary>
[MemoryDiagnoser, Config(typeof(Here))]
public class ScreenBench
{
    [Params("gallery/Store", "gallery/HUD")]
    public string Screen = "";

    [GlobalSetup]
    public void Start()
    {
        Loop.Start(new() { Scene = Screen, Clock = new DrivenClock(), Seed = 1 });
        Loop.Advance(2);
    }

    [Benchmark]
    public void Frame() => Loop.Advance(Time.Step);
}
