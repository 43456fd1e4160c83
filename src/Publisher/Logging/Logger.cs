/*
 * Turns messages into entries of the game's log. The public methods pass their level to Write or
 * WriteFormat, which stop if IsEnabled says no, add App.Id and leave the name, the mark for Fatal
 * and the context to Put. Put then picks the channel of Log by level. Callers may come directly or
 * through LogManager, whose gate asks the same IsEnabled beforehand.
 */
namespace QuillmoorGames;

/// <summary>Writes to the game's log under its name, if its own level and the global one let it.</summary>
public sealed partial class Logger(string name, Func<LogLevel>? level = null) : ILog
{
    public string Name => name;
    /// <summary>
    /// Asked anew at each check, so a level may change while the game runs. Without one of its own,
    /// the logger follows the global level.
    /// </summary>
    public Func<LogLevel> LevelFunc { get; } = level ?? (() => LogManager.GlobalLevel);
    public LogLevel Level => LevelFunc();

    public Logger(string name, LogLevel level) : this(name, () => level) { }

    public void Debug(object? message) => Write(LogLevel.Debug, message);
    public void Debug(object? message, Exception exception) => Write(LogLevel.Debug, message, exception);
    public void DebugFormat(string format, params object?[] args) => WriteFormat(LogLevel.Debug, null, format, args);

    public void Info(object? message) => Write(LogLevel.Info, message);
    public void Info(object? message, Exception exception) => Write(LogLevel.Info, message, exception);
    public void InfoFormat(string format, params object?[] args) => WriteFormat(LogLevel.Info, null, format, args);

    public void Warn(object? message) => Write(LogLevel.Warn, message);
    public void Warn(object? message, Exception exception) => Write(LogLevel.Warn, message, exception);
    public void WarnFormat(string format, params object?[] args) => WriteFormat(LogLevel.Warn, null, format, args);

    public void Error(object? message) => Write(LogLevel.Error, message);
    public void Error(object? message, Exception exception) => Write(LogLevel.Error, message, exception);
    public void ErrorFormat(string format, params object?[] args) => WriteFormat(LogLevel.Error, null, format, args);

    public void Fatal(object? message) => Write(LogLevel.Fatal, message);
    public void Fatal(object? message, Exception exception) => Write(LogLevel.Fatal, message, exception);
    public void FatalFormat(string format, params object?[] args) => WriteFormat(LogLevel.Fatal, null, format, args);

    public bool IsDebugEnabled => IsEnabled(LogLevel.Debug);
    public bool IsInfoEnabled => IsEnabled(LogLevel.Info);
    public bool IsWarnEnabled => IsEnabled(LogLevel.Warn);
    public bool IsErrorEnabled => IsEnabled(LogLevel.Error);
    public bool IsFatalEnabled => IsEnabled(LogLevel.Fatal);

    /// <summary>
    /// Both must let the level through: with Info globally and Warn here, Info fails on the second
    /// test, and Error passes both.
    /// </summary>
    internal bool IsEnabled(LogLevel level) => LogManager.GlobalLevel <= level && Level <= level;

    /// <summary>With a context, the log says at its end whom the message is about.</summary>
    internal void Write(LogLevel level, object? message, Exception? exception = null, SceneItem? context = null)
    {
        if (!IsEnabled(level)) return;
        Put(level, $"{message}\n[{App.Id}]", context);
        // Goes out as an error whatever the level is, without name or context, once the message
        // has passed.
        if (exception != null) Log.Error(exception.ToString());
    }

    internal void WriteFormat(LogLevel level, SceneItem? context, string format, object?[] args)
    {
        if (!IsEnabled(level)) return;
        string text;
        // With too few values, "{0} of {1}" and 3 become "{0} of {1} (3)".
        try { text = string.Format(format, args); }
        catch (FormatException) { text = $"{format} ({string.Join(", ", args)})"; }        // whoever logs must not fail for it
        Put(level, $"{text}\n[{App.Id}] ", context);
    }

    void Put(LogLevel level, string text, SceneItem? context)
    {
        text = $"{name}: {(level == LogLevel.Fatal ? "[!] " : "")}{text}{(context == null ? "" : $"({context})")}";
        // Fatal shares this channel with Error, so the "[!] " tells them apart.
        if (level >= LogLevel.Error) Log.Error(text);
        else if (level == LogLevel.Warn) Log.Warn(text);
        else Log.Say(text);
    }
}
