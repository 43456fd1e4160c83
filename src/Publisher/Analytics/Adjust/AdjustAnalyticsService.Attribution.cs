/*
 * Receives attributions both as answers to GetAttribution and as changes that Adjust reports. Both
 * go through Take, which keeps the latest. Only a change is also stored in the preferences and
 * passed on from there to Firebase; RestoreTracker does the latter at start-up too, with what an
 * earlier run stored.
 */
namespace QuillmoorGames;

// Where the player came from. It is remembered, and told to Firebase.
public sealed partial class AdjustAnalyticsService
{
    const string TrackerName = "__trackerName__", TrackerToken = "__trackerToken__";

    /// <summary>
    /// Completed by the first attribution and never reset, so later calls of GetAttribution don't
    /// wait and return what is held at that moment.
    /// </summary>
    readonly TaskCompletionSource first = new();
    IAttributionInfo attributionInfo = NullAttribution.Instance;
    AttributionChangedDelegate? attributionChangedDelegate;

    public void SetAttributionChangeCallback(AttributionChangedDelegate callback) => attributionChangedDelegate = callback;

    public async Task<IAttributionInfo> GetAttribution()
    {
        Adjust.GetAttribution(told => Take(told));
        await first.Task;
        return attributionInfo;
    }

    IAttributionInfo Take(AdjustAttribution told)
    {
        attributionInfo = new AttributionInfo(told);
        // SetResult would throw at the second attribution.
        first.TrySetResult();
        return attributionInfo;
    }

    void OnAttributionChanged(AdjustAttribution told)
    {
        var attribution = Take(told);
        attributionChangedDelegate?.Invoke(attribution);
        // The callback above runs at once; storing waits for the main thread.
        MainThreadDispatcher.Instance.Enqueue(() =>
        {
            Preferences.SetText(TrackerName, attribution.trackerName);
            Preferences.SetText(TrackerToken, attribution.trackerToken);
            RestoreTracker();
        });
    }

    static void RestoreTracker() => Tallyho.Service<IFirebaseAnalyticsService>()?.WhenReady(result =>
    {
        if (result == InitializationResult.Initialized) MainThreadDispatcher.Instance.Enqueue(TellFirebase);
    });

    static void TellFirebase()
    {
        // RestoreTracker queues this only after it has found the service, hence no check for null.
        var firebase = Tallyho.Service<IFirebaseAnalyticsService>()!;
        if (Preferences.Has(TrackerName)) firebase.SetUserProperty("trackerName", Preferences.GetText(TrackerName));
        if (Preferences.Has(TrackerToken)) firebase.SetUserProperty("trackerToken", Preferences.GetText(TrackerToken));
    }
}
