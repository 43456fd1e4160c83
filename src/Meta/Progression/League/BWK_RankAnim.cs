namespace Brindle.Meta;

/// <summary>Tells that the player has come into another league.</summary>
public sealed class BWK_RankAnim : Component
{
    const float Pause = .8f;

    public Image OldRankImage, NewRankImage;
    public Text PlayerXP, RankNameText;
    public Button ContinueButton;

    /// <summary>What was waiting in the league before, if anything was.</summary>
    public Text Left;
    public SceneObject LeftRow;

    public void Show(Sprite before, Sprite now, string name, int xp, int left)
    {
        Left.Value = $"{left}";
        LeftRow.Active = left > 0;
        (OldRankImage.Sprite, NewRankImage.Sprite, RankNameText.Value) = (before, now, name);
        Tween(() => 0, value => PlayerXP.Value = $"{value}", xp, 1).After(Pause);
        ContinueButton.OnClick += () => Object.Destroy();
    }
}
