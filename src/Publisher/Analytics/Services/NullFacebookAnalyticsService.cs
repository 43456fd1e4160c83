/*
 * Fills the place of the Facebook service, so that callers of Tallyho.Service get an object whose
 * event methods drop their arguments and warn. It registers itself at start-up and is stateless.
 */
namespace QuillmoorGames;

/// <summary>Stands for a service that this build doesn't carry: it only warns.</summary>
public sealed class NullFacebookAnalyticsService : IFacebookAnalyticsService
{
    [StartUp(Phase.BeforeFirstScene)]
    static void Inject() => Tallyho.RegisterService(new NullFacebookAnalyticsService());

    public bool Ready => false;
    public bool SendsData => false;
    public void Initialize() { }
    /// <summary>
    /// Answers at once, before it returns. Tallyho logs this failure but doesn't pass it on as its
    /// own result.
    /// </summary>
    public void WhenReady(Action<InitializationResult> callback) => callback(InitializationResult.FailedToInitialize);

    /// <summary>
    /// The call with a text binds to an extension method, since this method takes no argument;
    /// hence the explicit this.
    /// </summary>
    void Warn() => this.Warn("You are using facebook analytics service without importing it! Is this intentional?");

    public void SendCustom(string eventName, Dictionary<string, object>? parameters) => Warn();
    /// <summary>
    /// Both SendCustom overloads end in the same warning, so valueToSum is dropped as well.
    /// </summary>
    public void SendCustom(string eventName, float? valueToSum, Dictionary<string, object>? parameters) => Warn();
    public void SendAchievedLevel(string level) => Warn();
    public void SendCompletedRegistration(string registrationMethod) => Warn();
    public void SendCompletedTutorial(string contentId, bool success) => Warn();
    public void SendInitiatedCheckout(string contentId, string contentType, int numItems, bool paymentInfoAvailable, string currency, double totalPrice) => Warn();
    public void SendPurchased(int numItems, string contentType, string contentId, string currency, double price) => Warn();
    public void SendSpentCredits(string contentId, string contentType, double totalValue) => Warn();
    public void SendUnlockedAchievement(string description) => Warn();
    public void SendAdImpression(float value, string currency) => Warn();
}
