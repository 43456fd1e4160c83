namespace Brindle.Meta;

/// <summary>A tier on the season's screen: the free rows' rewards come first, then those of the premium rows.</summary>
public sealed class BattlePassTierView : Component
{
    public BattlePassNodeView[] Nodes;
    public Text Level;

    /// <summary>How far the way to it is done.</summary>
    public Slider Way;
    public SceneObject Open;
}

/// <summary>The rewards that are claimed together.</summary>
public sealed class BattlePassNodeView : Component
{
    public Button Claim;
    public SceneObject Rewards, Ready, Claimed, Locked;
}
