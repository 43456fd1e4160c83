/*
 * Turns one line of text into a part that a mesh can be built from. Parse runs the constructor,
 * which splits the line into a head, points and levels, and reads the head from left to right:
 * shape, paint or model, sizes, then place words. ReadPlace makes one matrix for each copy, and
 * MeshBuilder builds the shape once for each of them. An unknown word ends in a FormatException,
 * which TryParse turns into false.
 */
using System.Diagnostics.CodeAnalysis;
using System.Text.RegularExpressions;
namespace Brindle;

/// <summary>
/// A shaped part of a mesh as a line of text: "box wood 1.2 .9 1.2 .03 at 0 0 2 turn 15". docs/drawing.md tells of all shapes and words.
/// </summary>
public sealed partial class Part : IParsable<Part>, IWritten
{
    /// <summary>A point of its outline or path; the bone counts for the following ones as well.</summary>
    internal readonly record struct Point(string? Bone, float[] Numbers)
    {
        public float this[int i] => Numbers[i];
        /// <summary>
        /// Needs three numbers or more; with fewer the array access throws.
        /// </summary>
        public Vector3 At => new(Numbers[0], Numbers[1], Numbers[2]);
    }

    readonly string text;

    internal Shapes Shape { get; }

    /// <summary>The paint, or for "use" the model.</summary>
    internal string Of { get; }
    internal float[] Sizes { get; }
    internal Point[] Points { get; }
    internal float[][] Levels { get; }
    internal string? Bone { get; private set; }
    internal float Detail { get; private set; }

    /// <summary>Left out from afar.</summary>
    internal bool Near { get; private set; }

    /// <summary>Between copies in a row, as between boards.</summary>
    internal Vector3 Gaps { get; private set; }

    /// <summary>Where each copy of it stands.</summary>
    internal Matrix4x4[] Places { get; private set; } = [];
    /// <summary>
    /// Set only through IWritten; MeshBuilder hands it to Content.Report when the part fails to
    /// build.
    /// </summary>
    internal Data? Written { get; private set; }
    Data? IWritten.Written { set => Written = value; }

    Part(string text)
    {
        this.text = text;
        // The search starts at the colon, so place words before it stay in the head. In "box wood
        // 1 : 0 0, 1 0 at 0 0 2" the cut falls before " at", and " at 0 0 2" is put behind "box
        // wood 1" for one reader to go through.
        var placed = Placing().Match(text, Math.Max(text.IndexOf(':'), 0)) is { Success: true } found ? found.Index : text.Length;
        var halves = text[..placed].Split([':', '|'], 3);                                   // its place may stand before the points or behind them
        var words = new Words(halves[0] + " " + text[placed..]);
        Shape = Shapes.Find(words.Next("a shape such as box"));
        Of = Shape.Name == "use" ? words.Rest(text[placed..], "a model") : words.Next("a paint");
        Sizes = words.Numbers();
        Points = halves.Length < 2 ? [] : [.. halves[1].Split(',').Select(ReadPoint)];
        Levels = halves.Length < 3 ? [] : [.. halves[2].Split(',').Select(level => ReadPoint(level).Numbers)];
        // Needs Shape and Sizes, since a row of boxes measures its gaps by them; the check comes
        // last and so meets a part with its place read.
        ReadPlace(words);
        Shape.Check(this);
    }

    public static Part Parse(string text, IFormatProvider? provider = null) => new(text);

    /// <summary>A size, or what it is if it was left out.</summary>
    internal float this[int i, float otherwise = 0] => i < Sizes.Length ? Sizes[i] : otherwise;
    internal Vector2[] Outline => [.. Points.Select(point => new Vector2(point[0], point[1]))];
    internal Vector3[] Path => [.. Points.Select(point => point.At)];

