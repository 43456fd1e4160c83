using System.Runtime.InteropServices;
namespace Brindle;

/// <summary>Turns shapes into the corners and triangles of one mesh. Each shape stands at <see cref="Place"/> and takes <see cref="Paint"/>.</summary>
/// <param name="coarse">For afar.</param>
/// <param name="distant">For so far off that only outlines and colours are left.</param>
sealed partial class Sculptor(bool coarse, bool distant = false)
{
    readonly record struct Vertex(Vector3 At, Vector3 Normal, int Bone = 0, Vector3 Own = default);
    readonly record struct Key(Vector3 At, Vector3 Normal, Color Color, float Gloss, int Bone, Vector3 Within);

    readonly List<Corner> corners = [];
    readonly List<ushort> triangles = [];
    readonly Dictionary<Key, ushort> known = [];
    readonly List<(Vertex, Vertex, Vertex, Paint)> shape = [];
    readonly List<(int End, float Thickness, int Longest, Vector3 Cut, Thinness Thin)> shapes = [];
    Vector3 low = new(float.MaxValue), high = new(float.MinValue);

    public Matrix4x4 Place = Matrix4x4.Identity;
    public int Bone;

    Random random = new(1);
    Paint plain;
    int copies;

    public Paint Paint { get; private set; }

    /// <summary>The same seed gives the same tints again.</summary>
    public void Take(Paint paint, int seed) => (plain, Paint, random, copies) = (paint, paint, new(seed), seed % 7);

    /// <summary>A tint of its own for each copy, so that nothing looks stamped.</summary>
    public void Vary()
    {
        if (plain.Vary > 0) Paint = plain with { Color = Lighter(plain.Color, plain.Vary * (random.NextSingle() * 2 - 1)) };
    }

    /// <summary>Finds a bone by its name: its number, and where its joint is while the body stands upright.</summary>
    public Func<string, (int Number, Vector3 Joint)> Find = _ => default;

    /// <summary>Corners are measured from these.</summary>
    public readonly Dictionary<int, Vector3> Joints = [];

    /// <summary>Longer edges are split, so that shade and lamplight have corners to sit on.</summary>
    public float Detail;

    /// <summary>One of many that are alike: nobody looks at it closely.</summary>
    public bool Common;

    public int Sides(int wanted) => coarse ? Math.Max(4, wanted / 2) : wanted;

    /// <summary>Along its longest side.</summary>
    public float Size => Longest(high - low);

    /// <summary>Ends a shape: what was added since the last one belongs together.</summary>
    public void Keep()
    {
        var (from, to) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        var (first, last) = (from, to);
        foreach (var (a, b, c, _) in CollectionsMarshal.AsSpan(shape)[(shapes.Count == 0 ? 0 : shapes[^1].End)..])
        {
            (from, to) = (Vector3.Min(Vector3.Min(from, a.At), Vector3.Min(b.At, c.At)), Vector3.Max(Vector3.Max(to, a.At), Vector3.Max(b.At, c.At)));
            (first, last) = (Vector3.Min(Vector3.Min(first, a.Own), Vector3.Min(b.Own, c.Own)), Vector3.Max(Vector3.Max(last, a.Own), Vector3.Max(b.Own, c.Own)));
        }
        var size = Vector3.Max(to - from, default);
        var own = last - first;
        var longest = own.X >= MathF.Max(own.Y, own.Z) ? 0 : own.Y >= own.Z ? 1 : 2;
        var cut = new Vector3(copies * 1.37f, copies * .61f, copies * .83f);                 // no two boards are of the same tree
        copies++;
        shapes.Add((shape.Count, size.X + size.Y + size.Z - Longest(size) - MathF.Min(size.X, MathF.Min(size.Y, size.Z)), longest, cut, thin));     // its middle side
        thin = Thinness.None;
        (low, high) = (Vector3.Min(low, from), Vector3.Max(high, to));
    }

    static float Longest(Vector3 size) => MathF.Max(size.X, MathF.Max(size.Y, size.Z));

