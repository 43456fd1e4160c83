namespace QuillmoorGames;

/// <summary>
/// Named time-outs in real time, each for any number of waiting parties. Who comes after one has fired is called at once.
/// </summary>
public sealed class TimeoutManager : SingletonBehaviour<TimeoutManager>
{
    sealed class TimeoutContext
    {
        public readonly List<Action> Callbacks = [];
        public bool TimedOut;
    }

    /// <summary>Seconds, for a time-out that somebody waits for before it was created.</summary>
    public const int DefaultTimeout = 10;

    /// <summary>The one that all services share while they start.</summary>
    public const string InitializationContext = "InitializationContext";

    readonly Dictionary<string, TimeoutContext> contexts = [];

    /// <summary>Starts it, or starts it again; a wait that is still running goes on beside the new one.</summary>
    public void CreateContext(string name, float seconds)
    {
        if (!contexts.TryGetValue(name, out var context)) contexts[name] = context = new();
        context.TimedOut = false;
        Run(Elapse(context, seconds));
    }

    public void StartListeningForTimeout(string name, Action callback)
    {
        if (!contexts.ContainsKey(name)) CreateContext(name, DefaultTimeout);
        var context = contexts[name];
        if (context.TimedOut) callback.Raise();
        else if (!context.Callbacks.Contains(callback)) context.Callbacks.Add(callback);
    }

    public void StopListeningForTimeout(string name, Action callback) => contexts.GetValueOrDefault(name)?.Callbacks.Remove(callback);

    public bool HasTimedOut(string name) => contexts.GetValueOrDefault(name) is { TimedOut: true };

    /// <summary>Forgets that it has fired, without starting it again.</summary>
    public void ResetTimeout(string name)
    {
        if (contexts.GetValueOrDefault(name) is { } context) context.TimedOut = false;
    }

    static IEnumerator<Wait> Elapse(TimeoutContext context, float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        context.TimedOut = true;
        Action[] waiting = [.. context.Callbacks];
        context.Callbacks.Clear();
        foreach (var callback in waiting) callback.Raise();
    }
}
