/*
 * Holds a set of layers as the bits of one int, bit n for the layer at index n of
 * Content.Game.Layers. Parse relies on TryParse, which checks the names before Of turns them into
 * bits.
 */
using System.Diagnostics.CodeAnalysis;
namespace Brindle;

/// <summary>A set of layers, in content "Units, Props", "all" or "none". A single layer's number fits as well.</summary>
public readonly record struct Layers(int Bits) : IParsable<Layers>
{
    public static readonly Layers All = new(-1), None = new(0);

    public static Layers Of(int layer) => new(1 << layer);
    public static Layers Of(params ReadOnlySpan<string> names)
    {
        var bits = 0;
        // Names at indexes 0 and 2 give 1 | 4 = 5. An unknown name has index -1, and 1 << -1 sets
        // bit 31, so Contains must decide before the bit counts.
        foreach (var name in names) bits |= 1 << Content.Game.Layers.IndexOf(name) is var bit && Content.Game.Layers.Contains(name) ? bit : throw new ArgumentException($"There is no layer '{name}'.");
        return new(bits);
    }

    public bool Has(int layer) => (Bits >> layer & 1) != 0;
    public static Layers operator |(Layers a, Layers b) => new(a.Bits | b.Bits);
    public static Layers operator &(Layers a, Layers b) => new(a.Bits & b.Bits);
    public static Layers operator ~(Layers a) => new(~a.Bits);

    public static Layers Parse(string text, IFormatProvider? provider = null) => TryParse(text, provider, out var layers) ? layers : throw new FormatException($"'{text}' names no layers.");

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out Layers layers)
    {
        layers = text == "all" ? All : None;
        if (text is null or "all" or "none") return text != null;
        var names = text.Split(',', StringSplitOptions.TrimEntries);
        // Checked first because Of would throw; on false, layers stays None.
        if (!names.All(Content.Game.Layers.Contains)) return false;
        layers = Of(names);
        return true;
    }
}
