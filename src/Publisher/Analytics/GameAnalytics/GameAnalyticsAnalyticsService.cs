/*
 * Starts GameAnalytics and holds back what the player hasn't allowed. Initialize reads the
 * consent, follows its changes and waits for the bridge, whose result becomes the service's own.
 * Events go through Send, or straight through WhenAllowed, and share the allowed flag that
 * ApplyConsent keeps current.
 */
namespace QuillmoorGames;

/// <summary>Reports to GameAnalytics. What comes before its start waits for it. The events are in GameAnalyticsAnalyticsService.Events.cs.</summary>
[AddToLoggerConfig("Tallyho-GameAnalytics")]
public sealed partial class GameAnalyticsAnalyticsService : Service<GameAnalyticsAnalyticsService, Tallyho, TallyhoConfig, TallyhoDebugger>, IGameAnalyticsService
{
    bool allowed;

    public bool SendsData => GameAnalytics.SendsData;

    [StartUp(Phase.BeforeFirstScene)]
    static void Inject() => Instance.RegisterToModule();

    protected override void RegisterToModule() => Tallyho.RegisterService(this);

    protected override void Initialize(Action<InitializationResult> setResult)
    {
        // Comes before the bridge, so that the flag is set when waiting events run.
        ApplyConsent();
        DataUsageConsentManager.ConsentUpdated += ApplyConsent;
        AwaitBridge(QMGameAnalyticsBridge.Instance, setResult);
    }

    void ApplyConsent()
    {
        var consent = DataUsageConsentManager.GetConsent(ModuleConfig!.GameAnalyticsTemplateId);
        allowed = consent == UserResponse.Yes;
        GameAnalytics.SetCollectionEnabled(allowed);
        Logger.Info($"GameAnalytics consent: {consent}");
    }

    /// <summary>Whatever the SDK makes of the answer, it isn't told what the player doesn't allow at that time.</summary>
    void WhenAllowed(Action action, string method) => WhenInitialized(() =>
    {
        // The answer counts at the time of running, not of the call. An event refused here is
        // dropped, not kept for a later Yes.
        if (allowed) action();
    }, method);

    void Send(string method, Action action, Dictionary<string, object>? fields, params object?[] values) => WhenAllowed(() =>
    {
        // Runs before the logging, so a call that throws leaves no line claiming it was sent.
        action();
        Logger.Debug($"{method}, {string.Join(", ", values.Where(value => value != null))}{(fields == null ? "" : "\n")}{ParametersToString(fields)}");
    }, method);

    /// <summary>
    /// Skips null values, which affects only the log: a = 1 and b = null give "Parameters:" and "a:
    /// 1".
    /// </summary>
    internal static string ParametersToString(Dictionary<string, object>? parameters) =>
        parameters == null ? "" : $"Parameters:\n{string.Concat(parameters.Where(parameter => parameter.Value != null).Select(parameter => $"{parameter.Key}: {parameter.Value}\n"))}";
}
