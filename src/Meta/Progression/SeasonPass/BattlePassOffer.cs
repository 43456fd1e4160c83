namespace Brindle.Meta;

/// <summary>A window that shows rewards or a tier, and offers them for a video or for money.</summary>
public sealed class BattlePassOffer : Component
{
    public SceneObject Rewards, Video;

    /// <summary>Holds the buttons that pay for it.</summary>
    public SceneObject Ways;
    public Button Pay, Close;
    public Text Price;
    public Image Currency;

    /// <summary>The rewards' names, where the title doesn't say something else.</summary>
    public Text? Names;

    /// <summary>What the rewards are good for.</summary>
    public Text? Description;
}
