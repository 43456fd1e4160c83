/*
 * Turns the blocks over a square into its floors and rooms, in four steps that must keep their
 * order, as each reads the tables the one before has filled. Lines let down in each cell give
 * spans, spans give floors, the inner cells' floors go to the square, and free ones are joined
 * into rectangles. A ring of cells around the square lets floors at its edge see their neighbours.
 * The tables are fields, so one instance can work on only one square at a time.
 */
namespace Brindle;

/// <summary>Works out the floors and rooms of a square from what stands there. Its tables are used again and again.</summary>
sealed class Survey
{
    const int Wide = Square.Size + 2;                   // with the cells around the square
    const float Same = .02f;

    /// <summary>
    /// For each cell, lasts has the index of its newest span, or -1, and Before leads on to the one
    /// listed earlier. The additional entry in starts lets the last cell end like the others, at
    /// starts[cell + 1].
    /// </summary>
    readonly int[] lasts = new int[Wide * Wide], starts = new int[Wide * Wide + 1];
    readonly List<(Span Span, int Before)> spans = [];
    readonly List<(float Height, bool Free)> floors = [];
    readonly List<Floor> kept = [];
    /// <summary>
    /// Goes in step with kept, and so with square.Floors: one index means the same floor in them.
    /// </summary>
    readonly List<bool> free = [];
    readonly List<int> members = [];

    public void Run(Square square, List<Block> blocks)
    {
        Plumb(square, blocks);
        FindFloors();
        Keep(square);
        MakeRooms(square);
    }

    /// <summary>Lets down a line in each cell and lists what it meets.</summary>
    void Plumb(Square square, List<Block> blocks)
    {
        spans.Clear();
        Array.Fill(lasts, -1);
        foreach (var block in blocks)
        {
            var (from, to) = block.Area;
            // Counted from the ring: 1 is the square's first cell, 0 the one before it. For a
            // block beyond the ring, clamping leaves the start above the end, and the loops do
            // nothing.
            var (left, right) = (Math.Max(Ground.CellOf(from.X) - square.X + 1, 0), Math.Min(Ground.CellOf(to.X) - square.X + 1, Wide - 1));
            var (top, bottom) = (Math.Max(Ground.CellOf(from.Y) - square.Z + 1, 0), Math.Min(Ground.CellOf(to.Y) - square.Z + 1, Wide - 1));
            for (var z = top; z <= bottom; z++)
                for (var x = left; x <= right; x++)
                    if (block.Plumb(Ground.Middle(square.X + x - 1), Ground.Middle(square.Z + z - 1), out var span))
                    {
                        spans.Add((span, lasts[z * Wide + x]));
                        lasts[z * Wide + x] = spans.Count - 1;
                    }
        }
    }

    void FindFloors()
    {
        floors.Clear();
        for (var cell = 0; cell < lasts.Length; cell++)
        {
            starts[cell] = floors.Count;
            for (var i = lasts[cell]; i >= 0; i = spans[i].Before)
                if (spans[i].Span is { Flat: true, Beside: false } span && Stands(cell, i, span.High, out var room))
                {
                    // Spans come in the order of the blocks, so each floor is slid in below the
                    // higher ones to keep a cell sorted upwards.
                    var at = floors.Count;
                    while (at > starts[cell] && floors[at - 1].Height > span.High) at--;
                    floors.Insert(at, (span.High, room));
                }
        }
        starts[^1] = floors.Count;
    }

    /// <summary>Whether nothing covers a surface, and whether a person has room on it.</summary>
    bool Stands(int cell, int surface, float height, out bool room)
    {
        room = true;
        for (var i = lasts[cell]; i >= 0; i = spans[i].Before)
        {
            var (low, high, _, beside) = spans[i].Span;
            // Of two tops closer than Same, only the one listed first stays, or a cell would get
            // two floors in one place. With tops at 1 (span 3) and 1.01 (span 7), 3 passes, as 7
            // is neither higher by .02 nor earlier; 7 is refused because of 3.
            if (!beside && low <= height + Ground.Step && (high > height + Same || high > height - Same && i < surface)) return false;
            // Spans beside the line cover nothing but still take room. The loop goes on after
            // that, since a later span may cover the surface.
            if (high > height + Ground.Knee && low < height + Ground.Head) room = false;
        }
        return true;
    }

