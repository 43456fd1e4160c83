/*
 * Offers the GameAnalytics events in many short forms and brings each kind down to one call of the
 * SDK. A short form fills what it lacks with null and calls the longest form, which gives Send two
 * things: the SDK call as a delayed action, and the same values again for the log. Send, in
 * another part of the class, runs the action once the service has started and the player allows
 * it. A fields dictionary is thus read at that later time, so callers shouldn't change it after
 * the call.
 */
namespace QuillmoorGames;

// All forms of an event end in its longest one.
public sealed partial class GameAnalyticsAnalyticsService
{
    /// <summary>
    /// Goes out as a design event without a value, under the game's own event name with no lookup.
    /// Only the log tells it from SendDesignEvent.
    /// </summary>
    public void SendCustom(string eventName, Dictionary<string, object>? parameters = null) =>
        Send("SendCustom", () => GameAnalytics.NewDesignEvent(eventName, null, parameters), parameters, eventName);

    // ---- Design, business, errors and resources

    public void SendDesignEvent(string eventName) => Design(eventName, null, null);
    /// <summary>
    /// A value of 0 isn't the same as no value: 0 is passed on and logged, as in "SendDesignEvent,
    /// boss, 0", while the form without a value passes null, which the log leaves out.
    /// </summary>
    public void SendDesignEvent(string eventName, float value) => Design(eventName, value, null);
    public void SendDesignEvent(string eventName, Dictionary<string, object>? fields) => Design(eventName, null, fields);
    public void SendDesignEvent(string eventName, float value, Dictionary<string, object>? fields) => Design(eventName, value, fields);

    /// <summary>
    /// The log tag repeats the public method's name, because callers know the event by that one. A
    /// value added to the SDK call must also be added to the list behind fields, or the log won't
    /// show it.
    /// </summary>
    void Design(string eventName, float? value, Dictionary<string, object>? fields) =>
        Send("SendDesignEvent", () => GameAnalytics.NewDesignEvent(eventName, value, fields), fields, eventName, value);

    public void SendBusinessEvent(string currency, int amount, string itemType, string itemId, string cartType) => SendBusinessEvent(currency, amount, itemType, itemId, cartType, null);
    /// <summary>
    /// The amount is a whole number and passed on as it is, so the caller has to bring it into the
    /// unit that the SDK expects.
    /// </summary>
    public void SendBusinessEvent(string currency, int amount, string itemType, string itemId, string cartType, Dictionary<string, object>? fields) =>
        Send("SendBusinessEvent", () => GameAnalytics.NewBusinessEvent(currency, amount, itemType, itemId, cartType, fields), fields, currency, amount, itemType, itemId, cartType);

    public void SendErrorEvent(ErrorSeverity severity, string message) => SendErrorEvent(severity, message, null);
    /// <summary>
    /// The severity is logged by its name, as in "SendErrorEvent, Warning, disk full".
    /// </summary>
    public void SendErrorEvent(ErrorSeverity severity, string message, Dictionary<string, object>? fields) =>
        Send("SendErrorEvent", () => GameAnalytics.NewErrorEvent(severity, message, fields), fields, severity, message);

    public void SendResourceEvent(ResourceFlowType flowType, string currency, float amount, string itemType, string itemId) => SendResourceEvent(flowType, currency, amount, itemType, itemId, null);
    /// <summary>
    /// The direction lies in flowType alone: the amount isn't negated for a Sink, but handed on
    /// with the sign the caller gave it.
    /// </summary>
    public void SendResourceEvent(ResourceFlowType flowType, string currency, float amount, string itemType, string itemId, Dictionary<string, object>? fields) =>
        Send("SendResourceEvent", () => GameAnalytics.NewResourceEvent(flowType, currency, amount, itemType, itemId, fields), fields, flowType, currency, amount, itemType, itemId);

    // ---- Ads

