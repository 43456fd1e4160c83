namespace QuillmoorGames;

/// <summary>
/// The time of day. Once a time server has answered, changing the computer's clock no longer changes it; until then, and without a
/// network, it is the computer's.
/// </summary>
[AddToLoggerConfig("DateTimeUtility")]
public static class DateTimeUtility
{
    sealed class State
    {
        public volatile bool Synced;
        public DateTime NetworkTime;
        public double AskedAt;
    }

    static readonly PerRun<State> state = new(() => new());

    /// <summary>Raised when the server has answered, or will no more, with whether it did.</summary>
    public static EventList<bool> SyncCompleted = new();

    public static bool Synced => state.Value.Synced;
    public static DateTime UtcNow => state.Value is { Synced: true } now ? now.NetworkTime.AddSeconds(Time.Real - now.AskedAt) : Time.Utc;
    public static DateTime Now => TimeZoneInfo.ConvertTimeFromUtc(UtcNow, Time.Clock.LocalTimeZone);

    [StartUp(Phase.Earliest)]
    static void Inject()
    {
        if (Time.Clock != TimeProvider.System) return;          // a clock that somebody drives is right by definition
        var config = QMUtility.LoadConfig<DateTimeConfig>() ?? new();
        if (config.NtpServer != "") _ = Sync(() => SntpClient.Ask(config.NtpServer, SntpClient.Port, TimeSpan.FromSeconds(config.Timeout)));
    }

    /// <summary>Asks on another thread, so that the game never waits.</summary>
    internal static async Task Sync(Func<Task<DateTime>> ask)
    {
        var now = state.Value;
        var error = default(Exception);
        now.AskedAt = Time.Real;
        try
        {
            now.NetworkTime = await Task.Run(ask);
            now.Synced = true;
        }
        catch (Exception e) { error = e; }
        MainThread.Post(() =>
        {
            if (now != state.Value) return;             // another run has begun
            if (error != null) LogManager.GetLogger(typeof(DateTimeUtility)).Error("Failed to get NTP time.", error);
            SyncCompleted.Raise(now.Synced);
        });
    }
}
