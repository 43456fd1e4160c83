/*
 * Fills marked fields of configuration assets with remote values and keeps those values in a cache
 * between runs. Services register first; after consent is settled, InitializeServices binds each
 * setting, which recalls its cached value and notes a default, and then starts the services. When
 * they have answered, Finish calls Sync for each bound setting, saves the cache and reports
 * success. Bind must come before Sync, because services take their fallbacks from the defaults
 * that it fills.
 */
namespace QuillmoorGames;

/// <summary>
/// Remote settings. Configuration assets that are registered before it starts get the values of the last run at once, then those
/// that its services know now. What comes too late for this run is remembered for the next.
/// </summary>
[AddToLoggerConfig("Zephyr")]
public sealed class Zephyr : Module<Zephyr, ZephyrConfig, ZephyrDebugger>
{
    const string VersionKey = "___version___";

    readonly Dictionary<string, IRemoteSettingsService> services = [];
    /// <summary>
    /// Keyed by cache id, which is the setting's name unless that is blank.
    /// </summary>
    readonly Dictionary<string, object?> defaults = [];
    readonly List<RemoteSetting> settings = [];
    readonly Hoard cache = Hoard.Preferences("Zephyr");

    /// <summary>By name, in the order of their registration.</summary>
    public static IReadOnlyDictionary<string, IRemoteSettingsService> Services => Instance.services;

    /// <summary>What a service answers when it knows nothing better.</summary>
    public static IReadOnlyDictionary<string, object?> DefaultRemoteVariables => Instance.defaults;

    internal static IReadOnlyDictionary<string, object?> CachedVariables => Instance.cache.Values;

    [StartUp(Phase.AfterFirstScene)]
    static void Inject() => Instance.SetUp();

    /// <summary>For assets that don't stand in <see cref="ZephyrConfig.ConfigLists"/> already.</summary>
    public static void RegisterConfig(Asset? config)
    {
        // An asset added after InitializeServices has gone through the list isn't bound in this
        // run. Without a Config the call does nothing.
        if (config == null) Instance.Logger.Error("You can't register a null object!");
        else if (Config is { } own && !own.ConfigLists.Contains(config)) own.ConfigLists.Add(config);
    }

    public static void RegisterService(string name, IRemoteSettingsService service)
    {
        // The first service under a name stays; a second one is only warned about.
        if (Instance.services.TryAdd(name, service)) Instance.Logger.Debug($"{name} is registered to Zephyr");
        else Instance.Logger.Warn($"{name} is already added to Zephyr");
    }

    protected override void Initialize(Action<InitializationResult> setResult)
    {
        if (services.Count == 0)
        {
            Logger.Error("There is no service registered!");
            Fail(FailureReason.NoService);
            return;
        }
        if (!DataUsageConsentManager.Instance.Ready) Logger.Warn("DataUsageConsentManager is required for Zephyr. Will continue after DataUsageConsentManager initialization");
        // Any answer about consent lets the start go on, not just a successful one.
        DataUsageConsentManager.Instance.WhenReady(_ => InitializeServices(setResult));
    }

    void InitializeServices(Action<InitializationResult> setResult)
    {
        // Has to come before Bind, which would otherwise recall values cached by another version
        // of the game.
        ForgetOlderVersions();
        foreach (var config in Config!.ConfigLists.OfType<Asset>())
        {
            Logger.InfoFormat("Starting configuration: {0}", config.GetType().Name);
            foreach (var setting in RemoteSetting.Of(config)) Bind(setting);
        }
        // The map is turned round to find a service's name from its answer, so one service object
        // must not be registered under two names.
        var (answers, names) = (0, services.ToDictionary(service => service.Value, service => service.Key));
        new RollCall<IRemoteSettingsService>(Logger,
            (service, result) => Logger.Info($"{(LateInitialized ? "Late" : "")}Initialized service {++answers}/{names.Count}: {names[service]}; Status: {result}"),
            () => Finish(setResult)).Start(names.Keys, service => service.Initialize());
    }

