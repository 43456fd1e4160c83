using System.Diagnostics;
using BenchmarkDotNet.Attributes;
namespace Brindle.Bench;

/// <summary>A frame of play without drawing, against 1 % of the time that it stands for.</summary>
[MemoryDiagnoser, Config(typeof(Here))]
public class YardBench
{
    [Params("15 people", "60 people", "nobody")]
    public string Yard = "";

    [GlobalSetup]
    public void SetUp() => Bench.Yard.Start(boxes: 600, people: Yard == "nobody" ? 0 : int.Parse(Yard.Split(' ')[0]));

    [Benchmark(Baseline = true)]
    public void OnePercent()
    {
        var begun = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(begun).TotalSeconds < Time.Step / 100) { }
    }

    [Benchmark]
    public void Frame() => Loop.Advance(Time.Step);
}
