/*
 * Starts the Usercentrics SDK and turns its callbacks into the properties and events that
 * DataUsageConsentManager works with. Inject registers the service; later Initialize starts the
 * SDK, OnReady copies its status and asks for the TCF data, and Finish reports success. From then
 * on OnConsentUpdated takes over new answers. The strings and ConsentMap have to be set before
 * ConsentUpdated is raised, because the manager's handler stores and parses them right then.
 */
namespace QuillmoorGames;

/// <summary>Lets the consent platform Usercentrics ask the player, where the law wants it. It is used if its settings are there.</summary>
[AddToLoggerConfig("DUCM - Usercentrics")]
public sealed class UsercentricsDataUsageConsentService
    : Service<UsercentricsDataUsageConsentService, DataUsageConsentManager, DataUsageConsentConfig, DataUsageConsentDebugger>, IDataUsageConsentService
{
    /// <summary>
    /// Without the asset this gives a config with empty ids instead of null, so Inject loads the
    /// asset itself to see whether it exists.
    /// </summary>
    public static UsercentricsDataUsageConsentServiceConfig ServiceConfig => QMUtility.LoadConfig<UsercentricsDataUsageConsentServiceConfig>() ?? new();

    public event Action? BasicConsentFormClosed, AdvancedConsentFormClosed, ConsentUpdated;

    public Dictionary<string, bool> ConsentMap { get; private set; } = [];
    public string TCString { get; private set; } = "";
    public string ACString { get; private set; } = "";
    public string USPString { get; private set; } = "";
    public bool IsConsentRequiredInThisLocation { get; private set; }
    public bool ShouldCollectConsent { get; private set; }
    public Area? CurrentArea { get; private set; }
    public string CountryCode { get; private set; } = "";
    public string RegionCode { get; private set; } = "";

    /// <summary>
    /// Has to come before the manager's own start, which is after the first scene:
    /// InitializeService looks for a service there and otherwise takes the default flow.
    /// </summary>
    [StartUp(Phase.BeforeFirstScene)]
    static void Inject()
    {
        if (QMUtility.LoadConfig<UsercentricsDataUsageConsentServiceConfig>() != null) Instance.RegisterToModule();
    }

    protected override void RegisterToModule() => DataUsageConsentManager.RegisterService(this);

    protected override void Initialize(Action<InitializationResult> setResult)
    {
        if (InternetConnectionManager.NetworkReachability == Reachability.None)
        {
            Fail(FailureReason.NoInternet);
            return;
        }
        // The catch below covers what the call itself throws; errors that the SDK reports by
        // callback arrive in OnError. Both end as a third-party failure.
        try { Usercentrics.Initialize(ServiceConfig.RulesetID, ServiceConfig.SettingsID, ServiceConfig.Options, status => OnReady(status, setResult), OnError); }
        catch (Exception e)
        {
            e.Log("Error occurred while initializing Usercentrics");
            Fail(FailureReason.ThirdParty);
        }
    }

    void OnError(string message)
    {
        Logger.Error(message);
        Fail(FailureReason.ThirdParty);
    }

    void OnReady(UsercentricsStatus status, Action<InitializationResult> setResult)
    {
        (ShouldCollectConsent, IsConsentRequiredInThisLocation) = (status.ShouldCollectConsent, status.BannerRequiredAtLocation);
        (CountryCode, RegionCode) = (status.CountryCode, status.RegionCode);
        Logger.Debug($"Consent required: {ShouldCollectConsent}");
        Logger.Debug($"Consent required in this location: {IsConsentRequiredInThisLocation}");
        Logger.Debug($"Country code: {CountryCode}");
        Logger.Debug($"Region code: {RegionCode}");
        // Null is kept apart from Area.Safe: it lets the manager's CurrentArea fall back to its
        // own lookup, which DefaultConsentFlow starts only if this is null.
        CurrentArea = Usercentrics.GetCmpData() switch
        {
            null => null,
            UsercentricsVariant.CCPA => Area.California,
            UsercentricsVariant.TCF => Area.EuropeEconomicArea,
            _ => Area.Safe,
        };
        if (CurrentArea == null) Logger.Warn("CMP Data is null");
        Logger.Debug($"Current area: {(CurrentArea is { } area ? area : "Unknown")}");
        Usercentrics.GetTCFData(text => Finish(text, status, setResult));
    }

    void Finish(string tcString, UsercentricsStatus status, Action<InitializationResult> setResult)
    {
        // A second pass would subscribe the handlers again, and each new answer would then be
        // applied twice.
        if (Ready) return;                              // once is enough
        TCString = tcString;
        // Null means that the SDK has no such text, and the value from before stays, so the
        // property isn't set to null.
        ACString = Usercentrics.GetAdditionalConsentModeData() ?? ACString;
        USPString = Usercentrics.GetUSPData() ?? USPString;
        // Done before setResult, so the manager has stored and parsed these answers when it goes
        // on. If the form is still to be shown, the answers come through OnConsentUpdated instead.
        if (!ShouldCollectConsent && IsConsentRequiredInThisLocation) ApplyConsents(status.Consents);      // the player answered in an earlier run
        Usercentrics.SubscribeOnConsentUpdated(OnConsentUpdated);
        Usercentrics.SubscribeOnConsentMediation(applied => Logger.Debug($"Consent mediation event: {string.Join(", ", applied)}"));
        setResult(InitializationResult.Initialized);
    }

    void OnConsentUpdated(UsercentricsConsents now)
    {
        Logger.Debug($"Controller ID: {now.ControllerId}");
        Logger.Debug($"TC String: {now.TCString}, AC String: {now.ACString}, USP String: {now.USPString}");
        (TCString, ACString, USPString) = (now.TCString, now.ACString, now.USPString);
        ApplyConsents(now.Services);
    }

    void ApplyConsents(Dictionary<string, bool> consents)
    {
        // A copy, so that later changes to the dictionary passed in don't alter the answers kept
        // here.
        ConsentMap = new(consents);
        ConsentUpdated.Raise();
        Logger.Debug(consents.Count == 0 ? "Consents are empty" : $"Consents ({consents.Count}):\n{string.Join('\n', consents)}");
    }

    public void ShowBasicConsentForm()
    {
        Logger.Debug("Showing first layer...");
        Usercentrics.ShowFirstLayer(() =>
        {
            Logger.Debug("First layer closed.");
            // The manager's CmpConsentFlow waits for this event to finish its start; the choices
            // themselves come through OnConsentUpdated.
            BasicConsentFormClosed.Raise();
        });
    }

    public void ShowAdvancedConsentForm()
    {
        Logger.Debug("Showing second layer...");
        var options = ServiceConfig.Options;
        Usercentrics.ShowSecondLayer(new(options.AndroidStatusBarColor, options.AndroidDisableSystemBackButton, FullScreen: true, ShowCloseButton: true), () =>
        {
            Logger.Debug("Second layer closed.");
            AdvancedConsentFormClosed.Raise();
        });
    }

    public void LogTCFData() => Usercentrics.GetTCFData(text => Logger.Debug($"TCF Data:\n{text}"));

    public void LogACData()
    {
        // Without additional consent data nothing is logged.
        if (Usercentrics.GetAdditionalConsentModeData() is { } text) Logger.Debug($"AC Data:\n{text}");
    }
}
