namespace QuillmoorGames;

/// <summary>Keeps some time between two ads.</summary>
public interface IAdCapHandler
{
    /// <summary>A show was refused because it is too early.</summary>
    event Action Capped;

    bool IsCapped { get; }

    /// <summary>Seconds until the next one may be shown; negative once it may.</summary>
    double Cooldown { get; }
    DateTime NextShowTime { get; set; }
}

public interface IAdLoadRetryHandler
{
    /// <summary>Failed loads since the last successful one.</summary>
    int RetryAttempt { get; set; }
}
