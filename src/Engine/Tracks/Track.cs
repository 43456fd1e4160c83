namespace Brindle;

/// <summary>
/// A smooth line through points, for whatever rides or stands along it. Places on it are shares of its length, from 0 to 1.
/// </summary>
public sealed class Track : Component
{
    /// <summary>In metres, as its object sees them: about one for each bend and each straight.</summary>
    public List<Vector3> Points = [];

    /// <summary>A place on it, and where it leads from there.</summary>
    public readonly record struct Spot(Vector3 Position, Vector3 Way);

    readonly record struct Mark(double Along, Vector3 At, Vector3 Way);

    const float Gap = 1;                                // metres from mark to mark

    readonly List<Mark> marks = [];
    readonly List<double> distances = [];               // of the points
    readonly List<(double Share, TrackNode Node)> nodes = [];

    public double Length => Marks[^1].Along;

    List<Mark> Marks
    {
        get
        {
            if (marks.Count == 0) Survey();
            return marks;
        }
    }

    public Spot At(double share)
    {
        var (all, along) = (Marks, Math.Clamp(share, 0, 1) * Length);
        var (low, high) = (0, all.Count - 1);
        while (high - low > 1)
        {
            var middle = (low + high) / 2;
            if (all[middle].Along <= along) low = middle;
            else high = middle;
        }
        var (a, b) = (all[low], all[high]);
        var part = (float)((along - a.Along) / (b.Along - a.Along));
        return new(Object.ToWorld(Vector3.Lerp(a.At, b.At, part)), Vector3.Normalize(Vector3.TransformNormal(Vector3.Lerp(a.Way, b.Way, part), Object.World)));
    }

    /// <summary>Where one of its points lies.</summary>
    public double ShareOf(int point) => Marks.Count == 0 ? 0 : distances[Math.Clamp(point, 0, distances.Count - 1)] / Length;

    /// <summary>The share that lies so many metres on from another; it ends where the track does.</summary>
    public double Move(double share, double metres) => Math.Clamp(share + metres / Length, 0, 1);

    internal void Add(TrackNode node, int point) => nodes.Add((ShareOf(point), node));
    internal void Remove(TrackNode node) => nodes.RemoveAll(entry => entry.Node == node);

    /// <summary>The nodes that lie on the way from one place to another, in that order.</summary>
    internal TrackNode[] Between(double start, double end) => nodes.Count == 0 ? [] :
        [.. from entry in nodes
            let away = (entry.Share - start) * Math.Sign(end - start)
            where away > 0 && away <= Math.Abs(end - start)
            orderby away
            select entry.Node];

    void Survey()
    {
        if (Points.Where((point, i) => i == 0 || point != Points[i - 1]).Count() < 2) throw new InvalidOperationException($"{this} needs two points at least.");
        for (var i = 0; i < Points.Count; i++)
        {
            if (i > 0) Curve(i - 1);
            distances.Add(marks.Count == 0 ? 0 : marks[^1].Along);
        }
    }

    /// <summary>
    /// From a point to the next. How the line bends depends on the square roots of the distances, so that it neither loops nor
    /// strays where near points follow far ones.
    /// </summary>
    void Curve(int first)
    {
        var (b, c) = (Points[first], Points[first + 1]);
        if (b == c) return;
        var a = first > 0 && Points[first - 1] != b ? Points[first - 1] : b * 2 - c;
        var d = first + 2 < Points.Count && Points[first + 2] != c ? Points[first + 2] : c * 2 - b;
        var (before, here, after) = (MathF.Sqrt(Vector3.Distance(a, b)), MathF.Sqrt(Vector3.Distance(b, c)), MathF.Sqrt(Vector3.Distance(c, d)));
        var from = here * ((b - a) / before - (c - a) / (before + here) + (c - b) / here);
        var to = here * ((c - b) / here - (d - b) / (here + after) + (d - c) / after);

        var steps = (int)MathF.Ceiling(Vector3.Distance(b, c) / Gap);
        for (var i = marks.Count == 0 ? 0 : 1; i <= steps; i++)
        {
            var t = i / (float)steps;
            var (t2, t3) = (t * t, t * t * t);
            var at = b * (2 * t3 - 3 * t2 + 1) + from * (t3 - 2 * t2 + t) + c * (3 * t2 - 2 * t3) + to * (t3 - t2);
            var way = (b - c) * (6 * t2 - 6 * t) + from * (3 * t2 - 4 * t + 1) + to * (3 * t2 - 2 * t);
            marks.Add(new(marks.Count == 0 ? 0 : marks[^1].Along + Vector3.Distance(marks[^1].At, at), at, Vector3.Normalize(way)));
        }
    }
}
