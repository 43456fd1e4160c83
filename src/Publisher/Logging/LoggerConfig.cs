namespace QuillmoorGames;

/// <summary>Fixes the levels of single loggers.</summary>
public sealed class LoggerConfig : Asset
{
    [Keys(typeof(AddToLoggerConfigAttribute))] public Dictionary<string, LogLevel> Loggers = [];
}
