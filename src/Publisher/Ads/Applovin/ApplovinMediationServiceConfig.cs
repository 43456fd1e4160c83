using static QuillmoorGames.MaxSdkBase;
namespace QuillmoorGames.MarqueeModule.Services.Applovin;

/// <summary>
/// The ad units and how they take turns. A game that ships these settings, and not those of the simulated ads, uses this service. Here is
/// what can be set; most of it stands twice, once for each sort of phone. What follows from it is in ApplovinMediationServiceConfig.Values.cs.
/// </summary>
public sealed partial class ApplovinMediationServiceConfig : Asset, IMediationServiceConfig, IAppOpenAdConfig, IMrecAdConfig
{
    /// <summary>Without it the service doesn't start.</summary>
    public string _maxSdkKey = "";

    // Several units for a kind of ads. Off, there is only the default one.
    [RemoteSetting("enableAndroidExtraBannerFeatures")] public bool _enableAndroidExtraBannerFeatures = true;
    [RemoteSetting("enableAndroidExtraInterstitialFeatures")] public bool _enableAndroidExtraInterstitialFeatures = true;
    [RemoteSetting("enableAndroidExtraRewardedVideoFeatures")] public bool _enableAndroidExtraRewardedVideoFeatures = true;
    [RemoteSetting("enableIosExtraBannerFeatures")] public bool _enableIosExtraBannerFeatures = true;
    [RemoteSetting("enableIosExtraInterstitialFeatures")] public bool _enableIosExtraInterstitialFeatures = true;
    [RemoteSetting("enableIosExtraRewardedVideoFeatures")] public bool _enableIosExtraRewardedVideoFeatures = true;

    // The units. The fast ones answer quickly, so they load first.
    public string _androidBannerAdUnitID = "", androidFastBannerAdUnitId = "";
    public string _androidInterstitialAdUnitID = "", _androidFastInterstitialAdUnitId = "";
    public string _androidRewardedVideoAdUnitID = "", _androidFastRewardedVideoAdUnitId = "";
    public string _androidAppOpenAdUnitID = "", _androidMrecAdUnitID = "";
    public string _iosBannerAdUnitID = "", iosFastBannerAdUnitId = "";
    public string _iosInterstitialAdUnitID = "", _iosFastInterstitialAdUnitId = "";
    public string _iosRewardedVideoAdUnitID = "", _iosFastRewardedVideoAdUnitId = "";
    public string _iosAppOpenAdUnitID = "", _iosMrecAdUnitID = "";

    // Seconds that the others wait for the fast ones; with 0 they wait as long as it takes
    [RemoteSetting("androidFastBannerTimeout")] public float androidFastBannerTimeout = 5;
    [RemoteSetting("androidFirstInterstitialTimeout")] public float _androidFirstInterstitialTimeout = 10;
    [RemoteSetting("androidFirstRewardedVideoTimeout")] public float _androidFirstRewardedVideoTimeout = 10;
    [RemoteSetting("iosFastBannerTimeout")] public float iosFastBannerTimeout = 5;
    [RemoteSetting("iosFirstInterstitialTimeout")] public float _iosFirstInterstitialTimeout = 10;
    [RemoteSetting("iosFirstRewardedVideoTimeout")] public float _iosFirstRewardedVideoTimeout = 10;

    // Seconds after which it is another unit's turn; with 0 the one that pays most stays
    [RemoteSetting("androidInterstitialForceSwitchInterval")] public float _androidInterstitialForceSwitchInterval = 60;
    [RemoteSetting("androidRewardedVideoForceSwitchInterval")] public float _androidRewardedVideoForceSwitchInterval = 120;
    [RemoteSetting("iosInterstitialForceSwitchInterval")] public float _iosInterstitialForceSwitchInterval = 60;
    [RemoteSetting("iosRewardedVideoForceSwitchInterval")] public float _iosRewardedVideoForceSwitchInterval = 120;

    // Where the banner stands, and how many units of the screen away from that edge
    [RemoteSetting("androidBannerPlacement")] public BannerPosition androidBannerPlacement = BannerPosition.BottomCenter;
    [RemoteSetting("androidBannerVerticalOffset")] public int androidBannerVerticalOffset;
    [RemoteSetting("iosBannerPlacement")] public BannerPosition iosBannerPlacement = BannerPosition.BottomCenter;
    [RemoteSetting("iosBannerVerticalOffset")] public int iosBannerVerticalOffset;

    // Seconds until a banner is chosen for the first time, between two choices, and that one stays at most
    [RemoteSetting("bannerInitialPollDelay")] public float bannerInitialPollDelay = 5;
    [RemoteSetting("bannerRevenuePollInterval")] public float bannerRevenuePollInterval = 10;
    [RemoteSetting("bannerForceSwitchInterval")] public float bannerForceSwitchInterval = 20;

    public bool MuteAudio = true;
    public bool VerboseLogging;

    /// <summary>Banners may be higher where the screen is wide.</summary>
    [RemoteSetting("adaptiveBannerEnabled")] public bool AdaptiveBanner = true;
    public Color BannerBackgroundColor = Color.White;
}
