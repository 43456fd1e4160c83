using System.Runtime.CompilerServices;
namespace Brindle.Desktop;

/// <summary>Which parts of space are filled, in small cells, for looking from one point to another without asking any triangle.</summary>
sealed class Cells
{
    const int Side = 16, Small = 4;                             // cells along a chunk and along one of its bricks; only chunks with something in them take room

    readonly float cell;
    readonly Vector3 low;
    readonly uint wide, tall, deep;
    readonly ulong[]?[] chunks;                                 // a brick is one number, so that a look skips it if nothing is in it

    public Cells(float cell, Vector3 low, Vector3 high)
    {
        (this.cell, this.low) = (cell, low);
        var size = (high - low) / (cell * Side) + Vector3.One;
        (wide, tall, deep) = ((uint)size.X, (uint)size.Y, (uint)size.Z);
        chunks = new ulong[wide * tall * deep][];
    }

    /// <summary>Goes along the longest side of a triangle, row after row up to the corner across.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]                     // it runs but once, for a long time
    public void Fill(Vector3 a, Vector3 b, Vector3 c)
    {
        var (ab, bc, ca) = (Vector3.DistanceSquared(a, b), Vector3.DistanceSquared(b, c), Vector3.DistanceSquared(c, a));
        if (bc > ab && bc >= ca) (a, b, c) = (b, c, a);
        else if (ca > ab && ca > bc) (a, b, c) = (c, a, b);
        var longest = Vector3.Distance(a, b);
        var height = longest > 0 ? Vector3.Cross(b - a, c - a).Length() / longest : 0;
        int Steps(float length) => (int)(length / cell * 1.3f) + 1;
        var rows = Steps(height);
        for (var row = 0; row <= rows; row++)
        {
            var up = (float)row / rows;
            var (from, way, steps) = (a + (c - a) * up, (b - a) * (1 - up), Steps(longest * (1 - up)));
            for (var step = 0; step <= steps; step++) Fill((from + way * step / steps - low) / cell);
        }
    }

    void Fill(Vector3 p)
    {
        if (!Holds(p)) return;
        var (x, y, z) = ((uint)p.X, (uint)p.Y, (uint)p.Z);
        (chunks[Chunk(x, y, z)] ??= new ulong[Side * Side * Side / 64])[Brick(x, y, z)] |= 1ul << Bit(x, y, z);
    }

    bool Holds(Vector3 p) => p.X >= 0 && p.Y >= 0 && p.Z >= 0 && p.X < wide * Side && p.Y < tall * Side && p.Z < deep * Side;

    uint Chunk(uint x, uint y, uint z) => (z / Side * tall + y / Side) * wide + x / Side;
    static uint Brick(uint x, uint y, uint z) => (z % Side / Small * Small + y % Side / Small) * Small + x % Side / Small;
    static int Bit(uint x, uint y, uint z) => (int)((z % Small * Small + y % Small) * Small + x % Small);

    /// <summary>How far off something stands; null if nothing does between start and reach. It begins clear of the surface that it starts on.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float? Look(Vector3 at, Vector3 normal, Vector3 way, float reach, float start = 0)
    {
        var from = (at + normal * cell * 1.6f - low) / cell;
        var (last, inside) = (reach / cell, Holds(from));
        for (var step = start / cell + 1; step < last;)
        {
            var p = from + way * step;
            if (!Holds(p))
            {
                if (inside) return null;                        // there is nothing outside
                step++;
                continue;
            }
            var (x, y, z) = ((uint)p.X, (uint)p.Y, (uint)p.Z);
            if (chunks[Chunk(x, y, z)] is not { } bricks) step += Through(p, way, Side);
            else if (bricks[Brick(x, y, z)] is var brick && brick == 0) step += Through(p, way, Small);
            else if ((brick >> Bit(x, y, z) & 1) != 0) return step * cell;
            else step++;
        }
        return null;
    }

    /// <summary>In how many steps a look leaves the empty box that it is in.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static int Through(Vector3 p, Vector3 way, int side)
    {
        static float Along(float p, float way, int side)
        {
            var within = p - (int)p / side * side;
            return way > 1e-4f ? (side - within) / way : way < -1e-4f ? within / -way : float.MaxValue;
        }
        return (int)MathF.Min(side * 2, MathF.Min(Along(p.X, way.X, side), MathF.Min(Along(p.Y, way.Y, side), Along(p.Z, way.Z, side)))) + 1;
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
