/*
 * Starts the module in steps, each waiting for the one before: a service must be registered,
 * Zephyr ready and, if the service sends data, consent settled. Then the service itself is
 * started, and its result decides whether the five formats are attached to it and the first ads
 * loaded. Afterwards the module only reacts: a returning network reloads what is missing, and a
 * closed rewarded video can push back the next interstitial. The formats reach each other and the
 * service through the static properties here.
 */
namespace QuillmoorGames;

/// <summary>
/// The ad module. The game shows ads through its formats and never talks to the mediation service. Here is how it starts; what it
/// remembers is in Marquee.Store.cs.
/// </summary>
[AddToLoggerConfig("Marquee")]
public sealed partial class Marquee : Module<Marquee, MarqueeConfig, MarqueeDebugger>
{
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

    /// <summary>Whether ads can be had just now, as far as it depends on the network.</summary>
    public static bool Online => Config is { InternetRequired: false } || InternetConnectionManager.NetworkReachability != Reachability.None;

    /// <summary>
    /// Every format that takes the whole screen has to be listed: TryShow looks here for one that
    /// already has it, and the banner comes back only when none has.
    /// </summary>
    internal static FullScreenAd[] FullScreenAds => [Interstitial, RewardedVideo, AppOpen];

    /// <summary>Whether this device is one of those that the configuration lists.</summary>
    public static bool IsTesterDevice { get => Instance.isTesterDevice; private set => Instance.isTesterDevice = value; }
    bool isTesterDevice;

    [StartUp(Phase.BeforeFirstScene)]
    static void Inject()
    {
        if (Config is { } config) Zephyr.RegisterConfig(config);
        GlobalEventsManager.Save.Subscribe(SaveHoard);
        Instance.SetUp();
    }

    /// <summary>The first one stays.</summary>
    public static void RegisterService(IMediationService<IMediationServiceConfig> service)
    {
        // Registering the same object twice changes nothing and gives no warning; a different one
        // is only named in the warning below.
        Instance.service ??= service;
        var used = Instance.service.GetType().Name;
        Instance.Logger.Debug($"Registering Service: {used}");
        if (Instance.service != service) Instance.Logger.Warn($"{service.GetType().Name} isn't used, since {used} was first. The settings of one of them have to go.");
    }

    /// <summary>That of the mediation service.</summary>
    public static void OpenDebugMenu() => Service?.OpenDebugMenu();

    protected override void Initialize(Action<InitializationResult> setResult)
    {
        // RegisterService must have run by now. A service that comes later is stored, but this
        // start has already been reported as failed.
        if (service == null)
        {
            FailureReason = FailureReason.NoService;
            setResult(InitializationResult.FailedToInitialize);
            Logger.Error("There isn't any marquee service registered. Please import a marquee service");
            return;
        }
        if (!Zephyr.Instance.Ready) Logger.Info("Zephyr is required for Marquee. Will continue after Zephyr initialization");
        Zephyr.Instance.WhenReady(_ =>
        {
            CheckTesterDevice();
            // Consent is waited for only if the service sends data. That the manager is ready
            // doesn't mean the player has answered, so InitializeService checks the answer itself.
            if (service.SendsData) DataUsageConsentManager.Instance.WhenReady(_ => InitializeService(setResult));
            else InitializeService(setResult);
        });
    }

    /// <summary>A service that sends data has to know what the player says to that. Who says no gets ads that don't use it.</summary>
    void InitializeService(Action<InitializationResult> setResult)
    {
        var name = service!.GetType().Name;
        // Only Unknown stops the start. A refusal goes on, and so does a service that sends no
        // data, whatever the answer is.
        if (service.SendsData && DataUsageConsentManager.UserConsent == UserResponse.Unknown)
        {
            Logger.Warn($"{name} isn't started, since the player hasn't been asked what may be sent.");
            setResult(InitializationResult.FailedToInitialize);
            return;
        }
        Logger.Debug($"Initializing Service: {name}");
        // The handler may be called while the service is still starting; it returns early until
        // the service is ready.
        InternetConnectionManager.NetworkReachabilityChanged += OnNetworkReachabilityChanged;
        service.Initialize();
        service.WhenReady(result => OnServiceReady(result, setResult));
    }

