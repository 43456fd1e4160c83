namespace Brindle.Meta;

/// <summary>A window that offers rewards or a tier, for a video or for money.</summary>
public sealed class BattlePassOffer : Component
{
    public SceneObject Rewards, Video;
    public Button Pay, Close;
    public Text Price;
    public Image Currency;

    /// <summary>What the rewards are good for.</summary>
    public Text? Description;
}
