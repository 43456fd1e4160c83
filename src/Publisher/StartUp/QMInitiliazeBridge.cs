namespace QuillmoorGames;

/// <summary>A smaller start than <see cref="QMInitialize"/>: ads, owned things and haptics, all at once.</summary>
public sealed class QMInitiliazeBridge : Component
{
    public EventList OnAllInitializedSuccessEvent;

    public int TotalInitializationCount { get; private set; }
    public int CurrentInitializationCount { get; private set; }

    /// <summary>All have answered, whatever that was.</summary>
    public bool InitializeSuccess { get; private set; }

    protected override void OnCreated()
    {
        TotalInitializationCount = 3;
        Marquee.Instance.Initialize();
        Satchel.Instance.Initialize();
        Vibrator.Instance.Initialize();
        Marquee.Instance.WhenReady(_ => InitializeCounter());
        Satchel.Instance.WhenReady(_ => InitializeCounter());
        Vibrator.Instance.WhenReady(_ => InitializeCounter());
    }

    public void InitializeCounter()
    {
        if (++CurrentInitializationCount < TotalInitializationCount || InitializeSuccess) return;
        InitializeSuccess = true;
        OnAllInitializedSuccessEvent.Raise();
    }
}

/// <summary>Tells whoever makes the game that this isn't a release.</summary>
public sealed class CheckForDevelopmentBuild : Component
{
    public EventList OnDevelopmentBuildEvent;

    protected override void OnStarted()
    {
        if (App.Development) OnDevelopmentBuildEvent.Raise();
    }
}
