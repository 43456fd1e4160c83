namespace QuillmoorGames;

/// <summary>The ad module. The game shows ads through its formats and never talks to the mediation service.</summary>
public sealed class Marquee : Module<Marquee, MarqueeConfig, MarqueeDebugger>
{
    public override ILog Logger { get; } = LogManager.GetLogger("Marquee");

    readonly BannerAd banner = new();
    readonly InterstitialAd interstitial = new();
    readonly RewardedVideoAd rewardedVideo = new();
    readonly AppOpenAd appOpen = new();
    readonly MrecAd mrec = new();
    IMediationService<IMediationServiceConfig>? service;

    public static BannerAd Banner => Instance.banner;
    public static InterstitialAd Interstitial => Instance.interstitial;
    public static RewardedVideoAd RewardedVideo => Instance.rewardedVideo;
    public static AppOpenAd AppOpen => Instance.appOpen;
    public static MrecAd Mrec => Instance.mrec;
    public static IMediationService<IMediationServiceConfig>? Service => Instance.service;

    /// <summary>Whether the game runs for the first time. It ends when the first save is asked for.</summary>
    public static bool FirstSession => true;

    [StartUp(Phase.BeforeFirstScene)]
    static void Inject() => Instance.SetUp();

    /// <summary>The first one stays.</summary>
    public static void RegisterService(IMediationService<IMediationServiceConfig> service)
    {
        Instance.service ??= service;
        Instance.Logger.Debug($"Registering Service: {Service!.GetType().Name}");
    }

    protected override void Initialize(Action<InitializationResult> setResult) => setResult(InitializationResult.FailedToInitialize);
}
