namespace QuillmoorGames;

/// <summary>
/// The one way in which everything here starts. The start may take its time; whoever depends on it leaves a callback.
/// </summary>
public abstract class AsyncInitializer : IAsyncInitialize, IInitializeHandler
{
    event Action? StateSet;
    DateTime began, ended;

    public ILog Logger { get; }
    public Subject<InitializationResult> State { get; } = new(InitializationResult.NotInitialized);
    public bool Ready => State == InitializationResult.Initialized;

    /// <summary>Whether the start has ended, well or not.</summary>
    public bool Answered => State.Value is InitializationResult.Initialized or InitializationResult.FailedToInitialize;
    public FailureReason FailureReason { get; protected set; }
    public double InitializationDuration => (ended - began).TotalSeconds;

    /// <summary>Whether this attempt began when connectivity returned.</summary>
    public bool LateInitialized { get; private set; }

    protected AsyncInitializer() => Logger = LogManager.GetLogger(GetType());

    /// <summary>The real work. It ends by reporting a final result.</summary>
    protected abstract void Initialize(Action<InitializationResult> setResult);

    /// <summary>What keeps it from starting at all.</summary>
    protected virtual FailureReason? FindObstacle() => null;

    public void Initialize()
    {
        if (State != InitializationResult.NotInitialized)
        {
            Logger.Error("Initialization already started or done!");
            return;
        }
        FailureReason = FailureReason.Unknown;
        began = ended = Time.Utc;
        SetState(InitializationResult.Initializing);
        if (FindObstacle() is { } obstacle)
        {
            Fail(obstacle);
            if (obstacle == FailureReason.NoInternet) InternetConnectionManager.NetworkReachabilityChanged += OnNetworkReachabilityChanged;
            return;
        }
        Logger.Info((LateInitialized ? "Late" : "") + "Initializing...");
        try { Initialize(SetState); }
        catch (Exception e)
        {
            Logger.Error("The start ended in an error.", e);
            if (!Answered) SetState(InitializationResult.FailedToInitialize);
        }
    }

    /// <summary>Starts it, unless it has started by itself. A routine can wait for its answer.</summary>
    public Wait Begin()
    {
        if (State == InitializationResult.NotInitialized) Initialize();
        return Wait.Until(() => Answered);
    }

    public void WhenReady(Action<InitializationResult> callback) =>
        Once(() => Answered, () => callback.Raise(State.Value));

    public void WhenInitialized(Action callback) => Once(() => Ready, callback);
    public void WhenFailedToInitialize(Action callback) => Once(() => State == InitializationResult.FailedToInitialize, callback);

    void Once(Func<bool> reached, Action callback)
    {
        if (reached())
        {
            callback.Raise();
            return;
        }
        var called = false;
        void Check()
        {
            if (called || !reached()) return;
            called = true;
            StateSet -= Check;
            callback.Raise();
        }
        StateSet += Check;
    }

    protected void SetState(InitializationResult result)
    {
        if (result is InitializationResult.Initialized or InitializationResult.FailedToInitialize) LogEnd(result);
        State.Value = result;
        StateSet.Raise();
    }

    protected void Fail(FailureReason reason)
    {
        FailureReason = reason;
        SetState(InitializationResult.FailedToInitialize);
    }

    void LogEnd(InitializationResult result)
    {
        ended = Time.Utc;
        var late = LateInitialized ? "Late " : "";
        if (result == InitializationResult.Initialized) Logger.Info($"{late}Initialization completed in {InitializationDuration:0.###} seconds.");
        else
        {
            var text = $"{late}Initialization failed with reason: {FailureReason}. It took {InitializationDuration:0.###} seconds.";
            if (FailureReason == FailureReason.NoInternet) Logger.Info(text);           // the game can do without
            else Logger.Error(text);
        }
    }

    void OnNetworkReachabilityChanged(Reachability reachability)
    {
        if (reachability == Reachability.None) return;
        InternetConnectionManager.NetworkReachabilityChanged -= OnNetworkReachabilityChanged;
        FailureReason = FailureReason.Unknown;
        SetState(InitializationResult.NotInitialized);
        LateInitialized = true;
        Initialize();
    }
}
