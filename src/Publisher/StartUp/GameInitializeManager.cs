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
    readonly List<string> _customProcesses = [];
    int _totalSteps;

    /// <summary>Whether this is the device of somebody who tests the game.</summary>
    public bool IsAdTestUser { get; private set; }

    /// <summary>Steps that are done.</summary>
    public int InitializationProgress { get; private set; }
    public float SceneLoadingProgress { get; private set; }

    protected override void OnCreated() => Object.Keep();
    protected override void OnStarted() => Run(Begin());

    IEnumerator<Wait> Begin()
    {
        yield return Wait.RealSeconds(Delay);
        Initialize();
    }

    protected override void Initialize(Action<InitializationResult> setResult)
    {
        InitializationStarted.Raise();
        _customProcesses.AddRange(_config.CustomProcesses);
        _totalSteps = _customProcesses.Count + Modules + 1;
        Run(StartModules());
        Run(LoadingSceneRoutine(setResult));
    }

    IEnumerator<Wait> StartModules()
    {
        yield return Count(Vigil.Instance);
        Vigil.StartTrackingCustomProcess("PlayerDataManager");
        PlayerDataManager.Instance.Initialize();
        Vigil.StopTrackingCustomProcess("PlayerDataManager", $"{PlayerDataManager.Instance.State}");
        IncrementProgress();

        Count(Satchel.Instance);
        Count(Plaudit.Instance);
        Count(Vibrator.Instance);
        if (_customProcesses.Count > 0)
        {
            StartedWaitingForCustomProcesses.Raise();
            this.Warn("Custom Process Status:" + string.Concat(_config.CustomProcesses.Select(process => $"\n{process}-{(_customProcesses.Contains(process) ? "Waiting" : "Completed")}")));
        }
        yield return Count(PrivacyPolicy.Instance);
        yield return Count(DataUsageConsentManager.Instance);
        var analytics = Count(Tallyho.Instance);
        yield return Count(Zephyr.Instance);
        TesterDevice.Check(_config.OpenDebugMenuOnTestDevices ? _config.TestDeviceIds : [], () => IsAdTestUser = true);
        yield return analytics;
        if (_config.IsMarqueeInitializationEssential) Count(Marquee.Instance);
        else
        {
            IncrementProgress();
            Marquee.Instance.Begin();
        }
    }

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

    IEnumerator<Wait> LoadingSceneRoutine(Action<InitializationResult> setResult)
    {
        Vigil.StartTrackingCustomProcess("LoadingScene");
        var load = Scenes.Load(_config.sceneId);
        load.Held = true;
        while (SceneLoadingProgress < Loaded || InitializationProgress + 1 < _totalSteps)
        {
            yield return Wait.RealSeconds(Pace);
            SceneLoadingProgress = load.Progress;
            TellProgress();
        }
        Vigil.StopTrackingCustomProcess("LoadingScene", $"{InitializationResult.Initialized}");
        InitializationFinished.Raise();
        App.TargetFrameRate = _config.TargetFrameRate;
        load.Held = false;
        setResult(InitializationResult.Initialized);
        yield return load;
        SceneLoadingProgress = 1;
        TellProgress();
    }
}
