/*
 * Registers with Tallyho at start-up and, when initialized, starts the Adjust SDK and keeps it
 * informed. Initialize checks the token, starts the SDK with the settings from MakeConfig, applies
 * the consents, subscribes to pauses and the network, and only then reports success. ApplyConsents
 * runs again at each consent update and sends all known answers anew. The delegates set in
 * MakeConfig lead back into this class, for logging, attributions and deep links.
 */
namespace QuillmoorGames;

/// <summary>
/// Speaks to Adjust, which knows where players came from and what they are worth. Here it starts and follows consent, pauses and the
/// network; the events and the player's origin are in the other two files.
/// </summary>
[AddToLoggerConfig("Tallyho-Adjust")]
public sealed partial class AdjustAnalyticsService : Service<AdjustAnalyticsService, Tallyho, TallyhoConfig, TallyhoDebugger>, IAdjustAnalyticsService
{
    const string ADJUST_TEMPLATE_ID = "Jy6PlrM3";

    /// <summary>
    /// Never null: defaults stand in when nothing is stored, so the code below reads it without a
    /// check.
    /// </summary>
    readonly AdjustAnalyticsServiceConfig config = QMUtility.LoadConfig<AdjustAnalyticsServiceConfig>() ?? new();

    public bool SendsData => Adjust.SendsData;

    [StartUp(Phase.BeforeFirstScene)]
    static void Inject() => Instance.RegisterToModule();

    protected override void RegisterToModule() => Tallyho.RegisterService(this);

    protected override void Initialize(Action<InitializationResult> setResult)
    {
        // Comes before any call to Adjust, so nothing is started or subscribed without a token.
        // Fail reports the reason, and setResult isn't called.
        if (config.androidAppToken == "")
        {
            Logger.Error("App Token is invalid.");
            Fail(FailureReason.InvalidConfig);
            return;
        }
        if (App.Link != "") Adjust.ProcessDeeplink(App.Link);
        Adjust.InitSdk(MakeConfig());
        ApplyConsents();
        PauseStateManager.Paused.Subscribe((init, paused) =>
        {
            // Calls marked as init are no change of state, so Adjust isn't told of them.
            if (init) return;
            if (paused) Adjust.OnPause();
            else Adjust.OnResume();
        });
        InternetConnectionManager.NetworkReachabilityChanged += Follow;
        // Follow hears only of changes. Without this, a game started offline would leave Adjust in
        // online mode until the network changed.
        if (InternetConnectionManager.NetworkReachability == Reachability.None) Adjust.SwitchToOfflineMode();
        setResult(InitializationResult.Initialized);
        // Answers given before this point were covered by the call above; this takes care of later
        // ones.
        DataUsageConsentManager.ConsentUpdated += ApplyConsents;
        // Passes on what an earlier run stored, since Adjust reports an attribution only when it
        // changes.
        RestoreTracker();
    }

    /// <summary>
    /// Anything but None counts as online.
    /// </summary>
    static void Follow(Reachability reachability)
    {
        if (reachability == Reachability.None) Adjust.SwitchToOfflineMode();
        else Adjust.SwitchBackToOnlineMode();
    }

    /// <summary>
    /// Adjust accepts the level Suppress only if the constructor is told to allow it, so the third
    /// argument follows the chosen level.
    /// </summary>
    AdjustConfig MakeConfig() => new(config.androidAppToken, config.Environment, config.AdjustLogLevel == AdjustLogLevel.Suppress)
    {
        LogLevel = config.AdjustLogLevel,
        IsSendingInBackgroundEnabled = config.sendInBackground,
        IsDeferredDeeplinkOpeningEnabled = config.launchDeferredDeeplink,
        IsCostDataInAttributionEnabled = config.needsCost,
        IsCoppaComplianceEnabled = config.coppaCompliant,
        IsLinkMeEnabled = config.linkMe,
        DefaultTracker = config.defaultTracker,
        IsPreinstallTrackingEnabled = config.preinstallTracking,
        PreinstallFilePath = config.preinstallFilePath,
        IsPlayStoreKidsComplianceEnabled = config.playStoreKidsApp,
        IsAdServicesEnabled = config.adServicesInfoReading,
        IsIdfaReadingEnabled = config.idfaInfoReading,
        IsSkanAttributionEnabled = config.skAdNetworkHandling,
        AttributionChangedDelegate = OnAttributionChanged,
        EventSuccessDelegate = report => Tell("Event tracked successfully!", report, failed: false),
        EventFailureDelegate = report => Tell("Event tracking failed!", report, failed: true),
        SessionSuccessDelegate = report => Tell("Session tracked successfully!", report, failed: false),
        SessionFailureDelegate = report => Tell("Session tracking failed!", report, failed: true),
        DeferredDeeplinkDelegate = OnDeferredDeeplink,
    };

