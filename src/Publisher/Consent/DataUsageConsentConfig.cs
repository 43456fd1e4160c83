namespace QuillmoorGames;

public sealed class DataUsageConsentConfig : ModuleConfig
{
    /// <summary>Who is asked where the player is, which decides how the answer is read. Without an address nobody is.</summary>
    public enum GeoLocationDetectionURL { Google, EngineVendor }

    public GeoLocationDetectionURL GeoLocationDetectionMethod;
    public string GeoLocationAddress = "";

    /// <summary>Asks the player where no consent platform does.</summary>
    public Template<ConsentPromptViewBase>? DefaultPopupTemplate;

    public int AgeRestriction = 16;

    /// <summary>The short text instead of the one with the age.</summary>
    public bool UseNativeTexts = true;

    public override bool InternetRequired => false;
}
