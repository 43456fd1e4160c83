namespace Brindle.Meta;

/// <summary>How each reward looks.</summary>
public sealed class BWK_BattlePassRewards : Asset
{
    public RewardLook[] RewardDatas;

    public RewardLook? Find(string name) => Array.Find(RewardDatas, look => look.RewardName == name);
}

public sealed class RewardLook
{
    public string RewardName;
    public Sprite RewardIcon;
    public string description = "";

    /// <summary>Its colour while it waits, and once it is claimed.</summary>
    public Color defaultColor = Color.White, claimedColor = new(.5f, .5f, .5f);

    /// <summary>For pictures that look smaller or larger than the others. Without a size they have the template's.</summary>
    public Vector2 IconWH, IconScale = Vector2.One;

    /// <summary>As large as its picture was drawn.</summary>
    public bool setNativeSize;
}
