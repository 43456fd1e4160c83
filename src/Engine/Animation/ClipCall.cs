/*
 * Turns a text such as '0.3 Fire' into a time, an operation and an optional whole number. Parse
 * throws FormatException when the pattern doesn't fit; TryParse goes through Try, which turns that
 * exception into false.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text.RegularExpressions;
namespace Brindle;

/// <summary>An operation that a clip calls at one of its times: "0.3 Fire", "1.1 Raise(10)".</summary>
public sealed partial record ClipCall(float Time, string Operation, int? Argument) : IParsable<ClipCall>
{
    [GeneratedRegex(@"^(?<time>[\d.]+) (?<name>\w+)(\((?<argument>-?\d+)\))?$")]
    private static partial Regex Form();

    public static ClipCall Parse(string text, IFormatProvider? provider = null)
    {
        var form = Form().Match(text);
        if (!form.Success) throw new FormatException($"'{text}' should be a time and an operation, such as '0.3 Fire' or '1.1 Raise(10)'");
        var argument = form.Groups["argument"];
        // Without brackets the group doesn't succeed and Argument is null: '1.1 Raise(10)' gives
        // 10, '0.3 Fire' gives null.
        return new(float.Parse(form.Groups["time"].ValueSpan, CultureInfo.InvariantCulture), form.Groups["name"].Value,
            argument.Success ? int.Parse(argument.ValueSpan, CultureInfo.InvariantCulture) : null);
    }

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, [MaybeNullWhen(false)] out ClipCall call) => Try.Parse(text, out call);
}
