using System.Diagnostics.CodeAnalysis;
namespace Brindle;

/// <summary>A piece of the wardrobes by its name, such as "boots".</summary>
public readonly record struct Garment : IParsable<Garment>
{
    readonly string name;

    /// <summary>In the paints that are usual for it.</summary>
    internal (Part[] Parts, Dictionary<string, Paint> Paints) Found => Wardrobe.Find(name);

    internal bool IsHat => Wardrobe.IsHat(name);
    internal Garment UnderHat => new(Wardrobe.UnderHat(name));

    Garment(string name) => this.name = name;

    public static Garment Parse(string text, IFormatProvider? provider = null)
    {
        Wardrobe.Find(text);
        return new(text);
    }

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out Garment garment) => Try.Parse(text, out garment);
    public override string ToString() => name;
}
