/*
 * Hands analytics and crash report calls to one StandIn, and keeps track of whether Firebase has
 * started. CheckAndFixDependencies has to be answered without an error before LogEvent may be
 * called, which throws otherwise. The other calls don't look at that state, so consent, user ids
 * and collection can be set earlier.
 */
namespace QuillmoorGames;

public enum DependencyStatus { Available, UnavailableOther }
public enum ConsentType { AdStorage, AnalyticsStorage, AdUserData, AdPersonalization }
public enum ConsentStatus { Granted, Denied }

/// <summary>Stands for Firebase: its analytics, and its crash reports.</summary>
static class Firebase
{
    /// <summary>
    /// Both live in one PerRun value, so the started flag can't outlast the StandIn it belongs to.
    /// </summary>
    sealed class State
    {
        public readonly StandIn SDK = new(OutsideService.Firebase);
        public bool Started;
    }

    static readonly PerRun<State> state = new(() => new());

    public static StandIn SDK => state.Value.SDK;

    /// <summary>Players are asked for consent as soon as one of these classes says that it does.</summary>
    public static bool SendsData => false;

    public static void CheckAndFixDependencies(Action<DependencyStatus> callback) => SDK.Answer(error =>
    {
        // Set before the callback, so that the caller can log events from inside it. A later
        // answer with an error sets it back to false.
        state.Value.Started = error == null;
        callback(error == null ? DependencyStatus.Available : DependencyStatus.UnavailableOther);
    });

    // ---- Analytics

    public static void SetAnalyticsCollectionEnabled(bool enabled) => SDK.Hear("SetAnalyticsCollectionEnabled", enabled);
    /// <summary>
    /// Each consent becomes one text, such as "AdStorage=Denied".
    /// </summary>
    public static void SetConsent(Dictionary<ConsentType, ConsentStatus> consents) => SDK.Hear("SetConsent", [.. consents.Select(consent => $"{consent.Key}={consent.Value}")]);
    public static void SetUserId(string id) => SDK.Hear("SetUserId", id);
    public static void SetUserProperty(string name, string value) => SDK.Hear("SetUserProperty", name, value);

    /// <summary>Values are texts, 64-bit numbers and doubles.</summary>
    public static void LogEvent(string name, params IEnumerable<(string Name, object Value)> parameters)
    {
        // Comes before the parameters are read, so a lazy sequence isn't run for an event that is
        // turned down.
        if (!state.Value.Started) throw new InvalidOperationException("Firebase isn't ready.");
        // The event's name goes first, then the parameters: name "level" with number 3 gives
        // "level" and "number=3".
        SDK.Hear("LogEvent", [name, .. parameters.Select(parameter => $"{parameter.Name}={parameter.Value}")]);
    }

    // ---- Crash reports

    public static void SetCrashlyticsCollectionEnabled(bool enabled) => SDK.Hear("SetCrashlyticsCollectionEnabled", enabled);
    public static void SetCrashlyticsUserId(string id) => SDK.Hear("SetCrashlyticsUserId", id);
}
