/*
 * Connects the module with the MAX SDK. At start-up it registers itself if there are settings;
 * Initialize then prepares the SDK, waits for the consent manager and starts it. The rest happens
 * in OnSdkInitializedEvent, which passes on consent, makes and initializes the ads, and only then
 * reports the result through the kept callback. Until that event Banner, Interstitial and
 * RewardedVideo are null, while AppOpen and Mrec exist from the beginning.
 */
using static QuillmoorGames.MaxSdkBase;
namespace QuillmoorGames.MarqueeModule.Services.Applovin;

/// <summary>Gets the ads of many networks through MAX. It is used when its settings are in content/assets/Config.</summary>
[AddToLoggerConfig("Marquee-Applovin")]
public sealed class ApplovinMediationService : Service<ApplovinMediationService, Marquee, MarqueeConfig, MarqueeDebugger>,
    IMediationService<ApplovinMediationServiceConfig>, IAppOpenAdHandler, IMrecAdHandler
{
    /// <summary>The consent platform's name of this service.</summary>
    const string APPLOVIN_TEMPLATE_ID = "fHczTMzX8";

    /// <summary>
    /// Kept from Initialize until the SDK answers; the empty action stands in before that.
    /// </summary>
    Action<InitializationResult> initEvent = _ => { };

    /// <summary>
    /// Falls back to empty settings, so it isn't null; their empty key then makes Initialize fail.
    /// </summary>
    public ApplovinMediationServiceConfig ServiceConfig { get; } = QMUtility.LoadConfig<ApplovinMediationServiceConfig>() ?? new();
    public string SDKVersion => MaxSdk.Version;
    public bool SendsData => MaxSdk.SendsData;

    public IAdFullScreen AppOpen { get; } = new AppOpenAd();
    public IAdPartialScreen Mrec { get; } = new MrecAd();

    // These choose among several units, which are known when the SDK has started
    public IAdPartialScreen Banner { get; private set; } = null!;
    public IAdFullScreen Interstitial { get; private set; } = null!;
    public IAdFullScreen RewardedVideo { get; private set; } = null!;

    /// <summary>
    /// Returns before it touches Instance when there are no settings, so the module isn't given
    /// this service.
    /// </summary>
    [StartUp(Phase.BeforeFirstScene)]
    static void Inject()
    {
        if (QMUtility.LoadConfig<ApplovinMediationServiceConfig>() is not { } config) return;
        Zephyr.RegisterConfig(config);
        Instance.RegisterToModule();
    }

    protected override void RegisterToModule() => Marquee.RegisterService(this);

    public void OpenDebugMenu() => MaxSdk.ShowMediationDebugger();

    protected override void Initialize(Action<InitializationResult> setResult)
    {
        initEvent = setResult;
        if (string.IsNullOrEmpty(ServiceConfig.ApplicationID))
        {
            Logger.Error("Application ID is invalid!");
            // Set before the result is reported, so that whoever receives it can already read the
            // reason.
            FailureReason = FailureReason.InvalidConfig;
            setResult(InitializationResult.FailedToInitialize);
            return;
        }
        // Subscribed before InitializeSdk is called, so the answer can't be missed.
        MaxSdkCallbacks.OnSdkInitializedEvent += OnSdkInitializedEvent;
        MaxSdk.SetVerboseLogging(ServiceConfig.VerboseLogging);
        MaxSdk.SetSdkKey(ServiceConfig.ApplicationID);
        // The id comes through a callback, and the start of the SDK doesn't wait for it.
        Adjust.GetAdid(id =>
        {
            Logger.Debug($"MaxSdk user id set to: {id}");
            MaxSdk.SetUserId(id);
        });
        if (!DataUsageConsentManager.Instance.Ready)
            Logger.Warn("DataUsageConsentManager is required for ApplovinMediationService. Will continue after DataUsageConsentManager initialization");
        // The check above only warns; this is what holds the SDK back until consent can be read.
        DataUsageConsentManager.Instance.WhenReady(_ => MaxSdk.InitializeSdk());
    }

    void OnSdkInitializedEvent(SdkConfiguration configuration)
    {
        MaxSdkCallbacks.OnSdkInitializedEvent -= OnSdkInitializedEvent;         // an SDK that says so twice has started once
        Logger.Debug($"Initialized: {configuration.IsSuccessfullyInitialized}");
        Logger.Debug($"Consent Status: {configuration.ConsentDialogState}");
        Logger.Debug($"Country Code: {configuration.CountryCode}");
        MaxSdk.SetMuted(ServiceConfig.MuteAudio);
        MaxSdk.SetCreativeDebuggerEnabled(Marquee.IsTesterDevice);
        if (Marquee.IsTesterDevice && Marquee.Config is { OpenMediationDebuggerOnTestDevices: true }) OpenDebugMenu();
        SetConsent();
        // Made before the result is reported and even if the SDK failed, so listeners to initEvent
        // find no null here.
        Banner = new BusinessBannerAd();
        Interstitial = new BusinessInterstitialAd();
        RewardedVideo = new BusinessRewardedVideoAd();
        foreach (var ad in new IAd[] { Banner, Interstitial, RewardedVideo, AppOpen, Mrec }) ad.Initialize();
        initEvent(configuration.IsSuccessfullyInitialized ? InitializationResult.Initialized : InitializationResult.FailedToInitialize);
        // Consent was set once above; this passes on later answers, but only to an SDK that has
        // started.
        if (configuration.IsSuccessfullyInitialized) DataUsageConsentManager.ConsentUpdated += SetConsent;
    }

    /// <summary>Tells the SDK what the player allows, as far as he has answered.</summary>
    public void SetConsent()
    {
        var consent = DataUsageConsentManager.GetConsent(APPLOVIN_TEMPLATE_ID);
        // An unanswered question leaves the SDK's own state alone: Yes sends true, any other known
        // answer false.
        if (consent != UserResponse.Unknown) MaxSdk.SetHasUserConsent(consent == UserResponse.Yes);
        Logger.Debug($"Applovin consent: {consent}");
    }
}
