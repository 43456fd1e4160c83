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

    /// <summary>How far off something stands; null if nothing does between start and reach. It begins clear of the surface that it starts on.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float? Look(Vector3 at, Vector3 normal, Vector3 way, float reach, float start = 0)
    {
        at += normal * cell * 1.6f;
        for (var t = start + cell; t < reach; t += cell)
            if (IsFilled(at + way * t)) return t;
        return null;
    }

    static readonly Vector3[] around = [.. Enumerable.Range(0, 40).Select(i =>
    {
        var y = 1 - (i + .5f) * 2 / 40;
        var (s, c) = MathF.SinCos(i * 2.39996f);
        return new Vector3(c * MathF.Sqrt(1 - y * y), y, s * MathF.Sqrt(1 - y * y));
    })];

    const float Corner = 2.6f, Roof = 13;                       // metres: what is nearer makes a corner dark, what is farther hides the sky
    const float CornerShade = .85f, RoofShade = .6f;

    /// <summary>How much light comes to a point of a surface from all around, from 0 to 1.</summary>
    public float Open(Vector3 at, Vector3 normal)
    {
        var (closed, total, roofed, sky) = (0f, 0f, 0f, 0f);
        foreach (var way in around)
        {
            var facing = Vector3.Dot(way, normal);
            if (facing < .1f) continue;
            total += facing;
            var up = MathF.Max(0, way.Y - .1f);
            sky += up;
            if (Look(at, normal, way, Corner) is { } t) (closed, roofed) = (closed + facing * (1 - t / Corner), roofed + up);
            else if (up > 0 && Look(at, normal, way, Roof, Corner) != null) roofed += up;
        }
        return (1 - CornerShade * closed / total) * (1 - (sky > 0 ? RoofShade * roofed / sky : 0));
    }

    static readonly Vector3[] upwards = [Vector3.UnitY, Vector3.Normalize(new(1, 1, 0)), Vector3.Normalize(new(-1, 1, 0)), Vector3.Normalize(new(0, 1, 1)), Vector3.Normalize(new(0, 1, -1))];

    /// <summary>The same for something small, quick enough for each frame.</summary>
    public float Open(Vector3 at)
    {
        var roofed = 0f;
        foreach (var way in upwards)
            if (Look(at, Vector3.UnitY, way, Roof, .4f) != null) roofed += 1f / upwards.Length;
        return 1 - RoofShade * roofed;
    }
}
