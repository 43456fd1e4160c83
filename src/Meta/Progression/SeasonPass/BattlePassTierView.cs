namespace Brindle.Meta;

/// <summary>A tier on the season's screen: the free rows' rewards come first, then those of the premium rows.</summary>
public sealed class BattlePassTierView : Component
{
    public BattlePassNodeView[] Nodes;

    /// <summary>Show its level: one before it is open, one afterwards.</summary>
    public Text[] Levels;

    /// <summary>How far the way to it is done.</summary>
    public Slider Way;
    public SceneObject Open;

    /// <summary>Shown for a moment when it opens.</summary>
    public Entrance? Opened;
}

/// <summary>The rewards that are claimed together.</summary>
public sealed class BattlePassNodeView : Component
{
    public Button Claim;
    public SceneObject Rewards, Ready, Claimed, Locked;

    /// <summary>Tells what they are good for, also before they can be claimed.</summary>
    public Button? Info;
}

/// <summary>Stands beside a row.</summary>
public sealed class BattlePassRowView : Component
{
    public Text Name, Description;
    public Image Icon;
}
