namespace Brindle.Meta;

/// <summary>How chests and what is in them look: by rarity, unless a chest has looks of its own.</summary>
public sealed class BWK_ChestsManager : Asset
{
    public List<RarityAndSprites> DefaultChestStateSprites = [];
    public List<ChestStateSprites> IDChestStateSprites = [];
    public List<RewardAndSprite> RewardsAndSprites = [];

    internal ChestLook? Look(BWK_ChestData chest) =>
        (ChestLook?)IDChestStateSprites.Find(look => look.chestID == chest.chestID) ?? DefaultChestStateSprites.Find(look => look.rarity == chest.rarity);

    public Sprite[] GetStateSprites(BWK_ChestData chest) => Look(chest)?.chestStateSprites ?? [];
    public Sprite? GetRewardSprite(string contentName) => RewardsAndSprites.Find(reward => reward.rewardName == contentName)?.rewardSprite;
    public List<Sprite?> GetRewardSprites(List<string> contentNames) => contentNames.ConvertAll(GetRewardSprite);
    public Color GetRarityColor(Rarity rarity) => DefaultChestStateSprites.Find(look => look.rarity == rarity)?.Color ?? Color.White;
}

public class ChestLook
{
    /// <summary>Closed, while its lock opens, and ready.</summary>
    public Sprite[] chestStateSprites;

    /// <summary>What stands on the stage while it is opened.</summary>
    public Template<Animator>? Model;
}

public sealed class RarityAndSprites : ChestLook
{
    public Rarity rarity;

    /// <summary>Of the rarity's name.</summary>
    public Color Color = Color.White;
}

public sealed class ChestStateSprites : ChestLook
{
    public int chestID;
}

public sealed class RewardAndSprite
{
    public string rewardName;
    public Sprite rewardSprite;
}
