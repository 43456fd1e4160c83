namespace QuillmoorGames;

/// <summary>How far a start has come. The first two are final.</summary>
public enum InitializationResult { Initialized, FailedToInitialize, Initializing, NotInitialized }
