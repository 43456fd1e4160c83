/*
 * Ranks log levels for comparison; Off, above Fatal, silences even that.
 */
namespace QuillmoorGames;

public enum LogLevel : byte { Debug, Info, Warn, Error, Fatal, Off }
