namespace Brindle.Meta;

/// <summary>A reward by its name: currencies, stats and products are known by theirs.</summary>
public sealed class RewardData
{
    public string RewardName;
    public int RewardNumber;
    public Sprite? RewardImage;
}
