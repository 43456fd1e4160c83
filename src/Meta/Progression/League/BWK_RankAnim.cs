namespace Brindle.Meta;

/// <summary>Tells that the player has come into another league.</summary>
public sealed class BWK_RankAnim : Component
{
    const float Pause = .8f;

    public Image OldRankImage, NewRankImage;
    public Text PlayerXP, RankNameText;
    public Button ContinueButton;

    public void Show(Sprite before, Sprite now, string name, int xp)
    {
        (OldRankImage.Sprite, NewRankImage.Sprite, RankNameText.Value) = (before, now, name);
        Tween(() => 0, value => PlayerXP.Value = $"{value}", xp, 1).After(Pause);
        ContinueButton.OnClick += () => Object.Destroy();
    }
}
