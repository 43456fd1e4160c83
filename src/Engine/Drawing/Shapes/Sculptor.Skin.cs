namespace Brindle;

sealed partial class Sculptor
{
    /// <summary>A cross-section, with the bone it hangs on.</summary>
    readonly record struct Ring(Vector3[] Points, int Bone = 0, bool Edge = false);

    /// <summary>Neighbouring faces that bend less than this look like one round surface.</summary>
    static readonly float soft = MathF.Cos(63 * MathF.PI / 180);

    /// <summary>
    /// Stretches a skin over cross-sections with equally many points, flat at both ends. Where faces share a normal, large ones weigh more:
    /// so walls stay flat, and bevels look round.
    /// </summary>
    void Skin(IReadOnlyList<Ring> rings, bool ends = true)
    {
        var (bands, sides) = (rings.Count - 1, rings[0].Points.Length);
        var (first, last) = (Area(rings[0].Points), Area(rings[^1].Points));
        var way = 0f;
        for (var i = 0; i < bands; i++)
            way += Vector3.Dot(Area(rings[i].Points) + Area(rings[i + 1].Points), Middle(rings[i + 1].Points) - Middle(rings[i].Points));
        var inside = MathF.Sign(way);
        var faces = new Vector3[bands, sides];
        for (var i = 0; i < bands; i++)
            for (var j = 0; j < sides; j++)
            {
                var (low, high, k) = (rings[i].Points, rings[i + 1].Points, (j + 1) % sides);
                faces[i, j] = Vector3.Cross(high[k] - low[j], high[j] - low[k]) * inside;
            }

        // The ends count as faces beyond the first and the last band.
        Vector3 Face(int i, int j) => i >= 0 && i < bands ? faces[i, (j + sides) % sides] : !ends ? default : i < 0 ? first * -inside : last * inside;
        Vertex At(int i, int j, int ring, int side)
        {
            var (own, sum) = (Face(i, j), Vector3.Zero);
            var length = own.Length();
            for (var a = ring - 1; a <= ring; a++)
                for (var b = side - 1; b <= side; b++)
                    if (Face(a, b) is var other && Vector3.Dot(own, other) > soft * length * other.Length()) sum += other;
            return new(rings[ring].Points[side % sides], Vector3.Normalize(sum), rings[ring].Bone);
        }

        var edge = Paint with { Color = Lighter(Paint.Color, Paint.Worn) };
        for (var i = 0; i < bands; i++)
            for (var j = 0; j < sides; j++)
                if (faces[i, j].LengthSquared() > 1e-16f)
                    Quad(At(i, j, i, j), At(i, j, i, j + 1), At(i, j, i + 1, j + 1), At(i, j, i + 1, j), rings[i].Edge ? edge : Paint);
        if (!ends) return;
        Cap(rings[0], first * -inside);
        Cap(rings[^1], last * inside);
    }

    internal static Color Lighter(Color color, float by) => color with { R = MathF.Min(1, color.R * (1 + by)), G = MathF.Min(1, color.G * (1 + by)), B = MathF.Min(1, color.B * (1 + by)) };

    static Vector3 Middle(Vector3[] points)
    {
        var sum = Vector3.Zero;
        foreach (var point in points) sum += point;
        return sum / points.Length;
    }

    /// <summary>Across an outline, as long as it is large; upwards if it runs against the clock seen from above.</summary>
    static Vector3 Area(Vector3[] outline)
    {
        var sum = Vector3.Zero;
        for (var i = 0; i < outline.Length; i++) sum += Vector3.Cross(outline[i] - outline[0], outline[(i + 1) % outline.Length] - outline[0]);
        return sum;
    }

    void Cap(Ring ring, Vector3 normal)
    {
        if (normal.LengthSquared() < 1e-14f) return;
        normal = Vector3.Normalize(normal);
        Vertex At(int i) => new(ring.Points[i], normal, ring.Bone);
        foreach (var (a, b, c) in Ears(ring.Points, normal)) Triangle(At(a), At(b), At(c), Paint);
    }

    /// <summary>Cuts an outline into triangles by taking off one pointed corner after another.</summary>
    static List<(int, int, int)> Ears(Vector3[] outline, Vector3 normal)
    {
        var ears = new List<(int, int, int)>();
        var left = Enumerable.Range(0, outline.Length).ToList();
        if (Vector3.Dot(Area(outline), normal) < 0) left.Reverse();
        float Turn(int a, int b, int c) => Vector3.Dot(Vector3.Cross(outline[b] - outline[a], outline[c] - outline[a]), normal);
        bool IsEar(int a, int b, int c)
        {
            if (Turn(a, b, c) <= 0) return false;
            foreach (var p in left)
                if (p != a && p != b && p != c && Turn(a, b, p) >= 0 && Turn(b, c, p) >= 0 && Turn(c, a, p) >= 0) return false;
            return true;
        }
        while (left.Count > 2)
        {
            (int, int, int) Around(int i) => (left[(i + left.Count - 1) % left.Count], left[i], left[(i + 1) % left.Count]);
            var cut = 0;
            for (var i = 0; i < left.Count; i++)
                if (Around(i) is var (a, b, c) && IsEar(a, b, c))
                {
                    cut = i;
                    break;
                }
            ears.Add(Around(cut));
            left.RemoveAt(cut);
        }
        return ears;
    }
}
