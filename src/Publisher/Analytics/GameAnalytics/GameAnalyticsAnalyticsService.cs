namespace QuillmoorGames;

/// <summary>Reports to GameAnalytics. What comes before its start waits for it. The events are in GameAnalyticsAnalyticsService.Events.cs.</summary>
[AddToLoggerConfig("Tallyho-GameAnalytics")]
public sealed partial class GameAnalyticsAnalyticsService : Service<GameAnalyticsAnalyticsService, Tallyho, TallyhoConfig, TallyhoDebugger>, IGameAnalyticsService
{
    public bool SendsData => GameAnalytics.SendsData;

    [StartUp(Phase.BeforeFirstScene)]
    static void Inject() => Instance.RegisterToModule();

    protected override void RegisterToModule() => Tallyho.RegisterService(this);

    protected override void Initialize(Action<InitializationResult> setResult) => AwaitBridge(QMGameAnalyticsBridge.Instance, setResult);

    void Send(string method, Action action, Dictionary<string, object>? fields, params object?[] values) => WhenInitialized(() =>
    {
        action();
        Logger.Debug($"{method}, {string.Join(", ", values.Where(value => value != null))}{(fields == null ? "" : "\n")}{ParametersToString(fields)}");
    }, method);

    internal static string ParametersToString(Dictionary<string, object>? parameters) =>
        parameters == null ? "" : $"Parameters:\n{string.Concat(parameters.Where(parameter => parameter.Value != null).Select(parameter => $"{parameter.Key}: {parameter.Value}\n"))}";
}
