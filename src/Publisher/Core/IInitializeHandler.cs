namespace QuillmoorGames;

/// <summary>A start that can be watched and measured.</summary>
public interface IInitializeHandler
{
    Subject<InitializationResult> State { get; }
    FailureReason FailureReason { get; }

    /// <summary>Seconds that the last attempt took.</summary>
    double InitializationDuration { get; }

    void Initialize();
}
