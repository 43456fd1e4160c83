/*
 * Gives objects log methods at five levels, each in four forms: plain or formatted, with the
 * source itself as context or another one. LoggerOf finds the logger for the source, LogManager
 * checks the level, and the LogMethod it returns writes the message. If LogManager returns null,
 * ?. skips the call. Exceptions have a Log of their own, which goes out at Fatal.
 */
namespace QuillmoorGames;

/// <summary>
/// Lets anything log without holding a logger: this.Debug("Ready"). Scene objects, components and assets log under the name
/// of their object or file, everything else under its type's.
/// </summary>
public static partial class Extensions
{
    /// <summary>
    /// The caller has put the message together before this runs, even if it isn't written. A source
    /// that is no SceneItem becomes a null context, which adds nothing to the text.
    /// </summary>
    public static void Debug(this object source, object? message) => LogManager.Debug(LoggerOf(source))?.Call(source as SceneItem, message);
    public static void Debug(this object source, SceneItem? context, object? message) => LogManager.Debug(LoggerOf(source))?.Call(context, message);
    /// <summary>
    /// Here the text is put together in WriteFormat, after the level has been checked, so the
    /// formatting is spared when the level is off.
    /// </summary>
    public static void DebugFormat(this object source, string format, params object?[] args) => LogManager.Debug(LoggerOf(source))?.CallFormat(source as SceneItem, format, args);
    public static void DebugFormat(this object source, SceneItem? context, string format, params object?[] args) => LogManager.Debug(LoggerOf(source))?.CallFormat(context, format, args);

    public static void Info(this object source, object? message) => LogManager.Info(LoggerOf(source))?.Call(source as SceneItem, message);
    /// <summary>
    /// The logger still comes from the source; the context just ends the text.
    /// </summary>
    public static void Info(this object source, SceneItem? context, object? message) => LogManager.Info(LoggerOf(source))?.Call(context, message);
    public static void InfoFormat(this object source, string format, params object?[] args) => LogManager.Info(LoggerOf(source))?.CallFormat(source as SceneItem, format, args);
    public static void InfoFormat(this object source, SceneItem? context, string format, params object?[] args) => LogManager.Info(LoggerOf(source))?.CallFormat(context, format, args);

    public static void Warn(this object source, object? message) => LogManager.Warn(LoggerOf(source))?.Call(source as SceneItem, message);
    public static void Warn(this object source, SceneItem? context, object? message) => LogManager.Warn(LoggerOf(source))?.Call(context, message);
    public static void WarnFormat(this object source, string format, params object?[] args) => LogManager.Warn(LoggerOf(source))?.CallFormat(source as SceneItem, format, args);
    public static void WarnFormat(this object source, SceneItem? context, string format, params object?[] args) => LogManager.Warn(LoggerOf(source))?.CallFormat(context, format, args);

    public static void Error(this object source, object? message) => LogManager.Error(LoggerOf(source))?.Call(source as SceneItem, message);
    public static void Error(this object source, SceneItem? context, object? message) => LogManager.Error(LoggerOf(source))?.Call(context, message);
    public static void ErrorFormat(this object source, string format, params object?[] args) => LogManager.Error(LoggerOf(source))?.CallFormat(source as SceneItem, format, args);
    public static void ErrorFormat(this object source, SceneItem? context, string format, params object?[] args) => LogManager.Error(LoggerOf(source))?.CallFormat(context, format, args);

    public static void Fatal(this object source, object? message) => LogManager.Fatal(LoggerOf(source))?.Call(source as SceneItem, message);
    public static void Fatal(this object source, SceneItem? context, object? message) => LogManager.Fatal(LoggerOf(source))?.Call(context, message);
    public static void FatalFormat(this object source, string format, params object?[] args) => LogManager.Fatal(LoggerOf(source))?.CallFormat(source as SceneItem, format, args);
    public static void FatalFormat(this object source, SceneItem? context, string format, params object?[] args) => LogManager.Fatal(LoggerOf(source))?.CallFormat(context, format, args);

    /// <summary>Under the name of the program that threw it.</summary>
    public static void Log(this Exception exception, object? message) =>
        LogManager.Fatal(LogManager.GetLogger(exception.Source ?? exception.GetType().Name))?.Call(message, exception);

    /// <summary>
    /// Takes the logger's name from the context, not from the exception's program as above, so the
    /// context must not be null.
    /// </summary>
    public static void Log(this Exception exception, object? message, SceneItem context) =>
        LogManager.Fatal(LoggerOf(context))?.Call(context, message, exception);

    /// <summary>
    /// A logger is used as it is. An asset goes by its file name with the ending, as "menu.json"
    /// for "content/menu.json", or by its type if Path is empty. Objects of one name share a
    /// logger. AddToLoggerConfigAttribute isn't looked at here; LogManager.GetLogger(Type) does
    /// that.
    /// </summary>
    static ILog LoggerOf(object source) => source as ILog ?? LogManager.GetLogger(source switch
    {
        SceneObject item => item.Name,
        Component component => component.Object.Name,
        Asset { Path: not "" } asset => Path.GetFileName(asset.Path),
        _ => source.GetType().Name,
    });
}
