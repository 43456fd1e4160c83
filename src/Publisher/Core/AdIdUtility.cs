namespace QuillmoorGames;

/// <summary>Finds the identifier by which advertisers know a device. Testers' devices are recognized by it; a desktop has none.</summary>
public static class AdIdUtility
{
    public static void FetchAndDo(Action<string?> callback) => MainThreadDispatcher.Instance.Enqueue(() => callback(null));
}
