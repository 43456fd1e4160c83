namespace Brindle;

/// <summary>Draws roads, lines, kerbs and walls that run along a track.</summary>
public sealed partial class TrackStrips : Component
{
    public Track Track;
    public List<Strip> Strips = [];

    /// <summary>In metres from the track's beginning; without an end, to the track's own.</summary>
    public float From;
    public float? To;

    /// <summary>In so many metres they grow out of the ground, and at their end they go back into it: so hills and shores begin and end without a cut.</summary>
    public float Grows;

    /// <summary>How many metres its hills and hollows go up and down, some way off the edge that is nearest to the track.</summary>
    public float Rough;

    /// <summary>Metres from one cut to the next: short enough for lines in bends, longer for what is far off.</summary>
    public float Piece = 4;

    /// <summary>As that of a <see cref="Model"/>.</summary>
    public bool Backdrop = true;

    /// <summary>No daylight comes there, as in a tunnel: only lamps shine on it.</summary>
    public bool Covered;

    const float Stretch = 96;                           // metres of what it is made of

    readonly List<Corner> corners = [];
    readonly List<ushort> triangles = [];
    float edge;                                         // metres from the track to the nearest of them

    protected override void OnCreated()
    {
        edge = Strips.SelectMany(strip => strip.Points).Min(point => MathF.Abs(point.X));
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
        foreach (var end in (ReadOnlySpan<int>)[side - 1, side])
        {
            var (point, across) = (Grown(strip.Points[end], metres), Across(strip.Points, side, end));
            var (high, steepAcross, steepAlong) = Hill(point.X, metres);
            var normal = Vector3.Normalize(new(-across.Y - steepAcross * across.X, across.X, steepAlong * across.X));
            var (shade, _, _) = Waves(point.X * 1.9f + 40, metres * 1.9f);                // patches that are lighter and darker
            corners.Add(new(Object.FromWorld(position + Vector3.Transform(new(point.X, point.Y + high, 0), along)), Vector3.Transform(normal, Quaternion.Inverse(Rotation) * along), Sculptor.Lighter(strip.Paint.Color, strip.Paint.Vary * shade), strip.Paint.Gloss)
            {
                Grain = strip.Paint.Grain,
                Open = Covered ? 0 : 1,
                Within = new(point, MathF.Abs(metres % (Stretch * 2) - Stretch)),        // forth and back, without a seam
            });
        }
        if (!joined) return;
        var last = corners.Count - 1;
        foreach (var corner in (ReadOnlySpan<int>)[last - 3, last - 2, last, last - 3, last, last - 1]) triangles.Add((ushort)corner);
    }
}
