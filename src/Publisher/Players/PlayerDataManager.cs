/*
 * Holds the one store behind PlayerData and passes reads and writes on to it. Initialize picks its
 * place from GameConfig, opens it, has PlayerData compare versions, then reports the result. Until
 * there is a store, Open logs an error, Get returns the caller's default and Set does nothing.
 */
namespace QuillmoorGames;

/// <summary>Opens the store of the player's data, and finds out whether this is the first session or one after an update.</summary>
[AddToLoggerConfig("PlayerDataManager")]
public sealed class PlayerDataManager : AsyncSingleton<PlayerDataManager>
{
    Hoard? store;

    static ILog Logger => LogManager.GetLogger(typeof(PlayerDataManager));

    protected override void Initialize(Action<InitializationResult> setResult)
    {
        if (store != null)
        {
            setResult(InitializationResult.Initialized);
            return;
        }
        var config = QMUtility.LoadConfig<GameConfig>() ?? new();
        if (!config.AutoSave) GlobalEventsManager.Save.Subscribe(Save);
        var failed = false;
        // Errors that come while the store opens decide the result; later ones are just logged.
        void OnError(HoardError error)
        {
            failed = true;
            Logger.Error($"Error loading hoard: {error}");
        }
        store = config.DataType == DataType.PersistentData
            ? Hoard.PersistentPath("playerData", OnError, config.AutoSave)
            : Hoard.Preferences(App.Id + "_playerData", OnError, config.AutoSave);
        // Needs store to be assigned, since CheckVersion reads and writes through Get and Set.
        // After an error the stored version stays untouched.
        if (!failed) PlayerData.CheckVersion(App.Version);
        setResult(failed ? InitializationResult.FailedToInitialize : InitializationResult.Initialized);
    }

    public static T Get<T>(string key, T otherwise) => Open($"returning defaultValue for {key}") is { } store ? store.Get(key, otherwise) : otherwise;
    public static void Set<T>(string key, T value) => Open($"couldn't save {key}")?.Set(key, value);
    public static bool Has(string key) => Open($"returning false for {key}")?.Has(key) ?? false;
    public static void Remove(string key) => Open($"couldn't remove {key}")?.Remove(key);
    public static void Save() => Open("couldn't save hoard")?.Save();

    static Hoard? Open(string otherwise)
    {
        if (Instance.store == null) Logger.Error($"Hoard is null, {otherwise}");
        return Instance.store;
    }
}
