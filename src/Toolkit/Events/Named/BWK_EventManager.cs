namespace Brindle.Toolkit;

/// <summary>The events that are known by name all over the game. A name that isn't listed in the asset is never heard.</summary>
public sealed class BWK_EventManager : Asset
{
    public EventsType[] Events = [];

    public void TriggerEventNone(string name) => Tell(name, listener => listener.TriggerEventNone(name));
    public void TriggerEventFloat(string name, float value) => Tell(name, listener => listener.TriggerEventFloat(value, name));
    public void TriggerEventInt(string name, int value) => Tell(name, listener => listener.TriggerEventInt(value, name));
    public void TriggerEventSceneObject(string name, SceneObject value) => Tell(name, listener => listener.TriggerEventSceneObject(value, name));
    public void TriggerEventString(string name, string value) => Tell(name, listener => listener.TriggerEventString(value, name));
    public void TriggerEventBool(string name, bool value) => Tell(name, listener => listener.TriggerEventBool(value, name));
    public void TriggerEventCustom(string name, object value) => Tell(name, listener => listener.TriggerEventCustom(value, name));

    /// <summary>Once, however often it is asked.</summary>
    internal void AddListener(string name, BWK_EventManagerListener listener)
    {
        if (Find(name) is { } known && !known.Eventlistener.Contains(listener)) known.Eventlistener.Add(listener);
    }

    internal void RemoveListener(string name, BWK_EventManagerListener listener) => Find(name)?.Eventlistener.Remove(listener);

    EventsType? Find(string name) => Array.Find(Events, known => known.EventName == name);

    /// <summary>Who leaves meanwhile hears no more of it; who comes does.</summary>
    void Tell(string name, Action<BWK_EventManagerListener> tell)
    {
        if (Find(name) is not { } known) return;
        var told = new HashSet<BWK_EventManagerListener>();
        while (known.Eventlistener.Find(told.Add) is { } next) tell(next);
    }
}

/// <summary>An event with a name, and who listens to it just now.</summary>
public sealed class EventsType
{
    public string EventName = "";

    internal readonly List<BWK_EventManagerListener> Eventlistener = [];

    /// <summary>For developers: as if it came, for those who await no value with it.</summary>
    public void TestEvent()
    {
        foreach (var listener in Eventlistener.ToArray())
            if (listener.EventListeners.Any(entry => entry.EventName == EventName && entry.Parameters == ParameterType.None)) listener.TriggerEventNone(EventName);
    }
}
