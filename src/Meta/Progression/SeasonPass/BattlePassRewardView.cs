namespace Brindle.Meta;

public sealed class BattlePassRewardView : Component
{
    public Image Icon;
    public Text Amount;

    /// <summary>What it is, for pictures that don't say it.</summary>
    public Text? Name;
}
