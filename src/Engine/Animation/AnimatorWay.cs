/*
 * Reads one line of text into a way between states, then ties its names to numbers. The
 * constructor splits the text with two patterns and throws a FormatException where it doesn't fit,
 * but it can't check names yet. Find does that once the controller has numbered its parameters and
 * the layer has listed its states. The layer keeps only the ways for which Find returns true.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text.RegularExpressions;
namespace Brindle;

/// <summary>
/// From some states to another: "aim, walk -> reload in .2 if Reload and not Sitting", "reload -> aim in .2 at end", "any -> run if Move > 3".
/// </summary>
public sealed partial class AnimatorWay : IParsable<AnimatorWay>, IWritten
{
    /// <summary>Compare: + set, - not set, less, greater, or the same.</summary>
    internal readonly record struct Condition(string Name, char Compare, float Value, int Parameter = -1);

    readonly string to;
    readonly string[] from;
    /// <summary>
    /// Read with Parameter at -1; Find replaces them with copies that hold the parameter's number.
    /// </summary>
    Condition[] conditions;
    Data? written;
    Data? IWritten.Written { set => written = value; }
    internal float Seconds { get; private set; }
    internal bool AtEnd { get; private set; }
    internal int To { get; private set; }
    internal int[]? From { get; private set; }          // null: from any
    internal ReadOnlySpan<Condition> If => conditions;

    /// <summary>
    /// The order of the parts is fixed: in "walk -&gt; aim at end in .2" the target would be read
    /// as "aim at end", a name that Find then looks for among the states.
    /// </summary>
    [GeneratedRegex(@"^(?<from>.+?) -> (?<to>.+?)( in (?<seconds>[\d.]+))?(?<end> at end)?( if (?<if>.+))?$")]
    private static partial Regex Form();

    [GeneratedRegex(@"^(?<not>not )?(?<name>\w+)( (?<compare>[<>=]) (?<value>-?[\d.]+))?$")]
    private static partial Regex ConditionForm();

    AnimatorWay(string text)
    {
        var form = Form().Match(text);
        if (!form.Success) throw new FormatException($"'{text}' should read like 'aim, walk -> reload in .2 at end if Reload and not Sitting'");
        from = form.Groups["from"].Value.Split(", ");
        to = form.Groups["to"].Value;
        Seconds = Number(form.Groups["seconds"]);
        AtEnd = form.Groups["end"].Success;
        conditions = !form.Groups["if"].Success ? [] : [.. form.Groups["if"].Value.Split(" and ").Select(ReadCondition)];
    }

    static Condition ReadCondition(string text)
    {
        var form = ConditionForm().Match(text);
        if (!form.Success) throw new FormatException($"'{text}' should read like 'Reload', 'not Reload' or 'Move > 1'");
        var compare = form.Groups["compare"];
        // "Move > 3" gives '>' and 3, "not Sitting" gives '-' and 0, "Reload" gives '+' and 0.
        return new(form.Groups["name"].Value, compare.Success ? compare.Value[0] : form.Groups["not"].Success ? '-' : '+', Number(form.Groups["value"]));
    }

    /// <summary>
    /// A part that was left out counts as 0. The invariant culture keeps the dot a decimal point on
    /// systems that write a comma.
    /// </summary>
    static float Number(Group group) => group.Success ? float.Parse(group.ValueSpan, CultureInfo.InvariantCulture) : 0;

    /// <summary>Finds the states and parameters it names; false if one is missing.</summary>
    internal bool Find(AnimatorController controller, AnimatorLayer layer)
    {
        // Goes on after a missing name, so that one reading reports all of them.
        var found = true;
        int Known(int number, string what, string name, IEnumerable<string> known)
        {
            if (number >= 0) return number;
            Content.Report(written, $"there is no {what} '{name}'" + Nearest.Hint(name, known));
            found = false;
            return number;
        }
        int State(string name) => Known(layer.Find(name), "state", name, layer.States.Keys.Concat(layer.Groups.Keys));
        To = State(to);
        // A group's name is replaced by its states before the lookup: with a group "armed" of aim
        // and reload, "armed, walk" gives three numbers. Only "any" on its own leaves From null.
        if (from is not ["any"]) From = [.. from.SelectMany(name => layer.Groups.GetValueOrDefault(name) ?? [name]).Select(State)];
        conditions = [.. conditions.Select(condition => condition with { Parameter = Known(controller.Find(condition.Name), "parameter", condition.Name, controller.Numbers.Keys) })];
        return found;
    }

    public static AnimatorWay Parse(string text, IFormatProvider? provider = null) => new(text);
    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, [MaybeNullWhen(false)] out AnimatorWay way) => Try.Parse(text, out way);
}
