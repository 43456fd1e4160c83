/*
 * Readies the two texts at the start and shows them or their pages on demand. Inject sets the
 * module up before the first scene; Initialize either fetches the texts from the web or takes
 * those in the configuration. Both ways leave them in Config, from which the properties read, so
 * Show gets whatever is there at the time. Display chooses by Mode between a web page and Show.
 */
namespace QuillmoorGames;

/// <summary>Shows the privacy policy and the terms, in the game or as web pages.</summary>
[AddToLoggerConfig("PrivacyPolicy")]
public sealed class PrivacyPolicy : Module<PrivacyPolicy, PrivacyPolicyConfig, PrivacyPolicyDebugger>
{
    [StartUp(Phase.BeforeFirstScene)]
    static void Inject() => Instance.SetUp();

    public static string PrivacyPolicyText => Config?.privacyPolicyText ?? "";
    public static string TermsAndConditionsText => Config?.termsAndConditionsText ?? "";
    public static string PrivacyPolicyURL => Config?.privacyPolicyURL ?? "";
    public static string TermsAndConditionsURL => Config?.termsAndConditionsURL ?? "";

    public static void DisplayPrivacyPolicy() => Display(PrivacyPolicyURL, ShowPrivacyPopup);
    public static void DisplayTermsAndConditions() => Display(TermsAndConditionsURL, ShowTermsAndConditions);

    static void Display(string page, Action show)
    {
        if (Config is { Mode: PrivacyPolicyMode.InGameModal }) Web.OpenPage(page);
        else show();
    }

    // In the game, whatever the settings say

    public static void ShowPrivacyPopup() => Show("Privacy Policy", PrivacyPolicyText);
    public static void ShowTermsAndConditions() => Show("Terms & Conditions", TermsAndConditionsText);

    static void Show(string title, string text)
    {
        // Chosen anew each time; a square canvas takes the portrait one. Null if there is no
        // Config or no template in it.
        var template = Canvas.Size.X > Canvas.Size.Y ? Config?.wideScreenTemplate : Config?.portraitTemplate;
        if (template == null)
        {
            Instance.Logger.Error("There is no template to show texts with");
            return;
        }
        var view = template.Make();
        view.Object.Keep();
        (view.Title, view.Text) = (title, text);
    }

    protected override void Initialize(Action<InitializationResult> setResult)
    {
        if (Config!.Mode == PrivacyPolicyMode.InGameModal)
        {
            FetchTexts(setResult).Start();
            return;
        }
        Logger.Info("Using Offline mode");
        // The placeholder goes into Config, so that a missing text is noticed when it is shown.
        if (Config.privacyPolicyText == "") Config.privacyPolicyText = "WARNING: YOU ARE IN OFFLINE MODE AND\nNO PRIVACY POLICY TEXT FOUND IN CONFIG\nPLEASE ENTER PP TEXT";
        if (Config.termsAndConditionsText == "") Config.termsAndConditionsText = "WARNING: YOU ARE IN OFFLINE MODE AND\nNO TERMS AND CONDITIONS TEXT FOUND IN CONFIG\nPLEASE ENTER TC TEXT";
        setResult(InitializationResult.Initialized);
    }

    IEnumerator<Wait> FetchTexts(Action<InitializationResult> setResult)
    {
        var config = Config!;
        // Both requests start before the wait, so they share one timeout instead of adding up.
        var (policy, terms) = (Fetch(config.privacyPolicyTextFetchURL), Fetch(config.termsAndConditionsTextFetchURL));
        var both = Task.WhenAll(policy, terms);
        yield return Web.For(both, config.fetchRequestTimeout);
        // WhenAll also completes if a request fails, so this catches the timeout alone; Take deals
        // with failures one by one.
        if (!both.IsCompleted)
        {
            Fail(FailureReason.Timeout);
            yield break;
        }
        config.privacyPolicyText = Take(policy, "Privacy Policy", config.privacyPolicyText);
        config.termsAndConditionsText = Take(terms, "Terms and conditions", config.termsAndConditionsText);
        setResult(InitializationResult.Initialized);
    }

    /// <summary>
    /// No address gives an empty text at once, which Take handles like an empty answer.
    /// </summary>
    static Task<string> Fetch(string address) => string.IsNullOrWhiteSpace(address) ? Task.FromResult("") : Web.Fetch(address);

    /// <summary>
    /// A failed request has to be sorted out first, since reading its Result would throw. Without a
    /// fetched text the configured one stays, even if it is empty, and FetchTexts still reports
    /// Initialized.
    /// </summary>
    string Take(Task<string> request, string name, string otherwise)
    {
        if (!request.IsCompletedSuccessfully) Logger.Error($"{name} couldn't be fetched");
        else if (request.Result != "") return request.Result;
        else if (otherwise == "") Logger.Error($"{name} URL is invalid");
        else Logger.Warn($"{name} URL is invalid, using default text");
        return otherwise;
    }
}
