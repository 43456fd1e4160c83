namespace QuillmoorGames;

public sealed class VibratorDebugger : ModuleDebugger<VibratorDebugger, Vibrator, VibratorConfig>
{
    protected override void InitializeOptionalParameters() { }
}
