namespace QuillmoorGames;

/// <summary>Lets the player give stars first. Who gives few isn't sent to the store, and isn't asked again.</summary>
public sealed class StarredRatingPrompt : SimpleRatingPrompt
{
    public List<StarRatingButton> starButtons;

    int stars;

    public override void AskForRating(Action<RatingResponse> callback)
    {
        base.AskForRating(callback);
        for (var i = 0; i < starButtons.Count; i++)
        {
            var count = i + 1;
            starButtons[i].button.OnClick += () => Show(count);
        }
        Show(0);
    }

    void Show(int count)
    {
        stars = count;
        rateButton.Interactable = count > 0;
        for (var i = 0; i < starButtons.Count; i++) starButtons[i].fill.Active = i < count;
    }

    protected override void OnWantToRate()
    {
        if (stars >= Plaudit.Config!.MinimumStarsRequired) base.OnWantToRate();
        else OnDontAskMeAgain();
    }
}
