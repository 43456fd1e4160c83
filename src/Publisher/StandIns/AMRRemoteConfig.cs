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
    public static long getLong(string key, long otherwise) => long.TryParse(Find(key), CultureInfo.InvariantCulture, out var value) ? value : otherwise;
    public static double getDouble(string key, double otherwise) => double.TryParse(Find(key), CultureInfo.InvariantCulture, out var value) ? value : otherwise;
    public static string getString(string key, string otherwise) => Find(key) ?? otherwise;
}

public sealed class RemoteValues : Asset
{
    public Dictionary<string, string> Values = [];
}
