namespace QuillmoorGames;

public sealed class MarqueeDebugger : ModuleDebugger<MarqueeDebugger, Marquee, MarqueeConfig>
{
    protected override void InitializeOptionalParameters() { }
}
