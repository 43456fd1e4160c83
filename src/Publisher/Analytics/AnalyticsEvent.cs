namespace QuillmoorGames;

/// <summary>What one event is called by the services.</summary>
public sealed class AnalyticsEvent
{
    public string token = "";

    /// <summary>For the attribution service, which gives its own.</summary>
    public string _adjustToken = "";
    public bool _overrideAdjustTokenForIOS;
    public string _adjustTokenIOS = "";

    public bool isConversionEvent;
    public ConversionValue ConversionValue;
}
