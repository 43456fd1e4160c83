/*
 * Saves an asset by rereading its file into a fresh instance and comparing that, field by field,
 * with the asset in memory. Save starts the walk; CompareFields and Compare call each other down
 * to the values that differ and collect edits, which Save then splices into the bytes. Text and
 * its helpers write the new values as JSON. Positions count bytes of the file as it was read, so
 * the text must stay untouched until the walk has ended.
 */
using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
namespace Brindle;

/// <summary>Writes back what changed in an asset, into the file it came from. All else there stays as it was written, comments too.</summary>
public static class ContentWriter
{
    const int Longest = 180;                            // characters in a line
    static readonly JsonSerializerOptions plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>
    /// Replaces the bytes from From up to, but not including, To; where both are equal it only
    /// inserts.
    /// </summary>
    sealed record Edit(int From, int To, string By);

    /// <summary>How many places of the file have changed.</summary>
    public static int Save(Asset asset)
    {
        var path = Content.PathOf("assets/" + asset.Path)!;
        var text = File.ReadAllBytes(path);
        var told = new ContentFile(asset.Path, text).Read().Members[0].Value;
        // Fields that the file leaves out keep what the constructor gives them, so they count as
        // changed only if they differ from that.
        var before = Activator.CreateInstance(asset.GetType())!;
        Fields.Of(asset.GetType()).Read(before, told, new());
        var edits = new List<Edit>();
        CompareFields(text, told, before, asset, edits);
        if (edits.Count == 0) return 0;
        // From the end backwards, since an edit shifts all that follows it but leaves the offsets
        // before it valid.
        foreach (var edit in edits.OrderByDescending(edit => edit.From)) text = [.. text.AsSpan(0, edit.From), .. Encoding.UTF8.GetBytes(edit.By), .. text.AsSpan(edit.To)];
        File.WriteAllBytes(path, text);
        return edits.Count;
    }

    /// <summary>Goes down to the smallest thing that differs, so that a diff shows just that.</summary>
    static void Compare(byte[] text, Data told, object? before, object? after, List<Edit> edits)
    {
        // Equal means written alike: .12341 and .12342 both become 0.1234, so no edit comes of it.
        if (Text(before, 0) == Text(after, 0)) return;
        // Goes item by item only if the list has kept or gained items and the file tells as many
        // as were read. A list that has shrunk or was empty, or a dictionary, is written anew as a
        // whole by the last branch.
        if (before is IList { Count: > 0 } old && after is IList now && old.Count <= now.Count && told.Each.Count == old.Count)
        {
            for (var i = 0; i < old.Count; i++) Compare(text, told.Each[i], old[i], now[i], edits);
            var last = told.Each[^1].At;
            // For [1, 2] that has gained a 3 this gives ", 3", put right behind the 2.
            var added = string.Concat(now.Cast<object?>().Skip(old.Count).Select(item => $",{Between(text, told.At, last)}{Text(item, Indent(text, last))}"));
            if (added != "") edits.Add(new(End(text, last), End(text, last), added));
        }
        else if (told.Form == Form.Record && IsRecord(before) && IsRecord(after) && before!.GetType() == after!.GetType())
            CompareFields(text, told, before, after, edits);
        else edits.Add(new(told.At, End(text, told.At), Text(after, Indent(text, told.At))));
    }

    static void CompareFields(byte[] text, Data told, object before, object after, List<Edit> edits)
    {
        var added = new StringBuilder();
        var last = told.Members.Count > 0 ? told.Members[^1] : default;
        var indent = Indent(text, last.Key?.At ?? told.At);
        foreach (var ((name, old), (_, now)) in Fields.Of(before.GetType()).Values(before).Zip(Fields.Of(after.GetType()).Values(after)))
            if (told[name] is { } there) Compare(text, there, old, now, edits);
            else if (Text(old, 0) != Text(now, 0)) added.Append($"{(last.Key != null || added.Length > 0 ? "," : "")}{(last.Key != null ? Between(text, told.At, last.Key.At) : " ")}\"{name}\": {Text(now, indent)}");
        if (added.Length == 0) return;
        // Behind the last field, or just inside the brace of an empty record: {} becomes { "size":
        // 2 }.
        var at = last.Key != null ? End(text, last.Value.At) : told.At + 1;
        edits.Add(new(at, at, $"{added}{(last.Key == null ? " " : "")}"));
    }

