/*
 * Queues the start of CloudServices on MainThreadDispatcher, where an exception or a state other
 * than Initialized ends in Fail and a success in setResult. The id from Adjust is asked for last
 * and only after a success, so the reported result doesn't wait for it.
 */
namespace QuillmoorGames;

/// <summary>Starts the cloud services of the engine's maker. Nothing here waits for them.</summary>
[AddToLoggerConfig("CloudServicesBridge")]
public sealed class QMCloudServicesBridge : SDKBridge<QMCloudServicesBridge>
{
    [StartUp(Phase.AfterFirstScene)]
    static void Init() => Instance.Initialize();

    protected override void Initialize(Action<InitializationResult> setResult) => MainThreadDispatcher.Instance.Enqueue(() =>
    {
        try { CloudServices.Start("production", state => Finish(state, setResult)); }
        catch (Exception e)
        {
            Logger.Error("The cloud services threw an error while they started.", e);
            Fail(FailureReason.ThirdParty);
        }
    });

    void Finish(CloudServicesState state, Action<InitializationResult> setResult)
    {
        // Once an answer has been given, a further callback stops here, so neither the result nor
        // the request for the id is repeated.
        if (Answered) return;
        if (state != CloudServicesState.Initialized)
        {
            Logger.Error($"The cloud services are {state} after their start.");
            Fail(FailureReason.ThirdParty);
            return;
        }
        Logger.Info("The cloud services are initialized.");
        setResult(InitializationResult.Initialized);
        Adjust.GetAdid(id =>
        {
            CloudServices.SetExternalUserId(id);
            Logger.Debug($"External user ID: {id}");
        });
    }
}
