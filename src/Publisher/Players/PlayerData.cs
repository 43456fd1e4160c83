/*
 * Offers values from the player's store, such as Level, next to facts that hold for this run and
 * live in session. PlayerDataManager calls CheckVersion once its store has opened, which fills
 * those facts. Until the manager is ready, reading FirstSession throws, while TryGetFirstSession
 * reports that it isn't known.
 */
namespace QuillmoorGames;

/// <summary>What is known about the player. The last three are decided once, when the data is opened.</summary>
public static class PlayerData
{
    sealed class Session
    {
        public bool First, Updated;
        public string? PreviousVersion;
    }

    static readonly PerRun<Session> session = new(() => new());

    public static ulong Level { get => PlayerDataManager.Get("Level", 1ul); set => PlayerDataManager.Set("Level", value); }
    public static string AppVersion { get => PlayerDataManager.Get("AppVersion", App.Version); set => PlayerDataManager.Set("AppVersion", value); }

    public static bool FirstSession
    {
        get => PlayerDataManager.IsReady ? session.Value.First
            : throw new InvalidOperationException("Attempted to access PlayerData.FirstSession before initialization!");
        set => session.Value.First = value;
    }

    public static bool IsGameUpdated { get => session.Value.Updated; set => session.Value.Updated = value; }

    /// <summary>The one before the update; null if there was none.</summary>
    public static string? PreviousVersion { get => session.Value.PreviousVersion; set => session.Value.PreviousVersion = value; }

    /// <summary>Tells whether it is known yet.</summary>
    public static bool TryGetFirstSession(out bool first)
    {
        first = PlayerDataManager.IsReady && FirstSession;
        return PlayerDataManager.IsReady;
    }

    public static void SaveManually() => PlayerDataManager.Save();

    internal static void CheckVersion(string running)
    {
        // On the very first run nothing is stored, so running counts as both versions and no
        // update is found. If either can't be parsed, the facts stay false and null.
        if (!Version.TryParse(PlayerDataManager.Get("AppVersion", running), out var before) || !Version.TryParse(running, out var now)) return;
        AppVersion = running;
        // Gives first the value assigned, without calling the getter, which throws until the
        // manager is ready.
        var first = FirstSession = PlayerDataManager.Get("FirstSession", true);
        // Compares by number: 1.10.0 comes after 1.9.0.
        IsGameUpdated = now > before;
        if (!first && !IsGameUpdated) return;
        PlayerDataManager.Set("FirstSession", false);
        PreviousVersion = IsGameUpdated ? $"{before}" : null;
    }
}
