/*
 * Compares ray, line and overlap queries with a plain loop over the same boxes. SetUp builds the
 * yard and 64 rays from a fixed seed, which the benchmarks take in turn through Next. None of them
 * advances the game, so the world stands still meanwhile. The loop knows only the boxes, not the
 * ground or the people.
 */
using BenchmarkDotNet.Attributes;
namespace Brindle.Bench;

/// <summary>Questions to physics among 2,000 boxes, against asking every box.</summary>
[MemoryDiagnoser, Config(typeof(Here))]
public class QueryBench
{
    readonly (Vector3 From, Vector3 Way)[] rays = new (Vector3, Vector3)[64];
    int next;

    [GlobalSetup]
    public void SetUp()
    {
        Yard.Start(boxes: 2000, people: 15);
        var chance = new Random(2);
        float Between(float low, float high) => low + (high - low) * chance.NextSingle();
        for (var i = 0; i < rays.Length; i++)
            rays[i] = (new(Between(-50, 50), 1, Between(-50, 50)), Vector3.Normalize(new(Between(-1, 1), Between(-.1f, .1f), Between(-1, 1))));
    }

    (Vector3 From, Vector3 Way) Next => rays[next++ % rays.Length];

    [Benchmark(Baseline = true)]
    public float EveryBox()
    {
        var ((from, way), nearest) = (Next, float.PositiveInfinity);
        // Turns the ray into the box's own axes, where each pair of sides is crossed at two
        // distances. The ray is inside from the last entry to the first exit. Along x, from -5
        // towards a box from -1 to 1, these are 4 and 6. Boxes around the start enter at or below
        // 0 and don't count; without a hit the result is infinity.
        foreach (var (middle, size, turn) in Yard.Boxes)
        {
            var back = Quaternion.Inverse(turn);
            var (start, step) = (Vector3.Transform(from - middle, back), Vector3.One / Vector3.Transform(way, back));
            var (one, other) = ((-size / 2 - start) * step, (size / 2 - start) * step);
            var (enter, leave) = (Vector3.Min(one, other), Vector3.Max(one, other));
            var at = MathF.Max(enter.X, MathF.Max(enter.Y, enter.Z));
            if (at > 0 && at < nearest && at <= MathF.Min(leave.X, MathF.Min(leave.Y, leave.Z))) nearest = at;
        }
        return nearest;
    }

    [Benchmark]
    public Hit? Ray() => Physics.Ray(Next.From, Next.Way);

    /// <summary>
    /// Next is read once here, so that both ends belong to the same ray.
    /// </summary>
    [Benchmark]
    public Hit? Sight() => Next is var (from, way) ? Physics.Line(from, from + way * 15) : null;

    [Benchmark]
    public List<Collider> Overlap() => Physics.Overlap(Next.From, 3);
}
