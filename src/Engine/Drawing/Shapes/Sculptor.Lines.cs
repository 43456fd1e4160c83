namespace Brindle;

sealed partial class Sculptor
{
    const float Thread = .03f, Bar = .07f;                      // metres across, at most
    const float Slender = 4;                                    // times as long as wide, at least
    const float Tight = 8;                                      // times as wide as the joints, at least
    const float Dark = -.62f;                                   // what one sees between two boards

    readonly List<Line> lines = [];
    readonly List<Board> boards = [];
    Thinness thin;

    /// <summary>Left out from afar.</summary>
    public bool Near;

    /// <summary>Whether bones move it: then it is never drawn as lines.</summary>
    public bool Bends;

    /// <summary>Notes that a shape is hardly more than a line, if it is.</summary>
    void Follow(ReadOnlySpan<Vector3> path, float width)
    {
        if (Bends) return;
        width *= Vector3.TransformNormal(Vector3.UnitX, Place).Length();
        var length = 0f;
        for (var i = 1; i < path.Length; i++) length += Vector3.Distance(Vector3.Transform(path[i - 1], Place), Vector3.Transform(path[i], Place));
        if (width > (Near ? Thread : Bar) || length < width * Slender || Paint.Color.A < 1 || Paint.Gloss < 0) return;
        thin = width > Thread ? Thinness.Bar : Thinness.Thread;
        if (coarse) return;
        for (var i = 1; i < path.Length; i++) Draw(path[i - 1], path[i], width, Paint.Color, default, near: thin == Thinness.Thread);
    }

    void Draw(Vector3 from, Vector3 to, float width, Color color, Vector3 facing, bool near) =>
        lines.Add(new(Vector3.Transform(from, Place), Vector3.Transform(to, Place), width, color, facing == default ? default : Vector3.Normalize(Vector3.TransformNormal(facing, Place)), near, !Near));

    /// <summary>A box may be a bar, or one of several boards side by side.</summary>
    void FollowBox(Vector3 size, float bevel, float top, Vector3 gaps)
    {
        var (a, b, c) = size.X >= MathF.Max(size.Y, size.Z) ? (0, 1, 2) : size.Y >= size.Z ? (1, 2, 0) : (2, 0, 1);       // a is the longest
        var (middle, along) = (new Vector3(0, size.Y / 2, 0), Vector3.Zero);
        along[a] = size[a] / 2;
        if (top == 1) Follow([middle - along, middle + along], MathF.Max(size[b], size[c]));
        if (Bends || thin != Thinness.None || gaps == default || Paint.Color.A < 1) return;
        var across = gaps[a] > 0 ? a : gaps[b] > 0 ? b : c;
        if (gaps[across] * Tight > size[across]) return;        // one looks through between them
        thin = Thinness.Board;
        if (coarse) return;
        boards.Add(new(Place, size + gaps, top, Paint, Detail));
        var (first, second) = ((across + 1) % 3, (across + 2) % 3);
        var (length, deep) = size[first] > size[second] ? (first, second) : (second, first);
        along = default;
        along[length] = (size[length] + gaps[length]) / 2;
        foreach (var side in both)
        {
            var (at, facing) = (middle, Vector3.Zero);
            at[across] += (size[across] + gaps[across]) / 2;
            at[deep] += side * (size[deep] + gaps[deep]) / 2;
            facing[deep] = side;
            Draw(at - along, at + along, gaps[across] + bevel, Lighter(Paint.Color, Dark), facing, near: true);
        }
    }

    /// <summary>Boards as they are where lines show the joints between them.</summary>
    public static Mesh Join(IEnumerable<Board> boards)
    {
        var sculptor = new Sculptor(coarse: false);
        foreach (var board in boards)
        {
            (sculptor.Place, sculptor.Detail) = (board.Place, board.Detail);
            sculptor.Take(board.Paint, 0);
            sculptor.Box(board.Size, 0, board.Top);
            sculptor.Keep();
        }
        return sculptor.Finish();
    }
}
