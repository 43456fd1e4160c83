namespace Brindle.Meta;

/// <summary>How chests and what is in them look, and how often they come: by rarity, unless a chest has looks of its own.</summary>
public sealed class BWK_ChestsManager : Asset
{
    public List<RarityAndSprites> DefaultChestStateSprites = [];
    public List<ChestStateSprites> IDChestStateSprites = [];
    public List<RewardAndSprite> RewardsAndSprites = [];
    public List<RarityDropWeight> RarityDropWeights = [];

    /// <summary>A look of its own that lacks a picture doesn't count.</summary>
    internal ChestLook? Look(BWK_ChestData chest) =>
        (ChestLook?)IDChestStateSprites.Find(look => look.chestID == chest.chestID && look.IsWhole) ?? DefaultChestStateSprites.Find(look => look.rarity == chest.rarity);

    public Sprite[] GetStateSprites(BWK_ChestData chest) => Look(chest)?.chestStateSprites ?? [];
    public Sprite? GetRewardSprite(string contentName) => RewardsAndSprites.Find(reward => reward.rewardName == contentName)?.rewardSprite;
    public List<Sprite?> GetRewardSprites(List<string> contentNames) => contentNames.ConvertAll(GetRewardSprite);
    public float GetRarityWeight(Rarity rarity) => RarityDropWeights.Find(one => one.rarity == rarity)?.weight ?? 1;
    public Color GetRarityColor(Rarity rarity) => DefaultChestStateSprites.Find(look => look.rarity == rarity)?.Color ?? Color.White;

    protected override void Check()
    {
        if (DefaultChestStateSprites.Find(look => !look.IsWhole) is { } poor) throw new FormatException($"{poor.rarity} chests need three pictures: closed, while the lock opens, and open");
        if (IDChestStateSprites.Find(look => !look.IsWhole) is { } own) throw new FormatException($"chest {own.chestID} needs three pictures: closed, while its lock opens, and open");
    }
}

public class ChestLook
{
    /// <summary>Closed, while its lock opens, and open.</summary>
    public Sprite[] chestStateSprites;

    /// <summary>What stands on the stage while it is opened.</summary>
    public Template<Animator>? Model;

    internal bool IsWhole => chestStateSprites is [not null, not null, not null];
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

/// <summary>How likely chests of a rarity come, compared with the others. Those that aren't listed have 1.</summary>
public sealed class RarityDropWeight
{
    public Rarity rarity;
    public float weight = 1;
}
