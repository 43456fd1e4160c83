namespace QuillmoorGames;

/// <summary>
/// For a game that begins with a loading scene: starts the publisher's modules while the game's scene is loaded, and enters it when
/// both are done. The settings are in <see cref="GameConfig"/>.
/// </summary>
public sealed class GameInitializeManager : AsyncSingletonBehaviour<GameInitializeManager>
{
    const double Delay = .25, Pace = .1;                // real seconds
    const float Loaded = .9f;                           // a held scene comes no further
    const int Modules = 10;

    public EventList InitializationStarted, InitializationFinished, StartedWaitingForCustomProcesses;

    /// <summary>From 0 to 1, for a bar.</summary>
    public EventList<float> InitializationProgressChanged;

    readonly GameConfig _config = QMUtility.LoadConfig<GameConfig>() ?? new();
    readonly List<string> _customProcesses;
    Load<Scene>? _loadingSceneOperation;
    Action<InitializationResult> report = _ => { };

    /// <summary>Whether this is the device of somebody who tests the game.</summary>
    public bool IsAdTestUser { get; private set; }

    /// <summary>Steps that are done.</summary>
    public int InitializationProgress { get; private set; }
    public float SceneLoadingProgress { get; private set; }

    int _totalSteps => _config.CustomProcesses.Length + Modules + 1;

    // Now, since the game may be done with one before the modules start
    public GameInitializeManager() => _customProcesses = [.. _config.CustomProcesses];

    protected override void OnCreated() => Object.Keep();
    protected override void OnStarted() => Run(Begin());

    IEnumerator<Wait> Begin()
    {
        yield return Wait.RealSeconds(Delay);
        Initialize();
    }

    protected override void Initialize(Action<InitializationResult> setResult)
    {
        report = setResult;
        InitializationStarted.Raise();
        Run(StartModules());
    }

    IEnumerator<Wait> StartModules()
    {
        yield return Count(Vigil.Instance);
        Run(LoadingSceneRoutine());
        Vigil.StartTrackingCustomProcess("PlayerDataManager");
        PlayerDataManager.Instance.Initialize();
        Vigil.StopTrackingCustomProcess("PlayerDataManager", $"{PlayerDataManager.Instance.State}");
        IncrementProgress();

        Count(Satchel.Instance);
        Count(Plaudit.Instance);
        Count(Vibrator.Instance);
        var privacy = Count(PrivacyPolicy.Instance);
        if (_config.CustomProcesses.Length > 0)
        {
            StartedWaitingForCustomProcesses.Raise();
            this.Warn("Custom Process Status:" + string.Concat(_config.CustomProcesses.Select(process => $"\n{process}-{(_customProcesses.Contains(process) ? "Waiting" : "Completed")}")));
        }
        yield return privacy;
        yield return Count(DataUsageConsentManager.Instance);
        var analytics = Count(Tallyho.Instance);
        yield return Count(Zephyr.Instance);
        CheckAdIdAndOpenDebugMenu();
        yield return analytics;
        if (_config.IsMarqueeInitializationEssential) Count(Marquee.Instance);
        else
        {
            IncrementProgress();
            Marquee.Instance.Begin();
        }
    }

    /// <summary>For those who test the game.</summary>
    public void CheckAdIdAndOpenDebugMenu() => TesterDevice.Check(_config.OpenDebugMenuOnTestDevices ? _config.TestDeviceIds : [], () => IsAdTestUser = true);

    /// <summary>Calls back with whether this is the first session or one after an update, which of the two, and the version before it.</summary>
    public static void WhenFirstSessionDecided(Action<bool, bool, string?> callback) =>
        PlayerDataManager.Instance.WhenReady(_ => callback(PlayerData.FirstSession || PlayerData.IsGameUpdated, PlayerData.IsGameUpdated, PlayerData.PreviousVersion));

    Wait Count(AsyncInitializer module)
    {
        var answer = module.Begin();
        module.WhenReady(_ => IncrementProgress());
        return answer;
    }

    void IncrementProgress()
    {
        InitializationProgress++;
        TellProgress();
    }

    void TellProgress() => InitializationProgressChanged.Raise((SceneLoadingProgress + InitializationProgress) / _totalSteps);

    /// <summary>For the game to report one of <see cref="GameConfig.CustomProcesses"/>.</summary>
    public void OnCustomProcessInitializationCompleted(string process)
    {
        if (_customProcesses.Remove(process)) IncrementProgress();
    }

    [Obsolete("Use the one that takes only the name")]
    public void OnCustomProcessInitializationCompleted(string process, InitializationResult result, double duration) => OnCustomProcessInitializationCompleted(process);

    IEnumerator<Wait> LoadingSceneRoutine()
    {
        Vigil.StartTrackingCustomProcess("LoadingScene");
        var load = _loadingSceneOperation = Scenes.Load(FindGame());
        load.Held = true;
        while (load.Held)
        {
            yield return Wait.RealSeconds(Pace);
            SceneLoadingProgress = load.Progress;
            TellProgress();
            if (SceneLoadingProgress >= Loaded && InitializationProgress + 1 >= _totalSteps) LoadGame();
        }
        yield return load;
        SceneLoadingProgress = 1;
        TellProgress();
    }

    /// <summary>The number may come from afar. If there is no such scene, the first one that is there is better than a loading screen that stays.</summary>
    string FindGame()
    {
        var wanted = Scenes.Names.ElementAtOrDefault(_config.sceneId);
        if (wanted != null && Scenes.Exists(wanted)) return wanted;
        var found = Scenes.Names.FirstOrDefault(name => name != Scenes.Current.Name && Scenes.Exists(name));
        this.Error($"GameConfig: there is no scene {_config.sceneId} in content/game.json. {(found == null ? "Nor is there another" : $"'{found}' is opened")}.");
        return found ?? Scenes.Current.Name;
    }

    /// <summary>Enters the game's scene as soon as it is loaded. That happens by itself when all steps are done; a game may want it earlier.</summary>
    public void LoadGame()
    {
        if (_loadingSceneOperation is not { Held: true } load) return;
        Vigil.StopTrackingCustomProcess("LoadingScene", $"{InitializationResult.Initialized}");
        InitializationFinished.Raise();
        App.TargetFrameRate = _config.TargetFrameRate;
        load.Held = false;
        report(InitializationResult.Initialized);
    }
}
