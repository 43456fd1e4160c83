namespace QuillmoorGames;

/// <summary>How Adjust knows this game, and what it may do.</summary>
public sealed class AdjustAnalyticsServiceConfig : Asset
{
    /// <summary>Given by Adjust. Without it the service doesn't start.</summary>
    public string androidAppToken = "", iosAppToken = "";

    /// <summary>Reports links that brought the player here.</summary>
    public bool deeplink;

    /// <summary>What is left of a price after the store has taken its share.</summary>
    public float iapPriceRevenueFactor = .85f;

    public AdjustLogLevel AdjustLogLevel = AdjustLogLevel.Suppress;
    public AdjustEnvironment Environment = AdjustEnvironment.Production;
    public bool sendInBackground;
    public bool launchDeferredDeeplink = true;
    public bool needsCost;
    public bool coppaCompliant;
    public bool linkMe;
    public string defaultTracker = "";

    // Phones of many makers

    public bool preinstallTracking;
    public string preinstallFilePath = "";
    public bool playStoreKidsApp;

    // Phones of one maker

    public bool adServicesInfoReading = true;
    public bool idfaInfoReading = true;
    public bool skAdNetworkHandling = true;

    /// <summary>With whom Adjust shares data, and what a consent platform calls each of them.</summary>
    public Dictionary<string, string> partnerSharingDictonary = new()
    {
        ["apple_ads"] = "weoN4Lb_MjWLuu",
        ["facebook"] = "ocv9HNX_g",
        ["adwords"] = "S1_9Vsuj-Q",
        ["google_marketing_platform"] = "t-TPeXsRi",
        ["snapchat"] = "QcD9GVNXZ",
        ["tencent"] = "tMLzMavbHZoxW0",
        ["tiktok_san"] = "6-qobRfu",
        ["twitter"] = "Skj79NodobQ",
        ["yahoo_gemini"] = "HJSPc4ids-Q",
        ["yahoo_japan_search"] = "gUbemZYaQwqxss",
    };
}
