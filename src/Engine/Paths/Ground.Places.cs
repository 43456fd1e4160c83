namespace Brindle;

sealed partial class Ground
{
    /// <summary>The nearest place where a person has room; null if there is none within that distance, or within 50 metres.</summary>
    public Vector3? Nearest(Vector3 point, float within)
    {
        within = MathF.Min(within, 50);
        var (x, z) = (CellOf(point.X), CellOf(point.Z));
        var found = default(Vector3?);
        for (var ring = 0; (ring - 1) * Cell < within; ring++)
            for (var dz = -ring; dz <= ring; dz++)
                for (var dx = -ring; dx <= ring; dx += Math.Abs(dz) == ring ? 1 : ring * 2)
                    foreach (ref readonly var floor in Floors(x + dx, z + dz))
                    {
                        var at = new Vector3(Into(x + dx, x + dx, point.X), floor.Height, Into(z + dz, z + dz, point.Z));
                        if (floor.Room != null && Vector3.Distance(at, point) < within) (found, within) = (at, Vector3.Distance(at, point));
                    }
        return found;
    }

    /// <summary>The nearest place within a row of cells.</summary>
    static float Into(int first, int last, float at) => Math.Clamp(at, first * Cell + .01f, (last + 1) * Cell - .01f);

    /// <summary>Where a person stands who is at that place: there, if possible. Null if that is not on the ground at all.</summary>
    public Vector3? Under(Vector3 at) =>
        Find(CellOf(at.X), CellOf(at.Z), at.Y, Step * 2, out var floor) && floor.Room != null ? at with { Y = floor.Height } : Nearest(at, 2);

    /// <summary>How high the floor is at a place, whether a person has room there or not.</summary>
    public float? Height(Vector3 at)
    {
        var (x, z) = (CellOf(at.X), CellOf(at.Z));
        if (!Find(x, z, at.Y, Step * 2, out var here)) return null;
        return here.Height + Slope(at.X - Middle(x), 1, 0) + Slope(at.Z - Middle(z), 0, 1);

        float Slope(float off, int dx, int dz)
        {
            var side = MathF.Sign(off);
            return Find(x + dx * side, z + dz * side, here.Height, Step, out var next) ? (next.Height - here.Height) * MathF.Abs(off) / Cell : 0;
        }
    }

    /// <summary>Whether a person can go straight from one place to another.</summary>
    public bool Clear(Vector3 from, Vector3 to)
    {
        var (x, z, endX, endZ) = (CellOf(from.X), CellOf(from.Z), CellOf(to.X), CellOf(to.Z));
        if (!Find(x, z, from.Y, Step, out var floor) || !Find(endX, endZ, to.Y, Step, out var end)) return false;
        var (nextX, everyX) = Borders(from.X, x, to.X - from.X);
        var (nextZ, everyZ) = Borders(from.Z, z, to.Z - from.Z);
        while (floor.Room is { } room)
        {
            if (room.Has(endX, endZ)) return room == end.Room;
            if (z == endZ || x != endX && nextX < nextZ) (x, nextX) = (x + Math.Sign(endX - x), nextX + everyX);
            else (z, nextZ) = (z + Math.Sign(endZ - z), nextZ + everyZ);
            if (!Find(x, z, floor.Height, Step, out floor)) return false;
        }
        return false;

        // The first border that a line crosses and the distance between two, as shares of its length.
        static (float First, float Every) Borders(float at, int cell, float way) =>
            way == 0 ? (float.PositiveInfinity, 0) : (((way > 0 ? cell + 1 : cell) * Cell - at) / way, Cell / MathF.Abs(way));
    }
}
