/*
 * Declares typed events for the course of a game: sessions and levels, tutorials, social actions,
 * ads, the store and currency. A caller gets an implementation from Tallyho.Service and calls the
 * method that fits the moment; Tallyho itself starts the implementation through Initialize, once
 * consent is settled. Each method declared here ends in an optional dictionary for values that its
 * signature lacks, and null there means that there are none.
 */
namespace QuillmoorGames;

/// <summary>The engine's own set of events.</summary>
public interface IEngineAnalyticsService : IAnalyticsService
{
    void SendGameStart(Dictionary<string, object>? eventData = null);
    /// <summary>
    /// index is nullable, so a game without numbered levels can pass null, which stays distinct
    /// from level 0.
    /// </summary>
    void SendGameOver(int? index, string name, Dictionary<string, object>? eventData = null);
    void SendLevelStart(int? index, string name, Dictionary<string, object>? eventData = null);
    void SendLevelEnd(int? index, string name, Dictionary<string, object>? eventData = null);
    /// <summary>
    /// The number is called levelIndex from here to SendLevelUp, but index in the methods above, so
    /// named arguments differ between them.
    /// </summary>
    void SendLevelFail(int? levelIndex, string name, Dictionary<string, object>? eventData = null);
    void SendLevelQuit(int? levelIndex, string name, Dictionary<string, object>? eventData = null);
    void SendLevelSkip(int? levelIndex, string name, Dictionary<string, object>? eventData = null);
    void SendLevelUp(int? levelIndex, string name, Dictionary<string, object>? eventData = null);
    void SendScreenView(string name, Dictionary<string, object>? eventData = null);
    void SendCutSceneStart(string name, Dictionary<string, object>? eventData = null);
    void SendCutSceneSkip(string name, Dictionary<string, object>? eventData = null);
    void SendFirstInteraction(string actionId, Dictionary<string, object>? eventData = null);
    void SendTutorialBegin(string tutorialId, Dictionary<string, object>? eventData = null);
    /// <summary>
    /// The step comes before the id, as in SendAchievementStep, and is a plain int: null won't
    /// compile here.
    /// </summary>
    void SendTutorialStep(int stepIndex, string tutorialId, Dictionary<string, object>? eventData = null);
    void SendTutorialEnd(string tutorialId, Dictionary<string, object>? eventData = null);
    void SendTutorialSkip(string tutorialId, Dictionary<string, object>? eventData = null);
    void SendNotificationEnable(Dictionary<string, object>? eventData = null);
    void SendNotificationClick(string messageId, Dictionary<string, object>? eventData = null);
    void SendChatMsgSent(Dictionary<string, object>? eventData = null);
    void SendAchievementUnlocked(string achievementId, Dictionary<string, object>? eventData = null);
    void SendAchievementStep(int stepIndex, string achievementId, Dictionary<string, object>? eventData = null);
    void SendUserSignUp(string authenticationNetwork, Dictionary<string, object>? eventData = null);
    /// <summary>
    /// Four strings stand in a row, so a swapped sender and recipient would still compile; named
    /// arguments keep them apart.
    /// </summary>
    void SendSocialShare(string shareType, string socialNetwork, string senderId, string recipientId, Dictionary<string, object>? eventData = null);
    void SendSocialAccept(string shareType, string socialNetwork, string senderId, string recipientId, Dictionary<string, object>? eventData = null);
    /// <summary>
    /// The five ad methods share this order of arguments, so the same values can follow one ad from
    /// its offer to what comes after it.
    /// </summary>
    void SendAdOffer(bool rewarded, string network, string placementId, Dictionary<string, object>? eventData = null);
    void SendAdStart(bool rewarded, string network, string placementId, Dictionary<string, object>? eventData = null);
    void SendAdComplete(bool rewarded, string network, string placementId, Dictionary<string, object>? eventData = null);
    void SendAdSkip(bool rewarded, string network, string placementId, Dictionary<string, object>? eventData = null);
    void SendPostAdAction(bool rewarded, string network, string placementId, Dictionary<string, object>? eventData = null);
    void SendStoreOpen(object storeType, Dictionary<string, object>? eventData = null);
    void SendStoreItemClick(object storeType, string itemId, string itemName, Dictionary<string, object>? eventData = null);
    /// <summary>
    /// price is a float, so a double needs a cast, and no currency goes with it unless eventData
    /// holds one.
    /// </summary>
    void SendIapTransaction(string transactionContext, float price, string itemId, string itemType, string level, string transactionId, Dictionary<string, object>? eventData = null);
    void SendItemAcquired(object currencyType, string transactionContext, float amount, string itemId, string itemType, string level, string transactionId, Dictionary<string, object>? eventData = null);
}
