namespace Brindle.Desktop;

/// <summary>Which parts of space are filled, in small cells, for looking from one point to another without asking any triangle.</summary>
sealed class Cells
{
    const int Side = 16;                                        // cells along a chunk; only chunks with something in them take room

    readonly float cell;
    readonly Vector3 low;
    readonly int wide, tall, deep;
    readonly ulong[]?[] chunks;

    public Cells(float cell, Vector3 low, Vector3 high)
    {
        (this.cell, this.low) = (cell, low);
        var size = (high - low) / (cell * Side) + Vector3.One;
        (wide, tall, deep) = ((int)size.X, (int)size.Y, (int)size.Z);
        chunks = new ulong[wide * tall * deep][];
    }

    public void Fill(Vector3 a, Vector3 b, Vector3 c)
    {
        var steps = (int)(MathF.Max(Vector3.Distance(a, b), MathF.Max(Vector3.Distance(b, c), Vector3.Distance(a, c))) / cell * 1.3f) + 1;
        for (var u = 0; u <= steps; u++)
            for (var v = 0; v <= steps - u; v++) Fill(a + ((b - a) * u + (c - a) * v) / steps);
    }

    void Fill(Vector3 at)
    {
        if (Find(at) is not { } found) return;
        (chunks[found.Chunk] ??= new ulong[Side * Side * Side / 64])[found.Cell >> 6] |= 1ul << found.Cell;
    }

    bool IsFilled(Vector3 at) => Find(at) is { } found && chunks[found.Chunk] is { } chunk && (chunk[found.Cell >> 6] >> found.Cell & 1) != 0;

    (int Chunk, int Cell)? Find(Vector3 at)
    {
        var p = (at - low) / cell;
        if (p.X < 0 || p.Y < 0 || p.Z < 0) return null;
        var (x, y, z) = ((int)p.X, (int)p.Y, (int)p.Z);
        if (x >= wide * Side || y >= tall * Side || z >= deep * Side) return null;
        return ((z / Side * tall + y / Side) * wide + x / Side, (z % Side * Side + y % Side) * Side + x % Side);
    }

    /// <summary>How far off something stands; null if nothing does within reach. It begins clear of the surface that it starts on.</summary>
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
