/*
 * Builds the season's screen from passData and keeps it in step with the player's state.
 * BuildScreen runs when FindSeason has chosen a season: it makes one view for each tier, so tiers
 * and Tiers share their indexes, and fills the nodes. Refresh then sets what depends on level,
 * claims and dates; Reach, ClaimReward and OnFrame run it again when those change. ShowTimeLeft
 * runs from OnFrame and touches only the timer's text.
 */
namespace Brindle.Meta;

// Its screen: the tiers in a row, each with its rewards.
public sealed partial class BWK_BattlePass
{
    public Template<BattlePassTierView> TierTemplate;
    public Template<BattlePassRewardView> RewardTemplate;
    public Scroll scrollRect;
    public SceneObject LayoutGroup, BattlePassLockedUI, TierProgressUI;
    public Text battlePassNameText, battlePassSeasonText, TimerText, ProgressText;
    public Image? BattlePassIconImage;
    public Slider ProgressSlider;

    /// <summary>How many levels the player still has to win for the next tier.</summary>
    public Text? LevelsLeftText;
    public SceneObject TimerRoot, SkipRoot;

    /// <summary>What stands beside the rows: the free ones first, then the premium ones.</summary>
    public BattlePassRowView[] Rows = [];

    /// <summary>Shown while there is something to claim.</summary>
    public SceneObject? NotificationIcon;

    readonly List<BattlePassTierView> tiers = [];
    int secondsShown;

    IEnumerable<Node> NodesOf(int tier) => [.. Tiers[tier].freeNodes.Select((_, row) => new Node(tier, false, row)), .. Tiers[tier].premiumNodes.Select((_, row) => new Node(tier, true, row))];
    /// <summary>
    /// Premium views start after all the season's free rows, not after this tier's own free nodes.
    /// With two free rows and one free node in the tier, premium row 0 is Nodes[2], and Nodes[1]
    /// stays hidden.
    /// </summary>
    BattlePassNodeView ViewOf(Node node) => tiers[node.Tier].Nodes[node.IsPremium ? freePasses.Length + node.Row : node.Row];

    void BuildScreen()
    {
        opening?.Stop();
        CloseOffer();
        (paidFor, watchedFor, cachedClaimNode) = (null, null, null);                // they belong to the season before
        foreach (var view in tiers) view.Object.Destroy();
        tiers.Clear();
        for (var tier = 0; tier < Tiers.Length; tier++)
        {
            tiers.Add(TierTemplate.Make(parent: LayoutGroup));
            foreach (var text in tiers[tier].Levels) text.Value = $"{Tiers[tier].unlockLevel}";
            foreach (var view in tiers[tier].Nodes) view.Object.Active = false;                 // rows may have nothing in a tier
            foreach (var node in NodesOf(tier)) FillNode(node);
        }
        battlePassNameText.Value = passData.BattlePassName;
        battlePassSeasonText.Value = $"Season {SeasonNumber}";
        if (passData.PassICon != null) BattlePassIconImage?.Sprite = passData.PassICon;
        // Zip stops at the shorter side, so views beyond the season's rows keep what they showed.
        foreach (var (view, row) in Rows.Zip([.. freePasses, .. premiumPasses]))
        {
            (view.Name.Value, view.Description.Value) = (row.passName, row.passDescription);
            view.Icon.Sprite = row.passIcon;
        }
        // Needs the complete list of views, since it looks one up for each node.
        Refresh();
        ShowNewTiers();
    }

    void FillNode(Node node)
    {
        var view = ViewOf(node);
        // Handlers add up, so a view may be filled only once: after a second time, one click would
        // call TryClaimReward twice.
        view.Claim.OnClick += () => TryClaimReward(node);
        view.Info?.OnClick += () => ShowInfo(node);
        // RewardsOf leaves out "-", so a node with nothing else is hidden, and Refresh doesn't
        // count it as waiting.
        view.Object.Active = RewardsOf(node).Length > 0;
        foreach (var reward in RewardsOf(node)) ShowReward(reward, view.Rewards);
    }

