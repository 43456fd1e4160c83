/*
 * Sends a value under EventName through the assigned manager. Without a manager nothing is sent;
 * none is loaded in its place.
 */
namespace Brindle.Toolkit;

/// <summary>Hands the value of an event on to all who listen to a name.</summary>
public sealed class BWK_EventTriggerParamater : Component
{
    public string EventName = "";
    public BWK_EventManager? EventManager;

    /// <summary>
    /// Floats need this method: EventFired has no float overload, so it would box one as object and
    /// send a custom event.
    /// </summary>
    public void EventFire(float value) => EventManager?.TriggerEventFloat(EventName, value);
    public void EventFired(int value) => EventManager?.TriggerEventInt(EventName, value);
    public void EventFired(bool value) => EventManager?.TriggerEventBool(EventName, value);
    public void EventFired(SceneObject value) => EventManager?.TriggerEventSceneObject(EventName, value);
    public void EventFired(string value) => EventManager?.TriggerEventString(EventName, value);
    public void EventFired(object value) => EventManager?.TriggerEventCustom(EventName, value);
}
