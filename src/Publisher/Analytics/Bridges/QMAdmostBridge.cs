/*
 * Starts AMRSDK as soon as the consent can be read. Inject sets off Initialize, which waits for
 * DataUsageConsentManager; Start turns the configuration and the consent into flags, and
 * OnInitialized reports the outcome through setResult or Fail. The id from Adjust is passed on
 * only after a success, and the reported result doesn't wait for it.
 */
namespace QuillmoorGames;

/// <summary>Starts the ad network Admost, once the player has been asked what it may do.</summary>
[AddToLoggerConfig("Admost Bridge")]
public sealed class QMAdmostBridge : SDKBridge<QMAdmostBridge>
{
    const string ADMOST_TEMPLATE_ID = "Dw8tBVuw1-ixeG";

    /// <summary>For a game that is made for children.</summary>
    public static bool IsChildApp { get; set; }

    [StartUp(Phase.AfterFirstScene)]
    static void Inject() => Instance.Initialize();

    protected override void Initialize(Action<InitializationResult> setResult)
    {
        if (!DataUsageConsentManager.Instance.Ready) Logger.Info("DataUsageConsentManager is required for QMAdmostBridge. Will continue after DataUsageConsentManager initialization");
        DataUsageConsentManager.Instance.WhenReady(_ => Start(setResult));
    }

    void Start(Action<InitializationResult> setResult)
    {
        var config = QMUtility.LoadConfig<AdmostConfig>();
        // A missing configuration and an empty id both end here with InvalidConfig, but only the
        // empty id is logged as an error.
        if (config is not { AndroidAppId: not "" })
        {
            if (config != null) Logger.Error("Application ID is invalid!");
            Fail(FailureReason.InvalidConfig);
            return;
        }
        var (consent, area) = (DataUsageConsentManager.GetConsent(ADMOST_TEMPLATE_ID), DataUsageConsentManager.CurrentArea);
        Logger.Info($"Admost consent: {consent}");
        // An unknown consent goes in as null, which keeps it apart from the "0" of a refusal: a
        // player in California who said yes gives "1", "0", "1", one without an answer gives null,
        // "0", "1".
        AMRSDK.startWithConfig(new(config.AndroidAppId, Flag(IsChildApp), config.IsHuaweiApp, config.IsApiHttps,
            consent == UserResponse.Unknown ? null : Flag(consent == UserResponse.Yes), Flag(area == Area.EuropeEconomicArea), Flag(area == Area.California)),
            (works, error) => OnInitialized(works, error, setResult));
    }

    static string Flag(bool value) => value ? "1" : "0";

    void OnInitialized(bool works, string error, Action<InitializationResult> setResult)
    {
        if (Answered) return;
        if (!works)
        {
            Logger.Error($"OnInitialized: {error}");
            Fail(FailureReason.ThirdParty);
            return;
        }
        Logger.Info("OnInitialized");
        setResult(InitializationResult.Initialized);
        Adjust.GetAdid(id =>
        {
            AMRSDK.setAdjustUserId(id);
            Logger.Debug($"Admost SDK adjust user id: {id}");
        });
    }
}
