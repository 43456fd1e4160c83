namespace QuillmoorGames;

/// <summary>A single component that takes its time to start. Callbacks get the first result; later ones show in its state.</summary>
public abstract class AsyncSingletonBehaviour<T> : Component, IAsyncInitialize where T : AsyncSingletonBehaviour<T>, new()
{
    readonly FirstResult result = new();

    /// <inheritdoc cref="SingletonBehaviour{T}.Instance"/>
    public static T Instance => Only<T>.Instance!;
    public static bool IsReady => Only<T>.Known is { result.IsReady: true };
    public Subject<InitializationResult> State => result.State;

    protected abstract void Initialize(Action<InitializationResult> setResult);

    public void Initialize() => result.Run(Initialize, now =>
    {
        if (result.IsReady) State.Value = now;
        else result.Set(now);
    });

    public void WhenReady(Action<InitializationResult> callback) => result.Then(callback);
    public void WhenInitialized(Action callback) => result.Then(InitializationResult.Initialized, callback);
    public void WhenFailedToInitialize(Action callback) => result.Then(InitializationResult.FailedToInitialize, callback);
}