    /// <summary>Leaves out shapes that are thinner than the least.</summary>
    public Mesh Finish(float least = 0, Mesh? farther = null)
    {
        var start = 0;
        var lined = new List<(Range, Thinness)>();
        foreach (var (end, thickness, longest, cut, thin) in shapes)
        {
            var before = triangles.Count;
            for (; start < end; start++)
                if (thickness >= least && shape[start] is var (a, b, c, paint) && !IsWithin(a, b, c))
                {
                    triangles.AddRange([Add(a, paint, longest, cut), Add(b, paint, longest, cut), Add(c, paint, longest, cut)]);
                }
            if (thin != Thinness.None && triangles.Count > before) lined.Add((before..triangles.Count, thin));
        }
        return new([.. corners], [.. triangles]) { Coarse = farther, Lines = [.. lines], Boards = [.. boards], Lined = [.. lined] };
    }

    ushort Add(Vertex vertex, Paint paint, int longest, Vector3 cut)
    {
        var own = vertex.Own;
        return Add(new(vertex.At - Joints.GetValueOrDefault(vertex.Bone), vertex.Normal, paint.Color, paint.Gloss, vertex.Bone)
        {
            Grain = paint.Grain,
            Within = paint.Grain == Grain.None ? default : paint.Grain >= Grain.Cloth ? vertex.At : cut + (paint.Grain != Grain.Wood || longest == 0 ? own : longest == 1 ? new(own.Y, own.Z, own.X) : new(own.Z, own.X, own.Y)),
        });
    }

    ushort Add(Corner corner)
    {
        var key = new Key(Vector3.Round(corner.At * 4000), Vector3.Round(corner.Normal * 60), corner.Color, corner.Gloss, corner.Bone, Vector3.Round(corner.Within * 100));
        if (known.TryGetValue(key, out var index)) return index;
        if (corners.Count == ushort.MaxValue) throw new FormatException("this model has too many corners: make two of it");
        corners.Add(corner);
        return known[key] = (ushort)(corners.Count - 1);
    }

    // ---- For the shapes

    /// <summary>The order of corners follows from the normals, so mirrored parts need no care.</summary>
    void Triangle(Vertex a, Vertex b, Vertex c, Paint paint)
    {
        (a, b, c) = (Placed(a), Placed(b), Placed(c));
        var face = Vector3.Cross(b.At - a.At, c.At - a.At);
        if (face.LengthSquared() < 1e-16f) return;
        if (Vector3.Dot(face, a.Normal + b.Normal + c.Normal) < 0) (b, c) = (c, b);
        shape.Add((a, b, c, paint));
    }

    void Quad(Vertex a, Vertex b, Vertex c, Vertex d, Paint paint)
    {
        var longest = coarse ? Detail * 2 : Detail;
        int Parts(Vertex from, Vertex to) => Detail == 0 || distant ? 1 : Math.Clamp((int)MathF.Ceiling(Vector3.Distance(from.At, to.At) / longest), 1, 60);
        var (across, up) = (Math.Max(Parts(a, b), Parts(d, c)), Math.Max(Parts(a, d), Parts(b, c)));
        Vertex Mix(int i, int j)
        {
            var (x, y) = (i / (float)across, j / (float)up);
            return new(Vector3.Lerp(Vector3.Lerp(a.At, b.At, x), Vector3.Lerp(d.At, c.At, x), y),
                Vector3.Lerp(Vector3.Lerp(a.Normal, b.Normal, x), Vector3.Lerp(d.Normal, c.Normal, x), y), (y < .5f ? a : d).Bone);
        }
        for (var i = 0; i < across; i++)
            for (var j = 0; j < up; j++)
            {
                var (p, q, r, s) = across + up == 2 ? (a, b, c, d) : (Mix(i, j), Mix(i + 1, j), Mix(i + 1, j + 1), Mix(i, j + 1));
                Triangle(p, q, r, paint);
                Triangle(p, r, s, paint);
            }
    }

    Vertex Placed(Vertex vertex) => vertex with
    {
        At = Vector3.Transform(vertex.At, Place),
        Normal = Vector3.Normalize(Vector3.TransformNormal(vertex.Normal, Place)),
        Own = vertex.At,
    };
}
