namespace QuillmoorGames;

/// <summary>A module's page in the debug panel.</summary>
public abstract class ModuleDebugger<TModuleDebugger, TModule, TModuleConfig>
    where TModuleDebugger : ModuleDebugger<TModuleDebugger, TModule, TModuleConfig>, new()
    where TModule : Module<TModule, TModuleConfig, TModuleDebugger>, new()
    where TModuleConfig : ModuleConfig
{
    static readonly PerRun<TModuleDebugger> instance = new(() => new());

    public static TModuleDebugger Instance => instance.Value;
    protected static TModule Module => Module<TModule, TModuleConfig, TModuleDebugger>.Instance;
    protected static TModuleConfig? ModuleConfig => Module<TModule, TModuleConfig, TModuleDebugger>.Config;

    public void Initialize() { }

    protected abstract void InitializeOptionalParameters();
}
