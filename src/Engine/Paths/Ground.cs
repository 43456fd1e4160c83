using Jitter2.Collision;
using Jitter2.LinearMath;
namespace Brindle;

/// <summary>
/// Where one can walk. It is worked out from the colliders, square by square, when somebody first asks for a place there, and
/// again after something there has come, gone or moved.
/// </summary>
sealed partial class Ground
{
    public const float Cell = .2f;
    public const float Step = .4f, Knee = .55f;         // the highest that people step up or down, and that they walk close by
    public const float Head = 1.7f, Around = .35f;      // the room they need
    const double Pause = .25;                           // seconds between two surveys of a square, for things that go on moving

    static readonly PerRun<Ground> now = new(() => new());

    public static Ground Now
    {
        get
        {
            now.Value.Renew();
            now.Value.Begin();
            return now.Value;
        }
    }

    readonly Dictionary<(int, int), Square> squares = [];
    readonly List<Square> stale = [];
    readonly Survey survey = new();
    readonly List<IDynamicTreeProxy> near = [];
    readonly List<Block> blocks = [];

    readonly Queue<(int, int)> ahead = new();           // squares that somebody may come to soon
    long frame, before;                                 // the effort before this frame
    Scene? scene;

    /// <summary>Changes whenever a way may have opened or closed.</summary>
    public int Version { get; private set; }

    public static int CellOf(float at) => (int)MathF.Floor(at / Cell);
    public static float Middle(int cell) => (cell + .5f) * Cell;

    /// <summary>Whether enough ways were looked for in this frame.</summary>
    public bool Busy => Effort - before > Enough;

    /// <summary>Once per frame it looks a little ahead.</summary>
    void Begin()
    {
        if (frame == Time.Frame) return;
        (frame, before) = (Time.Frame, Effort);
        while (Effort == before && ahead.TryDequeue(out var square)) Floors(square.Item1, square.Item2);
    }

    /// <summary>Something came, went or moved there.</summary>
    public static void Change(in JBoundingBox box)
    {
        foreach (var square in now.Value.squares.Values)
            if (!square.Stale && !JBoundingBox.Disjoint(square.Box, box))
            {
                square.Stale = true;
                now.Value.stale.Add(square);
            }
    }

    /// <summary>Surveys again where something has changed, and starts afresh in another scene.</summary>
    void Renew()
    {
        if (!ReferenceEquals(scene, Scenes.Current))
        {
            scene = Scenes.Current;
            squares.Clear();
            stale.Clear();
            Version++;
        }
        for (var i = stale.Count - 1; i >= 0; i--)
        {
            var square = stale[i];
            if (square.Surveyed + Pause > Time.Now) continue;
            Survey(square);
            Forget(square.X - 1, square.Z);
            Forget(square.X + Square.Size, square.Z);
            Forget(square.X, square.Z - 1);
            Forget(square.X, square.Z + Square.Size);
            stale.RemoveAt(i);
            Version++;
        }
    }

    void Survey(Square square)
    {
        using var counted = Spent.On("ground");
        Simulation.Now.Settle();
        near.Clear();
        blocks.Clear();
        Simulation.Now.World.DynamicTree.Query(near, square.Box);
        foreach (var proxy in near)
            if (((Solid)proxy).Owner is { StandsStill: true } item) blocks.Add(new(item, Around));
        survey.Run(square, blocks);
        (square.Stale, square.Surveyed) = (false, Time.Now);
        Effort += Enough / 10;                          // takes as long as looking at so many rooms
    }

    /// <summary>Doorways there may lead to rooms that are no more.</summary>
    void Forget(int x, int z)
    {
        if (!squares.TryGetValue((x >> 5, z >> 5), out var square)) return;
        foreach (var room in square.Rooms) room.Doorways = null;
    }

    /// <summary>Somebody is there and may soon walk about.</summary>
    public void Prepare(Vector3 at)
    {
        for (var x = -2; x <= 2; x++)
            for (var z = -2; z <= 2; z++) ahead.Enqueue((CellOf(at.X) + x * Square.Size, CellOf(at.Z) + z * Square.Size));
    }

    /// <summary>The floors of a cell, from the lowest up.</summary>
    Span<Floor> Floors(int x, int z)
    {
        if (!squares.TryGetValue((x >> 5, z >> 5), out var square)) Survey(squares[(x >> 5, z >> 5)] = square = new(x & ~31, z & ~31));
        return square[x, z];
    }

    /// <summary>The floor of a cell nearest to a height.</summary>
    bool Find(int x, int z, float height, float reach, out Floor floor)
    {
        floor = default;
        var found = false;
        foreach (ref readonly var one in Floors(x, z))
            if (MathF.Abs(one.Height - height) <= reach) (floor, reach, found) = (one, MathF.Abs(one.Height - height), true);
        return found;
    }
}
