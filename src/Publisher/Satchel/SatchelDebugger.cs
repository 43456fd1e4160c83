/*
 * Waits until Satchel is initialized, because its entries are loaded only then, and adds one
 * quantity view for each.
 */
namespace QuillmoorGames;

public sealed class SatchelDebugger : ModuleDebugger<SatchelDebugger, Satchel, SatchelConfig>
{
    protected override void InitializeOptionalParameters() => Module.WhenInitialized(() =>
    {
        foreach (var id in Satchel.GetEntries().Keys) AddOptionalView(id, () => Satchel.GetOwnedQuantity(id));
        AddOptionalButton("RefreshOptionalContainer", RefreshOptionalContainer);
    });
}
