namespace QuillmoorGames;

public sealed class TallyhoDebugger : ModuleDebugger<TallyhoDebugger, Tallyho, TallyhoConfig>
{
    protected override void InitializeOptionalParameters() { }
}
