namespace QuillmoorGames;

/// <summary>The analytics module. All reports go through it: Tallyho.Service&lt;IGameAnalyticsService&gt;()?.SendDesignEvent("...")</summary>
public sealed class Tallyho : Module<Tallyho, TallyhoConfig, TallyhoDebugger>
{
    static readonly PerRun<List<IAnalyticsService>> services = new(() => []);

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

    /// <summary>The first service of that kind; null if this build has none.</summary>
    public static T? Service<T>() where T : class => services.Value.OfType<T>().FirstOrDefault();

    protected override void Initialize(Action<InitializationResult> setResult)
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
