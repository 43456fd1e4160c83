namespace QuillmoorGames;

public interface IAsyncInitialize
{
    /// <summary>Calls back once, with the first final result; at once if there is one.</summary>
    void WhenReady(Action<InitializationResult> callback);
}
