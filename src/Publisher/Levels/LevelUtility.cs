/*
 * Takes a game from level to level, with everything it remembers in one State. LoadLevel claims
 * the place before the level is there, and UnloadCurrentLevel frees it only once the level has
 * gone, so a load in between is refused. LevelUp and the Send methods pass progress on to
 * whichever analytics services are present. The timer adds up stretches without a pause:
 * StartLevelTimer resets it, Count ends or begins a stretch when the pause state changes, and
 * StopLevelTimer returns the sum.
 */
namespace QuillmoorGames;

/// <summary>For games whose levels simply follow each other: shows one at a time, measures how long it is played, and reports it.</summary>
[AddToLoggerConfig("LevelUtility")]
public static class LevelUtility
{
    sealed class State
    {
        public LevelBase? Level;
        /// <summary>
        /// Played holds finished stretches only; the running one is added when Count ends it.
        /// </summary>
        public double Played, PausedAt;
        public double? Since;                           // none while it is paused
        /// <summary>
        /// Listening stays true after a stop, so that later starts don't subscribe again.
        /// </summary>
        public bool Timing, Listening, Leaving;
    }

    static readonly PerRun<State> state = new(() => new());

    static ILog Logger => LogManager.GetLogger(typeof(LevelUtility));
    static IFirebaseAnalyticsService? Firebase => Tallyho.Service<IFirebaseAnalyticsService>();
    static IAdjustAnalyticsService? Attribution => Tallyho.Service<IAdjustAnalyticsService>();

    /// <summary>Until it has gone.</summary>
    public static LevelBase? CurrentLevel => state.Value.Level;

    /// <summary>A level that can't be found doesn't stand in the way of the next.</summary>
    public static void LoadLevel(LevelBase level, Action? onLoaded = null, Action? onLoading = null)
    {
        if (CurrentLevel != null)
        {
            Logger.Error("Current Level is not unloaded!");
            return;
        }
        // Set before loading, because a level may call back before Load returns, as
        // TemplateLevelBase does, and onLoaded should find it here.
        state.Value.Level = level;
        level.Load(there =>
        {
            if (there) onLoaded?.Invoke();
            else state.Value.Level = null;
        }, onLoading);
    }

    public static void UnloadCurrentLevel(Action? onUnloaded = null, Action? onUnloading = null)
    {
        if (CurrentLevel is not { } level)
        {
            Logger.Error("CurrentLevel is already null");
            return;
        }
        var now = state.Value;
        if (now.Leaving)                                // a second click on "next" must not bring in the next level twice
        {
            Logger.Error("Current Level is not unloaded!");
            return;
        }
        onUnloading?.Invoke();
        now.Leaving = true;
        level.Unload(() =>
        {
            (now.Level, now.Leaving) = (null, false);
            // The place is free by now, so this callback may load the next level.
            onUnloaded?.Invoke();
        });
    }

    // ---- Reports

    /// <summary>The player has come one level further.</summary>
    public static void LevelUp(bool sendEvent = true, bool save = true, Dictionary<string, object>? extra = null)
    {
        // Raised first, so the log and the events carry the level just reached: from 4, they say
        // 5.
        var level = (long)++PlayerData.Level;
        Logger.Info($"Level is now {level}");
        if (save) PlayerDataManager.Save();
        if (!sendEvent) return;
        Attribution?.SendCustom(TallyhoUtility.GetLevelEventName(level, "up"));
        Firebase?.SendLevelUp(level, extra);
    }

    public static void SendLevelStartEvents(ulong level, Dictionary<string, object>? extra = null) => Send(level, "start", ProgressionStatus.Start, extra);
    public static void SendLevelCompleteEvents(ulong level, Dictionary<string, object>? extra = null) => Send(level, "complete", ProgressionStatus.Complete, extra);
    public static void SendLevelFailEvents(ulong level, Dictionary<string, object>? extra = null) => Send(level, "fail", ProgressionStatus.Fail, extra);

    /// <summary>
    /// The level comes from the caller and PlayerData isn't touched. A fail of level 7 reaches
    /// Firebase as the end of "level7" with success false.
    /// </summary>
    static void Send(ulong level, string what, ProgressionStatus status, Dictionary<string, object>? extra)
    {
        var name = $"level{level}";
        Attribution?.SendCustom(TallyhoUtility.GetLevelEventName((long)level, what));
        if (status == ProgressionStatus.Start) Firebase?.SendLevelStart(name, extra);
        else Firebase?.SendLevelEnd(name, status == ProgressionStatus.Complete, extra);
        Tallyho.Service<IGameAnalyticsService>()?.SendProgressionEvent(status, name, extra);
    }

    // ---- How long a level is played, without its pauses

    public static void StartLevelTimer()
    {
        var now = state.Value;
        // Starting again while it runs drops the time so far. Started during a pause, it counts
        // from the moment the game goes on.
        if (!now.Listening) PauseStateManager.Paused.Subscribe((_, paused) => Count(paused));
        (now.Listening, now.Timing, now.Played, now.Since) = (true, true, 0, PauseStateManager.Paused ? null : Time.Real);
        Logger.Info($"Timer has started at {Time.Utc:G}.");
    }

    /// <summary>In seconds.</summary>
    public static double StopLevelTimer()
    {
        var now = state.Value;
        if (!now.Timing)
        {
            Logger.Error("Timer has not been started.");
            return 0;
        }
        // Adds the stretch that is still running; during a pause there is none, and Played stays
        // as it is.
        Count(paused: true);
        now.Timing = false;
        Logger.Info($"Timer has stopped at {Time.Utc:G}. Duration: {now.Played:0.###}");
        return now.Played;
    }

    /// <summary>
    /// Started at 10, paused at 25, resumed at 40 and stopped at 50, it adds 15 and then 10, which
    /// gives 25 seconds.
    /// </summary>
    static void Count(bool paused)
    {
        var now = state.Value;
        if (now.Since is { } since) now.Played += Time.Real - since;
        else if (now.Timing && !paused) Logger.Info($"Level had been paused for {Time.Real - now.PausedAt:0.###} seconds.");
        // Pause changes still arrive after a stop; Since then stays empty because Timing is false,
        // so nothing is counted.
        if (paused) now.PausedAt = Time.Real;
        now.Since = paused || !now.Timing ? null : Time.Real;
    }
}
