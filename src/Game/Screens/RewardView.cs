namespace Brindle.Game;

/// <summary>A line of a reward screen: what it is for, and what it pays.</summary>
public sealed class RewardView : Component
{
    public Text Value, Label;
    public Image Icon;
}

/// <summary>What a line can be for.</summary>
public enum RewardIcon { Money, Gold, Kills, HeadShots, Accuracy, League, Health, Armor, ReloadSpeed }
