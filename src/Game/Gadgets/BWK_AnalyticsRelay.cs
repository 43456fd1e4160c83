namespace Brindle.Game;

/// <summary>Passes reports from where they are wired on to where they are sent.</summary>
public sealed class BWK_AnalyticsRelay : Component
{
    public enum ProgressionEnum { None, Started, Completed, Failed }

    /// <summary>Name and value.</summary>
    public EventList<string, string> SendCustomEvent, SendResourceEvent;

    /// <summary>Progression, name and value.</summary>
    public EventList<string, string, string> SendProgressionEvent;

    public void CustomEvent(string name, string value) => SendCustomEvent.Raise(name, value);
    public void ResourceEvent(string name, string value) => SendResourceEvent.Raise(name, value);
    public void ProgressionEvent(int progression, string name, string value) => SendProgressionEvent.Raise($"{(ProgressionEnum)progression}", name, value);
}
