namespace QuillmoorGames;

/// <summary>A smaller start than <see cref="QMInitialize"/>: ads, owned things and haptics, all at once.</summary>
public sealed class QMInitiliazeBridge : Component
{
    public EventList OnAllInitializedSuccessEvent;

    public int TotalInitializationCount { get; private set; }
    public int CurrentInitializationCount { get; private set; }

    /// <summary>All have answered, whatever that was.</summary>
    public bool InitializeSuccess { get; private set; }

    public bool MarqueeDebug => Marquee.Instance.Answered;
    public bool SatchelDebug => Satchel.Instance.Answered;
    public bool VibratorDebug => Vibrator.Instance.Answered;

    protected override void OnCreated()
    {
        AsyncInitializer[] modules = [Marquee.Instance, Satchel.Instance, Vibrator.Instance];
        TotalInitializationCount = modules.Length;
        foreach (var module in modules) module.Initialize();
        foreach (var module in modules) module.WhenReady(_ => InitializeCounter());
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

/// <summary>Marks the object that the publisher's layer hangs on, for whoever reads the scene.</summary>
public sealed class QMSdk : Component;

/// <summary>Marks what is only there for trying things out.</summary>
public sealed class EditorInitialize : Component;
