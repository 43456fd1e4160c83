/*
 * Derives from the raw settings what the ads work with. Own picks the value for the phone,
 * switches and ids decide whether a fast unit is used, and Units puts the ids in loading order.
 * Nothing is stored: each property is worked out when it is read, so a setting that changes at run
 * time shows in the next read, and a caller that needs a steady answer must keep it.
 */
using static QuillmoorGames.MaxSdkBase;
namespace QuillmoorGames.MarqueeModule.Services.Applovin;

public sealed partial class ApplovinMediationServiceConfig
{
    /// <summary>
    /// Every phone that isn't an iPhone kind gets the Android value.
    /// </summary>
    static T Own<T>(T android, T ios) => Phone.Kind == PhoneKind.Ios ? ios : android;

    public string ApplicationID => _maxSdkKey;
    public bool IsChildApp => false;

    // The default units
    public string BannerID => Own(_androidBannerAdUnitID, _iosBannerAdUnitID);
    public string InterstitialID => Own(_androidInterstitialAdUnitID, _iosInterstitialAdUnitID);
    public string RewardedVideoID => Own(_androidRewardedVideoAdUnitID, _iosRewardedVideoAdUnitID);
    /// <summary>
    /// App-open ads and the next kind have one unit each, so no list and no fast unit.
    /// </summary>
    public string AppOpenID => Own(_androidAppOpenAdUnitID, _iosAppOpenAdUnitID);
    public string MrecID => Own(_androidMrecAdUnitID, _iosMrecAdUnitID);

    /// <summary>All that are asked for ads.</summary>
    public IEnumerable<string> AdUnitIds => [.. BannerAdUnitIds, .. InterstitialAdUnitIds, .. RewardedVideoAdUnitIds, AppOpenID, MrecID];

    // Banners
    public string FastBannerId => Own(androidFastBannerAdUnitId, iosFastBannerAdUnitId).Trim();
    public bool UseExtraBannerFeatures => Own(_enableAndroidExtraBannerFeatures, _enableIosExtraBannerFeatures);
    /// <summary>
    /// Needs both the switch and an id. The id is trimmed, so one of blanks alone counts as none.
    /// </summary>
    public bool UseFastBanner => UseExtraBannerFeatures && FastBannerId != "";
    public bool UseBannerRevenueOptimization => UseFastBanner;
    public float FastBannerTimeout => Own(androidFastBannerTimeout, iosFastBannerTimeout);
    /// <summary>
    /// With 5 the others wait at most five seconds; with 0 or less there is no time limit.
    /// </summary>
    public bool FastBannerTimeoutEnabled => FastBannerTimeout > 0;
    public BannerPosition BannerPlacement => Own(androidBannerPlacement, iosBannerPlacement);
    public int BannerVerticalOffset => Own(androidBannerVerticalOffset, iosBannerVerticalOffset);
    /// <summary>
    /// This delay and the two intervals below are set once for both sorts of phone, so they don't
    /// go through Own.
    /// </summary>
    public float BannerInitialPollDelay => bannerInitialPollDelay;
    public float BannerRevenuePollInterval => bannerRevenuePollInterval;
    public float BannerForceSwitchInterval => bannerForceSwitchInterval;
    /// <summary>
    /// Distinct drops the second entry if both settings name the same unit: fast "A" and usual "A"
    /// give just "A".
    /// </summary>
    public List<string> BannerAdUnitIds => [.. Units(UseFastBanner, FastBannerId, BannerID.Trim()).Distinct()];

    // Interstitials
    string FastInterstitialId => Own(_androidFastInterstitialAdUnitId, _iosFastInterstitialAdUnitId).Trim();
    public bool UseExtraInterstitialFeatures => Own(_enableAndroidExtraInterstitialFeatures, _enableIosExtraInterstitialFeatures);
    /// <summary>
    /// As with banners, the switch alone isn't enough: without a fast id only the default unit is
    /// used.
    /// </summary>
    public bool UseInterstitialRevenueOptimization => UseExtraInterstitialFeatures && FastInterstitialId != "";
    public float FirstInterstitialTimeout => Own(_androidFirstInterstitialTimeout, _iosFirstInterstitialTimeout);
    public bool UseFirstInterstitialTimeout => FirstInterstitialTimeout > 0;
    public float InterstitialForceSwitchInterval => Own(_androidInterstitialForceSwitchInterval, _iosInterstitialForceSwitchInterval);
    /// <summary>
    /// At 0 or less no unit is forced to give up its turn; the default of 60 switches this on.
    /// </summary>
    public bool InterstitialForceSwitchEnabled => InterstitialForceSwitchInterval > 0;
    public List<string> InterstitialAdUnitIds => Units(UseInterstitialRevenueOptimization, FastInterstitialId, InterstitialID);

    // Rewarded videos
    string FastRewardedVideoId => Own(_androidFastRewardedVideoAdUnitId, _iosFastRewardedVideoAdUnitId).Trim();
    public bool UseExtraRewardedVideoFeatures => Own(_enableAndroidExtraRewardedVideoFeatures, _enableIosExtraRewardedVideoFeatures);
    public bool UseRewardedVideoRevenueOptimization => UseExtraRewardedVideoFeatures && FastRewardedVideoId != "";
    public float FirstRewardedVideoTimeout => Own(_androidFirstRewardedVideoTimeout, _iosFirstRewardedVideoTimeout);
    public bool UseFirstRewardedVideoTimeout => FirstRewardedVideoTimeout > 0;
    public float RewardedVideoForceSwitchInterval => Own(_androidRewardedVideoForceSwitchInterval, _iosRewardedVideoForceSwitchInterval);
    public bool RewardedVideoForceSwitchEnabled => RewardedVideoForceSwitchInterval > 0;
    /// <summary>
    /// Fast unit first if it is in use, otherwise the default one alone.
    /// </summary>
    public List<string> RewardedVideoAdUnitIds => Units(UseRewardedVideoRevenueOptimization, FastRewardedVideoId, RewardedVideoID);

    /// <summary>
    /// The order matters, as the fast unit is to load first: "F" and "U" give F, U with usesFast,
    /// and only U without. The list has at least one entry, though that may be an empty id.
    /// </summary>
    static List<string> Units(bool usesFast, string fast, string usual) => usesFast ? [fast, usual] : [usual];
}
