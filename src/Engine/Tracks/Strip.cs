using System.Diagnostics.CodeAnalysis;
namespace Brindle;

/// <summary>
/// What is drawn out along a track, as a line of text: "asphalt -4 0, 4 0" is a road 8 m wide, a paint and then points across the
/// track, to its right and up. It is seen from above if it goes to the right, and from the left if it goes up. With "every 9 3" at its
/// end only the first 3 m of each 9 are there.
/// </summary>
public sealed class Strip : IParsable<Strip>
{
    internal Paint Paint { get; private init; }
    internal Vector2[] Points { get; private init; } = [];
    internal float Every { get; private init; }
    internal float Long { get; private init; }

    public static Strip Parse(string text, IFormatProvider? provider = null)
    {
        var parts = text.Split(" every ");
        var lines = parts[0].Split(',');
        var first = new Words(lines[0]);
        var paint = first.Next("a paint");
        var dashes = parts.Length > 1 ? new Words(parts[1]).Numbers() : [];
        if (lines.Length < 2 || dashes.Length is 1 or > 2) throw new FormatException("expected PAINT right up, right up, ... [every METRES LONG]");
        return new()
        {
            Paint = paint[0] == '#' ? Paint.Parse(paint)
                : Palette.Shared.TryGetValue(paint, out var known) ? known : throw new FormatException($"there is no paint '{paint}'" + Nearest.Hint(paint, Palette.Shared.Keys)),
            Points = [Point(first), .. lines.Skip(1).Select(line => Point(new(line)))],
            Every = dashes.ElementAtOrDefault(0),
            Long = dashes.ElementAtOrDefault(1),
        };
    }

    static Vector2 Point(Words words) => new(words.Number("metres to the right"), words.Number("metres up"));

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, [MaybeNullWhen(false)] out Strip strip)
    {
        try { strip = Parse(text ?? "", provider); }
        catch (FormatException) { strip = null; }
        return strip != null;
    }
}