    void OnServiceReady(InitializationResult result, Action<InitializationResult> setResult)
    {
        if (result == InitializationResult.FailedToInitialize) Logger.Error($"{service!.GetType().Name} Service initialization failed.");
        setResult(result);                              // first, since the formats are disabled until the module is ready
        if (result == InitializationResult.FailedToInitialize) return;

        Logger.Debug("Initializing ads...");
        IAd[] formats = [banner, interstitial, rewardedVideo, appOpen, mrec];
        // Has to come before the loads below, since this is where the formats subscribe to the
        // service's ads; a result told earlier would reach nobody. A format that the service
        // doesn't offer only logs that it is disabled.
        foreach (var format in formats) format.Initialize();
        MarqueeFullscreenAdWrapper.Initialize();

        var config = Config!;
        // With a cap of 0 or less nothing is subscribed. Otherwise the wait applies after each
        // closed video, whether or not the reward was earned.
        if (config.RewardedVideoInterstitialCap > 0) rewardedVideo.Closed += _ => HandleInterstitialRewardedCap();
        // The mrec has no such setting, so no load of it begins here.
        LoadIf(config.AutoLoadBannerAfterInit, banner, "AutoLoadBannerAfterInit", "banner");
        LoadIf(config.AutoLoadInterstitialAfterInit, interstitial, "AutoLoadInterstitialAfterInit", "interstitial");
        LoadIf(config.AutoLoadAppOpenAfterInit, appOpen, "AutoLoadAppOpenAfterInit", "app open");
        LoadIf(config.AutoLoadRewardedVideoAfterInit, rewardedVideo, "AutoLoadRewardedVideoAfterInit", "rewarded video");
    }

    void LoadIf(bool wanted, IAd format, string setting, string name)
    {
        if (!wanted) return;
        Logger.Debug($"{setting} is enabled. Loading {name} automatically.");
        format.Load();
    }

    void CheckTesterDevice() => AdIdUtility.FetchAndDo(id =>
    {
        // Nothing waits for this answer, so IsTesterDevice stays false until it arrives. A null or
        // empty identifier never matches, even if the list holds an empty entry.
        IsTesterDevice = !string.IsNullOrEmpty(id) && Config!.TestDeviceIds.Contains(id);
        Logger.Debug(string.IsNullOrEmpty(id) ? "Ad ID is invalid." : IsTesterDevice ? "Ad ID is in the testers list." : "Ad ID isn't in the testers list.");
    });

    void OnNetworkReachabilityChanged(Reachability reachability)
    {
        var online = reachability != Reachability.None;
        Logger.Debug($"Game is {(online ? "ONLINE" : "OFFLINE")}");
        // Formats don't retry a failed load while Online is false, so without this handler they
        // would stay empty after the network returns.
        if (!online || !service!.Ready) return;
        // The banner is judged by IsLoaded alone, even while it is showing. The others are left
        // alone while on the screen; a full-screen ad loads its successor after closing if its
        // setting says so.
        Reload(!banner.IsLoaded, banner, "banner");
        Reload(!interstitial.IsShowing && !interstitial.IsLoaded, interstitial, "interstitial");
        Reload(!appOpen.IsShowing && !appOpen.IsLoaded, appOpen, "app open");
        Reload(!mrec.IsShowing && !mrec.IsLoaded, mrec, "mrec");
        Reload(!rewardedVideo.IsShowing && !rewardedVideo.IsLoaded, rewardedVideo, "rewarded video");
    }

    void Reload(bool needed, IAd format, string name)
    {
        if (!needed) return;
        Logger.Debug($"Reloading {name} after being online");
        format.Load();
    }

    /// <summary>After a rewarded video, the next interstitial waits at least this long. It never comes earlier for it.</summary>
    void HandleInterstitialRewardedCap()
    {
        var earliest = DateTimeUtility.UtcNow.AddSeconds(Config!.RewardedVideoInterstitialCap);
        // With a cap of 30 seconds, an interstitial due in 10 seconds moves to 30, while one due
        // in 50 stays where it is.
        if (earliest > interstitial.NextShowTime) interstitial.NextShowTime = earliest;
    }
}
