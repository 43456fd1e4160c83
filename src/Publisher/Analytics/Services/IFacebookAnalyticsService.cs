/*
 * Declares purchase, progress and ad events for Facebook, which callers reach through
 * Tallyho.Service.
 */
namespace QuillmoorGames;

/// <summary>The service of the social network that players come from.</summary>
public interface IFacebookAnalyticsService : IAnalyticsService
{
    /// <summary>
    /// It has no defaults, so a call with two arguments binds to the inherited SendCustom.
    /// </summary>
    void SendCustom(string eventName, float? valueToSum, Dictionary<string, object>? parameters);
    void SendAchievedLevel(string level);
    void SendCompletedRegistration(string registrationMethod);
    void SendCompletedTutorial(string contentId, bool success);
    void SendInitiatedCheckout(string contentId, string contentType, int numItems, bool paymentInfoAvailable, string currency, double totalPrice);
    /// <summary>
    /// contentType comes before contentId here, the reverse of SendInitiatedCheckout; both are
    /// strings, so a swap compiles.
    /// </summary>
    void SendPurchased(int numItems, string contentType, string contentId, string currency, double price);
    void SendSpentCredits(string contentId, string contentType, double totalValue);
    void SendUnlockedAchievement(string description);
    void SendAdImpression(float value, string currency);
}
