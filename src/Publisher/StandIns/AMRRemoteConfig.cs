/*
 * Answers remote lookups from a local RemoteValues asset, and checks that asset against the
 * settings declared in code. Each getter finds the text by its key and parses it; a missing asset,
 * a missing key or text that can't be parsed gives the caller's own value. As that happens
 * silently, Check is where a wrong value gets reported.
 */
using System.Globalization;
namespace QuillmoorGames;

/// <summary>
/// Stands for the remote values of the ad network, which has nothing for desktops. What is written into content/assets/Config/RemoteValues.json
/// counts as fetched, so that a variant can be tried out.
/// </summary>
static class AMRRemoteConfig
{
    static string? Find(string key) => QMUtility.LoadConfig<RemoteValues>()?.Values.GetValueOrDefault(key);

    public static bool getBoolean(string key, bool otherwise) => bool.TryParse(Find(key), out var value) ? value : otherwise;
    /// <summary>
    /// Only whole numbers parse, so "1.5" gives otherwise.
    /// </summary>
    public static long getLong(string key, long otherwise) => long.TryParse(Find(key), CultureInfo.InvariantCulture, out var value) ? value : otherwise;
    public static double getDouble(string key, double otherwise) => double.TryParse(Find(key), NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : otherwise;
    public static string getString(string key, string otherwise) => Find(key) ?? otherwise;
}

public sealed class RemoteValues : Asset
{
    [Keys(typeof(RemoteSettingAttribute))] public Dictionary<string, string> Values = [];

    protected override void Check()
    {
        // A lookup, since several fields may carry the same name. A name that no field has gives
        // an empty group, so the loop passes over it and CheckKeys has to deal with it.
        var settings = Assets.Types.SelectMany(RemoteSetting.In).ToLookup(setting => setting.Mark.Name);
        CheckKeys(Values.Keys, "remote setting", settings.Select(setting => setting.Key));
        // The type is checked before the limits, and only the first mismatch of a name is
        // reported.
        foreach (var (name, value) in Values)
            if (settings[name].Select(setting => Expected(setting.Field.FieldType, value) ?? Limits(setting.Mark, value)).FirstOrDefault() is { } expected) Report(name, $"expected {expected}, found '{value}'");
    }

    /// <summary>
    /// Null means nothing to report, also for text that is no number. With limits of 1 and 5, "9"
    /// gives "1 to 5".
    /// </summary>
    static string? Limits(RemoteSettingAttribute mark, string value) =>
        double.TryParse(value, CultureInfo.InvariantCulture, out var number) && !mark.Allows(number) ? $"{mark.Least} to {mark.Most}" : null;

    static string? Expected(Type type, string value) => Type.GetTypeCode(type) switch          // an enum is a number there
    {
        TypeCode.Boolean => bool.TryParse(value, out _) ? null : "true or false",
        TypeCode.Int32 or TypeCode.Int64 => long.TryParse(value, CultureInfo.InvariantCulture, out _) ? null : "a whole number",
        TypeCode.Single or TypeCode.Double => double.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out _) ? null : "a number",
        _ => null,
    };
}
