/*
 * Declares the Firebase events for ads, purchases, currency, levels, screens and tutorials, and
 * the setters for the user's id and properties. Callers reach them through Tallyho.Service. Each
 * event can take a dictionary of further parameters, which may be left out.
 */
namespace QuillmoorGames;

/// <summary>The service that measures how the app is used.</summary>
public interface IFirebaseAnalyticsService : IAnalyticsService
{
    void SetUserId(string userId);
    void SetUserProperty(string name, string value);
    void SendAppOpen(Dictionary<string, object>? extra = null);
    void SendAdImpression(double revenue, string networkName, string adUnitId, string adFormat, string sdkSource, string currency, Dictionary<string, object>? extra = null);
    void SendCustomInAppPurchase(string eventName, string productId, string currencyCode, float price, Dictionary<string, object>? extra = null);
    /// <summary>
    /// A whole amount such as 5 picks this overload, since long is the closer match for an int; 5.5
    /// picks the one with double.
    /// </summary>
    void SendEarnVirtualCurrency(string currency, long amount, Dictionary<string, object>? extra = null);
    void SendEarnVirtualCurrency(string currency, double amount, Dictionary<string, object>? extra = null);
    void SendLevelStart(string levelName, Dictionary<string, object>? extra = null);
    void SendLevelEnd(string levelName, bool success, Dictionary<string, object>? extra = null);
    /// <summary>
    /// A bare null as second argument doesn't compile, as it fits both extra here and character in
    /// the next overload.
    /// </summary>
    void SendLevelUp(long level, Dictionary<string, object>? extra = null);
    void SendLevelUp(long level, string character, Dictionary<string, object>? extra = null);
    void SendScreenView(string screenClass, string screenName, Dictionary<string, object>? extra = null);
    void SendSpendVirtualCurrency(string currency, string itemName, long amount, Dictionary<string, object>? extra = null);
    void SendSpendVirtualCurrency(string currency, string itemName, double amount, Dictionary<string, object>? extra = null);
    void SendTutorialBegin(Dictionary<string, object>? extra = null);
    void SendTutorialEnd(Dictionary<string, object>? extra = null);
}
