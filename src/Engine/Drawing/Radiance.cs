using System.Diagnostics.CodeAnalysis;
namespace Brindle;

/// <summary>The colour of a light and how strong it is: "#ffa860 5".</summary>
public readonly record struct Radiance(Color Color, float Strength = 1) : IParsable<Radiance>
{
    /// <summary>In the values that light is added up in.</summary>
    public Vector3 Light => new Vector3(Color.R * Color.R, Color.G * Color.G, Color.B * Color.B) * Strength;

    public static Radiance Parse(string text, IFormatProvider? provider = null)
    {
        var words = new Words(text);
        return new(Color.Parse(words.Next("a colour such as #ffa860")), words.Over ? 1 : words.Number("its strength"));
    }

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out Radiance radiance)
    {
        radiance = default;
        try { radiance = Parse(text ?? "", provider); }
        catch (FormatException) { return false; }
        return true;
    }
}
