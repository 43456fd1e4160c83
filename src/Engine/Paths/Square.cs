using Jitter2.LinearMath;
namespace Brindle;

/// <summary>A place to stand in a cell. It belongs to a room if a person has room there.</summary>
struct Floor(float height)
{
    public readonly float Height = height;
    public Room? Room;
}

/// <summary>A piece of the ground: the floors in each of its cells, from the lowest up.</summary>
sealed class Square(int x, int z)
{
    public const int Size = 32;

    public readonly int X = x, Z = z;                   // of its first cell
    public readonly int[] Starts = new int[Size * Size + 1];
    public Floor[] Floors = [];
    public readonly List<Room> Rooms = [];
    public double Surveyed;
    public bool Stale;

    /// <summary>The floors of a cell.</summary>
    public Span<Floor> this[int x, int z]
    {
        get
        {
            var cell = (z - Z) * Size + x - X;
            return Floors.AsSpan(Starts[cell]..Starts[cell + 1]);
        }
    }

    /// <summary>The space in which a collider matters to it.</summary>
    public JBoundingBox Box
    {
        get
        {
            const float around = Ground.Around + Ground.Cell;
            return new(new(X * Ground.Cell - around, -1e5f, Z * Ground.Cell - around),
                new((X + Size) * Ground.Cell + around, 1e5f, (Z + Size) * Ground.Cell + around));
        }
    }
}
