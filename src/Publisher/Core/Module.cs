namespace QuillmoorGames;

/// <summary>A feature of its own, with its settings and its page in the debug panel. There is one instance in each run.</summary>
public abstract class Module<TModule, TModuleConfig, TModuleDebugger> : AsyncInitializer
    where TModule : Module<TModule, TModuleConfig, TModuleDebugger>, new()
    where TModuleConfig : ModuleConfig
    where TModuleDebugger : ModuleDebugger<TModuleDebugger, TModule, TModuleConfig>, new()
{
    static readonly PerRun<TModule> instance = new(() => new());

    public static TModule Instance => instance.Value;
    public static TModuleConfig? Config => QMUtility.LoadConfig<TModuleConfig>();

    protected sealed override FailureReason? FindObstacle()
    {
        if (Config is not { } config) return FailureReason.InvalidConfig;
        if (!config.Enabled) return FailureReason.Disabled;
        if (!config.InternetRequired || InternetConnectionManager.NetworkReachability != Reachability.None) return null;
        Logger.Info("App is offline, will initialize again after being online.");
        return FailureReason.NoInternet;
    }

    /// <summary>For the module's start-up hook. What starts by itself does so in the next frame, when all services are registered.</summary>
    protected void SetUp()
    {
        InitializeDebugger();
        if (Config is not { AutoInitialize: true }) return;
        Logger.Info("Auto Initializing");
        MainThread.Post(Initialize);
    }

    protected void InitializeDebugger() => ModuleDebugger<TModuleDebugger, TModule, TModuleConfig>.Instance.Initialize();

    protected bool CheckReadyStatusAndReport(string methodName)
    {
        if (!Ready) Logger.Error($"Attempted to {methodName} before service initialization");
        return Ready;
    }
}
