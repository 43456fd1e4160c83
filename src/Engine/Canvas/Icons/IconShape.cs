/*
 * Turns a text such as "disc 32 32 20" into a function that tells how far a point is from the edge
 * of a shape, negative inside. Parse checks the name and the count of numbers once, then keeps
 * them in a closure that Distance calls. Star and arc are lists of points from Around, handed to
 * Polygon and Line.
 */
using System.Globalization;
namespace Brindle;

/// <summary>A shape of an icon, known by how far any point is from its edge: less than nothing inside.</summary>
sealed class IconShape(Func<Vector2, float> distance)
{
    public float Distance(Vector2 point) => distance(point);

    public static IconShape Parse(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // The numbers are read before the name is matched, in the same way under any system
        // culture; an empty text has none and ends in the last case.
        float[] n = [.. words.Skip(1).Select(word => float.TryParse(word, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"'{word}' in '{text}' is no number"))];
        return words switch
        {
            ["disc", ..] when n.Length == 3 => new(p => Vector2.Distance(p, new(n[0], n[1])) - n[2]),
            ["ring", ..] when n.Length == 4 => new(p => MathF.Abs(Vector2.Distance(p, new(n[0], n[1])) - n[2]) - n[3] / 2),
            ["box", ..] when n.Length is >= 4 and <= 6 => Box(n),
            ["line", ..] when n.Length >= 5 && n.Length % 2 == 1 => Line(n[0] / 2, Points(n[1..])),
            ["poly", ..] when n.Length >= 7 && n.Length % 2 == 1 => Polygon(n[0], Points(n[1..])),
            ["star", ..] when n.Length == 5 => Polygon(n[4], Around(n, 10, i => (n[2 + i % 2], i * 36))),
            ["arc", ..] when n.Length == 6 => Line(n[3] / 2, Around(n, 25, i => (n[2], n[4] + (n[5] - n[4]) * i / 24))),
            _ => throw new FormatException($"'{text}' is no shape; known: disc x y radius, ring x y radius width, box x y width height [corner] [degrees], "
                + "line width x y x y.., poly corner x y x y x y.., star x y outer inner corner, arc x y radius width from to"),
        };
    }

    static IconShape Box(float[] n)
    {
        var corner = n.Length > 4 ? n[4] : 0;
        var turn = n.Length > 5 ? -n[5] : 0;
        // The box shrinks by its corner and the distance is lowered by as much, so rounding keeps
        // the outer size: for "box 32 32 40 20 4" half is (16, 6), and the point (52, 32) gives 4
        // - 4 = 0, just on the edge.
        var half = new Vector2(n[2], n[3]) / 2 - new Vector2(corner);
        return new(p =>
        {
            var q = Vector2.Abs(Turn(p - new Vector2(n[0], n[1]), turn)) - half;
            return Vector2.Max(q, default).Length() + MathF.Min(MathF.Max(q.X, q.Y), 0) - corner;
        });
    }

    static IconShape Line(float half, Vector2[] points) => new(p =>
    {
        var nearest = float.MaxValue;
        for (var i = 1; i < points.Length; i++) nearest = MathF.Min(nearest, ToEdge(p, points[i - 1], points[i]).Length());
        return nearest - half;
    });

    static IconShape Polygon(float corner, Vector2[] points) => new(p =>
    {
        var (nearest, inside) = (float.MaxValue, false);
        for (int i = 0, j = points.Length - 1; i < points.Length; j = i++)
        {
            var (a, b) = (points[i], points[j]);
            nearest = MathF.Min(nearest, ToEdge(p, a, b).Length());
            // Each edge that a ray from the point to the right crosses flips inside; the first
            // test leaves out level edges, so the division has no zero below.
            if (a.Y > p.Y != b.Y > p.Y && p.X < (b.X - a.X) * (p.Y - a.Y) / (b.Y - a.Y) + a.X) inside = !inside;
        }
        // Unlike that of a box, this corner is laid around the outline and makes the shape larger.
        return (inside ? -nearest : nearest) - corner;
    });

    /// <summary>
    /// Leads from the nearest point between a and b to p; the clamp stops at the ends, which makes
    /// the ends of lines round.
    /// </summary>
    static Vector2 ToEdge(Vector2 p, Vector2 a, Vector2 b) => p - a - (b - a) * Math.Clamp(Vector2.Dot(p - a, b - a) / (b - a).LengthSquared(), 0, 1);
    static Vector2[] Points(float[] n) => [.. n.Chunk(2).Select(pair => new Vector2(pair[0], pair[1]))];

    /// <summary>Points about a middle, from the top on as the clock goes.</summary>
    static Vector2[] Around(float[] middle, int count, Func<int, (float Radius, float Degrees)> at) =>
        [.. Enumerable.Range(0, count).Select(at).Select(point => new Vector2(middle[0], middle[1]) + Turn(new(0, -point.Radius), point.Degrees))];

    static Vector2 Turn(Vector2 p, float degrees) => Vector2.Transform(p, Matrix3x2.CreateRotation(degrees * MathF.PI / 180));
}
