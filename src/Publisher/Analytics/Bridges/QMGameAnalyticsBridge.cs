namespace QuillmoorGames;

/// <summary>Starts GameAnalytics; on phones of one maker after its question whether the player may be followed.</summary>
[AddToLoggerConfig("GameAnalytics Bridge")]
public sealed class QMGameAnalyticsBridge : SDKBridge<QMGameAnalyticsBridge>
{
    /// <summary>Raised with the answer to that question.</summary>
    public static EventList AttAuthorized = new(), AttRestricted = new(), AttDenied = new(), AttNotDetermined = new();

    [StartUp(Phase.BeforeFirstScene)]
    static void Inject() => Instance.Initialize();

    protected override void Initialize(Action<InitializationResult> setResult)
    {
        void Begin() => GameAnalytics.Initialize(() => setResult(InitializationResult.Initialized));
        if (!OperatingSystem.IsIOS()) Begin();
        else
            GameAnalytics.RequestTrackingAuthorization(answer =>
            {
                (answer switch
                {
                    TrackingAuthorization.Authorized => AttAuthorized,
                    TrackingAuthorization.Restricted => AttRestricted,
                    TrackingAuthorization.Denied => AttDenied,
                    _ => AttNotDetermined,
                }).Raise();
                Begin();
            });
    }
}
