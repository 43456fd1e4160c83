/*
 * While enabled, it is registered with a manager under each name in its entries. The manager calls
 * the TriggerEvent method for the kind of value, and Answer raises the list of that kind in the
 * entries with that name. Names is worked out afresh on enabling and on disabling, so names must
 * stay the same in between, or the old registration remains.
 */
namespace Brindle.Toolkit;

/// <summary>Lets designers answer named events.</summary>
public sealed class BWK_EventManagerListener : Component
{
    /// <summary>Without one, that of the whole game.</summary>
    public BWK_EventManager? EventManager;

    /// <summary>Logs what it hears.</summary>
    public bool DebugMode;
    public Listenerlist[] EventListeners = [];

    protected override void OnEnabled()
    {
        if (EventManager != null) Register();
        else Assets.Load<BWK_EventManager>("EventManager").Then(found =>
        {
            // The asset may arrive late: a manager assigned meanwhile is kept, and a component
            // switched off by then doesn't register. The next OnEnabled finds the manager set and
            // registers directly.
            EventManager ??= found;
            if (Running) Register();
        });
    }

    protected override void OnDisabled()
    {
        // The manager is still null if this is switched off before loading ends; then there is
        // nothing to take back.
        foreach (var name in Names) EventManager?.RemoveListener(name, this);
    }

    void Register()
    {
        foreach (var name in Names) EventManager?.AddListener(name, this);
    }

    /// <summary>
    /// Entries may share a name; one registration is enough, since Answer goes through all of them.
    /// </summary>
    IEnumerable<string> Names => EventListeners.Select(entry => entry.EventName).Distinct();

    internal void TriggerEventNone(string name) => Answer(name, entry => entry.NoneEvent.Raise());
    internal void TriggerEventFloat(float value, string name) => Answer(name, entry => entry.FloatEvent.Raise(value));
    internal void TriggerEventInt(int value, string name) => Answer(name, entry => entry.IntEvent.Raise(value));
    internal void TriggerEventSceneObject(SceneObject value, string name) => Answer(name, entry => entry.SceneObjectEvent.Raise(value));
    internal void TriggerEventString(string value, string name) => Answer(name, entry => entry.StringEvent.Raise(value));
    internal void TriggerEventBool(bool value, string name) => Answer(name, entry => entry.BoolEvent.Raise(value));
    internal void TriggerEventCustom(object value, string name) => Answer(name, entry => entry.ObjectEvent.Raise(value));

    /// <summary>
    /// With two entries named "Coin", an int event "Coin" of 5 raises IntEvent with 5 in both,
    /// whatever their Parameters say, and logs twice in DebugMode.
    /// </summary>
    void Answer(string name, Action<Listenerlist> raise)
    {
        foreach (var entry in EventListeners.Where(entry => entry.EventName == name))
        {
            if (DebugMode) Log.Say("Event Fired: " + name);
            raise(entry);
        }
    }
}

public enum ParameterType { Int, Float, String, SceneObject, Bool, Custom, None }

/// <summary>What happens on a named event. It may be triggered with a value of any kind; each kind has its own list.</summary>
public sealed class Listenerlist
{
    public string EventName = "";

    /// <summary>What it awaits; only <see cref="EventsType.TestEvent"/> asks.</summary>
    public ParameterType Parameters = ParameterType.None;

    /// <summary>
    /// Created up front, so that Answer can raise a list of any kind without a null check.
    /// </summary>
    public EventList NoneEvent = new();
    public EventList<float> FloatEvent = new();
    public EventList<int> IntEvent = new();
    public EventList<SceneObject> SceneObjectEvent = new();
    public EventList<string> StringEvent = new();
    public EventList<bool> BoolEvent = new();
    public EventList<object> ObjectEvent = new();
}
