/*
 * Turns a store's map into NRBF bytes. Write puts out the header, the root map as object 1, and
 * then whatever waits in the queue, until the end record closes the stream. Value writes plain
 * values, texts and pairs in place; for a map, list or record it leaves a reference and queues the
 * object when it is new, so deep nesting doesn't deepen the stack. Ids, described classes and the
 * library belong to one stream, hence a new instance for each call.
 */
using System.Collections;
using System.Text;
namespace QuillmoorGames;

/// <summary>Writes a map in the published format MS-NRBF, record by record as the class library that it was made for does.</summary>
sealed class StoreWriter
{
    /// <summary>
    /// The byte that opens each record. The format fixes these numbers, so they can't be
    /// rearranged.
    /// </summary>
    enum Record : byte
    {
        Header = 0, ClassWithId = 1, SystemClassWithMembersAndTypes = 4, ClassWithMembersAndTypes = 5, String = 6, Array = 7,
        TypedPrimitive = 8, Reference = 9, Null = 10, End = 11, Library = 12,
    }

    /// <summary>
    /// Tells how a member or item is typed. Describe adds the details for Primitive, SystemClass
    /// and Class; String and Object need none.
    /// </summary>
    enum Form : byte { Primitive = 0, String = 1, Object = 2, SystemClass = 3, Class = 4 }

    /// <summary>
    /// Type is the declared type, not the value's own: an int in an object member is written
    /// differently from one in an int member.
    /// </summary>
    readonly record struct Member(string Name, Type Type, object? Value);

    /// <summary>Stands for the comparer that every map names.</summary>
    sealed class Comparer { public static readonly Comparer Default = new(); }

    readonly MemoryStream stream = new();
    readonly BinaryWriter writer;
    /// <summary>
    /// The member count is part of the key because a map of capacity 0 has three members and any
    /// other has four, which takes two descriptions.
    /// </summary>
    readonly Dictionary<(Type, int Members), int> described = [];      // classes whose members are told already, and where
    /// <summary>
    /// Compared by reference, so equal but separate objects keep their own ids.
    /// </summary>
    readonly Dictionary<object, int> ids = new(ReferenceEqualityComparer.Instance);
    /// <summary>
    /// Writing one of these may queue more; Write goes on until none is left.
    /// </summary>
    readonly Queue<Action> referred = [];                              // objects still to be written
    /// <summary>
    /// Id 1 is taken by the root map. A library of 0 means that it isn't named yet.
    /// </summary>
    int lastId = 1, library;

    StoreWriter() => writer = new(stream, Encoding.UTF8);

    public static byte[] Write(Dictionary<string, object?> map)
    {
        var to = new StoreWriter();
        // The first number is the root's id and must match the one given to Object below.
        to.Begin(Record.Header, 1, -1, 1, 0);
        to.Object(1, map);
        while (to.referred.TryDequeue(out var next)) next();
        to.Begin(Record.End);
        return to.stream.ToArray();
    }

    /// <summary>
    /// One byte, then four bytes for each number, lowest first: Reference to 5 becomes 09 05 00 00
    /// 00.
    /// </summary>
    void Begin(Record record, params ReadOnlySpan<int> numbers)
    {
        writer.Write((byte)record);
        foreach (var number in numbers) writer.Write(number);
    }

    void Object(int id, object value)
    {
        switch (value)
        {
            case Dictionary<string, object?> map: Map(id, map); break;
            case Dictionary<string, bool> map: Map(id, map); break;
            case Comparer: Class(id, typeof(Comparer)); break;
            case IList list: List(id, list); break;
            case var _ when StoreFormat.IsRecord(value.GetType()):
                Class(id, value.GetType(), [.. StoreFormat.FieldsOf(value.GetType()).Select(field => new Member(field.Name, field.FieldType, field.GetValue(value)))]);
                break;
            // Value has packed what is declared as object, so only a value from a more precisely
            // typed field or list can end here.
            default: throw new NotSupportedException($"A store can't hold a {value.GetType()}.");
        }
    }

    void Map<T>(int id, Dictionary<string, T> map)
    {
        // HashSize is the capacity, not the count: StoreReader takes 0 as a sign that no pairs
        // follow. A map that was cleared keeps its capacity and writes an empty array.
        Member[] members = [new("Version", typeof(int), map.Count), new("Comparer", typeof(Comparer), Comparer.Default), new("HashSize", typeof(int), map.Capacity)];
        if (map.Capacity > 0) members = [.. members, new("KeyValuePairs", typeof(KeyValuePair<string, T>[]), map.ToArray())];
        Class(id, map.GetType(), members);
    }

    void List(int id, IList list)
    {
        var item = StoreFormat.ItemOf(list.GetType())!;
        Begin(Record.Array, id);
        writer.Write((byte)0);                          // one row, counted from 0
        writer.Write(1);
        writer.Write(list.Count);
        writer.Write((byte)FormOf(item));
        // An item of form Class needs the library's id. It is set by now, since such lists come
        // from fields of a record, whose Class call named it.
        Describe(item);
        foreach (var one in list) Value(item, one);
    }