    void Finish(Action<InitializationResult> setResult)
    {
        // Runs whatever the services answered. A failure in one setting is caught within Sync, so
        // the others still get their turn and the cache is still saved.
        foreach (var setting in settings) Sync(setting);
        cache.Save();
        setResult(InitializationResult.Initialized);
    }

    void ForgetOlderVersions()
    {
        if (cache.Get(VersionKey, "") == App.Version) return;
        // Clearing removes the version too, so it is written again afterwards.
        cache.Clear();
        cache.Set(VersionKey, App.Version);
    }

    void Bind(RemoteSetting setting)
    {
        var (id, own) = (setting.CacheId, setting.ExtractValue());
        // For example, content said 5 and the remote value was 8. While content still says 5, the
        // field is given 8. Once content says 6, the cached 8 is dropped and 6 takes its place.
        if (cache.Has(setting.OwnId) && !Equals(cache.Get<object?>(setting.OwnId), own)) cache.Remove(id);           // designers have changed it since
        // Must follow the comparison above, which needs what content said in the last run.
        cache.Set(setting.OwnId, own);
        if (cache.Has(id)) Recall(setting);
        else cache.Set(id, own);
        if (setting.Mark.UseAsDefault || !defaults.ContainsKey(id)) defaults[id] = setting.ExtractValue();
        Logger.Debug($"Remote variable field \"{setting.Key} ({setting.FieldName} - cache id: {id})\" is waiting for configuration with default value: {defaults[id]}");
        settings.Add(setting);
    }

    /// <summary>Gives the field the value of the last run.</summary>
    void Recall(RemoteSetting setting)
    {
        // Text that isn't valid JSON doesn't reach the catch, since Apply logs it and leaves the
        // field alone. What does arrive there, such as a value of a type that no longer fits, is
        // overwritten in the cache with the field's present value.
        try { setting.Apply(cache.Get(setting.CacheId, setting.RememberedType)); }
        catch (Exception e)
        {
            e.Log($"Re-adding {setting.Key} to cache");
            cache.Set(setting.CacheId, setting.ExtractValue());
        }
    }

    /// <summary>Asks for the present value. A late start leaves the field alone: nothing changes in the middle of a game.</summary>
    void Sync(RemoteSetting setting)
    {
        // Looked up by the setting's name and not its cache id. A setting without a provider keeps
        // what Bind left in its field.
        var provider = Config!.settingProviderMap.GetValueOrDefault(setting.Key);
        if (string.IsNullOrWhiteSpace(provider))
        {
            Logger.ErrorFormat("Remote setting field \"{0}\" doesn't have a provider", setting.Key);
            return;
        }
        if (!services.TryGetValue(provider, out var service))
        {
            Logger.ErrorFormat("Remote setting field \"{0}\" has an invalid provider! (provider: {1})", setting.Key, provider);
            return;
        }
        Logger.DebugFormat("Remote setting field \"{0}\" is provided by {1}{2}", setting.Key, provider, LateInitialized ? " [LATE INITIALIZE - CACHE UPDATE ONLY]" : "");
        try
        {
            // Enumerations become numbers before they are checked and cached, the same form that
            // Bind uses.
            var value = RemoteSetting.Plain(service.GetValue(setting.FieldType, setting.Key));
            // With limits of 1 and 10, an answer of 50 is logged and not stored, so the cache
            // keeps its former value.
            if (setting.Mark.Allows(value)) cache.Set(setting.CacheId, value);
            else Logger.Error($"Remote setting \"{setting.Key}\" must be from {setting.Mark.Least} to {setting.Mark.Most}, so {value} doesn't count");
        }
        catch (Exception e) { e.Log("Couldn't update cache"); }
        if (LateInitialized) return;
        // The field is set by way of the cache, so after a rejected answer or a failed request it
        // gets the remembered value again.
        try { setting.Apply(cache.Get(setting.CacheId, setting.RememberedType)); }
        catch (Exception e) { e.Log("Couldn't set value to config field"); }
    }
}
