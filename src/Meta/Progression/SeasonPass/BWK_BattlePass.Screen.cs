namespace Brindle.Meta;

// Its screen: the tiers in a row, each with its rewards.
public sealed partial class BWK_BattlePass
{
    public Template<BattlePassTierView> TierTemplate;
    public Template<BattlePassRewardView> RewardTemplate;
    public Scroll scrollRect;
    public SceneObject LayoutGroup, BattlePassLockedUI, TierProgressUI;
    public Text battlePassNameText, battlePassSeasonText, TimerText, ProgressText;
    public Slider ProgressSlider;
    public SceneObject TimerRoot, SkipRoot;

    /// <summary>Shown while there is something to claim.</summary>
    public SceneObject? NotificationIcon;

    readonly List<BattlePassTierView> tiers = [];
    int secondsShown;

    IEnumerable<Node> NodesOf(int tier) => [.. Tiers[tier].freeNodes.Select((_, row) => new Node(tier, false, row)), .. Tiers[tier].premiumNodes.Select((_, row) => new Node(tier, true, row))];
    BattlePassNodeView ViewOf(Node node) => tiers[node.Tier].Nodes[node.IsPremium ? passData.FreePasses.Length + node.Row : node.Row];

    /// <summary>One that the catalogue doesn't have is paid all the same.</summary>
    Sprite IconOf(Reward reward) => rewards.Find(reward.rewardName)?.RewardIcon!;

    void BuildScreen()
    {
        CloseOffer();
        foreach (var view in tiers) view.Object.Destroy();
        tiers.Clear();
        for (var tier = 0; tier < Tiers.Length; tier++)
        {
            tiers.Add(TierTemplate.Make(parent: LayoutGroup));
            tiers[tier].Level.Value = $"{Tiers[tier].unlockLevel}";
            foreach (var node in NodesOf(tier)) FillNode(node);
        }
        battlePassNameText.Value = passData.BattlePassName;
        battlePassSeasonText.Value = $"Season {SeasonNumber}";
        Refresh();
    }

    void FillNode(Node node)
    {
        var view = ViewOf(node);
        view.Claim.OnClick += () => TryClaimReward(node);
        view.Object.Active = RewardsOf(node).Length > 0;
        foreach (var reward in RewardsOf(node)) ShowReward(reward, view.Rewards);
    }

    void ShowReward(Reward reward, SceneObject parent)
    {
        if (rewards.Find(reward.rewardName) is not { } look)
        {
            Log.Error($"{this}: No reward found with name: {reward.rewardName}");
            return;
        }
        var view = RewardTemplate.Make(parent: parent);
        view.Icon.Sprite = look.RewardIcon;
        view.Name?.Value = look.RewardName;
        view.Amount.Value = $"x{reward.rewardAmount}";
        view.Amount.Object.Active = reward.rewardAmount > 0;
    }

    void Refresh()
    {
        var waits = false;
        for (var tier = 0; tier < tiers.Count; tier++)
        {
            tiers[tier].Open.Active = IsOpen(tier);
            tiers[tier].Way.Value = Progress(tier);
            foreach (var node in NodesOf(tier))
            {
                var (view, open, claimed) = (ViewOf(node), IsOpen(tier), IsClaimed(node));
                (view.Locked.Active, view.Claimed.Active, view.Ready.Active) = (!open, claimed, open && !claimed);
                waits |= open && !claimed && RowOf(node).claimRewardsForFree && view.Object.Active;
            }
        }
        NotificationIcon?.Active = waits && isOn;
        TimerRoot.Active = NextTurn != null;
        BattlePassLockedUI.Active = battlePassLocked;
        TierProgressUI.Active = !battlePassLocked;
        SkipRoot.Active = allowTierSkip && !maxTierReached;
        ProgressText.Value = maxTierReached ? "Max" : $"{playerCurrentLevel}/{Tiers[playerCurrentTier + 1].unlockLevel}";
        ProgressSlider.SlideTo(maxTierReached ? 1 : Progress(playerCurrentTier + 1), .5f).InRealTime();
    }

    /// <summary>From the tier before to this one.</summary>
    float Progress(int tier)
    {
        var before = tier == 0 ? 0 : Tiers[tier - 1].unlockLevel;
        return battlePassLocked ? 0 : Math.Clamp((playerCurrentLevel - before) / (float)Math.Max(Tiers[tier].unlockLevel - before, 1), 0, 1);
    }

    public void ScrollToCurrentTier() => Run(ShowCurrentTier());

    IEnumerator<Wait> ShowCurrentTier()
    {
        yield return Wait.Frames(2);                    // until they have their places
        if (tiers.Count == 0) yield break;
        scrollRect.Show(tiers[Math.Min(playerCurrentTier + 2, tiers.Count - 1)].Object);        // what comes next, too
        scrollRect.Show(tiers[playerCurrentTier].Object);
    }

    void ShowTimeLeft()
    {
        if (!TimerText.Object.ActiveInScene || NextTurn - Time.Local is not { } left || (int)left.TotalSeconds == secondsShown) return;
        secondsShown = (int)left.TotalSeconds;
        TimerText.Value = left switch { { Days: > 0 } => $"{left.Days}d", { Hours: > 0 } => $"{left.Hours}h", { Minutes: > 0 } => $"{left.Minutes}m", _ => $"{left.Seconds}s" };
    }
}
