using System.Diagnostics.CodeAnalysis;
namespace Brindle;

/// <summary>
/// Which part of what it stands in an element keeps to: "center", "top left", "bottom"... With "wide" it is as wide as that,
/// with "tall" as high, with "fill" both.
/// </summary>
public readonly record struct Anchor(Vector2 Point, bool Wide = false, bool Tall = false) : IParsable<Anchor>
{
    public static readonly Anchor Center = new(new(.5f));

    public static implicit operator Anchor(string words) => Parse(words);

    public static Anchor Parse(string words, IFormatProvider? provider = null) =>
        TryParse(words, provider, out var anchor) ? anchor : throw new FormatException($"'{words}' is no anchor.");

    public static bool TryParse([NotNullWhen(true)] string? words, IFormatProvider? provider, out Anchor anchor)
    {
        anchor = Center;
        foreach (var word in (words ?? "").Split(' '))
            switch (word)
            {
                case "left": anchor = anchor with { Point = anchor.Point with { X = 0 } }; break;
                case "right": anchor = anchor with { Point = anchor.Point with { X = 1 } }; break;
                case "bottom": anchor = anchor with { Point = anchor.Point with { Y = 0 } }; break;
                case "top": anchor = anchor with { Point = anchor.Point with { Y = 1 } }; break;
                case "wide": anchor = anchor with { Wide = true }; break;
                case "tall": anchor = anchor with { Tall = true }; break;
                case "fill": anchor = anchor with { Wide = true, Tall = true }; break;
                case "center": break;
                default: return false;
            }
        return true;
    }
}
