/*
 * Ties three buttons to the three answers of the base prompt.
 */
namespace QuillmoorGames;

/// <summary>Now, later or never.</summary>
public class SimpleRatingPrompt : RatingPromptBase
{
    public Button rateButton, askLaterButton, dontAskMeAgainButton;

    public override void AskForRating(Action<RatingResponse> callback)
    {
        // Each call adds handlers again, so a prompt is asked once; Plaudit makes a new one each
        // time.
        base.AskForRating(callback);
        rateButton.OnClick += OnWantToRate;
        askLaterButton.OnClick += OnDontWantToRate;
        dontAskMeAgainButton.OnClick += OnDontAskMeAgain;
    }
}
