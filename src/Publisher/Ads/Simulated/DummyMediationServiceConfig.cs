namespace QuillmoorGames;

/// <summary>How the simulated ads behave. A game that ships these settings uses them instead of an outside service.</summary>
public sealed class DummyMediationServiceConfig : Asset, IMediationServiceConfig, IAppOpenAdConfig, IMrecAdConfig
{
    /// <summary>What a full-screen ad shows. Without it, an ad is over as soon as it is shown.</summary>
    public Template<AdPanel>? Panel;

    /// <summary>What is seen of the others. Without them, nothing is.</summary>
    public Template<AdStrip>? BannerPicture, MrecPicture;

    /// <summary>Ads of our own need no network, so they can be had without one.</summary>
    public bool InternetRequired = true;

    public bool InitializeSuccessfully = true;
    public bool GiveRewardAfterRewardedVideo = true;

    // A kind that isn't offered is disabled for the game

    public bool OfferBanner = true, OfferInterstitial = true, OfferRewardedVideo = true, OfferAppOpen = true, OfferMrec = true;
    public bool LoadBannerSuccessfully = true, LoadInterstitialSuccessfully = true, LoadRewardedVideoSuccessfully = true, LoadAppOpenSuccessfully = true, LoadMrecSuccessfully = true;
    public bool ShowBannerSuccessfully = true, ShowInterstitialSuccessfully = true, ShowRewardedVideoSuccessfully = true, ShowAppOpenSuccessfully = true, ShowMrecSuccessfully = true;

    /// <summary>Seconds.</summary>
    public int LoadBannerDelay = 3, LoadInterstitialDelay = 3, LoadRewardedVideoDelay = 3, LoadAppOpenDelay = 3, LoadMrecDelay = 3;

    public string? ApplicationID => null;
    public string? BannerID => null;
    public string? InterstitialID => null;
    public string? RewardedVideoID => null;
    public string? AppOpenID => null;
    public string? MrecID => null;
    public bool IsChildApp => false;
}
