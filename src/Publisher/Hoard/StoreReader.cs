/*
 * Rebuilds a map from plain NRBF bytes. NrbfDecoder parses them into records without creating the
 * types they name; Map, Value, Record and List then walk those records recursively. What gets
 * created is chosen by StoreFormat or by a field's declared type, and a value that fits neither
 * raises the exception made by Unexpected.
 */
using System.Collections;
using System.Formats.Nrbf;
using System.Runtime.CompilerServices;
using System.Runtime.Serialization;
namespace QuillmoorGames;

/// <summary>
/// Reads what <see cref="StoreWriter"/> writes. Players can edit their stores, so only what belongs there is accepted, and nothing
/// is made before its type is known to be one of those.
/// </summary>
static class StoreReader
{
    public static Dictionary<string, object?> Read(byte[] plain) => Map<object?>(NrbfDecoder.DecodeClassRecord(new MemoryStream(plain)));

    static Dictionary<string, T> Map<T>(ClassRecord record)
    {
        if (!record.TypeNameMatches(typeof(Dictionary<string, T>))) throw Unexpected(record);
        var map = new Dictionary<string, T>();
        // StoreWriter leaves out KeyValuePairs when HashSize is 0, so asking for the array would
        // fail here.
        if (record.GetInt32("HashSize") == 0) return map;
        foreach (var pair in Items(record.GetArrayRecord("KeyValuePairs"), typeof(KeyValuePair<string, T>)).Cast<ClassRecord>())
            map.Add(pair.GetString("key")!, (T)Value(pair.GetRawValue("value"))!);
        return map;
    }

    /// <summary>
    /// Remembers nothing it has built: a map that two entries refer to comes back as two separate
    /// copies.
    /// </summary>
    static object? Value(object? raw)
    {
        // Throws an exception that can be caught, where a real stack overflow would end the
        // process.
        RuntimeHelpers.EnsureSufficientExecutionStack();        // a map may hold itself
        return raw switch
        {
            null or string => raw,
            ClassRecord record when record.TypeNameMatches(typeof(Dictionary<string, object?>)) => Map<object?>(record),
            ClassRecord record when record.TypeNameMatches(typeof(Dictionary<string, bool>)) => Map<bool>(record),
            ClassRecord record when StoreFormat.FindRecord(record.TypeName.FullName) is { } type => Record(record, type),
            _ when StoreFormat.Primitives.ContainsKey(raw.GetType()) => raw,
            _ => throw Unexpected(raw),
        };
    }

    static object Record(ClassRecord record, Type type)
    {
        // Needs a parameterless constructor. Fields that the file lacks keep the value which that
        // constructor gave them.
        var value = Activator.CreateInstance(type)!;
        foreach (var field in StoreFormat.FieldsOf(type))
            if (record.HasMember(field.Name))
                field.SetValue(value, record.GetRawValue(field.Name) is ArrayRecord items ? List(items, field.FieldType) : Value(record.GetRawValue(field.Name)));
        return value;
    }

    static IList List(ArrayRecord items, Type type)
    {
        // An array in the file is accepted only for a field declared as an array or a List.
        if (StoreFormat.ItemOf(type) is not { } item) throw Unexpected(items);
        var read = Items(items, item);
        var array = Array.CreateInstance(item, read.Length);
        for (var i = 0; i < read.Length; i++) array.SetValue(Value(read.GetValue(i)), i);
        return type.IsArray ? array : (IList)Activator.CreateInstance(type, array)!;
    }

    /// <summary>
    /// GetArray compares the array with the expected item type, so a file can't slip in another
    /// one.
    /// </summary>
    static Array Items(ArrayRecord? array, Type item) => array?.GetArray(item.MakeArrayType()) ?? throw Unexpected(array);

    static SerializationException Unexpected(object? found) => new($"{(found as SerializationRecord)?.TypeName.FullName ?? found ?? "nothing"} doesn't belong into a store.");
}
