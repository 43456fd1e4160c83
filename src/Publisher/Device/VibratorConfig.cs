namespace QuillmoorGames;

public sealed class VibratorConfig : ModuleConfig
{
    public override bool InternetRequired => false;
}
