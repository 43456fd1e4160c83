namespace Brindle;

sealed partial class Sculptor
{
    const float Dome = .016f;                                   // how far the closed end of a wide loft bulges at most
    const float Pebble = .1f;                                   // the smallest balls need the fewest sides

    public void Ball(Vector3 radius)
    {
        var (rings, sides) = coarse ? (3, 6) : !Common ? (7, 12) : MathF.Max(radius.X, MathF.Max(radius.Y, radius.Z)) < Pebble ? (4, 7) : (5, 10);
        Ball(radius, rings, sides);
    }

    void Ball(Vector3 radius, int rings, int sides) =>
        Skin([.. Enumerable.Range(0, rings + 1).Select(i =>
        {
            var (y, r) = MathF.SinCos(i * MathF.PI / rings - MathF.PI / 2);
            return new Ring([.. Around(sides).Select(p => new Vector3(p.X * r * radius.X, y * radius.Y, p.Y * r * radius.Z))], Bone);
        })], ends: false);

    /// <summary>A bush: leaves around a dark middle, each with a tint of its own. From afar it is a ball.</summary>
    public void Leaves(float size, int count, Vector3 radius)
    {
        const float Golden = 2.39996f;                          // radians from one to the next, so that they never stand in rows
        if (coarse)
        {
            Ball(radius);
            return;
        }
        var paint = Paint;
        Paint = paint with { Color = Lighter(paint.Color, -.3f) };
        Ball(radius * .74f, 4, 7);
        for (var i = 0; i < count; i++)
        {
            var up = 1 - (i + .5f) / count * 1.75f;             // few hang below
            var (sin, cos) = MathF.SinCos(i * Golden);
            var way = new Vector3(cos * MathF.Sqrt(1 - up * up), up, sin * MathF.Sqrt(1 - up * up));
            var outwards = Vector3.Normalize(way / radius);
            var (right, above) = Across(outwards);
            (sin, cos) = MathF.SinCos(random.NextSingle() * MathF.Tau);
            var along = Vector3.Normalize(right * cos + above * sin + outwards * (.3f + random.NextSingle() * .6f));
            var (from, aside) = (way * radius * .74f, Vector3.Cross(along, outwards) * size * .34f);
            Vertex At(Vector3 at) => new(at, Vector3.Normalize(outwards + along * .3f), Bone);
            Paint = paint with { Color = Lighter(paint.Color, random.NextSingle() * .3f - .14f) };
            Quad(At(from), At(from + along * size * .45f + aside), At(from + along * size), At(from + along * size * .45f - aside), Paint);
        }
        Paint = paint;
    }

    /// <summary>Turned on a lathe: radius and height, from below. A profile that ends where it began makes a ring.</summary>
    public void Turned(int sides, Vector2[] profile)
    {
        Follow([new(0, profile[0].Y, 0), new(0, profile[^1].Y, 0)], profile.Max(p => p.X) * 2);
        Skin([.. profile.Select(p => new Ring([.. Around(Sides(sides)).Select(around => new Vector3(around.X * p.X, p.Y, around.Y * p.X))], Bone))], ends: profile[0] != profile[^1]);
    }

    /// <summary>Straight and flat at its ends. A hole makes a pipe one can look through.</summary>
    public void Tube(float start, float end, float hole, int sides, Vector3 from, Vector3 to)
    {
        Follow([from, to], start + end);
        var (right, up) = Across(to - from);
        Ring At(Vector3 at, float radius) => new([.. Around(Sides(sides)).Select(p => at + (right * p.X + up * p.Y) * radius)], Bone);
        Skin(hole == 0 ? [At(from, start), At(to, end)] : [At(from, hole), At(from, start), At(to, end), At(to, hole), At(from, hole)], ends: hole == 0);
    }

    /// <summary>Along a path, with round ends and joints.</summary>
    public void Rod(float start, float end, int sides, Vector3[] path)
    {
        Follow(path, start + end);
        var (first, last) = (Vector3.Normalize(path[0] - path[1]), Vector3.Normalize(path[^1] - path[^2]));
        var stations = new List<(Vector3 At, float Radius)>();
        if (!coarse) stations.AddRange([(path[0] + first * start, .01f * start), (path[0] + first * start * .7f, start * .7f)]);
        for (var i = 0; i < path.Length; i++) stations.Add((path[i], float.Lerp(start, end, i / (path.Length - 1f))));
        if (!coarse) stations.AddRange([(path[^1] + last * end * .7f, end * .7f), (path[^1] + last * end, .01f * end)]);
        Along([.. stations.Select(s => s.At)], (i, p) => p * stations[i].Radius, Around(Sides(sides)));
    }

    /// <summary>A square bar along a path.</summary>
    public void Beam(float thick, float wide, Vector3[] path)
    {
        Follow(path, MathF.Max(thick, wide));
        Along(path, (_, p) => p * new Vector2(wide, thick) / 2, [new(-1, -1), new(1, -1), new(1, 1), new(-1, 1)]);
    }

