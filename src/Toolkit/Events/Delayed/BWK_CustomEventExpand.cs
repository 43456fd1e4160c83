namespace Brindle.Toolkit;

/// <summary>Raises one of several events by its number, after a wait for seconds, for frames or for both.</summary>
public sealed class BWK_CustomEventExpand : ICustomEvent
{
    public EventList[] OnInitialized = [];

    public void Raise(int Index)
    {
        if (Running) Run(Raising(Index));
    }

    IEnumerator<Wait> Raising(int index)
    {
        if (EventType == EventOptions.WaitForSecond) yield return delay;
        if (EventType == EventOptions.WaitForSecondRealtime) yield return Wait.RealSeconds(delay);
        if (WaitFrames > 0) yield return Wait.Frames(WaitFrames);
        OnInitialized.ElementAtOrDefault(index)?.Raise();
        if (DebugLog) OnPrint("Custom Event Invoked by" + Object.Name);
    }
}
