/*
 * Binds a logger to one level, so that LogManager can hand out either this or null and callers can
 * write ?.Call(...). Its methods go on to Logger.Write and WriteFormat, which check the level
 * again.
 */
namespace QuillmoorGames;

/// <summary>A logger at a level that is known to be written.</summary>
public readonly record struct LogMethod(Logger log, LogLevel logType)
{
    public void Call(object? message) => log.Write(logType, message);
    public void Call(object? message, Exception exception) => log.Write(logType, message, exception);
    public void CallFormat(string format, params object?[] args) => log.WriteFormat(logType, null, format, args);

    public void Call(SceneItem? context, object? message) => log.Write(logType, message, context: context);
    public void Call(SceneItem? context, object? message, Exception exception) => log.Write(logType, message, exception, context);
    public void CallFormat(SceneItem? context, string format, params object?[] args) => log.WriteFormat(logType, context, format, args);
}
