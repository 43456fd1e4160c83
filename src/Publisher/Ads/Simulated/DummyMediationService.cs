/*
 * Offers Marquee one simulated ad of each kind. At start-up it registers itself if the game has a
 * DummyMediationServiceConfig. The ads hold on to this service and read its settings and logger
 * through it, so all of them follow the same config object. Initialization waits for nothing and
 * reports the configured result at once.
 */
namespace QuillmoorGames;

/// <summary>A mediation service without any ad network, which a desktop doesn't have. It shows a panel of our own.</summary>
[AddToLoggerConfig("Marquee-Dummy")]
public sealed class DummyMediationService : Service<DummyMediationService, Marquee, MarqueeConfig, MarqueeDebugger>,
    IMediationService<DummyMediationServiceConfig>, IAppOpenAdHandler, IMrecAdHandler
{
    public DummyMediationServiceConfig ServiceConfig { get; } = QMUtility.LoadConfig<DummyMediationServiceConfig>() ?? new();
    public string SDKVersion => "1.0.0";
    public bool SendsData => false;
    public bool InternetRequired => ServiceConfig.InternetRequired;

    public IAdPartialScreen Banner { get; }
    public IAdFullScreen Interstitial { get; }
    public IAdFullScreen RewardedVideo { get; }
    public IAdFullScreen AppOpen { get; }
    public IAdPartialScreen Mrec { get; }

    public DummyMediationService()
    {
        // Property initializers run before this body, so ServiceConfig is already set when the ads
        // receive the service.
        Banner = new DummyBannerAd(this);
        Interstitial = new DummyInterstitialAd(this);
        RewardedVideo = new DummyRewardedVideoAd(this);
        AppOpen = new DummyAppOpenAd(this);
        Mrec = new DummyMrecAd(this);
    }

    [StartUp(Phase.BeforeFirstScene)]
    static void Inject()
    {
        // The stored config is the switch. It is looked up again because ServiceConfig falls back
        // to defaults and can't tell whether there was one.
        if (QMUtility.LoadConfig<DummyMediationServiceConfig>() != null) Instance.RegisterToModule();
    }

    protected override void RegisterToModule() => Marquee.RegisterService(this);

    protected override void Initialize(Action<InitializationResult> setResult) =>
        setResult(ServiceConfig.InitializeSuccessfully ? InitializationResult.Initialized : InitializationResult.FailedToInitialize);

    public void OpenDebugMenu() { }
}
