using System.Runtime.CompilerServices;
namespace Brindle.Desktop;

/// <summary>Which parts of space are filled, in small cells, for looking from one point to another without asking any triangle.</summary>
sealed class Cells
{
    const int Side = 16;                                        // cells along a chunk; only chunks with something in them take room

    readonly float cell;
    readonly Vector3 low;
    readonly uint wide, tall, deep;
    readonly ulong[]?[] chunks;

    public Cells(float cell, Vector3 low, Vector3 high)
    {
        (this.cell, this.low) = (cell, low);
        var size = (high - low) / (cell * Side) + Vector3.One;
        (wide, tall, deep) = ((uint)size.X, (uint)size.Y, (uint)size.Z);
        chunks = new ulong[wide * tall * deep][];
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]                     // it runs but once, for a long time
    public void Fill(Vector3 a, Vector3 b, Vector3 c)
    {
        var steps = (int)(MathF.Max(Vector3.Distance(a, b), MathF.Max(Vector3.Distance(b, c), Vector3.Distance(a, c))) / cell * 1.3f) + 1;
        for (var u = 0; u <= steps; u++)
            for (var v = 0; v <= steps - u; v++)
            {
                var (chunk, at) = Find(a + ((b - a) * u + (c - a) * v) / steps);
                if (chunk >= 0) (chunks[chunk] ??= new ulong[Side * Side * Side / 64])[at >> 6] |= 1ul << at;
            }
    }

    bool IsFilled(Vector3 at)
    {
        var (chunk, place) = Find(at);
        return chunk >= 0 && chunks[chunk] is { } cells && (cells[place >> 6] >> place & 1) != 0;
    }

    /// <summary>The chunk is -1 outside of all.</summary>
    (int Chunk, int Cell) Find(Vector3 at)
    {
        var p = (at - low) / cell;
        var (x, y, z) = ((uint)(int)p.X, (uint)(int)p.Y, (uint)(int)p.Z);           // what is below 0 becomes too large
        if (x >= wide * Side || y >= tall * Side || z >= deep * Side) return (-1, 0);
        return ((int)((z / Side * tall + y / Side) * wide + x / Side), (int)((z % Side * Side + y % Side) * Side + x % Side));
    }

    /// <summary>How far off something stands; null if nothing does within reach. It begins clear of the surface that it starts on.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float? Look(Vector3 at, Vector3 normal, Vector3 way, float reach, float start = 1)
    {
        at += normal * cell * 1.6f;
        for (var t = cell * start; t < reach; t += cell)
            if (IsFilled(at + way * t)) return t;
        return null;
    }

    static readonly Vector3[] around = [.. Enumerable.Range(0, 40).Select(i =>
    {
        var y = 1 - (i + .5f) * 2 / 40;
        var (s, c) = MathF.SinCos(i * 2.39996f);
        return new Vector3(c * MathF.Sqrt(1 - y * y), y, s * MathF.Sqrt(1 - y * y));
    })];

    /// <summary>How much of the sky a point of a surface sees, from 0 to 1; what is farther than the reach hides nothing.</summary>
    public float Open(Vector3 at, Vector3 normal, float reach)
    {
        var (closed, total) = (0f, 0f);
        foreach (var way in around)
        {
            var facing = Vector3.Dot(way, normal);
            if (facing < .1f) continue;
            total += facing;
            if (Look(at, normal, way, reach) is { } t) closed += facing * (1 - t / reach);
        }
        return 1 - closed / total;
    }
}
