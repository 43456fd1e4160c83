using System.Diagnostics.CodeAnalysis;
namespace Brindle;

/// <summary>How a surface looks: colours, edge, corners, shadow, and what changes under the pointer. Named in the styles, with variants: "point done".</summary>
public sealed class Look : IParsable<Look>
{
    public static implicit operator Look(string name) => Parse(name);

    public static Look Parse(string name, IFormatProvider? provider = null) =>
        TryParse(name, provider, out var look) ? look : throw new FormatException($"There is no look '{name}'.");

    public static bool TryParse([NotNullWhen(true)] string? name, IFormatProvider? provider, [MaybeNullWhen(false)] out Look look)
    {
        look = new();
        return name != null;
    }
}
