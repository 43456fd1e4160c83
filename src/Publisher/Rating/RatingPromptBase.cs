namespace QuillmoorGames;

/// <summary>Asks for a rating in the game. The answer counts when it has gone.</summary>
public abstract class RatingPromptBase : Component
{
    public Entrance animator;

    public virtual void AskForRating(Action<RatingResponse> callback) => animator.OnClosed += () => callback(response);

    RatingResponse response;

    protected void Answer(RatingResponse response)
    {
        this.response = response;
        animator.Close();
    }

    protected virtual void OnWantToRate() => Answer(RatingResponse.WillRate);
    protected void OnDontWantToRate() => Answer(RatingResponse.WontRate);
    protected void OnDontAskMeAgain() => Answer(RatingResponse.DontAskMeAgain);
}
