using System.Diagnostics.CodeAnalysis;
namespace Brindle;

/// <summary>A face and size of letters, named in the styles: "body", "title"...</summary>
public sealed class Lettering : IParsable<Lettering>
{
    public static implicit operator Lettering(string name) => Parse(name);

    public static Lettering Parse(string name, IFormatProvider? provider = null) =>
        TryParse(name, provider, out var lettering) ? lettering : throw new FormatException($"There is no lettering '{name}'.");

    public static bool TryParse([NotNullWhen(true)] string? name, IFormatProvider? provider, [MaybeNullWhen(false)] out Lettering lettering)
    {
        lettering = new();
        return name != null;
    }
}
