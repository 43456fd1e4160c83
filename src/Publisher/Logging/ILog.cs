/*
 * Declares what a named logger offers at five levels: a plain message, one with an exception, and
 * a format with its values. Logger implements it, and LogManager's gates return null for an ILog
 * that is no Logger.
 */
namespace QuillmoorGames;

/// <summary>A named logger. See <see cref="LogManager"/>.</summary>
public interface ILog
{
    LogLevel Level { get; }

    void Debug(object? message);
    void Debug(object? message, Exception exception);
    void DebugFormat(string format, params object?[] args);

    void Info(object? message);
    void Info(object? message, Exception exception);
    void InfoFormat(string format, params object?[] args);

    void Warn(object? message);
    void Warn(object? message, Exception exception);
    void WarnFormat(string format, params object?[] args);

    void Error(object? message);
    void Error(object? message, Exception exception);
    void ErrorFormat(string format, params object?[] args);

    void Fatal(object? message);
    void Fatal(object? message, Exception exception);
    void FatalFormat(string format, params object?[] args);

    /// <summary>
    /// In Logger these weigh the global level as well as its own.
    /// </summary>
    bool IsDebugEnabled { get; }
    bool IsInfoEnabled { get; }
    bool IsWarnEnabled { get; }
    bool IsErrorEnabled { get; }
    bool IsFatalEnabled { get; }
}
