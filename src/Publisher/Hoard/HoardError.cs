/*
 * Names the failures that a store's error callback can receive.
 */
namespace QuillmoorGames;

public enum HoardError { Unknown, CorruptedFile }

public delegate void HoardErrorHandler(HoardError error);