    public void SendAdEvent(AdAction action, AdType type, string sdkName, string placement) => Ad(action, type, sdkName, placement, null, null, null);
    /// <summary>
    /// A duration and a reason for a missing ad exclude each other: no public form takes both, so
    /// at least one of them reaches the SDK as null.
    /// </summary>
    public void SendAdEvent(AdAction action, AdType type, string sdkName, string placement, long duration) => Ad(action, type, sdkName, placement, duration, null, null);
    public void SendAdEvent(AdAction action, AdType type, string sdkName, string placement, AdError noAdReason) => Ad(action, type, sdkName, placement, null, noAdReason, null);
    public void SendAdEvent(AdAction action, AdType type, string sdkName, string placement, Dictionary<string, object>? fields) => Ad(action, type, sdkName, placement, null, null, fields);
    public void SendAdEvent(AdAction action, AdType type, string sdkName, string placement, long duration, Dictionary<string, object>? fields) => Ad(action, type, sdkName, placement, duration, null, fields);
    public void SendAdEvent(AdAction action, AdType type, string sdkName, string placement, AdError noAdReason, Dictionary<string, object>? fields) => Ad(action, type, sdkName, placement, null, noAdReason, fields);

    /// <summary>
    /// Null means "not given" and differs from a given 0 or AdError.Undefined, which are sent and
    /// logged. SendAdEvent with Show, Video, "sdk", "shop" and 30 logs "SendAdEvent, Show, Video,
    /// sdk, shop, 30".
    /// </summary>
    void Ad(AdAction action, AdType type, string sdkName, string placement, long? duration, AdError? noAdReason, Dictionary<string, object>? fields) =>
        Send("SendAdEvent", () => GameAnalytics.NewAdEvent(action, type, sdkName, placement, duration, noAdReason, fields), fields, action, type, sdkName, placement, duration, noAdReason);

    // ---- Levels

    public void SendProgressionEvent(ProgressionStatus status, string progression1) => Progress(status, progression1, null, null, null, null);
    /// <summary>
    /// An int in third place is the score, a string there is the second level of the progression. A
    /// score given as text would thus be reported as a level.
    /// </summary>
    public void SendProgressionEvent(ProgressionStatus status, string progression1, int score) => Progress(status, progression1, null, null, score, null);
    public void SendProgressionEvent(ProgressionStatus status, string progression1, string progression2) => Progress(status, progression1, progression2, null, null, null);
    public void SendProgressionEvent(ProgressionStatus status, string progression1, string progression2, int score) => Progress(status, progression1, progression2, null, score, null);
    /// <summary>
    /// A bare null in third place fits both this form and the one with progression2, so the
    /// compiler rejects it as ambiguous; a typed variable or a named argument settles it.
    /// </summary>
    public void SendProgressionEvent(ProgressionStatus status, string progression1, Dictionary<string, object>? fields) => Progress(status, progression1, null, null, null, fields);
    public void SendProgressionEvent(ProgressionStatus status, string progression1, string progression2, string progression3) => Progress(status, progression1, progression2, progression3, null, null);
    public void SendProgressionEvent(ProgressionStatus status, string progression1, int score, Dictionary<string, object>? fields) => Progress(status, progression1, null, null, score, fields);
    public void SendProgressionEvent(ProgressionStatus status, string progression1, string progression2, string progression3, int score) => Progress(status, progression1, progression2, progression3, score, null);
    public void SendProgressionEvent(ProgressionStatus status, string progression1, string progression2, Dictionary<string, object>? fields) => Progress(status, progression1, progression2, null, null, fields);
    public void SendProgressionEvent(ProgressionStatus status, string progression1, string progression2, int score, Dictionary<string, object>? fields) => Progress(status, progression1, progression2, null, score, fields);
    public void SendProgressionEvent(ProgressionStatus status, string progression1, string progression2, string progression3, Dictionary<string, object>? fields) => Progress(status, progression1, progression2, progression3, null, fields);
    /// <summary>
    /// The only form that gives all six values; in the others the levels are filled from the left,
    /// so progression3 never comes without progression2 being passed as well.
    /// </summary>
    public void SendProgressionEvent(ProgressionStatus status, string progression1, string progression2, string progression3, int score, Dictionary<string, object>? fields) => Progress(status, progression1, progression2, progression3, score, fields);

    /// <summary>
    /// The parameters follow the SDK's order, with the score behind all three levels, so a short
    /// form must put null in each gap. Complete, "world1", "stage2" and 500 reach the SDK with a
    /// null progression3, yet log as "SendProgressionEvent, Complete, world1, stage2, 500".
    /// </summary>
    void Progress(ProgressionStatus status, string progression1, string? progression2, string? progression3, int? score, Dictionary<string, object>? fields) =>
        Send("SendProgressionEvent", () => GameAnalytics.NewProgressionEvent(status, progression1, progression2, progression3, score, fields), fields, status, progression1, progression2, progression3, score);
}
