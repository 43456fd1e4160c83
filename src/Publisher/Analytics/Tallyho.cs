/*
 * Keeps the list of analytics services, starts them and hands them out by type. Services register
 * themselves first; SetUp then leads to Initialize, which waits for the consent manager, sorts out
 * the services that consent rules out and starts the rest under one time-out. Callers look a
 * service up through Service, which also finds one that hasn't been started.
 */
namespace QuillmoorGames;

/// <summary>The analytics module. All reports go through it: Tallyho.Service&lt;IGameAnalyticsService&gt;()?.SendDesignEvent("...")</summary>
[AddToLoggerConfig("Tallyho")]
public sealed class Tallyho : Module<Tallyho, TallyhoConfig, TallyhoDebugger>
{
    static readonly PerRun<List<IAnalyticsService>> services = new(() => []);
    /// <summary>
    /// Types that Service has already reported as missing.
    /// </summary>
    static readonly PerRun<HashSet<Type>> missed = new(() => []);

    /// <summary>In the order of their registration.</summary>
    public static IReadOnlyList<IAnalyticsService> Services => services.Value;

    [StartUp(Phase.BeforeFirstScene)]
    static void Inject() => Instance.SetUp();

    public static void RegisterService(IAnalyticsService service)
    {
        var name = service.GetType().Name;
        // Contains compares with Equals, so a second object of the same class gets in unless that
        // class defines equality.
        if (services.Value.Contains(service))
        {
            Instance.Logger.Warn($"{name} is already added to Tallyho");
            return;
        }
        services.Value.Add(service);
        Instance.Logger.Debug($"{name} is registered to Tallyho");
    }

    /// <summary>The first service of that kind. Null if this build has none, which the log says once.</summary>
    public static T? Service<T>() where T : class
    {
        var found = services.Value.OfType<T>().FirstOrDefault();
        // Add returns true only for a type that is new to the set: the first vain lookup logs, the
        // second stays silent. A found service never reaches Add.
        if (found == null && missed.Value.Add(typeof(T))) Instance.Logger.Info($"There is no {typeof(T).Name}. What it would be told is skipped.");
        return found;
    }

    [Obsolete("Use Tallyho.Service instead")]
    public static T? GetService<T>() where T : class => Service<T>();

    protected override void Initialize(Action<InitializationResult> setResult)
    {
        if (!DataUsageConsentManager.Instance.Ready) Logger.Warn("DataUsageConsentManager is required for Tallyho. Will continue after DataUsageConsentManager initialization");
        // The consent manager's result is ignored: even after a failure the services are sorted by
        // what Allows says.
        DataUsageConsentManager.Instance.WhenReady(_ => InitializeServices(setResult));
    }

    void InitializeServices(Action<InitializationResult> setResult)
    {
        if (Services.Count == 0)
        {
            Logger.Error("There is no service registered!");
            Fail(FailureReason.NoService);
            // Without this return an empty roll call could still report Initialized.
            return;
        }
        // The lookup is built at once, so a service registered later isn't started here. A side
        // without services gives an empty sequence, not an exception.
        var allowed = Services.ToLookup(DataUsageConsentManager.Allows);
        foreach (var service in allowed[false]) Logger.Warn($"{service.GetType().Name} isn't started, since the player hasn't allowed to send anything.");
        // The callback below shares answers and counts in order of reply: with three services and
        // one refused, it logs 1 / 2, then 2 / 2.
        var (answers, count) = (0, allowed[true].Count());
        // SetTimeout runs before Start does, so a custom time-out is in place when the first
        // service begins.
        new RollCall<IAnalyticsService>(Logger,
            (service, result) => Logger.Info($"Service {++answers} / {count}: \"{service.GetType().Name}\" initialization result: {result}"),
            () => setResult(InitializationResult.Initialized)).Start(allowed[true], Begin, SetTimeout());
    }

    void Begin(IAnalyticsService service)
    {
        Logger.Info($"Initializing {service.GetType().Name}");
        service.Initialize();
    }

    /// <summary>Seconds that the services have. They share one time-out.</summary>
    static double SetTimeout()
    {
        // With the default in use, CustomTimeoutForServices has no effect and no context is
        // created.
        if (Config!.UseDefaultTimeoutForServices) return TimeoutManager.DefaultTimeout;
        TimeoutManager.Instance.CreateContext(TimeoutManager.InitializationContext, Config.CustomTimeoutForServices);
        return Config.CustomTimeoutForServices;
    }
}
