using System.Diagnostics.CodeAnalysis;
namespace Brindle;

/// <summary>
/// What a part is painted with: "#a47c50 .1 vary .08 worn .2 grain wood" is a colour, its gloss (below 0 it glows), how much copies
/// differ, how much lighter edges are, and what it is made of.
/// </summary>
public readonly record struct Paint(Color Color, float Gloss = 0, float Vary = 0, float Worn = 0, Grain Grain = Grain.None) : IParsable<Paint>
{
    public static Paint Parse(string text, IFormatProvider? provider = null)
    {
        var words = new Words(text);
        var paint = new Paint(Color.Parse(words.Next("a colour such as #a47c50")));
        if (words.IsNumber) paint = paint with { Gloss = words.Number("its gloss") };
        while (!words.Over)
            paint = words.Next("vary, worn or grain") switch
            {
                "vary" => paint with { Vary = words.Number("how much copies differ") },
                "worn" => paint with { Worn = words.Number("how much lighter edges are") },
                "grain" => paint with { Grain = Enum.TryParse<Grain>(words.Next("what it is made of"), ignoreCase: true, out var grain) ? grain : throw new FormatException("grain is one of " + string.Join(", ", Enum.GetNames<Grain>()).ToLowerInvariant()) },
                var word => throw new FormatException($"a paint has no '{word}', only a colour, its gloss, 'vary', 'worn' and 'grain'"),
            };
        return paint;
    }

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out Paint paint)
    {
        paint = default;
        try { paint = Parse(text ?? "", provider); }
        catch (FormatException) { return false; }
        return true;
    }
}
