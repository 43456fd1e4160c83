namespace QuillmoorGames;

/// <summary>The analytics module. All reports go through it: Tallyho.Service&lt;IGameAnalyticsService&gt;()?.SendDesignEvent("...")</summary>
public sealed class Tallyho : Module<Tallyho, TallyhoConfig, TallyhoDebugger>
{
    static readonly PerRun<List<IAnalyticsService>> services = new(() => []);
    static readonly PerRun<HashSet<Type>> missed = new(() => []);

    public override ILog Logger { get; } = LogManager.GetLogger("Tallyho");

    /// <summary>In the order of their registration.</summary>
    public static IReadOnlyList<IAnalyticsService> Services => services.Value;

    [StartUp(Phase.BeforeFirstScene)]
    static void Inject() => Instance.SetUp();

    public static void RegisterService(IAnalyticsService service)
    {
        var name = service.GetType().Name;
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
        if (found == null && missed.Value.Add(typeof(T))) Instance.Logger.Info($"There is no {typeof(T).Name}. What it would be told is skipped.");
        return found;
    }

    protected override void Initialize(Action<InitializationResult> setResult)
    {
        if (!DataUsageConsentManager.Instance.Ready) Logger.Warn("DataUsageConsentManager is required for Tallyho. Will continue after DataUsageConsentManager initialization");
        DataUsageConsentManager.Instance.WhenReady(_ => InitializeServices(setResult));
    }

    void InitializeServices(Action<InitializationResult> setResult)
    {
        if (Services.Count == 0)
        {
            Logger.Error("There is no service registered!");
            FailureReason = FailureReason.NoService;
            setResult(InitializationResult.FailedToInitialize);
            return;
        }
        var answers = 0;
        foreach (var service in Services.ToArray())
        {
            var name = service.GetType().Name;
            Logger.Info($"Initializing {name}");
            service.Initialize();
            service.WhenReady(result =>
            {
                Logger.Info($"Service {++answers} / {Services.Count}: \"{name}\" initialization result: {result}");
                if (answers >= Services.Count) setResult(InitializationResult.Initialized);
            });
        }
    }
}
