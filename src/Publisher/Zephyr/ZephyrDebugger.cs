/*
 * Shows in the debug panel whether each of Zephyr's services is ready, and offers buttons that log
 * its defaults and its cache.
 */
using System.Text.Json;
namespace QuillmoorGames;

public sealed class ZephyrDebugger : ModuleDebugger<ZephyrDebugger, Zephyr, ZephyrConfig>
{
    protected override void InitializeRequiredParameters()
    {
        base.InitializeRequiredParameters();
        // Readiness is passed as a function, so it can be read anew. Services registered after
        // this loop get no view.
        foreach (var (name, service) in Zephyr.Services) AddRequiredView(name, () => service.Ready, sortPriority: AfterRequired);
    }

    protected override void InitializeOptionalParameters()
    {
        AddOptionalButton("Log Default Variables", () => LogAll(Zephyr.DefaultRemoteVariables), 1);
        AddOptionalButton("Log Cached Variables", () => LogAll(Zephyr.CachedVariables), 2);
    }

    static void LogAll(IReadOnlyDictionary<string, object?> variables)
    {
        // Values other than text, null and primitives are serialized, so that the log shows their
        // contents.
        foreach (var (name, value) in variables)
            Module.Logger.Debug($"{name} = {(value is string or null || value.GetType().IsPrimitive ? value : JsonSerializer.Serialize(value))}");
    }
}
