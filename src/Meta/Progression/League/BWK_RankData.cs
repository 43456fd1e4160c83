namespace Brindle.Meta;

/// <summary>Somebody in the league.</summary>
public sealed record BWK_RankData(string Name, Sprite Flag, int XP, int kill, int headshot);

/// <summary>What rivals are called. A hundred of them at least, and not a multiple of 37, so that nobody meets his namesake.</summary>
public sealed class BWK_LeagueRivals : Asset
{
    public string[] Names;
}

/// <summary>Waits in each league anew.</summary>
public sealed class LeagueReward
{
    public string RewardName;
    public int Reward;

    /// <summary>How far up one has to be, from 0 for the last place to 1 for the first.</summary>
    public float CompletedValue = .5f;
    public Sprite RewardImage;
}
