namespace QuillmoorGames;

/// <summary>Calls all listeners of an event, which may be none. An error ends only the listener it came from.</summary>
static class Listeners
{
    public static void Tell<T>(this T? listeners, Action<T> call) where T : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try { call(listener); }
            catch (Exception e) { Log.Error(listener.Target, e); }
    }

    public static void Raise(this Action? listeners) => listeners.Tell(listener => listener());
    public static void Raise<T>(this Action<T>? listeners, T value) => listeners.Tell(listener => listener(value));
    public static void Raise<T1, T2>(this Action<T1, T2>? listeners, T1 first, T2 second) => listeners.Tell(listener => listener(first, second));
}
