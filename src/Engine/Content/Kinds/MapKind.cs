/*
 * Reads and copies dictionaries whose keys are strings or enum values, leaving names to one Kind
 * and values to another, with the dictionary itself created by reflection.
 */
using System.Collections;
namespace Brindle;

/// <summary>Values by name, which keep their order: { "low": 1, "high": 3 }. The names may be those of an enum.</summary>
sealed class MapKind(Type type, Kind nameKind, Kind kind) : Kind
{
    public static MapKind? For(Type type) =>
        type.GetGenericArguments() is [var name, var item] && (name == typeof(string) || name.IsEnum) && Of(item) is { } kind ? new(type, Of(name)!, kind) : null;

    public override object Read(Data data, Site site)
    {
        var map = Make();
        // Each entry has its own try, so one unreadable name or value is reported and left out
        // while the others are still read.
        foreach (var (name, value) in data.Members)
            try { map[nameKind.Read(name, site)!] = kind.Read(value, site); }
            catch (ContentException e) { Content.Report(e); }
        return map;
    }

    public override object? Copy(object? value, Copies copies)
    {
        if (value == null) return null;
        var map = Make();
        foreach (DictionaryEntry entry in (IDictionary)value) map[entry.Key] = kind.Copy(entry.Value, copies);
        return map;
    }

    IDictionary Make() => (IDictionary)Activator.CreateInstance(type)!;
}
