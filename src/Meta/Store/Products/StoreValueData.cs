/*
 * Turns a stat of a product into one line of text and back. Parse throws where TryParse returns
 * false; both rest on the one pattern below, and ToString writes the designed value, not the
 * current one.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text.RegularExpressions;
namespace Brindle.Meta;

/// <summary>A stat of a product. In content "Damage 30 + 2" is enough: its value, and what each step of an upgrade adds.</summary>
public sealed partial class StoreValueData : IParsable<StoreValueData>
{
    public string name = "";

    /// <summary>As designed, and as it is now.</summary>
    public float startingValue, currentValue;
    public float upgradeAmount;

    /// <summary>
    /// The name is matched lazily up to the last number that fits, so it may hold spaces: "Fire
    /// Rate 1.5 + 0.1" gives "Fire Rate", 1.5 and 0.1.
    /// </summary>
    [GeneratedRegex(@"^(.+?) (-?[\d.]+)(?: \+ ([\d.]+))?$")]
    private static partial Regex Pattern();

    public override string ToString() => FormattableString.Invariant($"{name} {startingValue:0.####}") + (upgradeAmount == 0 ? "" : FormattableString.Invariant($" + {upgradeAmount:0.####}"));

    /// <summary>
    /// A shallow copy is enough, as the fields are a string and floats.
    /// </summary>
    public StoreValueData Copy() => (StoreValueData)MemberwiseClone();

    public static StoreValueData Parse(string text, IFormatProvider? provider = null) =>
        TryParse(text, provider, out var stat) ? stat : throw new FormatException($"'{text}' is no stat, such as 'Damage 30 + 2'");

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, [MaybeNullWhen(false)] out StoreValueData stat)
    {
        stat = null;
        if (Pattern().Match(text ?? "") is not { Success: true, Groups: var parts }) return false;
        if (!float.TryParse(parts[2].ValueSpan, CultureInfo.InvariantCulture, out var value)) return false;
        // Without a "+" part the group is empty, parsing fails and step stays 0.
        float.TryParse(parts[3].ValueSpan, CultureInfo.InvariantCulture, out var step);
        stat = new() { name = parts[1].Value, startingValue = value, currentValue = value, upgradeAmount = step };
        return true;
    }
}
