/*
 * Fills the place of the engine's analytics, so that callers of Tallyho.Service get an object
 * whose methods do nothing but warn. It registers itself at start-up; Tallyho then treats it like
 * any other service, asks for consent, calls Initialize and waits for an answer through WhenReady.
 * It has no state, so the order and number of calls don't matter. Each event method drops its
 * arguments and ends in the same private Warn.
 */
namespace QuillmoorGames;

/// <summary>Stands for a service that this build doesn't carry: it only warns.</summary>
public sealed class NullEngineAnalyticsService : IEngineAnalyticsService
{
    /// <summary>
    /// Registration has to come before Tallyho starts its services, as it goes through the list
    /// once. Service returns the first match, so an IEngineAnalyticsService registered after this
    /// one would stay out of reach there.
    /// </summary>
    [StartUp(Phase.BeforeFirstScene)]
    static void Inject() => Tallyho.RegisterService(new NullEngineAnalyticsService());

    public bool Ready => false;
    /// <summary>
    /// False because the event methods only warn and pass none of their arguments on.
    /// </summary>
    public bool SendsData => false;
    public void Initialize() { }
    /// <summary>
    /// Calls back before it returns and stores nothing, so a caller that waits for this service
    /// needn't run into its time-out.
    /// </summary>
    public void WhenReady(Action<InitializationResult> callback) => callback(InitializationResult.Initialized);

    /// <summary>
    /// The Warn called here takes a text, which this method doesn't, so the call binds to an
    /// extension method and isn't a recursion. The explicit this is needed for that. It runs on
    /// every event, unlike the notice in Tallyho.Service, which comes once per type.
    /// </summary>
    void Warn() => this.Warn("You are using engine analytics service without importing it! Is this intentional?");

    /// <summary>
    /// The defaults for the dictionary stand in the interface alone: through
    /// IEngineAnalyticsService it can be left out, through this class it must be passed.
    /// </summary>
    public void SendCustom(string eventName, Dictionary<string, object>? parameters) => Warn();
    /// <summary>
    /// A method added to the interface needs its counterpart here, or the class no longer compiles.
    /// </summary>
    public void SendGameStart(Dictionary<string, object>? eventData) => Warn();
    public void SendGameOver(int? index, string name, Dictionary<string, object>? eventData) => Warn();
    public void SendLevelStart(int? index, string name, Dictionary<string, object>? eventData) => Warn();
    public void SendLevelEnd(int? index, string name, Dictionary<string, object>? eventData) => Warn();
    public void SendLevelFail(int? levelIndex, string name, Dictionary<string, object>? eventData) => Warn();
    public void SendLevelQuit(int? levelIndex, string name, Dictionary<string, object>? eventData) => Warn();
    public void SendLevelSkip(int? levelIndex, string name, Dictionary<string, object>? eventData) => Warn();
    public void SendLevelUp(int? levelIndex, string name, Dictionary<string, object>? eventData) => Warn();
    public void SendScreenView(string name, Dictionary<string, object>? eventData) => Warn();
    public void SendCutSceneStart(string name, Dictionary<string, object>? eventData) => Warn();
    public void SendCutSceneSkip(string name, Dictionary<string, object>? eventData) => Warn();
    public void SendFirstInteraction(string actionId, Dictionary<string, object>? eventData) => Warn();
    public void SendTutorialBegin(string tutorialId, Dictionary<string, object>? eventData) => Warn();
    public void SendTutorialStep(int stepIndex, string tutorialId, Dictionary<string, object>? eventData) => Warn();
    public void SendTutorialEnd(string tutorialId, Dictionary<string, object>? eventData) => Warn();
    public void SendTutorialSkip(string tutorialId, Dictionary<string, object>? eventData) => Warn();
    public void SendNotificationEnable(Dictionary<string, object>? eventData) => Warn();
    public void SendNotificationClick(string messageId, Dictionary<string, object>? eventData) => Warn();
    public void SendChatMsgSent(Dictionary<string, object>? eventData) => Warn();
    public void SendAchievementUnlocked(string achievementId, Dictionary<string, object>? eventData) => Warn();
    public void SendAchievementStep(int stepIndex, string achievementId, Dictionary<string, object>? eventData) => Warn();
    public void SendUserSignUp(string authenticationNetwork, Dictionary<string, object>? eventData) => Warn();
    public void SendSocialShare(string shareType, string socialNetwork, string senderId, string recipientId, Dictionary<string, object>? eventData) => Warn();
    public void SendSocialAccept(string shareType, string socialNetwork, string senderId, string recipientId, Dictionary<string, object>? eventData) => Warn();
    public void SendAdOffer(bool rewarded, string network, string placementId, Dictionary<string, object>? eventData) => Warn();
    public void SendAdStart(bool rewarded, string network, string placementId, Dictionary<string, object>? eventData) => Warn();
    public void SendAdComplete(bool rewarded, string network, string placementId, Dictionary<string, object>? eventData) => Warn();
    public void SendAdSkip(bool rewarded, string network, string placementId, Dictionary<string, object>? eventData) => Warn();
    public void SendPostAdAction(bool rewarded, string network, string placementId, Dictionary<string, object>? eventData) => Warn();
    /// <summary>
    /// storeType is neither cast nor turned into text, so any object passes, null included.
    /// </summary>
    public void SendStoreOpen(object storeType, Dictionary<string, object>? eventData) => Warn();
    public void SendStoreItemClick(object storeType, string itemId, string itemName, Dictionary<string, object>? eventData) => Warn();
    public void SendIapTransaction(string transactionContext, float price, string itemId, string itemType, string level, string transactionId, Dictionary<string, object>? eventData) => Warn();
    public void SendItemAcquired(object currencyType, string transactionContext, float amount, string itemId, string itemType, string level, string transactionId, Dictionary<string, object>? eventData) => Warn();
}
