namespace Brindle.Toolkit;

/// <summary>
/// Where store, quests and the like report what happens, without knowing who counts it: whatever is wired to its events.
/// </summary>
public sealed class BWK_Analytics : Component
{
    public enum ResourceFlowType { Undefined, Source, Sink }
    public enum ProgressionType { Undefined, Start, Complete, Fail }

    /// <summary>Name and value; -1 is none.</summary>
    public EventList<string, float> SendCustomEvent;
    public EventList<string, Dictionary<string, object>> SendCustomEventDictionary;

    /// <summary>Kind of flow, currency, amount, and what it was for.</summary>
    public EventList<string, string, float, (string ItemType, string ItemId)> SendResourceEvent;

    /// <summary>Status, progression and score; -1 is none.</summary>
    public EventList<string, string, int> SendProgressionEvent;
    public string EventNameDivider = ":";

    public void CustomEvent(string name, float value = -1) => SendCustomEvent.Raise(name, value);
    public void CustomEventDictionary(string name, Dictionary<string, object> parameters) => SendCustomEventDictionary.Raise(name, parameters);

    public void ResourceEvent(ResourceFlowType flowType, string currency, float amount, string itemType, string itemId) =>
        SendResourceEvent.Raise(flowType.ToString(), currency, amount, (itemType, itemId));

    public void ProgressionEvent(ProgressionType status, string progression, int score = -1) =>
        SendProgressionEvent.Raise(status.ToString(), progression, score);

    /// <summary>Joins the first two parts and those that follow, up to the first empty one.</summary>
    public string FormatEventName(string args01, string args02, string args03 = "", string args04 = "", string args05 = "") =>
        string.Join(EventNameDivider, [args01, args02, .. new[] { args03, args04, args05 }.TakeWhile(part => !string.IsNullOrEmpty(part))]);

    public void ChangeEventNameDivider(string divider) => EventNameDivider = divider;
}
