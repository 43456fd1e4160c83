using System.Reflection;
namespace QuillmoorGames;

/// <summary>What a store holds as it is: maps by text, plain values, and the records that its owners declare. All the rest is <see cref="Packed"/>.</summary>
static class StoreFormat
{
    /// <summary>The class library for which the format was made; its names stand in every file.</summary>
    const string Library = "mscorlib, Version=4.0.0.0, Culture=neutral, PublicKeyToken=b77a5c561934e089";

    /// <summary>Plain values with their numbers in the format.</summary>
    public static readonly Dictionary<Type, byte> Primitives = new()
    {
        [typeof(bool)] = 1,
        [typeof(double)] = 6,
        [typeof(int)] = 8,
        [typeof(long)] = 9,
        [typeof(float)] = 11,
        [typeof(DateTime)] = 13,
        [typeof(uint)] = 15,
        [typeof(ulong)] = 16,
    };

    static readonly HashSet<Type> records = [typeof(Packed)];

    /// <summary>Lets stores hold objects of that class, by its public fields.</summary>
    public static void Declare(Type record) => records.Add(record);

    public static bool IsRecord(Type type) => records.Contains(type);
    public static Type? FindRecord(string name) => records.FirstOrDefault(record => record.FullName == name);
    public static FieldInfo[] FieldsOf(Type record) => record.GetFields(BindingFlags.Instance | BindingFlags.Public);

    public static object? Pack(object value) =>
        value is Dictionary<string, object?> or Dictionary<string, bool> || Holds(value.GetType(), []) ? value : Packed.From(value);

    /// <summary>A record is held by its fields, which may be lists.</summary>
    static bool Holds(Type type, HashSet<Type> known) =>
        Primitives.ContainsKey(type) || type == typeof(string) ||
        IsRecord(type) && (!known.Add(type) || FieldsOf(type).All(field => Holds(ItemOf(field.FieldType) ?? field.FieldType, known)));

    /// <summary>Of an array or a list, which are written alike.</summary>
    public static Type? ItemOf(Type type) =>
        type.IsArray ? type.GetElementType() : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0] : null;

    public static string NameOf(Type type) => type.FullName!.Replace(typeof(object).Assembly.FullName!, Library);
}
