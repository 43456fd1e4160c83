namespace Brindle.Meta;

/// <summary>A season: its tiers, and for each row of rewards how they are claimed.</summary>
public sealed class BWK_BattlePassData : Asset
{
    public string BattlePassName = "";

    /// <summary>Counts where it begins on a date.</summary>
    public int SeasonNumber = 1;
    public Sprite? PassICon;

    /// <summary>Whether the season ends, and after how many days.</summary>
    public bool useStartAndEndDates;
    public int DaysToFinish = 90;

    /// <summary>It begins for each player when he first comes, or when the one before has ended, instead of on a date.</summary>
    public bool usePlayerBasedStartEnd = true;

    /// <summary>Day, month, year and time of the day, as in "26/04/2024 13:17:00".</summary>
    public string StartDateString = "";

    public FreePass[] FreePasses = [];
    public PremiumPass[] PremiumPasses = [];

    /// <summary>The first one opens at level 1.</summary>
    public Tier[] Tiers;

    protected override void Check()
    {
        if (Array.Find(Tiers, tier => tier.freeNodes.Length > FreePasses.Length || tier.premiumNodes.Length > PremiumPasses.Length) is { } tier)
            throw new FormatException($"the tier of level {tier.unlockLevel} has rewards for more rows than there are");
    }
}

/// <summary>The seasons in their order. When all are over, they begin again.</summary>
public sealed class BWK_BattlePassDatasQueue : Asset
{
    public BWK_BattlePassData[] BattlePassDatas;

    /// <summary>Those that follow each other for each player are numbered by themselves.</summary>
    protected override void Check()
    {
        var dated = Array.FindAll(BattlePassDatas, season => !season.usePlayerBasedStartEnd);
        if (dated.DistinctBy(season => season.SeasonNumber).Count() < dated.Length) throw new FormatException("seasons on dates need different SeasonNumbers: what players have claimed is saved by them");
    }
}

/// <summary>A row of rewards, one in each tier.</summary>
public class FreePass
{
    public string passName = "", passDescription = "";
    public Sprite? passIcon;

    /// <summary>Otherwise for a video, or for money.</summary>
    public bool claimRewardsForFree = true, claimRewardsWithRV;

    internal FreePass Copy() => (FreePass)MemberwiseClone();
}

public sealed class PremiumPass : FreePass;

public sealed class Tier
{
    public int unlockLevel;

    /// <summary>One for each row.</summary>
    public Rewards[] freeNodes = [], premiumNodes = [];
}

/// <summary>What is claimed together.</summary>
public sealed class Rewards
{
    public Reward[] nodeRewards = [];

    /// <summary>A name of "-" stands for a place that is empty.</summary>
    internal Reward[] All => Array.FindAll(nodeRewards, reward => reward.rewardName != "-");
}

public sealed class Reward
{
    public string rewardName;

    /// <summary>0 isn't shown.</summary>
    public int rewardAmount;
}