    /// <summary>What stands between the items of a list or record: a line each, or all in one.</summary>
    static string Between(byte[] text, int from, int last) => text.AsSpan(from, last - from).Contains((byte)'\n') ? "\n" + new string(' ', Indent(text, last)) : " ";

    /// <summary>
    /// Reads one JSON value from its first byte on; Skip runs to the closing bracket of a list or
    /// record and does nothing for a plain value.
    /// </summary>
    static int End(byte[] text, int at)
    {
        var reader = new Utf8JsonReader(text.AsSpan(at), new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        reader.Read();
        reader.Skip();
        return at + (int)reader.BytesConsumed;
    }

    /// <summary>
    /// Counts the spaces that open the line holding this position; on the first line LastIndexOf
    /// gives -1, so the start is 0.
    /// </summary>
    static int Indent(byte[] text, int at)
    {
        var start = text.AsSpan(0, at).LastIndexOf((byte)'\n') + 1;
        return text.AsSpan(start).IndexOfAnyExcept((byte)' ');
    }

    /// <summary>In one line if it fits there, else each item on its own.</summary>
    static string Text(object? value, int indent)
    {
        var (open, items, close) = value switch
        {
            IDictionary map => ("{ ", map.Keys.Cast<object>().Select(key => (Quote($"{key}") + ": ", map[key])).ToList(), " }"),
            IList list => ("[", list.Cast<object?>().Select(item => ("", item)).ToList(), "]"),
            _ when IsRecord(value) => ("{ ", Told(value!).Select(field => (Quote(field.Name) + ": ", field.Value)).ToList(), " }"),
            _ => (Plain(value), null, ""),
        };
        if (items == null) return open;
        if (items.Count == 0) return value is IList ? "[]" : "{}";
        // Nested items that have wrapped hold a line break and so force this value to wrap too.
        var line = open + string.Join(", ", items.Select(item => item.Item1 + Text(item.Item2, indent))) + close;
        if (!line.Contains('\n') && line.Length + indent <= Longest) return line;
        return open.TrimEnd() + Wrap(items.Select(item => item.Item1 + Text(item.Item2, indent + 2)), value is IList, indent) + close.TrimStart();
    }

    /// <summary>Fields and plain values share lines; records in a list have one each.</summary>
    static string Wrap(IEnumerable<string> items, bool list, int indent)
    {
        // Room is what is left of the current line; 0 makes the first item start one. At indent 0
        // a line has 178 characters, and an item of 50 with its comma and space leaves 126.
        var (text, room) = (new StringBuilder(), 0);
        foreach (var item in items)
        {
            var alone = item.Contains('\n') || list && item is ['{', ..];
            if (alone || room < item.Length + 2) text.Append('\n').Append(' ', indent + 2);
            else text.Append(' ');
            room = alone ? 0 : (room < item.Length + 2 ? Longest - indent - 2 : room) - item.Length - 2;
            text.Append(item).Append(',');
        }
        return text.Append('\n').Append(' ', indent).ToString();
    }

    static string Plain(object? value) => value switch
    {
        null => "null",
        bool on => on ? "true" : "false",
        float number => number.ToString("0.####", CultureInfo.InvariantCulture),
        _ when value.GetType().IsPrimitive => Convert.ToString(value, CultureInfo.InvariantCulture)!,
        Asset asset => Quote(asset.Path),               // those told in place are records
        _ => Quote($"{value}"),
    };

    static string Quote(string text) => JsonSerializer.Serialize(text, plain);

    /// <summary>What is parsed from a text writes itself as one.</summary>
    static bool IsRecord(object? value) => value is not (null or string or IEnumerable or Asset { Path: not "" } or Enum) && !value.GetType().IsPrimitive
        && !value.GetType().GetInterfaces().Any(type => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(IParsable<>));

    /// <summary>Fields that are as the code has them needn't be told.</summary>
    static IEnumerable<(string Name, object? Value)> Told(object record)
    {
        // The usual values come from a new instance, so a class written as a record needs a
        // constructor without parameters.
        var usual = Fields.Of(record.GetType()).Values(Activator.CreateInstance(record.GetType())!);
        return Fields.Of(record.GetType()).Values(record).Zip(usual).Where(pair => Text(pair.First.Value, 0) != Text(pair.Second.Value, 0)).Select(pair => pair.First);
    }
}
