namespace QuillmoorGames;

/// <summary>How the simulated ads behave. A game that ships these settings uses them instead of an outside service.</summary>
public sealed class DummyMediationServiceConfig : Asset, IMediationServiceConfig
{
    /// <summary>What a full-screen ad shows. Without it, an ad is over as soon as it is shown.</summary>
    public Template<AdPanel>? Panel;

    public bool InitializeSuccessfully = true;
    public bool GiveRewardAfterRewardedVideo = true;

    // A kind that isn't offered is disabled for the game

    public bool OfferBanner = true, OfferInterstitial = true, OfferRewardedVideo = true, OfferAppOpen = true;
    public bool LoadBannerSuccessfully = true, LoadInterstitialSuccessfully = true, LoadRewardedVideoSuccessfully = true, LoadAppOpenSuccessfully = true;
    public bool ShowBannerSuccessfully = true, ShowInterstitialSuccessfully = true, ShowRewardedVideoSuccessfully = true, ShowAppOpenSuccessfully = true;

    /// <summary>Seconds.</summary>
    public int LoadBannerDelay = 3, LoadInterstitialDelay = 3, LoadRewardedVideoDelay = 3, LoadAppOpenDelay = 3;

    public string? ApplicationID => null;
    public string? BannerID => null;
    public string? InterstitialID => null;
    public string? RewardedVideoID => null;
    public bool IsChildApp => false;
}
