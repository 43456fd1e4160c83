/*
 * Adds a debug button that ends startup tracking by hand, through Vigil.StopTrackingStartup.
 */
namespace QuillmoorGames;

public sealed class VigilDebugger : ModuleDebugger<VigilDebugger, Vigil, VigilConfig>
{
    protected override void InitializeOptionalParameters() => AddOptionalButton("StopTrackingStartup", Vigil.StopTrackingStartup);
}