    BattlePassRewardView? ShowReward(Reward reward, SceneObject parent)
    {
        if (rewards.Find(reward.rewardName) is not { } look)
        {
            Log.Error($"{this}: No reward found with name: {reward.rewardName}");
            return null;
        }
        var view = RewardTemplate.Make(parent: parent);
        view.Show(look, reward.rewardAmount);
        return view;
    }

    void Refresh()
    {
        var waits = false;
        for (var tier = 0; tier < tiers.Count; tier++)
        {
            // A tier that is reached but lies beyond TierSeen still looks locked.
            var seen = IsOpen(tier) && tier <= TierSeen;
            tiers[tier].Open.Active = seen;
            // While reached tiers are still to be shown, the bars beyond TierSeen stay empty
            // instead of filling early.
            tiers[tier].Way.Value = tier > TierSeen && TierSeen < playerCurrentTier ? 0 : Progress(tier);
            foreach (var node in NodesOf(tier))
            {
                var (view, claimed) = (ViewOf(node), IsClaimed(node));
                (view.Locked.Active, view.Claimed.Active, view.Ready.Active) = (!seen, claimed, seen && !claimed);
                foreach (var reward in view.Rewards.GetAllBelow<BattlePassRewardView>()) reward.ShowClaimed(claimed);
                // Goes by IsOpen rather than seen, and counts only rows that are claimed for free.
                waits |= IsOpen(tier) && !claimed && RowOf(node).claimRewardsForFree && view.Object.Active;
            }
        }
        NotificationIcon?.Active = waits && isOn;
        TimerRoot.Active = NextTurn != null || isOver;
        BattlePassLockedUI.Active = battlePassLocked;
        TierProgressUI.Active = !battlePassLocked;
        SkipRoot.Active = allowTierSkip && !maxTierReached;
        ProgressText.Value = maxTierReached ? "Max" : $"{playerCurrentLevel}/{Tiers[playerCurrentTier + 1].unlockLevel}";
        // Counts from the level the game told if the player is ahead of it: with the next tier at
        // 10, level 7 and 4 told, 6 are left.
        if (!maxTierReached) LevelsLeftText?.Value = Tiers[playerCurrentTier + 1].unlockLevel - Math.Min(playerCurrentLevel, levelTold) is > 1 and var left ? $"{left} missions to go" : "One mission to go";
        LevelsLeftText?.Object.Active = !maxTierReached;
        ProgressSlider.SlideTo(maxTierReached ? 1 : Progress(playerCurrentTier + 1), levelProgressDuration).InRealTime();              // begins anew with each tier
    }

    /// <summary>From the tier before to this one.</summary>
    float Progress(int tier)
    {
        var before = tier == 0 ? 0 : Tiers[tier - 1].unlockLevel;
        // With tiers at levels 5 and 10, level 7 gives (7 - 5) / 5 = 0.4. The cast keeps the
        // fraction, and Max prevents a division by zero where two tiers share a level.
        return battlePassLocked ? 0 : Math.Clamp((playerCurrentLevel - before) / (float)Math.Max(Tiers[tier].unlockLevel - before, 1), 0, 1);
    }

    void ShowTimeLeft()
    {
        if (!TimerText.Object.ActiveInScene) return;
        if (isOver) TimerText.Value = "----";
        // Without a next turn there is nothing to count; otherwise the text is written only when
        // the whole second changes.
        if (NextTurn - Time.Local is not { } left || (int)left.TotalSeconds == secondsShown) return;
        secondsShown = (int)left.TotalSeconds;
        // Only the largest unit is shown, cut off and not rounded: 1 day and 23 hours give "1d".
        TimerText.Value = left switch { { Ticks: <= 0 } => "Ended", { Days: > 0 } => $"{left.Days}d", { Hours: > 0 } => $"{left.Hours}h", { Minutes: > 0 } => $"{left.Minutes}m", _ => $"{left.Seconds}s" };
    }
}
