using System.Reflection;
using System.Text.Json;
namespace QuillmoorGames;

/// <summary>One field that can take its value from outside.</summary>
sealed class RemoteSetting(Asset asset, FieldInfo target, RemoteSettingAttribute mark)
{
    const BindingFlags anywhere = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;
    static readonly JsonSerializerOptions json = new() { IncludeFields = true };

    public string Key => mark.Name;
    public string FieldName => target.Name;
    public Type FieldType => target.FieldType;
    public RemoteSettingAttribute Mark => mark;
    bool IsJson => mark.ParserType == RemoteSettingAttribute.Parser.JSON;

    /// <summary>What it is remembered under.</summary>
    public string CacheId => string.IsNullOrWhiteSpace(Key) ? $"{Path.GetFileName(asset.Path)}_{FieldName}" : Key;

    /// <summary>And what content itself said then.</summary>
    public string OwnId => $"{Path.GetFileName(asset.Path)}_{FieldName} in content";

    public static IEnumerable<RemoteSetting> Of(Asset asset) => In(asset.GetType()).Select(found => new RemoteSetting(asset, found.Field, found.Mark));

    public static IEnumerable<(FieldInfo Field, RemoteSettingAttribute Mark)> In(Type type)
    {
        if (type.GetCustomAttribute<RemoteSettingAttribute>() is { Field: { } inherited } own) yield return (type.GetField(inherited, anywhere)!, own);
        foreach (var field in type.GetFields(anywhere))
            if (field.GetCustomAttribute<RemoteSettingAttribute>() is { } mark) yield return (field, mark);
    }

    /// <summary>The field's value in the form in which it is remembered.</summary>
    public object? ExtractValue() => Plain(IsJson ? JsonSerializer.Serialize(target.GetValue(asset), json) : target.GetValue(asset) ?? (FieldType == typeof(string) ? "" : null));

    public Type RememberedType => IsJson ? typeof(string) : FieldType.IsEnum ? typeof(int) : FieldType;

    /// <summary>An enumeration is remembered as a number, whoever it comes from.</summary>
    public static object? Plain(object? value) => value is Enum ? Convert.ToInt32(value) : value;

    /// <summary>Sets the field from its remembered form. Without a value it stays as it is.</summary>
    public void Apply(object? value)
    {
        if (value == null || IsJson && (string)value == "") return;
        if (!IsJson) target.SetValue(asset, FieldType.IsEnum ? Enum.ToObject(FieldType, value) : value);
        else
            try { if (JsonSerializer.Deserialize((string)value, FieldType, json) is { } parsed) target.SetValue(asset, parsed); }
            catch (JsonException e) { e.Log($"Couldn't parse {FieldName}: {value}"); }
    }
}