    /// <summary>Takes over the inner cells. Where the floor ends, a person has no room either.</summary>
    void Keep(Square square)
    {
        free.Clear();
        kept.Clear();
        for (var z = 1; z <= Square.Size; z++)
            for (var x = 1; x <= Square.Size; x++)
            {
                var cell = z * Wide + x;
                square.Starts[(z - 1) * Square.Size + x - 1] = kept.Count;
                for (var i = starts[cell]; i < starts[cell + 1]; i++)
                {
                    var (height, room) = floors[i];
                    kept.Add(new(height));
                    // A neighbour's floor counts even if nobody has room on it. Diagonal cells
                    // aren't asked.
                    free.Add(room && GoesOn(cell - 1, height) && GoesOn(cell + 1, height) && GoesOn(cell - Wide, height) && GoesOn(cell + Wide, height));
                }
            }
        square.Starts[^1] = kept.Count;
        square.Floors = [.. kept];
    }

    bool GoesOn(int cell, float height)
    {
        for (var i = starts[cell]; i < starts[cell + 1]; i++)
            if (MathF.Abs(floors[i].Height - height) <= Ground.Step) return true;
        return false;
    }

    // ---- Rooms: as wide as the first row allows, then as long as all of that row goes on

    void MakeRooms(Square square)
    {
        square.Rooms.Clear();
        for (var z = 0; z < Square.Size; z++)
            for (var x = 0; x < Square.Size; x++)
                for (var i = square.Starts[z * Square.Size + x]; i < square.Starts[z * Square.Size + x + 1]; i++)
                    if (free[i] && square.Floors[i].Room == null) square.Rooms.Add(MakeRoom(square, x, z, i));
    }

    /// <summary>
    /// Takes the first row as far right as it goes, then adds whole rows below. Members are indices
    /// into square.Floors, row by row, and get their room only at the end.
    /// </summary>
    Room MakeRoom(Square square, int x, int z, int first)
    {
        members.Clear();
        members.Add(first);
        while (Next(square, x + members.Count, z, members[^1]) is >= 0 and var next) members.Add(next);
        var width = members.Count;
        var bottom = z;
        while (bottom + 1 < Square.Size && AddRow(square, x, bottom + 1, width)) bottom++;
        var room = new Room(square.X + x, square.Z + z, square.X + x + width - 1, square.Z + bottom);
        foreach (var member in members) square.Floors[member].Room = room;
        return room;
    }

    bool AddRow(Square square, int x, int z, int width)
    {
        var before = members.Count;
        for (var i = 0; i < width; i++)
        {
            // The floor above it in the row before: with a width of 3 and 6 members so far, those
            // are members 3 to 5.
            var next = Next(square, x + i, z, members[before - width + i]);
            // Being level with the row above isn't enough: neighbours within the row must be in a
            // step's reach too, as a room is crossed in any direction.
            if (next < 0 || i > 0 && MathF.Abs(square.Floors[next].Height - square.Floors[members[^1]].Height) > Ground.Step)
            {
                // Takes back a half-finished row, so that members stay whole rows and none of its
                // floors is claimed.
                members.RemoveRange(before, members.Count - before);
                return false;
            }
            members.Add(next);
        }
        return true;
    }

    /// <summary>The floor of a cell that goes on from another and is in no room yet.</summary>
    int Next(Square square, int x, int z, int from)
    {
        // Without this, the index would run on into the first cell of the next row.
        if (x == Square.Size) return -1;
        var cell = z * Square.Size + x;
        for (var i = square.Starts[cell]; i < square.Starts[cell + 1]; i++)
            if (free[i] && square.Floors[i].Room == null && MathF.Abs(square.Floors[i].Height - square.Floors[from].Height) <= Ground.Step) return i;
        return -1;
    }
}
