namespace QuillmoorGames;

public sealed class MarqueeConfig : ModuleConfig
{
    public override bool InternetRequired => true;
}
