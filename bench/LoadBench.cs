using System.Text.Json;
using BenchmarkDotNet.Attributes;
namespace Brindle.Bench;

/// <summary>Loads a scene of 2,000 objects in place of another, against only reading its text.</summary>
[MemoryDiagnoser, Config(typeof(Here))]
public class LoadBench
{
    string text = "";

    [GlobalSetup]
    public void SetUp()
    {
        Yard.Start(boxes: 2000, people: 0);
        text = Yard.Write(boxes: 2000, people: 0);
    }

    [Benchmark(Baseline = true)]
    public int Text()
    {
        using var read = JsonDocument.Parse(text);
        return read.RootElement.EnumerateObject().Count();
    }

    [Benchmark]
    public void Scene()
    {
        Scenes.Load("Yard");
        Loop.Advance(Time.Step);
    }
}
