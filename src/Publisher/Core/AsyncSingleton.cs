namespace QuillmoorGames;

/// <summary>A single object that takes its time to start. Only the first result counts.</summary>
public abstract class AsyncSingleton<T> : IAsyncInitialize where T : AsyncSingleton<T>, new()
{
    static readonly PerRun<T> instance = new(() => new());
    readonly FirstResult result = new();

    public static T Instance => instance.Value;
    public static bool IsReady => Instance.result.IsReady;
    public InitializationResult State => result.State;

    protected abstract void Initialize(Action<InitializationResult> setResult);

    public void Initialize() => result.Run(Initialize, now =>
    {
        if (!result.IsReady) result.Set(now);
    });

    public void WhenReady(Action<InitializationResult> callback) => result.Then(callback);
    public void WhenInitialized(Action callback) => result.Then(InitializationResult.Initialized, callback);
    public void WhenFailedToInitialize(Action callback) => result.Then(InitializationResult.FailedToInitialize, callback);
}
