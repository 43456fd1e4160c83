namespace Brindle.Game;

/// <summary>Shows which of its stars the level was won with.</summary>
public sealed class StarRating : Component
{
    public Image[] Stars;
    public Sprite Won, Lost;

    protected override void OnEnabled()
    {
        if (GManager.Current == null) return;          // a gallery shows the screen alone
        for (var i = 0; i < Stars.Length; i++) Stars[i].Sprite = i < GManager.instance.EarnedStars ? Won : Lost;
    }
}
