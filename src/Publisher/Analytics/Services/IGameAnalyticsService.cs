/*
 * Declares GameAnalytics events for design, business, errors, resources, ads, progression and ad
 * impressions. Callers reach them through Tallyho.Service. Instead of default values there are
 * overloads, so the number and types of the arguments decide which one is called, and optional
 * parts such as a score or custom fields are left out by picking a shorter overload.
 */
namespace QuillmoorGames;

/// <summary>The service that counts design, resource and progression events.</summary>
public interface IGameAnalyticsService : IAnalyticsService
{
    void SendDesignEvent(string eventName);
    /// <summary>
    /// An int converts to float by itself, exactly up to 16,777,216; a double needs a cast.
    /// </summary>
    void SendDesignEvent(string eventName, float value);
    void SendDesignEvent(string eventName, Dictionary<string, object>? fields);
    void SendDesignEvent(string eventName, float value, Dictionary<string, object>? fields);

    /// <summary>
    /// amount is an int, so the caller must convert a price such as 4.99 before the call.
    /// </summary>
    void SendBusinessEvent(string currency, int amount, string itemType, string itemId, string cartType);
    void SendBusinessEvent(string currency, int amount, string itemType, string itemId, string cartType, Dictionary<string, object>? fields);

    void SendErrorEvent(ErrorSeverity severity, string message);
    void SendErrorEvent(ErrorSeverity severity, string message, Dictionary<string, object>? fields);

    void SendResourceEvent(ResourceFlowType flowType, string currency, float amount, string itemType, string itemId);
    void SendResourceEvent(ResourceFlowType flowType, string currency, float amount, string itemType, string itemId, Dictionary<string, object>? fields);

    /// <summary>
    /// An ad event carries a duration or an AdError, not both: no overload takes the two together.
    /// </summary>
    void SendAdEvent(AdAction action, AdType type, string sdkName, string placement);
    void SendAdEvent(AdAction action, AdType type, string sdkName, string placement, long duration);
    void SendAdEvent(AdAction action, AdType type, string sdkName, string placement, AdError noAdReason);
    void SendAdEvent(AdAction action, AdType type, string sdkName, string placement, Dictionary<string, object>? fields);
    void SendAdEvent(AdAction action, AdType type, string sdkName, string placement, long duration, Dictionary<string, object>? fields);
    void SendAdEvent(AdAction action, AdType type, string sdkName, string placement, AdError noAdReason, Dictionary<string, object>? fields);

    /// <summary>
    /// Progression names fill up from the left: progression3 can't be given without progression2.
    /// The score, an int, follows the last name, and fields come last.
    /// </summary>
    void SendProgressionEvent(ProgressionStatus status, string progression1);
    void SendProgressionEvent(ProgressionStatus status, string progression1, int score);
    /// <summary>
    /// A bare null as third argument is ambiguous between progression2 here and fields in a later
    /// overload; naming the parameter, as in fields: null, settles it.
    /// </summary>
    void SendProgressionEvent(ProgressionStatus status, string progression1, string progression2);
    void SendProgressionEvent(ProgressionStatus status, string progression1, string progression2, int score);
    void SendProgressionEvent(ProgressionStatus status, string progression1, Dictionary<string, object>? fields);
    void SendProgressionEvent(ProgressionStatus status, string progression1, string progression2, string progression3);
    void SendProgressionEvent(ProgressionStatus status, string progression1, int score, Dictionary<string, object>? fields);
    void SendProgressionEvent(ProgressionStatus status, string progression1, string progression2, string progression3, int score);
    void SendProgressionEvent(ProgressionStatus status, string progression1, string progression2, Dictionary<string, object>? fields);
    void SendProgressionEvent(ProgressionStatus status, string progression1, string progression2, int score, Dictionary<string, object>? fields);
    void SendProgressionEvent(ProgressionStatus status, string progression1, string progression2, string progression3, Dictionary<string, object>? fields);
    void SendProgressionEvent(ProgressionStatus status, string progression1, string progression2, string progression3, int score, Dictionary<string, object>? fields);

    /// <summary>
    /// Nine of the ten arguments are strings, so a swap compiles unnoticed. No currency goes with
    /// revenue, unlike in SendAdImpression of IFirebaseAnalyticsService.
    /// </summary>
    void SendImpressionEvent(string adUnitId, string adUnitFormat, string networkName, string placement, string creativeId,
        double revenue, string countryCode, string sdkName, string sdkVersion, string rawData);
}