    public override string ToString() => text;

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, [MaybeNullWhen(false)] out Part part)
    {
        try { part = Parse(text ?? "", provider); }
        catch (FormatException) { part = null; }
        return part != null;
    }

    [GeneratedRegex(@" ((at|turn|scale|on|detail|loose|row|ring|mirror) |near\b)")]
    private static partial Regex Placing();

    static Point ReadPoint(string text)
    {
        var words = new Words(text);
        var bone = words.IsNumber ? null : words.Next("a point");
        var point = new Point(bone, words.Numbers());
        // Whatever follows the numbers is refused, so "0 1 x" throws.
        return words.Over ? point : throw new FormatException($"expected a number, found '{words.Next("")}'");
    }

    void ReadPlace(Words words)
    {
        var (at, turn, scale, loose, twist) = (Vector3.Zero, Quaternion.Identity, 1f, 0f, 0f);
        var copies = new List<Matrix4x4> { Matrix4x4.Identity };
        // Multiplies the copies so far by the moves: "row 3" and then "ring 4" give 12, whole rows
        // turned about y. A count of 0 leaves no copies.
        void Copy(IEnumerable<Matrix4x4> moves) => copies = [.. moves.SelectMany(move => copies.Select(copy => copy * move))];

        while (!words.Over)
            switch (words.Next("at"))
            {
                case "at": at = words.Point("x y z"); break;
                case "turn": turn = ReadTurn(words.Numbers()); break;
                case "scale": scale = words.Number("how large it is"); break;
                case "on": Bone = words.Next("a bone"); break;
                case "detail": Detail = words.Number("the longest edge"); break;
                case "near": Near = true; break;
                case "loose": (loose, twist) = (words.Number("how far copies stray"), words.IsNumber ? words.Number("degrees") : 0); break;
                case "row":
                    var (count, step) = ((int)words.Number("how many"), words.Point("x y z from one to the next"));
                    Copy(Enumerable.Range(0, count).Select(i => Matrix4x4.CreateTranslation(step * i)));
                    // Rows along different axes add up, each giving its gap on its own axis.
                    if (Shape.Name == "box" && turn.IsIdentity && scale == 1) Gaps += Between(step);
                    break;
                case "ring":
                    var around = (int)words.Number("how many");
                    // "ring 4" turns by 0, 90, 180 and 270 degrees about the origin, so "at" sets
                    // the radius.
                    Copy(Enumerable.Range(0, around).Select(i => Matrix4x4.CreateRotationY(i * MathF.Tau / around)));
                    break;
                case "mirror":
                    foreach (var axis in words.Next("x, y or z"))
                        Copy([Matrix4x4.Identity, Matrix4x4.CreateScale(axis == 'x' ? -1 : 1, axis == 'y' ? -1 : 1, axis == 'z' ? -1 : 1)]);
                    break;
                case var word: throw new FormatException($"a part has no '{word}'" + Nearest.Hint(word, ["at", "turn", "scale", "on", "detail", "near", "loose", "row", "ring", "mirror"]));
            }

        // Scaled first, then turned, then moved, in whatever order the words stand.
        var place = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(turn) * Matrix4x4.CreateTranslation(at);
        // The seed comes from the line itself, so copies stray the same way each time it is read.
        var random = new Random(text.Length * 31 + copies.Count);
        float Any(float most) => (random.NextSingle() * 2 - 1) * most;
        // The twist comes first, about the part's own y axis; the straying comes last, along x and
        // z only, so heights stay.
        Places = [.. copies.Select(copy => loose + twist == 0 ? place * copy
            : Matrix4x4.CreateFromQuaternion(Angles.Turn(Any(twist))) * place * copy * Matrix4x4.CreateTranslation(Any(loose), 0, Any(loose)))];
    }

    /// <summary>None, if they stand apart or aslant.</summary>
    Vector3 Between(Vector3 step)
    {
        const float Joint = .03f;
        // Length equals one component only if the step runs along a single axis. Boxes .2 deep
        // with a step of 0 0 .21 leave a gap of .01, returned as 0 0 .01; boxes that touch,
        // overlap or stand .03 or more apart give none.
        for (var i = 0; i < 3; i++)
            if (MathF.Abs(step[i]) is > 0 and var length && length == step.Length() && length - this[i] is > 0 and < Joint and var gap) return Vector3.Abs(step) / length * gap;
        return default;
    }

    /// <summary>About y alone, or about x, y and z.</summary>
    static Quaternion ReadTurn(float[] degrees) => degrees switch
    {
        [var y] => Angles.Turn(y),
        [var x, var y, var z] => Angles.Turn(new Vector3(x, y, z)),
        _ => throw new FormatException("expected degrees about y, or x y z"),
    };
}
