using System.Collections.Concurrent;
using System.Reflection;
namespace QuillmoorGames;

/// <summary>All loggers by name, and the level below which none of them writes.</summary>
public static class LogManager
{
    sealed class State
    {
        public readonly ConcurrentDictionary<string, Logger> Loggers = new();
        public LogLevel GlobalLevel = LogLevel.Debug;
    }

    static readonly PerRun<State> state = new(() =>
    {
        var state = new State();
        foreach (var (name, level) in QMUtility.LoadConfig<LoggerConfig>()?.Loggers ?? [])
            state.Loggers[name] = new(name, level);
        return state;
    });

    public static LogLevel GlobalLevel { get => state.Value.GlobalLevel; set => state.Value.GlobalLevel = value; }

    /// <summary>The one logger of that name. The level counts only for whoever asks first, and not if the configuration fixes it.</summary>
    public static ILog GetLogger(string name, Func<LogLevel>? level = null) => state.Value.Loggers.GetOrAdd(name, _ => new(name, level));

    /// <summary>By the name that the class is marked with, or else its own.</summary>
    public static ILog GetLogger(Type owner) => GetLogger(owner.GetCustomAttribute<AddToLoggerConfigAttribute>()?.Name ?? owner.Name);

    // Null when nothing would be written, so that the message isn't even put together: LogManager.Debug(log)?.Call($"...")
    public static LogMethod? Debug(ILog log) => Gate(log, LogLevel.Debug);
    public static LogMethod? Info(ILog log) => Gate(log, LogLevel.Info);
    public static LogMethod? Warn(ILog log) => Gate(log, LogLevel.Warn);
    public static LogMethod? Error(ILog log) => Gate(log, LogLevel.Error);
    public static LogMethod? Fatal(ILog log) => Gate(log, LogLevel.Fatal);

    static LogMethod? Gate(ILog log, LogLevel level) => log is Logger logger && logger.IsEnabled(level) ? new(logger, level) : null;
}
