namespace QuillmoorGames;

/// <summary>
/// A module's page in the debug panel: its state first, and below it what the module itself has to show, which can be folded away.
/// </summary>
public abstract class ModuleDebugger<TModuleDebugger, TModule, TModuleConfig>
    where TModuleDebugger : ModuleDebugger<TModuleDebugger, TModule, TModuleConfig>, new()
    where TModule : Module<TModule, TModuleConfig, TModuleDebugger>, new()
    where TModuleConfig : ModuleConfig
{
    const int First = int.MinValue;

    /// <summary>For the rows that a module adds to those which all have.</summary>
    protected const int AfterRequired = First + 5;

    const float Delay = 5;                              // real seconds, so that nothing is built while the game starts

    static readonly PerRun<TModuleDebugger> instance = new(() => new());

    readonly OptionContainer collapsed = new();
    bool initialized;                                   // or about to be

    public static TModuleDebugger Instance => instance.Value;
    public OptionContainer OptionalContainer { get; } = new();

    protected static TModule Module => Module<TModule, TModuleConfig, TModuleDebugger>.Instance;
    protected static TModuleConfig? ModuleConfig => Module<TModule, TModuleConfig, TModuleDebugger>.Config;

    /// <summary>Builds the page a little later, once, as soon as there is a panel: testers get theirs when the game has recognized their device.</summary>
    public void Initialize()
    {
        if (initialized) return;
        initialized = true;
        MainThreadDispatcher.Instance.Enqueue(InitializeInternal());
    }

    IEnumerator<Wait> InitializeInternal()
    {
        yield return Wait.RealSeconds(Delay);
        yield return Wait.Until(() => DebugPanel.IsInitialized);
        InitializeRequiredParameters();
        InitializeOptionalParameters();
    }

    protected virtual void InitializeRequiredParameters()
    {
        AddRequiredView("Enabled", () => ModuleConfig is { Enabled: true }, sortPriority: First);
        AddRequiredView("Ready", () => Module.Ready, sortPriority: First + 1);
        AddRequiredView("State", () => $"{Module.State.Value}", sortPriority: First + 2);
        AddRequiredView("FailureReason", () => $"{Module.FailureReason}", sortPriority: First + 3);
        if (ModuleConfig is not { AutoInitialize: true }) AddRequiredButton("Initialize", Module.Initialize, First + 4);
        AddRequiredView("InitializationDuration", () => Module.InitializationDuration, sortPriority: First + 5);

        AddButton(collapsed, "ExpandOptions", () => Show(OptionalContainer, insteadOf: collapsed));
        AddOptionalButton("CollapseOptions", Collapse);
        DebugPanel.Instance.Add(collapsed);
    }

    protected abstract void InitializeOptionalParameters();

    /// <summary>For pages whose rows depend on what there is just now. One that isn't built yet will have them anyway.</summary>
    public void RefreshOptionalContainer()
    {
        if (OptionalContainer.Options.Count == 0) return;
        OptionalContainer.Cut(1);
        Collapse();
        InitializeOptionalParameters();
    }

    void Collapse() => Show(collapsed, insteadOf: OptionalContainer);

    static void Show(OptionContainer container, OptionContainer insteadOf)
    {
        DebugPanel.Instance.Remove(insteadOf);
        DebugPanel.Instance.Add(container);
    }

    // ---- Rows

    protected void AddRequiredView<T>(string name, Func<T> getter, Action<T>? setter = null, int sortPriority = 0) => AddView(DebugPanel.Instance.Always, name, getter, setter, sortPriority);
    protected void AddRequiredButton(string name, Action action, int sortPriority = 0) => AddButton(DebugPanel.Instance.Always, name, action, sortPriority);
    protected void AddOptionalView<T>(string name, Func<T> getter, Action<T>? setter = null, int sortPriority = 0) => AddView(OptionalContainer, name, getter, setter, sortPriority);
    protected void AddOptionalButton(string name, Action action, int sortPriority = 0) => AddButton(OptionalContainer, name, action, sortPriority);

    protected void AddView<T>(OptionContainer container, string name, Func<T> getter, Action<T>? setter = null, int sortPriority = 0) =>
        container.Add(new DebugValue<T>(name, getter, setter, typeof(TModule).Name, sortPriority));

    protected void AddButton(OptionContainer container, string name, Action action, int sortPriority = 0) =>
        container.Add(new DebugButton(name, action, typeof(TModule).Name, sortPriority));
}
