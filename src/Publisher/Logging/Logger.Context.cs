/*
 * Adds overloads that name a SceneItem, whose text Put sets in brackets at the end of the entry.
 * They go through the same Write and WriteFormat as those without one, so levels count alike, and
 * a null context adds nothing. ILog lacks them, so they need a variable of type Logger.
 */
namespace QuillmoorGames;

// The same with somebody whom the message is about.
public sealed partial class Logger
{
    public void Debug(object? message, SceneItem? context) => Write(LogLevel.Debug, message, context: context);
    /// <summary>
    /// The exception goes out as an entry of its own, which doesn't carry the context.
    /// </summary>
    public void Debug(object? message, Exception exception, SceneItem? context) => Write(LogLevel.Debug, message, exception, context);
    /// <summary>
    /// The context comes first, since params has to be last.
    /// </summary>
    public void DebugFormat(SceneItem? context, string format, params object?[] args) => WriteFormat(LogLevel.Debug, context, format, args);

    public void Info(object? message, SceneItem? context) => Write(LogLevel.Info, message, context: context);
    public void Info(object? message, Exception exception, SceneItem? context) => Write(LogLevel.Info, message, exception, context);
    public void InfoFormat(SceneItem? context, string format, params object?[] args) => WriteFormat(LogLevel.Info, context, format, args);

    /// <summary>
    /// A bare null as second argument would fit SceneItem and Exception alike, and wouldn't
    /// compile.
    /// </summary>
    public void Warn(object? message, SceneItem? context) => Write(LogLevel.Warn, message, context: context);
    public void Warn(object? message, Exception exception, SceneItem? context) => Write(LogLevel.Warn, message, exception, context);
    public void WarnFormat(SceneItem? context, string format, params object?[] args) => WriteFormat(LogLevel.Warn, context, format, args);

    public void Error(object? message, SceneItem? context) => Write(LogLevel.Error, message, context: context);
    public void Error(object? message, Exception exception, SceneItem? context) => Write(LogLevel.Error, message, exception, context);
    public void ErrorFormat(SceneItem? context, string format, params object?[] args) => WriteFormat(LogLevel.Error, context, format, args);

    public void Fatal(object? message, SceneItem? context) => Write(LogLevel.Fatal, message, context: context);
    public void Fatal(object? message, Exception exception, SceneItem? context) => Write(LogLevel.Fatal, message, exception, context);
    public void FatalFormat(SceneItem? context, string format, params object?[] args) => WriteFormat(LogLevel.Fatal, context, format, args);
}
