/*
 * Hands each GameAnalytics call to a StandIn as a name with a list of values. The event methods go
 * through the private Hear, which drops nulls and adds custom fields at the end as "key=value";
 * the rest call the StandIn directly. Nothing here checks that Initialize was called first.
 */
namespace QuillmoorGames;

/// <summary>Stands for GameAnalytics. Absent values aren't in what it keeps.</summary>
static class GameAnalytics
{
    static readonly PerRun<StandIn> sdk = new(() => new(OutsideService.GameAnalytics));

    public static StandIn SDK => sdk.Value;

    /// <inheritdoc cref="Firebase.SendsData"/>
    public static bool SendsData => false;

    /// <summary>
    /// Calls back even when the answer carries an error, so started doesn't prove that all went
    /// well.
    /// </summary>
    public static void Initialize(Action started) => SDK.Answer(_ => started());

    /// <summary>What the player says to it. Until then it must collect nothing by itself either.</summary>
    public static void SetCollectionEnabled(bool enabled) => SDK.Hear("SetCollectionEnabled", enabled);

    /// <summary>Only phones of one maker ask the player themselves.</summary>
    public static void RequestTrackingAuthorization(Action<TrackingAuthorization> answered) => SDK.Answer(_ => answered(TrackingAuthorization.NotDetermined));

    /// <summary>
    /// The fields go before the values in the call to Hear, because its params list has to be last;
    /// in the result they come after them.
    /// </summary>
    public static void NewDesignEvent(string name, float? value, Dictionary<string, object>? fields) => Hear("NewDesignEvent", fields, name, value);
    public static void NewErrorEvent(ErrorSeverity severity, string message, Dictionary<string, object>? fields) => Hear("NewErrorEvent", fields, severity, message);

    public static void NewBusinessEvent(string currency, int amount, string itemType, string itemId, string cartType, Dictionary<string, object>? fields) =>
        Hear("NewBusinessEvent", fields, currency, amount, itemType, itemId, cartType);

    public static void NewResourceEvent(ResourceFlowType flowType, string currency, float amount, string itemType, string itemId, Dictionary<string, object>? fields) =>
        Hear("NewResourceEvent", fields, flowType, currency, amount, itemType, itemId);

    /// <summary>
    /// Without a duration and a noAdReason only four values are left, followed by the fields.
    /// </summary>
    public static void NewAdEvent(AdAction action, AdType type, string sdkName, string placement, long? duration, AdError? noAdReason, Dictionary<string, object>? fields) =>
        Hear("NewAdEvent", fields, action, type, sdkName, placement, duration, noAdReason);

    /// <summary>
    /// As nulls leave no gap, a value's position doesn't tell what it is: without progression2 and
    /// progression3, the score comes right after progression1.
    /// </summary>
    public static void NewProgressionEvent(ProgressionStatus status, string progression1, string? progression2, string? progression3, int? score, Dictionary<string, object>? fields) =>
        Hear("NewProgressionEvent", fields, status, progression1, progression2, progression3, score);

    // What ads earned, each source in its own way

    public static void AddImpressionMaxEvent(string version, string data) => SDK.Hear("addImpressionMaxEvent", version, data);
    /// <summary>
    /// The name handed on begins with a small letter, unlike the method's, so look for it in that
    /// form.
    /// </summary>
    public static void AddImpressionEvent(string source, string version, string data) => SDK.Hear("addImpressionEvent", source, version, data);
    public static void AddImpressionIronSourceEvent(string version, string data) => SDK.Hear("addImpressionIronSourceEvent", version, data);

    /// <summary>
    /// An absent value type such as a float? is boxed to null, so the one filter catches it too.
    /// Null fields count as no fields. Zero and empty texts are kept, since only null means absent.
    /// </summary>
    static void Hear(string call, Dictionary<string, object>? fields, params object?[] values) =>
        SDK.Hear(call, [.. values.Where(value => value != null), .. fields?.Select(field => $"{field.Key}={field.Value}") ?? []]);
}

/// <summary>
/// RequestTrackingAuthorization answers NotDetermined each time, so code that handles the other
/// states isn't reached through it.
/// </summary>
public enum TrackingAuthorization { NotDetermined, Restricted, Denied, Authorized }
