namespace QuillmoorGames;

/// <summary>Fixes the levels of single loggers.</summary>
public sealed class LoggerConfig : Asset
{
    public Dictionary<string, LogLevel> Loggers = [];
}
