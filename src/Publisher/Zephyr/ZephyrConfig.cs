namespace QuillmoorGames;

public sealed class ZephyrConfig : ModuleConfig
{
    /// <summary>Which service knows which setting. One that stands here not never gets a remote value.</summary>
    public Dictionary<string, string> settingProviderMap = [];

    public override bool InternetRequired => true;
}
