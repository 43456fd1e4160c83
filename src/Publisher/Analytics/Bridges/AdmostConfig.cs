namespace QuillmoorGames;

/// <summary>How the ad network knows this game.</summary>
public sealed class AdmostConfig : Asset
{
    public string IosAppId = "", AndroidAppId = "";
    public bool IsHuaweiApp;
    public bool IsApiHttps = true;
}