    void Along(Vector3[] path, Func<int, Vector2, Vector2> size, Vector2[] outline)
    {
        Vector3 Way(int i) => Vector3.Normalize(path[Math.Clamp(i + 1, 1, path.Length - 1)] - path[Math.Clamp(i, 0, path.Length - 2)]);
        Skin([.. path.Select((at, i) =>
        {
            var (right, up) = Across(Way(i - 1) + Way(i));
            return new Ring([.. outline.Select(p => size(i, p)).Select(p => at + right * p.X + up * p.Y)], Bone);
        })]);
    }

    /// <summary>Rings along a path, each on its own bone, closed with round ends. The higher the number for it, the squarer they are.</summary>
    public void Loft(int sides, float square, IReadOnlyList<Part.Point> points)
    {
        sides = Sides(sides);
        var rings = Sections(points);
        if (coarse && rings.All(ring => ring.Bone == 0 && ring.Deep < Sheet / 2 && ring.Deep < ring.Wide * .5f))
        {
            Leaf(rings.ConvertAll(ring => (ring.At, ring.Wide)));
            return;
        }
        var (first, last) = (rings[0], rings[^1]);
        var (start, end) = (Vector3.Normalize(first.At - rings[1].At), Vector3.Normalize(last.At - rings[^2].At));
        float[] caps = coarse ? [] : [.8f, 1.5f];
        foreach (var around in caps) rings.Insert(0, Cap(first, start, around));
        foreach (var around in caps) rings.Add(Cap(last, end, around));
        var outline = Around(sides);
        Stretch(rings, square, _ => outline);
    }

    /// <summary>A loft that covers only a part of the way around at each ring, and is straight between the two ends: what lies on a head hides that.</summary>
    public void Shell(int sides, float square, IReadOnlyList<Part.Point> points)
    {
        var steps = coarse ? Math.Max(2, sides / 2) : sides;
        Stretch(Sections(points), square, i => [.. Enumerable.Range(0, steps + 1).Select(step =>
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(float.Lerp(points[i][5], points[i][6], step / (float)steps)));
            return new Vector2(sin, -cos);
        })]);
    }

    List<(Vector3 At, float Wide, float Deep, int Bone)> Sections(IReadOnlyList<Part.Point> points)
    {
        var (bone, joint) = (Bone, Vector3.Zero);
        var rings = new List<(Vector3 At, float Wide, float Deep, int Bone)>();
        foreach (var point in points)
        {
            if (point.Bone != null) (bone, joint) = Find(point.Bone);
            if (rings.Count > 0 && rings[^1].At == joint + point.At) throw new FormatException("two sections lie at the same place");
            rings.Add((joint + point.At, point[3], point[4], bone));
        }
        return rings;
    }

    void Stretch(List<(Vector3 At, float Wide, float Deep, int Bone)> rings, float square, Func<int, Vector2[]> outline) => Skin([.. rings.Select((ring, i) =>
    {
        var (right, up) = Across(rings[Math.Min(i + 1, rings.Count - 1)].At - rings[Math.Max(i - 1, 0)].At);
        return new Ring([.. outline(i).Select(p =>
        {
            var far = MathF.Pow(MathF.Pow(MathF.Abs(p.X), square) + MathF.Pow(MathF.Abs(p.Y), square), -1 / square);
            return ring.At + (right * p.X * ring.Wide + up * p.Y * ring.Deep) * far;
        })], ring.Bone);
    })]);

    /// <summary>From afar, what is thin is only its upper and lower side.</summary>
    void Leaf(List<(Vector3 At, float Wide)> rings)
    {
        var sides = rings.Select((ring, i) =>
        {
            var (right, up) = Across(rings[Math.Min(i + 1, rings.Count - 1)].At - rings[Math.Max(i - 1, 0)].At);
            return (Right: ring.At + right * ring.Wide, Left: ring.At - right * ring.Wide, Up: up);
        }).ToArray();
        for (var i = 1; i < sides.Length; i++)
            foreach (var face in both)
            {
                Vertex At(Vector3 at, int ring) => new(at, sides[ring].Up * face, Bone);
                Quad(At(sides[i - 1].Left, i - 1), At(sides[i - 1].Right, i - 1), At(sides[i].Right, i), At(sides[i].Left, i), Paint);
            }
    }

    static (Vector3, float, float, int) Cap((Vector3 At, float Wide, float Deep, int Bone) end, Vector3 way, float around)
    {
        var (sin, cos) = MathF.SinCos(around);
        return (end.At + way * (MathF.Min(MathF.Min(end.Wide, end.Deep) * .7f, Dome) * sin), end.Wide * cos, end.Deep * cos, end.Bone);
    }

    /// <summary>Points on a circle of radius 1.</summary>
    static Vector2[] Around(int sides) => [.. Enumerable.Range(0, sides).Select(i =>
    {
        var (sin, cos) = MathF.SinCos((i + .5f) * MathF.Tau / sides);
        return new Vector2(cos, sin);
    })];

    /// <summary>To the right and up, for whoever looks along a way. Straight up and down, they are x and z.</summary>
    static (Vector3 Right, Vector3 Up) Across(Vector3 way)
    {
        way = Vector3.Normalize(way);
        var side = MathF.Abs(way.X) > .8f ? Vector3.UnitZ : Vector3.UnitX;
        var right = Vector3.Normalize(side - way * Vector3.Dot(side, way));
        return (right, Vector3.Cross(right, way));
    }
}
