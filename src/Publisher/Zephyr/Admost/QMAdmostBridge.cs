namespace QuillmoorGames;

/// <summary>Starts the ad network. On a desktop there is nothing to wait for.</summary>
public sealed class QMAdmostBridge : SDKBridge<QMAdmostBridge>
{
    public override ILog Logger { get; } = LogManager.GetLogger("Admost Bridge");

    [StartUp(Phase.AfterFirstScene)]
    static void Inject() => Instance.Initialize();

    protected override void Initialize(Action<InitializationResult> setResult) => setResult(InitializationResult.Initialized);
}