    /// <summary>
    /// Facts that are null are left out, and WillRetry is made null for a success, where it has no
    /// meaning. A success that carries only a message and an Adid is logged in three lines: what
    /// happened, Message and Adid.
    /// </summary>
    void Tell(string what, AdjustReport report, bool failed)
    {
        (string Name, object? Value)[] facts =
        [
            ("Message", report.Message), ("Timestamp", report.Timestamp), ("Adid", report.Adid), ("EventToken", report.EventToken), ("CallbackId", report.CallbackId),
            ("WillRetry", failed ? report.WillRetry : null), ("JsonResponse", report.JsonResponse),
        ];
        Logger.Debug(what + string.Concat(facts.Where(fact => fact.Value != null).Select(fact => $"\n{fact.Name}: {fact.Value}")));
    }

    // ---- What the player allows. What nobody has answered stays as Adjust has it.

    void ApplyConsents()
    {
        var measurement = DataUsageConsentManager.GetConsent(ADJUST_TEMPLATE_ID);
        // Only Yes is sent as consent; any other known answer is sent as a refusal.
        if (measurement != UserResponse.Unknown)
        {
            Adjust.TrackMeasurementConsent(measurement == UserResponse.Yes);
            Logger.Debug($"Track Measurement Consent: {measurement}");
        }
        ShareWithGoogle();
        // The key is the partner's name at Adjust, the value is the template by which the consent
        // is looked up.
        foreach (var (partner, template) in config.partnerSharingDictonary) ShareWith(partner, template);
    }

    void ShareWithGoogle()
    {
        // Read once, so that what is sent and what is logged agree.
        var (inEea, personalization, userData) = (DataUsageConsentManager.CurrentArea == Area.EuropeEconomicArea, GoogleConsent.AdPersonalization, GoogleConsent.AdUserData);
        var sharing = new AdjustThirdPartySharing();
        // The area gives a definite yes or no, so eea is sent each time, while an unanswered
        // consent is left out. A player in the area who allowed personalization and hasn't
        // answered about user data sends eea = 1 and ad_personalization = 1, and no ad_user_data.
        Add("eea", inEea ? UserResponse.Yes : UserResponse.No);
        Add("ad_personalization", personalization);
        Add("ad_user_data", userData);
        Adjust.TrackThirdPartySharing(sharing);
        Logger.Debug($"Third Party Sharing Settings has set for Google. Ad Personalization Consent = {personalization}; Ad User Data Consent = {userData}; Is EEA User = {inEea}");

        void Add(string key, UserResponse answer)
        {
            if (answer != UserResponse.Unknown) sharing.AddGranularOption("google_dma", key, answer == UserResponse.Yes ? "1" : "0");
        }
    }

    void ShareWith(string partner, string template)
    {
        var answer = DataUsageConsentManager.GetConsent(template);
        // No call at all for an unanswered partner, unlike Google, which is told at least the
        // area.
        if (answer == UserResponse.Unknown) return;
        var sharing = new AdjustThirdPartySharing();
        // One answer covers all three kinds of data: a No for facebook turns off install, events
        // and sessions together.
        foreach (var what in new[] { "install", "events", "sessions" }) sharing.AddPartnerSharingSetting(partner, what, answer == UserResponse.Yes);
        Adjust.TrackThirdPartySharing(sharing);
        Logger.Debug($"Third Party Sharing Settings has set for {partner} ({template}). Consent = {answer}");
    }
}
