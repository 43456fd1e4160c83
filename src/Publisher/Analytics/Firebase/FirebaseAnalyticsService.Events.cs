/*
 * Turns each Firebase event into a name and a list of typed parameters. Events with a fixed name
 * pass through the short Send at the end, which hands a delayed call of Log to the Send in the
 * other part of the class; that one decides whether it runs now or once the service is ready.
 * Custom events take the same road, but first have their name looked up and stop there if none is
 * found. The caller's dictionary is read only when Log runs, so it shouldn't be changed after the
 * call.
 */
using System.Runtime.CompilerServices;
namespace QuillmoorGames;

// The events, under the names that Firebase gives them.
public sealed partial class FirebaseAnalyticsService
{
    public void SendCustom(string eventName, Dictionary<string, object>? parameters = null)
    {
        // Null and "" mean different things here: null is a bad event name and logged as an error,
        // while "" is a known event that Firebase isn't meant to get. Log takes both names, the
        // game's for the log line and the looked-up one for Firebase.
        if (TallyhoUtility.GetToken<IFirebaseAnalyticsService>(eventName) is not { } name) Logger.Error("EventName is invalid: Empty");
        else if (name == "") Logger.Debug($"{eventName} has no name here, so it isn't sent");
        else Send("SendCustom", $"SendCustom ({eventName})", () => Log("SendCustom", eventName, name, [], parameters));
    }

    /// <summary>
    /// The price is widened to double because these parameters skip Accept, and a boxed float isn't
    /// a type that Firebase takes. The widening keeps the float's rounding: 0.99f arrives as about
    /// 0.99000001.
    /// </summary>
    public void SendCustomInAppPurchase(string eventName, string productId, string currencyCode, float price, Dictionary<string, object>? extra = null)
    {
        if (TallyhoUtility.GetToken<IFirebaseAnalyticsService>(eventName) is not { } name) Logger.Error("eventName is invalid!");
        else if (name == "") Logger.Debug($"{eventName} has no name here, so it isn't sent");
        else Send("SendCustomInAppPurchase", "SendCustomInAppPurchaseInternal", () =>
            Log("SendCustomInAppPurchase", eventName, name, [("item_id", productId), ("currency", currencyCode), ("price", (double)price)], extra));
    }

    public void SendAppOpen(Dictionary<string, object>? extra = null) => Send("SendAppOpen", "SendAppOpen", () => Log("SendAppOpen", "app_open", "app_open", [], extra));

    public void SendAdImpression(double revenue, string networkName, string adUnitId, string adFormat, string sdkSource, string currency, Dictionary<string, object>? extra = null) =>
        Send("ad_impression", [("ad_platform", sdkSource), ("ad_source", networkName), ("ad_unit_name", adUnitId), ("ad_format", adFormat), ("value", revenue), ("currency", currency)], extra);

    /// <summary>
    /// An int or long amount binds to this form and is sent as a 64-bit number; a float or double
    /// binds to the next one. Both keep the type they box, so neither needs a conversion.
    /// </summary>
    public void SendEarnVirtualCurrency(string currency, long amount, Dictionary<string, object>? extra = null) => Send("earn_virtual_currency", [("virtual_currency_name", currency), ("value", amount)], extra);
    public void SendEarnVirtualCurrency(string currency, double amount, Dictionary<string, object>? extra = null) => Send("earn_virtual_currency", [("virtual_currency_name", currency), ("value", amount)], extra);

    public void SendSpendVirtualCurrency(string currency, string itemName, long amount, Dictionary<string, object>? extra = null) =>
        Send("spend_virtual_currency", [("item_name", itemName), ("virtual_currency_name", currency), ("value", amount)], extra);

    public void SendSpendVirtualCurrency(string currency, string itemName, double amount, Dictionary<string, object>? extra = null) =>
        Send("spend_virtual_currency", [("item_name", itemName), ("virtual_currency_name", currency), ("value", amount)], extra);

    public void SendLevelStart(string levelName, Dictionary<string, object>? extra = null) => Send("level_start", [("level_name", levelName)], extra);
    /// <summary>
    /// The outcome goes out as the text "True" or "False", since a bool isn't among the types that
    /// Firebase takes.
    /// </summary>
    public void SendLevelEnd(string levelName, bool success, Dictionary<string, object>? extra = null) => Send("level_end", [("level_name", levelName), ("success", $"{success}")], extra);
    public void SendLevelUp(long level, Dictionary<string, object>? extra = null) => Send("level_up", [("level", level)], extra);
    public void SendLevelUp(long level, string character, Dictionary<string, object>? extra = null) => Send("level_up", [("level", level), ("character", character)], extra);
    public void SendScreenView(string screenClass, string screenName, Dictionary<string, object>? extra = null) => Send("screen_view", [("screen_name", screenName), ("screen_class", screenClass)], extra);
    public void SendTutorialBegin(Dictionary<string, object>? extra = null) => Send("tutorial_begin", [], extra);
    /// <summary>
    /// Firebase's name for this event differs from the method's, so the log line reads
    /// "SendTutorialEnd (tutorial_complete)".
    /// </summary>
    public void SendTutorialEnd(Dictionary<string, object>? extra = null) => Send("tutorial_complete", [], extra);

    /// <summary>
    /// The compiler fills in method with the name of the calling member, so SendLevelUp is logged
    /// as "SendLevelUp" and a failed attempt as "SendLevelUpInternal". Renaming a public method
    /// therefore changes the log, but not the event. Callers must leave the last argument out.
    /// </summary>
    void Send(string sdkName, (string, object)[] parameters, Dictionary<string, object>? extra, [CallerMemberName] string method = "") =>
        Send(method, method + "Internal", () => Log(method, sdkName, sdkName, parameters, extra));
}
