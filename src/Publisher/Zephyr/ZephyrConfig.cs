namespace QuillmoorGames;

public sealed class ZephyrConfig : ModuleConfig
{
    /// <summary>Which service knows which setting. One that stands here not never gets a remote value.</summary>
    [Keys(typeof(RemoteSettingAttribute))] public Dictionary<string, string> settingProviderMap = [];

    /// <summary>Assets with remote settings. Code can add others with <see cref="Zephyr.RegisterConfig"/>.</summary>
    public List<Asset> ConfigLists = [];

    public override bool InternetRequired => true;
}
