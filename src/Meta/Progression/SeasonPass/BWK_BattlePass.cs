namespace Brindle.Meta;

/// <summary>
/// The season's ladder: with each level the player comes nearer to the next tier, which has rewards to claim. It knows nothing of the game
/// and pays nothing itself.
/// </summary>
public sealed partial class BWK_BattlePass : Component
{
    /// <summary>Saved state goes by it.</summary>
    public string battlePassName = "Season pass";
    public BWK_BattlePassRewards rewards;

    /// <summary>After every level, also if it is the same as before.</summary>
    public EventList<int> LevelChangedEvent;

    /// <summary>For each tier, as soon as the player sees it open.</summary>
    public EventList<int> TierChangedEvent;

    /// <summary>Names, amounts and pictures of what was claimed, and where.</summary>
    public EventList<List<string>, List<int>, List<Sprite>, SceneObject> RewardClaimedEvent;
    public EventList RewardClaimedSFXEvent, TierChangedSFXEvent, TierAlreaddyClaimedSFXEvent, TierIsLockedSFXEvent;

    Tier[] Tiers => passData.Tiers;

    bool isOn;                                          // the player is far enough for it
    int levelTold = int.MaxValue;                       // by the game: who has bought a tier is ahead of it

    public int playerCurrentLevel { get; private set; } = 1;

    /// <summary>The last one that has opened.</summary>
    public int playerCurrentTier => Math.Max(Array.FindLastIndex(Tiers, tier => tier.unlockLevel <= playerCurrentLevel), 0);
    bool maxTierReached => playerCurrentTier == Tiers.Length - 1;

    /// <summary>Finds the season that is on. Afterwards it does so again by itself when that one ends.</summary>
    public void Public_InitializeScript()
    {
        if (!FindSeason()) return;
        playerCurrentLevel = Saved(Key("Player Current Level"), 1);
        BuildScreen();
    }

    /// <summary>It never falls, and the last tier ends it.</summary>
    public void Public_SetLevel(int value)
    {
        levelTold = value;
        Reach(value);
    }

    void Reach(int value)
    {
        isOn = true;
        if (!maxTierReached)
        {
            playerCurrentLevel = Math.Max(value, playerCurrentLevel);
            Save(Key("Player Current Level"), playerCurrentLevel);
            LevelChangedEvent.Raise(playerCurrentLevel);
        }
        Refresh();
        ShowNewTiers();
    }

    public void Public_LevelUp() => Public_SetLevel(playerCurrentLevel + 1);
    public void Public_IncreaseTier() => Public_SetTier(playerCurrentTier + 1);

    /// <summary>Brings the player to a tier, from 0, as if he had reached its level.</summary>
    public void Public_SetTier(int value) => Reach(Tiers[Math.Clamp(value, 0, Tiers.Length - 1)].unlockLevel);

    // ---- Claims

    string Key(string what, int? season = null) => $"{battlePassName} Season {season ?? SeasonNumber} {what} ";
    string ClaimKey(Node node, int? season = null) => Key($"Tier {node.Tier} {(node.IsPremium ? "Premium" : "Free")}Node {node.Row} Claimed", season);

    Reward[] RewardsOf(Node node) => (node.IsPremium ? Tiers[node.Tier].premiumNodes : Tiers[node.Tier].freeNodes)[node.Row].All;
    FreePass RowOf(Node node) => node.IsPremium ? premiumPasses[node.Row] : freePasses[node.Row];

    bool IsOpen(int tier) => !battlePassLocked && playerCurrentLevel >= Tiers[tier].unlockLevel;
    bool IsClaimed(Node node) => Saved(ClaimKey(node), 0) == 1;

    void TryClaimReward(Node node)
    {
        if (IsClaimed(node)) TierAlreaddyClaimedSFXEvent.Raise();
        else if (!IsOpen(node.Tier)) TierIsLockedSFXEvent.Raise();
        else if (RowOf(node).claimRewardsForFree) ClaimReward(node);
        else OfferClaim(node);
    }

    void ClaimReward(Node node)
    {
        if (IsClaimed(node)) return;
        Pay(RewardsOf(node), node, SeasonNumber, ViewOf(node).Object);
        RewardClaimedSFXEvent.Raise();
        Refresh();
    }

    /// <summary>One that the catalogue doesn't have has no picture, but is paid all the same.</summary>
    void Pay(Reward[] all, Node node, int season, SceneObject from)
    {
        Save(ClaimKey(node, season), 1);
        RewardClaimedEvent.Raise([.. all.Select(one => one.rewardName)], [.. all.Select(one => one.rewardAmount)], [.. all.Select(one => rewards.Find(one.rewardName)?.RewardIcon!)], from);
    }

    /// <summary>The rewards of one row in one tier.</summary>
    readonly record struct Node(int Tier, bool IsPremium, int Row);
}
