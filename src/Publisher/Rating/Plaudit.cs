namespace QuillmoorGames;

/// <summary>Asks the player to rate the game in its store. Where it has no page there, nobody is asked.</summary>
[AddToLoggerConfig("Plaudit")]
public sealed class Plaudit : Module<Plaudit, PlauditConfig, PlauditDebugger>
{
    public static bool DontAskAgain
    {
        get => Preferences.GetInt("DontAskAgain") == 1;
        private set => Preferences.SetInt("DontAskAgain", value ? 1 : 0);
    }

    [StartUp(Phase.BeforeFirstScene)]
    static void Inject() => Instance.SetUp();

    protected override void Initialize(Action<InitializationResult> setResult) => setResult(InitializationResult.Initialized);

    /// <summary>The action is called when the player goes on, whatever the answer was.</summary>
    public static void RequestJudgement(Action? onDismiss = null)
    {
        if (DontAskAgain || Config is not { Enabled: true, ReviewPage: not "" } config) onDismiss?.Invoke();
        else if (config.UseBiasedRequest && config.promptTemplate is { } template) Ask(template.Make(), onDismiss);
        else OpenReviewPage(onDismiss);
    }

    static void Ask(RatingPromptBase prompt, Action? onDismiss) => prompt.AskForRating(answer =>
    {
        prompt.Object.Destroy();
        if (answer == RatingResponse.WillRate)
        {
            OpenReviewPage(onDismiss);
            return;
        }
        if (answer == RatingResponse.DontAskMeAgain) DontAskAgain = true;
        onDismiss?.Invoke();
    });

    /// <summary>Once is enough: what the player writes there stays there.</summary>
    static void OpenReviewPage(Action? onDismiss)
    {
        if (Web.TryOpenPage(Config!.ReviewPage)) DontAskAgain = true;
        onDismiss?.Invoke();
    }
}
