namespace Brindle.Meta;

public sealed class BattlePassRewardView : Component
{
    public Image Icon;
    public Text Amount;
}
