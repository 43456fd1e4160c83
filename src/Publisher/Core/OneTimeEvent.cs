namespace QuillmoorGames;

/// <summary>A signal that stays raised: who comes late is called at once. It calls each callback once in its life.</summary>
public sealed class OneTimeEvent
{
    readonly Dictionary<Action, Action> callbackMap = [];       // the wrapper that each callback got
    event Action? Waiting;
    bool set;

    public void Subscribe(Action callback)
    {
        if (callbackMap.ContainsKey(callback)) return;
        if (set)
        {
            callback.Raise();
            return;
        }
        void Once()
        {
            Waiting -= Once;
            callback();
        }
        callbackMap[callback] = Once;
        Waiting += Once;
    }

    public void Unsubscribe(Action callback)
    {
        if (callbackMap.TryGetValue(callback, out var wrapper)) Waiting -= wrapper;
    }

    public void Raise()
    {
        set = true;
        Waiting.Raise();
    }

    public void Reset() => set = false;
}
