namespace QuillmoorGames;

/// <summary>Where the player is, as far as the stand-in of the consent platform knows, and how it asks.</summary>
public sealed class ConsentPlatformAnswers : Asset
{
    /// <summary>Whether the law there wants the player to be asked.</summary>
    public bool BannerRequiredAtLocation;
    public UsercentricsVariant ActiveVariant;
    public string CountryCode = "", RegionCode = "";

    /// <summary>Its names of the services that the player allows or refuses.</summary>
    public List<string> Services = [];
    public Template<ConsentLayer>? Layer;
}
