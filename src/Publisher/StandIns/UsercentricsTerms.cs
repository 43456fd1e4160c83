namespace QuillmoorGames;

// What Usercentrics is told, and what it tells.

/// <summary>By which law it asks.</summary>
public enum UsercentricsVariant { Default, CCPA, TCF }

/// <summary>How it looks on phones.</summary>
public sealed record UsercentricsOptions
{
    public string AndroidStatusBarColor = "";
    public bool AndroidDisableSystemBackButton = true;
}

sealed record UsercentricsBannerSettings(string AndroidStatusBarColor, bool AndroidDisableSystemBackButton, bool FullScreen, bool ShowCloseButton);

/// <summary>What it knows when it is ready. The consents are those of an earlier run, by its names of the services.</summary>
sealed record UsercentricsStatus(bool ShouldCollectConsent, bool BannerRequiredAtLocation, string CountryCode, string RegionCode, Dictionary<string, bool> Consents);

sealed record UsercentricsConsents(string ControllerId, string TCString, string ACString, string USPString, Dictionary<string, bool> Services);
