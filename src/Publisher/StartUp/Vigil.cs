/*
 * Times the start of the game and of its modules. PreInitialize creates the instance in the
 * earliest phase, and that moment is the zero point for the whole startup. After the first scene,
 * Inject begins to wait for another scene, unless the game ends the tracking itself, and sets the
 * module up, which subscribes to the state of the listed modules. Their answers come to Report,
 * while the static methods time processes that other code names. Measurements go to the log and,
 * through Send, to analytics.
 */
using System.Globalization;
using QuillmoorGames.MarqueeModule.Services.Applovin;
namespace QuillmoorGames;

/// <summary>Measures how long the game takes to start, and each of its modules. The log tells it, and analytics if there is any.</summary>
[AddToLoggerConfig("Vigil")]
public sealed class Vigil : Module<Vigil, VigilConfig, VigilDebugger>
{
    readonly DateTime startupTime = Time.Utc;
    readonly Dictionary<string, double> startupProperties = [];         // seconds, by module
    /// <summary>
    /// An entry stays after its process is stopped, so a name can be started only once per run.
    /// </summary>
    readonly Dictionary<string, DateTime> customProcessStartTimes = [];

    /// <summary>The first thing that happens, so that the time counts from here.</summary>
    [StartUp(Phase.Earliest)]
    static void PreInitialize() => _ = Instance;

    [StartUp(Phase.AfterFirstScene)]
    static void Inject()
    {
        // The wait begins before SetUp and doesn't depend on how that goes. With custom tracking
        // nothing is awaited, and the game has to call StopTrackingStartup.
        if (Config is { Enabled: true, CustomStartupTracking: false }) Instance.AwaitNextScene();
        Instance.SetUp();
    }

    /// <summary>It may be there before this module's own start.</summary>
    void AwaitNextScene()
    {
        // A load event for the scene that is current now doesn't count as the end of the start;
        // the first different one does.
        var first = Scenes.Current;
        Scenes.OnLoaded += OnSceneLoaded;

        void OnSceneLoaded(Scene scene)
        {
            if (scene == first) return;
            // Taken off at once, so that later scene changes don't end the startup again.
            Scenes.OnLoaded -= OnSceneLoaded;
            Logger.Debug($"Active scene changed to {scene.Name}. It took {Since(startupTime):0.###} seconds.");
            StopTrackingStartup();
        }
    }

    protected override void Initialize(Action<InitializationResult> setResult)
    {
        AsyncInitializer[] modules =
        [
            Satchel.Instance, Plaudit.Instance, DataUsageConsentManager.Instance, UsercentricsDataUsageConsentService.Instance, Zephyr.Instance,
            AdmostRemoteConfigService.Instance, PrivacyPolicy.Instance, Tallyho.Instance, AdjustAnalyticsService.Instance, FirebaseAnalyticsService.Instance,
            Vibrator.Instance, Marquee.Instance, DummyMediationService.Instance, ApplovinMediationService.Instance,
        ];
        foreach (var module in modules)
            module.State.Subscribe((init, state) =>
            {
                // Success and failure both count as an answer and go to Report. A module that is
                // still initializing only leaves a line in the log.
                if (module.Answered) Report(module, state);
                else if (!init && state == InitializationResult.Initializing) Logger.Debug($"Package {module.GetType().Name} is initializing...");
            });
        // There is nothing to wait for here: the reports arrive later through the subscriptions.
        setResult(InitializationResult.Initialized);
    }

    static double Since(DateTime start) => (Time.Utc - start).TotalSeconds;

    /// <summary>The game is there. With <see cref="VigilConfig.CustomStartupTracking"/> it tells so itself.</summary>
    public static void StopTrackingStartup()
    {
        // Taken before Send, so the time spent waiting for Firebase doesn't count.
        var duration = Since(Instance.startupTime);
        // Only modules that have answered by now are listed. One that answers later still sends
        // its own event from Report.
        var modules = Instance.startupProperties.Select(module => $"\n{module.Key}: {module.Value:0.###}");
        Instance.Logger.Debug($"Stopping tracking startup. It took {duration:0.###} seconds.{string.Concat(modules)}");
        Send("QMSDK_Startup", () => new() { ["StartupDuration"] = duration });
    }

    void Report(AsyncInitializer module, InitializationResult result)
    {
        var name = module.GetType().Name;
        Logger.Debug($"Package {name} initialization completed.");
        // If a module reports more than once, the first duration is kept for the startup summary.
        startupProperties.TryAdd(name, module.InitializationDuration);
        // The facts are put together when the event goes out. The result is the one reported here,
        // but state, failure reason and durations are read from the module at that later moment.
        Send("QMSDK_PackageInitialization", () =>
        {
            var facts = new Dictionary<string, object> { ["PackageName"] = name, ["PackageInitResult"] = $"{result}", ["PackageInitDuration"] = module.InitializationDuration };
            if (module.State == InitializationResult.FailedToInitialize) facts["PackageInitFailureReason"] = $"{module.FailureReason}";
            if (module is IUserResponseHandler player) facts["UserResponseDuration"] = player.UserResponseDuration;
            return facts;
        });
    }

    // ---- What others measure

    public static void StartTrackingCustomProcess(string process)
    {
        // A second start under the same name is logged as an error and leaves the first start time
        // as it was.
        if (Instance.customProcessStartTimes.TryAdd(process, Time.Utc)) Instance.Logger.Debug($"Starting tracking custom process {process}");
        else Instance.Logger.Error($"Already tracking custom process {process}");
    }

    /// <summary>It can be stopped again, and is measured from the same start. The last are the seconds that the player took to answer something, if there was anything to answer.</summary>
    public static void StopTrackingCustomProcess(string process, string result, string failureReason = "", double userResponseDuration = -1)
    {
        if (!Instance.customProcessStartTimes.TryGetValue(process, out var start))
        {
            Instance.Logger.Error($"No tracking found for custom process {process}");
            return;
        }
        var duration = Since(start);
        Instance.Logger.Debug($"Ending tracking custom process {process}. It took {duration:0.###} seconds.");
        // The duration goes out as text with a decimal point in every culture, such as 1.5 and not
        // 1,5.
        var facts = new Dictionary<string, object> { ["ProcessName"] = process, ["ProcessInitResult"] = result, ["ProcessInitDuration"] = duration.ToString(CultureInfo.InvariantCulture) };
        if (failureReason != "") facts["ProcessInitFailureReason"] = failureReason;
        // The default of -1 means that the player wasn't asked. Zero is a real answer time and is
        // sent.
        if (userResponseDuration >= 0) facts["UserResponseDuration"] = userResponseDuration;
        Send("QMSDK_ProcessInitialization", () => facts);
    }

    /// <summary>
    /// Waits for the Firebase bridge before it looks up the service. If no analytics service is
    /// found then, the event is dropped and facts isn't even called.
    /// </summary>
    static void Send(string eventName, Func<Dictionary<string, object>> facts) =>
        QMFirebaseBridge.Instance.WhenInitialized(() => Tallyho.Service<IFirebaseAnalyticsService>()?.SendCustom(eventName, facts()));
}