    void Class(int id, Type type, params Member[] members)
    {
        // A layout told before is referred to by the id of its first object; only the values
        // follow.
        if (described.TryGetValue((type, members.Length), out var first)) Begin(Record.ClassWithId, id, first);
        else
        {
            var own = FormOf(type) == Form.Class;
            // Has to come before the class record begins, or the library's record would land in
            // the middle of it.
            if (own) NameLibrary();
            described[(type, members.Length)] = id;
            Begin(own ? Record.ClassWithMembersAndTypes : Record.SystemClassWithMembersAndTypes, id);
            writer.Write(NameOf(type));
            writer.Write(members.Length);
            // The format wants all names, then all forms, then all details, so these loops can't
            // be merged.
            foreach (var member in members) writer.Write(member.Name);
            foreach (var member in members) writer.Write((byte)FormOf(member.Type));
            foreach (var member in members) Describe(member.Type);
            if (own) writer.Write(library);
        }
        foreach (var member in members) Value(member.Type, member.Value);
    }

    void Value(Type declared, object? value)
    {
        if (declared == typeof(object) && value != null) value = StoreFormat.Pack(value);
        // Also taken when Pack couldn't keep the value: its key stays, with null.
        if (value == null) Begin(Record.Null);
        else if (StoreFormat.Primitives.TryGetValue(value.GetType(), out var number))
        {
            // A member declared as object doesn't tell the type, so the value must: int 5 becomes
            // 08 08 05 00 00 00, but only 05 00 00 00 in an int field.
            if (declared == typeof(object))
            {
                Begin(Record.TypedPrimitive);
                writer.Write(number);
            }
            Primitive(value);
        }
        else if (value is string text)
        {
            // Every text gets a fresh id, even one that was written before.
            Begin(Record.String, ++lastId);
            writer.Write(text);
        }
        else if (value is KeyValuePair<string, object?> pair) Pair(pair);
        else if (value is KeyValuePair<string, bool> flag) Pair(flag);
        else
        {
            var isNew = !ids.TryGetValue(value, out var id);
            // Noted before the object is written, so that one which refers to itself finds its id.
            if (isNew) ids[value] = id = ++lastId;
            Begin(Record.Reference, id);
            if (isNew) referred.Enqueue(() => Object(id, value));
        }
    }

    /// <summary>
    /// Pairs are structs and stand in place, with nothing referring to them. Their ids are negative
    /// but use the same count: after 4 comes -5, then 6.
    /// </summary>
    void Pair<T>(KeyValuePair<string, T> pair) =>
        Class(-++lastId, pair.GetType(), new("key", typeof(string), pair.Key), new("value", typeof(T), pair.Value));

    /// <summary>
    /// Each type in StoreFormat.Primitives needs a case here; without one no bytes are written and
    /// all that follows is read wrongly.
    /// </summary>
    void Primitive(object value)
    {
        switch (value)
        {
            case bool flag: writer.Write(flag); break;
            case int number: writer.Write(number); break;
            case uint number: writer.Write(number); break;
            case long number: writer.Write(number); break;
            case ulong number: writer.Write(number); break;
            case float number: writer.Write(number); break;
            case double number: writer.Write(number); break;
            // Ticks fill the lower 62 bits and the kind the upper two; UTC, which is 1, sets bit
            // 62.
            case DateTime time: writer.Write(time.Ticks | (long)time.Kind << 62); break;
        }
    }

    // ---- Types

    static Form FormOf(Type type) =>
        StoreFormat.Primitives.ContainsKey(type) ? Form.Primitive
        : type == typeof(string) ? Form.String
        : type == typeof(object) ? Form.Object
        : StoreFormat.IsRecord(type) || StoreFormat.ItemOf(type) is { } item && StoreFormat.IsRecord(item) ? Form.Class
        : Form.SystemClass;

    /// <summary>What a member's or an item's form needs to be complete.</summary>
    void Describe(Type type)
    {
        switch (FormOf(type))
        {
            case Form.Primitive: writer.Write(StoreFormat.Primitives[type]); break;
            case Form.SystemClass: writer.Write(NameOf(type)); break;
            case Form.Class:
                writer.Write(NameOf(type));
                writer.Write(library);
                break;
        }
    }

    void NameLibrary()
    {
        if (library != 0) return;
        // The id is stored and written in one go, so later calls return early and refer to it.
        Begin(Record.Library, library = ++lastId);
        writer.Write(typeof(StoreWriter).Assembly.GetName().Name!);
    }

    /// <summary>
    /// Lists are named as arrays because List writes them as such: a List of int becomes
    /// System.Int32[].
    /// </summary>
    static string NameOf(Type type) =>
        type == typeof(Comparer) ? StoreFormat.NameOf(typeof(EqualityComparer<string>)).Replace("EqualityComparer", "GenericEqualityComparer")
        : StoreFormat.NameOf(StoreFormat.ItemOf(type) is { } item ? item.MakeArrayType() : type);
}
