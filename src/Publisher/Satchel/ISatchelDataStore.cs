namespace QuillmoorGames;

/// <summary>Opens the store of what the player owns.</summary>
public interface ISatchelDataStore
{
    Hoard GetHoard(HoardErrorHandler errorHandler);
}
