namespace QuillmoorGames;

/// <summary>One of the back-ends of a module, which registers itself there and is started by it.</summary>
public abstract class Service<TService, TModule, TModuleConfig, TModuleDebugger> : AsyncInitializer
    where TService : Service<TService, TModule, TModuleConfig, TModuleDebugger>, new()
    where TModule : Module<TModule, TModuleConfig, TModuleDebugger>, new()
    where TModuleConfig : ModuleConfig
    where TModuleDebugger : ModuleDebugger<TModuleDebugger, TModule, TModuleConfig>, new()
{
    static readonly PerRun<TService> instance = new(() => new());

    public static TService Instance => instance.Value;
    public static TModule Module => Module<TModule, TModuleConfig, TModuleDebugger>.Instance;
    public static TModuleConfig? ModuleConfig => Module<TModule, TModuleConfig, TModuleDebugger>.Config;

    protected bool AbortInitializationOnTimeout { get; private set; } = true;

    protected abstract void RegisterToModule();

    /// <summary>For what can be asked of a service at any time: it is done once the service is ready, in the order in which it was asked.</summary>
    public void WhenInitialized(Action callback, string methodName)
    {
        if (Ready)
        {
            callback.Raise();                           // an outside service that fails mustn't take the game along
            return;
        }
        Logger.Info(methodName + " will be invoked after successful initialization");
        WhenInitialized(() =>
        {
            callback();
            Logger.Info(methodName + " invoked after successful initialization");
        });
    }

    protected void StartTimeout(string context = TimeoutManager.InitializationContext, bool abort = true)
    {
        AbortInitializationOnTimeout = abort;
        TimeoutManager.Instance.StartListeningForTimeout(context, OnTimeout);
    }

    protected void StopTimeout(string context = TimeoutManager.InitializationContext) =>
        TimeoutManager.Instance.StopListeningForTimeout(context, OnTimeout);

    /// <summary>Waits for what this service speaks through, as long as the shared time-out lets it. An answer that comes later still counts.</summary>
    protected void AwaitBridge(AsyncInitializer bridge, Action<InitializationResult> answered)
    {
        if (!bridge.Ready) StartTimeout();
        bridge.WhenReady(result =>
        {
            StopTimeout();
            answered(result);
        });
    }

    void OnTimeout()
    {
        if (Ready) return;
        FailureReason = FailureReason.Timeout;
        if (AbortInitializationOnTimeout) SetState(InitializationResult.FailedToInitialize);
    }
}
