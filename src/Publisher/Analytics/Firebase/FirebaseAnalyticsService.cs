/*
 * Starts Firebase Analytics, keeps its consent settings up to date and delivers the events. Inject
 * registers the service, Initialize waits for the Firebase bridge, and Begin then sets the user
 * id, applies the player's answers and reports success. Events come in through Send, which runs
 * them at once or leaves them to WhenInitialized, and end in Log, which joins the fixed parameters
 * with the converted extra ones.
 */
namespace QuillmoorGames;

/// <summary>Reports to Firebase Analytics. The events are in FirebaseAnalyticsService.Events.cs.</summary>
[AddToLoggerConfig("Tallyho-Firebase")]
public sealed partial class FirebaseAnalyticsService : Service<FirebaseAnalyticsService, Tallyho, TallyhoConfig, TallyhoDebugger>, IFirebaseAnalyticsService
{
    /// <summary>
    /// ApplyConsents looks up the player's answer on collection under this key; the four Google
    /// consents are read separately.
    /// </summary>
    const string GOOGLE_ANALYTICS_FOR_FIREBASE_TEMPLATE_ID = "diWdt4yLB";

    public bool SendsData => Firebase.SendsData;

    [StartUp(Phase.BeforeFirstScene)]
    static void Inject() => Instance.RegisterToModule();

    protected override void RegisterToModule() => Tallyho.RegisterService(this);

    protected override void Initialize(Action<InitializationResult> setResult)
    {
        Logger.Debug($"Firebase ready: {QMFirebaseBridge.Instance.Ready}");
        AwaitBridge(QMFirebaseBridge.Instance, result =>
        {
            // Any result but Initialized counts as a failure of the third party, and then neither
            // the consents nor the user id are set.
            if (result == InitializationResult.Initialized) Begin(setResult);
            else Fail(FailureReason.ThirdParty);
        });
    }

    void Begin(Action<InitializationResult> setResult)
    {
        try
        {
            // The id arrives through a callback, so nothing below may count on the user id being
            // set already.
            Adjust.GetAdid(id =>
            {
                SetUserId(id);
                Logger.Debug($"Firebase user id set to: {id}");
            });
            // The consents come before setResult, so that events waiting for the start find
            // Firebase already configured. The subscription comes last, so a failure in an earlier
            // step leaves no handler behind.
            ApplyConsents();
            setResult(InitializationResult.Initialized);
            DataUsageConsentManager.ConsentUpdated += ApplyConsents;
        }
        catch (Exception e)
        {
            e.Log("Error occurred while initializing firebase");
            Fail(FailureReason.ThirdParty);
        }
    }

    /// <summary>
    /// Runs once at the start and again at each consent update. It passes on the full set of
    /// answers each time, so a withdrawn consent is switched off just as a new one is switched on.
    /// </summary>
    void ApplyConsents()
    {
        var collection = DataUsageConsentManager.GetConsent(GOOGLE_ANALYTICS_FOR_FIREBASE_TEMPLATE_ID);
        // Only a clear Yes turns collection on; any other answer turns it off. The log line shows
        // the answer itself, not true or false.
        Firebase.SetAnalyticsCollectionEnabled(collection == UserResponse.Yes);
        Logger.Debug($"Firebase analytics collection enabled: {collection}");

        (ConsentType Type, string Name, UserResponse Answer)[] answers =
        [
            (ConsentType.AnalyticsStorage, "analytics storage", GoogleConsent.AnalyticsStorage), (ConsentType.AdStorage, "ad storage", GoogleConsent.AdStorage),
            (ConsentType.AdUserData, "ad user data", GoogleConsent.AdUserData), (ConsentType.AdPersonalization, "ad personalization", GoogleConsent.AdPersonalization),
        ];
        // Each consent type may stand in the table only once, since ToDictionary throws on a
        // duplicate key. Anything but Yes becomes Denied.
        Firebase.SetConsent(answers.ToDictionary(answer => answer.Type, answer => answer.Answer == UserResponse.Yes ? ConsentStatus.Granted : ConsentStatus.Denied));
        foreach (var (_, name, answer) in answers) Logger.Debug($"Firebase consent for {name}: {answer}");
    }

    public void SetUserId(string userId) => Firebase.SetUserId(userId);
    public void SetUserProperty(string name, string value) => Firebase.SetUserProperty(name, value);

    /// <summary>Tries at once, since the SDK may be ready before this service is. What fails, or isn't allowed yet, is sent when this is ready, too.</summary>
    void Send(string method, string attempt, Action action)
    {
        // Without permission the action isn't even tried; it is handed over to wait, and the
        // return keeps it from running here as well.
        if (!DataUsageConsentManager.Allows(this))
        {
            WhenInitialized(action, method);
            return;
        }
        try { action(); }
        catch (Exception e)
        {
            var what = $"{attempt} produced an exception, sending WhenInitialized";
            // Before the service is ready a failure is normal, so only a short note is logged.
            // Once it is ready, the exception itself goes into a warning.
            if (Ready) Logger.Warn(what, e);
            else Logger.Info(what);                     // as is to be expected
            WhenInitialized(action, method);
        }
    }

    /// <summary>The parameters that every event of its kind has come first, then those that the game adds.</summary>
    void Log(string method, string name, string sdkName, (string Name, object Value)[] parameters, Dictionary<string, object>? extra)
    {
        // Converted once and first, so warnings about extras come before the event's own line, and
        // Firebase and the log get the same values.
        var accepted = Accept(extra);
        // Nothing is merged: an extra with the name of a fixed parameter is added behind it as a
        // second entry.
        Firebase.LogEvent(sdkName, [.. parameters, .. accepted]);
        // Fixed parameters print as "name: value", extras in brackets. SendLevelUp(3) with an
        // extra score of 12 logs "SendLevelUp (level_up", then "Parameters:", "level: 3" and
        // "[score, 12])" on lines of their own.
        string[] lines = [.. parameters.Select(parameter => $"{parameter.Name}: {parameter.Value}"), .. accepted.Select(parameter => $"[{parameter.Name}, {parameter.Value}]")];
        Logger.Debug($"{method} ({name}{(lines.Length > 0 ? "\nParameters:\n" : "")}{string.Join('\n', lines)})");
    }

    /// <summary>Firebase takes texts, 64-bit numbers and doubles, nothing else.</summary>
    List<(string Name, object Value)> Accept(Dictionary<string, object>? extra)
    {
        var accepted = new List<(string, object)>();
        // A null dictionary counts as an empty one.
        foreach (var (key, value) in extra ?? [])
            switch (value)
            {
                case string or long or double: accepted.Add((key, value)); break;
                case int number: accepted.Add((key, (long)number)); break;
                case float number: accepted.Add((key, (double)number)); break;
                // Values above long.MaxValue wrap to negative ones without an exception:
                // 18446744073709551615 becomes -1.
                case ulong number:
                    accepted.Add((key, unchecked((long)number)));
                    Logger.Warn($"Parameter {key} is ulong. Casted to long");
                    break;
                case uint number:
                    // The number passes through int before it is widened, so values above
                    // 2147483647 turn negative: 3000000000 becomes -1294967296.
                    accepted.Add((key, (long)unchecked((int)number)));
                    Logger.Warn($"Parameter {key} is uint. Casted to int");
                    break;
                // A null value ends here too, as type patterns don't match null, and so do bool
                // and decimal. Only that parameter is dropped; the event still goes out with the
                // rest.
                default: Logger.Error($"Parameter {key} isn't int, float, long, double or string. Thus it won't be sent"); break;
            }
        return accepted;
    }
}
