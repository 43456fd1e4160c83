namespace QuillmoorGames;

/// <summary>Remembers whether a start has reported, and tells those who wait for its first result.</summary>
sealed class FirstResult
{
    event Action? Arrived;

    public bool IsReady { get; private set; }

    /// <summary>Does the real work. An error that ends it before it has reported is a failure.</summary>
    public void Run(Action<Action<InitializationResult>> start, Action<InitializationResult> setResult)
    {
        try { start(setResult); }
        catch (Exception e)
        {
            Log.Error(start.Target, e);
            if (!IsReady) setResult(InitializationResult.FailedToInitialize);
        }
    }

    /// <summary>Means nothing before the first result.</summary>
    public Subject<InitializationResult> State { get; } = new(InitializationResult.FailedToInitialize);

    public void Set(InitializationResult result)
    {
        IsReady = true;
        State.Value = result;
        Arrived.Raise();
        Arrived = null;
    }

    public void Then(Action<InitializationResult> callback)
    {
        if (IsReady) callback.Raise(State.Value);
        else Arrived += () => callback.Raise(State.Value);
    }

    /// <summary>Calls back only if that is the first result.</summary>
    public void Then(InitializationResult wanted, Action callback) => Then(result =>
    {
        if (result == wanted) callback.Raise();
    });
}
