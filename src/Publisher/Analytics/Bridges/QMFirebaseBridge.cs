/*
 * Checks what Firebase depends on, reports the result and then sets up the crash reports. The
 * result doesn't wait for the player's answer: ApplyConsent switches the collection when
 * DataUsageConsentManager is ready, and again when ConsentUpdated is raised. The id from Adjust
 * comes by a callback of its own, in no fixed order with the consent.
 */
namespace QuillmoorGames;

/// <summary>Starts Firebase, and its crash reports, which the player may refuse.</summary>
[AddToLoggerConfig("Firebase Bridge")]
public sealed class QMFirebaseBridge : SDKBridge<QMFirebaseBridge>
{
    const string CRASHLYTICS_TEMPLATE_ID = "cE0B0wy4Z";

    [StartUp(Phase.AfterFirstScene)]
    static void Init() => Instance.Initialize();

    protected override void Initialize(Action<InitializationResult> setResult)
    {
        try { Firebase.CheckAndFixDependencies(status => Finish(status, setResult)); }
        catch (Exception e)
        {
            e.Log("Failed to initialize Firebase SDK.");
            Fail(FailureReason.ThirdParty);
        }
    }

    void Finish(DependencyStatus status, Action<InitializationResult> setResult)
    {
        if (Answered) return;                           // once is enough
        if (status == DependencyStatus.Available)
        {
            Logger.Info("Firebase app initialization completed.");
            setResult(InitializationResult.Initialized);
        }
        else
        {
            Logger.Error($"Firebase app init result: {status}");
            Fail(FailureReason.ThirdParty);
        }
        StartCrashlytics();
    }

    void StartCrashlytics()
    {
        // The direct call applies the answer that is there already; the subscription alone would
        // leave it unapplied until the next change.
        DataUsageConsentManager.Instance.WhenReady(_ =>
        {
            ApplyConsent();
            DataUsageConsentManager.ConsentUpdated += ApplyConsent;
        });
        Adjust.GetAdid(id =>
        {
            Firebase.SetCrashlyticsUserId(id);
            Logger.Debug($"Crashlytics user ID: {id}");
        });
        Logger.Info("Crashlytics initialization completed.");
    }

    void ApplyConsent()
    {
        var consent = DataUsageConsentManager.GetConsent(CRASHLYTICS_TEMPLATE_ID);
        // Only Yes turns the collection on; an unknown answer counts like a refusal.
        Firebase.SetCrashlyticsCollectionEnabled(consent == UserResponse.Yes);
        Logger.Debug($"Crashlytics collection enabled: {consent}");
    }
}
