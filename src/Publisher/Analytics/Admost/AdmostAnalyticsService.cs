/*
 * Passes AdMob revenue and in-app purchases on to the Admost SDK. Whether it is initialized
 * depends on QMAdmostBridge: success is reported only when the bridge is up, and that may follow a
 * failure. The sending methods go through WhenInitialized, so the SDK is called only from there.
 */
namespace QuillmoorGames;

/// <summary>Reports to the ad network Admost what others earned.</summary>
[AddToLoggerConfig("Tallyho-Admost")]
public sealed class AdmostAnalyticsService : Service<AdmostAnalyticsService, Tallyho, TallyhoConfig, TallyhoDebugger>, IAdmostAnalyticsService
{
    /// <summary>
    /// From the format names of our ads to those of the SDK. Upper and lower case matter, and MREC
    /// is counted as a banner.
    /// </summary>
    static readonly Dictionary<string, AMRAdFormat> formats = new()
    {
        ["BANNER"] = AMRAdFormat.BANNER,
        ["INTER"] = AMRAdFormat.INTER,
        ["REWARDED"] = AMRAdFormat.REWARDED,
        ["MREC"] = AMRAdFormat.BANNER,
        ["APPOPEN"] = AMRAdFormat.APPOPEN,
        ["LEADER"] = AMRAdFormat.LEADER,
    };

    public bool SendsData => AMRSDK.SendsData;

    [StartUp(Phase.BeforeFirstScene)]
    static void Inject() => Instance.RegisterToModule();

    protected override void RegisterToModule() => Tallyho.RegisterService(this);

    /// <summary>A bridge that comes up after a failure, or after the time-out, still counts.</summary>
    protected override void Initialize(Action<InitializationResult> setResult)
    {
        // Set up before the bridge is awaited, so that a failure reported at once is logged too.
        WhenFailedToInitialize(() => Logger.Info($"Initialized with failure. Reason: {FailureReason}"));
        AwaitBridge(QMAdmostBridge.Instance, result =>
        {
            // This doesn't end the matter: the next line is reached after any result, so a bridge
            // that comes up later still leads to Initialized.
            if (result == InitializationResult.FailedToInitialize) Fail(FailureReason.ThirdParty);
            QMAdmostBridge.Instance.WhenInitialized(() => setResult(InitializationResult.Initialized));
        });
    }

    public void TrackAdmobRevenue(string adFormat, double revenue, string placementId, string adUnitId)
    {
        // The format is looked up before WhenInitialized, so an unknown one is logged right at the
        // call and nothing is sent.
        if (formats.TryGetValue(adFormat, out var format)) WhenInitialized(() => AMRSDK.trackAdmobMediationRevenue(format, revenue, placementId, adUnitId), "TrackAdmobRevenue");
        else this.Error($"{adFormat} is not recognized. Failed to send admob mediation revenue.");
    }

    public void SendIapEvent(AdmostIapEventArgs purchase) =>
        WhenInitialized(() => AMRSDK.trackIAPForAndroid(purchase.identifier, (decimal)purchase.localPrice, purchase.isoCurrencyCode), "SendIapEvent");

    public void SendCustom(string eventName, Dictionary<string, object>? parameters = null) =>
        WhenInitialized(() => Logger.Warn("Sending custom events is not available"), "SendCustom");
}
