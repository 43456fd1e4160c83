namespace QuillmoorGames;

/// <summary>Something whose start waits for an answer from the player.</summary>
public interface IUserResponseHandler
{
    /// <summary>Seconds that the player took, which are not to be counted as part of the start.</summary>
    double UserResponseDuration { get; }
}
