/*
 * Holds an event back, then raises the list that fits _EventParameterType. Each Raise overload
 * boxes its value and goes through Begin, which starts a separate coroutine, so several calls wait
 * side by side and each keeps its own value. The settings are shared fields, read as a coroutine
 * reaches them, so a change made during a wait can still affect events under way.
 */
namespace Brindle.Toolkit;

public enum EventParameterType { None, Int, Float, String, SceneObject, Bool, Custom }

/// <summary>Raises an event a while after it was asked to, with the value it was given. Several may be under way.</summary>
public sealed class BWK_CustomEvent : ICustomEvent
{
    /// <summary>Which of the events below is raised. A value of another kind is not handed on.</summary>
    public EventParameterType _EventParameterType;

    public EventList OnInitialized;
    public EventList<float> OnInitializedFloat;
    public EventList<bool> OnInitializedBool;
    public EventList<int> OnInitializedInt;
    public EventList<string> OnInitializedString;
    public EventList<SceneObject?> OnInitializedSceneObject;
    public EventList<object?> OnInitializedObject;

    public void Raise() => Begin(null);
    public void Raise(int value) => Begin(value);
    public void Raise(float value) => Begin(value);
    public void Raise(bool value) => Begin(value);
    public void Raise(SceneObject value) => Begin(value);
    public void Raise(string value) => Begin(value);
    public void Raise(object value) => Begin(value);

    void Begin(object? value)
    {
        // While the component isn't running the request is dropped, not kept for later.
        if (Running) Run(Raising(value));
    }

    IEnumerator<Wait> Raising(object? value)
    {
        // WaitForFrames and RandomDelay have no case here: the first waits by WaitFrames alone,
        // the second draws its time after those frames.
        switch (EventType)
        {
            case EventOptions.WaitForSecondRealtime: yield return Wait.RealSeconds(delay); break;
            case EventOptions.WaitForSecond: yield return delay; break;
            case EventOptions.WaitForEndOfFrame: yield return Wait.EndOfFrame; break;
            case EventOptions.WaitUntil:
                yield return Wait.Until(() => WaitUntilFinished);
                WaitUntilFinished = false;
                break;
        }
        if (WaitFrames > 0) yield return Wait.Frames(WaitFrames);
        if (EventType == EventOptions.RandomDelay) yield return Chance.Between(RandomDelayTime.X, RandomDelayTime.Y);

        switch (_EventParameterType)
        {
            case EventParameterType.None:
                if (DebugLog) OnPrint("Custom Event Invoked by" + Object.Name);
                OnInitialized.Raise();
                break;
            // A boxed value must have exactly the type that is set, as nothing converts it:
            // Raise(5) with Float set raises OnInitializedFloat with 0, not 5. Raise() brings
            // null, which becomes 0, false or an empty text here, but reaches SceneObject and
            // Custom listeners as null.
            case EventParameterType.Int: Tell(OnInitializedInt, value as int? ?? 0); break;
            case EventParameterType.Float: Tell(OnInitializedFloat, value as float? ?? 0); break;
            case EventParameterType.Bool: Tell(OnInitializedBool, value as bool? ?? false); break;
            case EventParameterType.String: Tell(OnInitializedString, value as string ?? ""); break;
            case EventParameterType.SceneObject: Tell(OnInitializedSceneObject, value as SceneObject); break;
            case EventParameterType.Custom: Tell(OnInitializedObject, value); break;
        }
    }

    void Tell<T>(EventList<T> listeners, T value)
    {
        if (DebugLog) OnPrint($"Custom Event Invoked by{Object.Name} with value {value}");
        listeners.Raise(value);
    }
}
