namespace QuillmoorGames;

/// <summary>Puts the names of events together.</summary>
public static class TallyhoUtility
{
    static TallyhoConfig Config => Tallyho.Config ?? new();

    /// <summary>GetLevelEventName(12, "start") is level12_start.</summary>
    public static string GetLevelEventName(long level, string eventType) =>
        Config.DefaultLevelEventTag + level.ToString(Config.DefaultLevelEventFormatter) + "_" + eventType;
}
