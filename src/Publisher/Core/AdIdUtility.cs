namespace QuillmoorGames;

/// <summary>Finds the identifier by which advertisers know a device. Testers' devices are recognized by it; the debug panel shows it.</summary>
[AddToLoggerConfig("AdIdUtility")]
public static class AdIdUtility
{
    sealed class State { public string? Id; }

    static readonly PerRun<State> state = new(() => new());

    /// <summary>Calls back at once if it is known already, otherwise in the next frame; with null if it can't be found. The next call tries again.</summary>
    public static void FetchAndDo(Action<string?>? callback)
    {
        if (!string.IsNullOrEmpty(state.Value.Id)) callback?.Invoke(state.Value.Id);
        else MainThreadDispatcher.Instance.Enqueue(() => callback?.Invoke(Fetch()));
    }

    static string? Fetch()
    {
        try { return state.Value.Id = AdvertisingIdClient.GetId(); }
        catch (Exception e)
        {
            LogManager.GetLogger(typeof(AdIdUtility)).Error("Error while fetching Ad ID", e);
            return null;
        }
    }
}
