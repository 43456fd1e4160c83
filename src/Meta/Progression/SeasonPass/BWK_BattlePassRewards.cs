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
}
