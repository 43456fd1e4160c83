namespace Brindle;

/// <summary>Draws roads, lines, kerbs and walls that run along a track.</summary>
public sealed class TrackStrips : Component
{
    public Track Track;
    public List<Strip> Strips = [];

    /// <summary>In metres from the track's beginning; without an end, to the track's own.</summary>
    public float From;
    public float? To;

    /// <summary>In so many metres they grow out of the ground, and at their end they go back into it: so hills and shores begin and end without a cut.</summary>
    public float Grows;

    /// <summary>As that of a <see cref="Model"/>.</summary>
    public bool Backdrop = true;

    const float Piece = 4;                              // metres, short enough for bends
    const float Stretch = 96;                           // metres of what it is made of

    readonly List<Corner> corners = [];
    readonly List<ushort> triangles = [];

    protected override void OnCreated()
    {
        foreach (var strip in Strips) Draw(strip, From, To ?? (float)Track.Length);
        Object.Add<Model>(model => (model.Asset, model.Backdrop) = (new(new Mesh([.. corners], [.. triangles])), Backdrop));
    }

    void Draw(Strip strip, float from, float to)
    {
        var (every, length) = strip.Every > 0 ? (strip.Every, strip.Long) : (to - from, to - from);
        for (var start = from; start < to - .01f; start += every)
        {
            var end = MathF.Min(start + length, to);
            var pieces = (int)MathF.Ceiling((end - start) / Piece);
            for (var side = 1; side < strip.Points.Length; side++)
                for (var i = 0; i <= pieces; i++) Cut(strip, side, float.Lerp(start, end, i / (float)pieces), joined: i > 0);
        }
    }

    /// <summary>They grow from the edge that is nearest to the track, and sooner wide than high.</summary>
    Vector2 Grown(Vector2 point, float metres)
    {
        if (Grows <= 0) return point;
        var share = Math.Clamp(MathF.Min(metres - From, (To ?? (float)Track.Length) - metres) / Grows, 0, 1);
        var (wide, high) = (1 - MathF.Pow(1 - share, 6), share * share * (3 - 2 * share));
        var edge = Strips.SelectMany(strip => strip.Points).MinBy(corner => MathF.Abs(corner.X)).X;
        return new(edge + (point.X - edge) * wide, point.Y > 0 ? point.Y * high : point.Y);
    }

    /// <summary>Two corners across the track, joined to the two before them.</summary>
    void Cut(Strip strip, int side, float metres, bool joined)
    {
        var (position, way) = Track.At(metres / Track.Length);
        var along = Angles.Look(way);
        var (left, right) = (Grown(strip.Points[side - 1], metres), Grown(strip.Points[side], metres));
        var across = Vector2.Normalize(strip.Points[side] - strip.Points[side - 1]);
        var normal = Vector3.Transform(new Vector3(-across.Y, across.X, 0), Quaternion.Inverse(Rotation) * along);
        foreach (var point in (ReadOnlySpan<Vector2>)[left, right])
            corners.Add(new(Object.FromWorld(position + Vector3.Transform(new Vector3(point, 0), along)), normal, strip.Paint.Color, strip.Paint.Gloss)
            {
                Grain = strip.Paint.Grain,
                Within = new(point, MathF.Abs(metres % (Stretch * 2) - Stretch)),        // forth and back, without a seam
            });
        if (!joined) return;
        var last = corners.Count - 1;
        foreach (var corner in (ReadOnlySpan<int>)[last - 3, last - 2, last, last - 3, last, last - 1]) triangles.Add((ushort)corner);
    }
}
