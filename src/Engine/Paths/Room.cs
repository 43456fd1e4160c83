namespace Brindle;

/// <summary>A rectangle of cells that can be crossed straight from anywhere to anywhere.</summary>
sealed class Room(int left, int top, int right, int bottom)
{
    public readonly int Left = left, Top = top, Right = right, Bottom = bottom;         // its outermost cells

    /// <summary>Null until somebody asks, and after something next to it has changed.</summary>
    public List<Doorway>? Doorways;

    public bool Has(int x, int z) => x >= Left && x <= Right && z >= Top && z <= Bottom;

    // ---- What a search notes down

    public int Search;
    public bool Done;
    public float Total;                                 // the length of the way to the aim, if nothing else is between
    public Sight Sight;
    public Room? Before;
    public Doorway Entrance;
}

/// <summary>The way into another room, between two points as one sees them when going through.</summary>
readonly record struct Doorway(Room To, Vector3 Left, Vector3 Right);

/// <summary>What one sees through a row of doorways from the last corner of the way, and how long the way there was.</summary>
readonly record struct Sight(Vector3 Corner, Vector3 Left, Vector3 Right, float Length)
{
    public Sight Through(in Doorway door)
    {
        if (Side(Corner, Left, door.Right) > 0) return Around(Left, door);
        if (Side(Corner, Right, door.Left) < 0) return Around(Right, door);
        return this with
        {
            Left = Left == Corner || Side(Corner, Left, door.Left) < 0 ? door.Left : Left,
            Right = Right == Corner || Side(Corner, Right, door.Right) > 0 ? door.Right : Right,
        };
    }

    Sight Around(Vector3 corner, in Doorway door) => new(corner, door.Left, door.Right, Length + Vector3.Distance(Corner, corner));

    public float To(Vector3 aim)
    {
        var corner = Side(Corner, Left, aim) > 0 ? Left : Side(Corner, Right, aim) < 0 ? Right : Corner;
        return Length + Vector3.Distance(Corner, corner) + Vector3.Distance(corner, aim);
    }

    /// <summary>Above 0 if a point lies to the left of a line, as one sees it along the line.</summary>
    public static float Side(Vector3 from, Vector3 to, Vector3 point) => (to.Z - from.Z) * (point.X - from.X) - (to.X - from.X) * (point.Z - from.Z);
}
