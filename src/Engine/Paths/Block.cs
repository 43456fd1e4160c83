namespace Brindle;

/// <summary>What a plumb line meets of a block. Flat: one can walk on top. Beside: only too near to it for a person to stand.</summary>
readonly record struct Span(float Low, float High, bool Flat, bool Beside);

/// <summary>A collider as the ground sees it: a box, whatever its shape.</summary>
readonly struct Block
{
    const float Steepest = .64f;                        // 50 degrees
    const float Seam = .01f;                            // closes the ground where blocks stand side by side

    readonly Vector3 middle, x, y, z;                   // its axes
    readonly Vector3 half, wide;                        // half its size, and the same with a person's room around it
    readonly bool upright;

    public Block(Collider collider, float room)
    {
        (middle, half) = (collider.Middle, collider.Half + new Vector3(Seam, 0, Seam));
        var turn = Matrix4x4.CreateFromQuaternion(collider.Turn);
        (x, y, z) = (turn.X.AsVector3(), turn.Y.AsVector3(), turn.Z.AsVector3());
        upright = y.Y > .99999f;
        var (a, b, c) = (MathF.Abs(x.Y), MathF.Abs(y.Y), MathF.Abs(z.Y));
        wide = half + (b >= a && b >= c ? new(room, 0, room) : a >= c ? new(0, room, room) : new Vector3(room, room, 0));     // not above it
    }

    /// <summary>The rectangle that it takes, with the room.</summary>
    public (Vector2 From, Vector2 To) Area
    {
        get
        {
            var reach = Vector3.Abs(x) * wide.X + Vector3.Abs(y) * wide.Y + Vector3.Abs(z) * wide.Z;
            return (new(middle.X - reach.X, middle.Z - reach.Z), new(middle.X + reach.X, middle.Z + reach.Z));
        }
    }

    public bool Plumb(float atX, float atZ, out Span span)
    {
        if (!upright) return Plumb(atX, atZ, half, beside: false, out span) || Plumb(atX, atZ, wide, beside: true, out span);
        var (dx, dz) = (atX - middle.X, atZ - middle.Z);
        var (aside, along) = (MathF.Abs(x.X * dx + x.Z * dz), MathF.Abs(z.X * dx + z.Z * dz));
        span = new(middle.Y - half.Y, middle.Y + half.Y, Flat: true, Beside: aside > half.X || along > half.Z);
        return aside <= wide.X && along <= wide.Z;
    }

    bool Plumb(float atX, float atZ, Vector3 size, bool beside, out Span span)
    {
        var (dx, dz) = (atX - middle.X, atZ - middle.Z);
        var (low, high, slope) = (float.NegativeInfinity, float.PositiveInfinity, 1f);
        var met = Cut(x, size.X, dx, dz, ref low, ref high, ref slope) && Cut(y, size.Y, dx, dz, ref low, ref high, ref slope)
            && Cut(z, size.Z, dx, dz, ref low, ref high, ref slope);
        span = new(middle.Y + low, middle.Y + high, slope >= Steepest, beside);
        return met;
    }

    /// <summary>Keeps what lies between two opposite sides.</summary>
    static bool Cut(Vector3 axis, float size, float dx, float dz, ref float low, ref float high, ref float slope)
    {
        var off = axis.X * dx + axis.Z * dz;
        if (MathF.Abs(axis.Y) < 1e-4f) return MathF.Abs(off) <= size;
        var (one, other) = ((-size - off) / axis.Y, (size - off) / axis.Y);
        low = MathF.Max(low, MathF.Min(one, other));
        if (MathF.Max(one, other) < high) (high, slope) = (MathF.Max(one, other), MathF.Abs(axis.Y));
        return low <= high;
    }
}
