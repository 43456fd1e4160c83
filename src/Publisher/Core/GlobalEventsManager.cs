namespace QuillmoorGames;

/// <summary>Tells everybody when to save, and the open screen that the player wants to go back.</summary>
public sealed class GlobalEventsManager : SingletonBehaviour<GlobalEventsManager>
{
    static readonly PerRun<GameEvent> save = new(() => new());

    string? activeUI;

    /// <summary>Raised when the game is paused, when it goes on and when it ends.</summary>
    public static GameEvent Save => save.Value;

    /// <summary>Raised with the name of the screen that is to react, or null.</summary>
    public static EventList<string?> OnSystemBackButtonClickedOnAndroid = new();

    public static string? ActiveUI
    {
        get => Instance.activeUI;
        set
        {
            Instance.activeUI = value;
            Instance.Debug(value == null ? "There is no active UI." : $"Active UI is {value}");
        }
    }

    [StartUp(Phase.BeforeFirstScene)]
    static void Inject()
    {
        var home = new SceneObject("Global Events Manager");
        home.Keep();
        home.Add<GlobalEventsManager>();
    }

    protected override void OnCreated() => PauseStateManager.Paused.Subscribe(OnPauseChanged);

    void OnPauseChanged(bool init, bool paused)
    {
        if (!init) Save.Raise();
    }

    protected override void OnFrame()
    {
        if (!Input.Pressed(Key.Escape)) return;
        this.Debug($"Sending closing signal for {activeUI}");
        OnSystemBackButtonClickedOnAndroid.Raise(activeUI);
    }

    protected override void OnQuit() => Save.Raise();
    protected override void OnDestroyed() => PauseStateManager.Paused.Unsubscribe(OnPauseChanged);
}
