/*
 * Finds the documentation of types and fields in the XML files beside the program. The two public
 * forms of Of build the compiler's key, such as "T:Space.Type" or "F:Space.Type.field"; the
 * private one looks it up, and Plain makes text of its markup.
 */
using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;
using System.Xml.Linq;
namespace Brindle.Schema;

/// <summary>What the code says about its types and fields, as the compiler wrote it beside the program.</summary>
static partial class Help
{
    /// <summary>
    /// Read once, at first use. A member found in several files keeps its first entry, since
    /// ToDictionary throws on a second.
    /// </summary>
    static readonly Dictionary<string, XElement> known = Directory.EnumerateFiles(AppContext.BaseDirectory, "Brindle.*.xml")
        .SelectMany(file => XDocument.Load(file).Descendants("member")).DistinctBy(member => member.Attribute("name")!.Value)
        .ToDictionary(member => member.Attribute("name")!.Value);

    [GeneratedRegex(@"\s+")]
    private static partial Regex Space { get; }

    public static string? Of(Type type) => Of("T:" + Name(type));

    /// <summary>With what it is as long as content doesn't say otherwise.</summary>
    public static string? Of(FieldInfo field, object? value)
    {
        // False, null and empty text are not mentioned, but a zero is. The invariant culture
        // writes 0.5 with a point everywhere.
        var told = value is true ? "Default: true" : value is int or float or double or Enum or string { Length: > 0 } ? string.Create(CultureInfo.InvariantCulture, $"Default: {value}") : null;
        return Of($"F:{Name(field.DeclaringType!)}.{field.Name}") is { } help ? $"{help} {told}".Trim() : told;
    }

    static string? Of(string name)
    {
        if (known.GetValueOrDefault(name) is not { } member) return null;
        if (member.Element("summary") is { } summary) return Space.Replace(string.Concat(summary.Nodes().Select(Plain)), " ").Trim();
        // Follows an inheritdoc only if it names its source; without a cref there is no help.
        return member.Element("inheritdoc")?.Attribute("cref") is { } other ? Of(other.Value) : null;
    }

    /// <summary>
    /// Reflection writes a nested type as Outer+Inner, the XML as Outer.Inner.
    /// </summary>
    public static string Name(Type type) => type.FullName!.Replace('+', '.');

    /// <summary>Of a reference to code, its last name.</summary>
    static string Plain(XNode node) => node switch
    {
        XText text => text.Value,
        XElement { IsEmpty: false } element => string.Concat(element.Nodes().Select(Plain)),
        XElement element when (element.Attribute("cref") ?? element.Attribute("name")) is { } name => name.Value.Split('(')[0].Split('.', ':')[^1],
        _ => "",
    };
}
