namespace Brindle.Toolkit;

public enum EventOptions { WaitForSecondRealtime, WaitForSecond, WaitForFrames, RandomDelay, WaitForEndOfFrame, WaitUntil }

/// <summary>What events that come after a while have in common.</summary>
public abstract class ICustomEvent : Component
{
    public EventOptions EventType;

    /// <summary>Seconds, of the two kinds that wait for seconds.</summary>
    public float delay;

    /// <summary>Of every kind, on top of its own wait.</summary>
    public int WaitFrames;

    /// <summary>The shortest and the longest wait of the random kind.</summary>
    public Vector2 RandomDelayTime = new(0, 1);

    /// <summary>Logs each event.</summary>
    public bool DebugLog;

    /// <summary>Releases one event that waits for it.</summary>
    public bool WaitUntilFinished;

    public void SetWaitUntilFinish(bool finished) => WaitUntilFinished = finished;
    public void OnPrint(string text) => Log.Say(text);
}
