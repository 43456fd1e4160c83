/*
 * Shows the readiness of each registered service and the names of events that the table lacks.
 */
namespace QuillmoorGames;

public sealed class TallyhoDebugger : ModuleDebugger<TallyhoDebugger, Tallyho, TallyhoConfig>
{
    protected override void InitializeRequiredParameters()
    {
        base.InitializeRequiredParameters();
        // Covers the services registered by now; the lambda reads Ready anew at each call.
        foreach (var service in Tallyho.Services) AddRequiredView(service.GetType().Name, () => service.Ready, sortPriority: AfterRequired);
    }

    protected override void InitializeOptionalParameters() => AddOptionalView("UnknownEvents", () => string.Join(", ", TallyhoUtility.UnknownEvents));
}
