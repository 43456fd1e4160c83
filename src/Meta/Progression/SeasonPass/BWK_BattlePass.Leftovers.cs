/*
 * Pays out unclaimed free rewards of past seasons when the page is opened. PayLeftovers goes
 * through the season numbers since the last payout, its overload pays each season's reached tiers,
 * and one window lists the sum.
 */
namespace Brindle.Meta;

// What cost nothing and was open when its season ended isn't lost: it comes when the player looks at the page again.
public sealed partial class BWK_BattlePass
{
    /// <summary>Lists what has come along out of seasons that are over.</summary>
    public Template<BattlePassOffer>? LeftoverTemplate;

    string PaidKey => battlePassName + " Paid Season ";

    /// <summary>
    /// Own seasons repeat in a circle: with three of them, number 4 gives (4 - 1) % 3 = 0, the
    /// first again.
    /// </summary>
    BWK_BattlePassData? SeasonOf(int number) => Own is { Length: > 0 } own ? own[(number - 1) % own.Length] : Array.Find(Seasons, season => season.SeasonNumber == number);

    void PayLeftovers()
    {
        var last = Math.Max(Saved(PaidKey, 1), 1);
        if (last == SeasonNumber) return;
        // Saved before anything is paid, so an interrupted payout isn't repeated.
        Save(PaidKey, SeasonNumber);
        var all = new List<Reward>();
        for (; last < SeasonNumber; last++)
            if (SeasonOf(last) is { } season) PayLeftovers(season, last, all);
        if (all.Count > 0 && LeftoverTemplate is { } template)
            Open(template, [.. all.GroupBy(reward => reward.rewardName).Select(same => new Reward { rewardName = same.Key, rewardAmount = same.Sum(reward => reward.rewardAmount) })]).Ways.Active = false;
    }

    void PayLeftovers(BWK_BattlePassData season, int number, List<Reward> paid)
    {
        var level = Saved(Key("Player Current Level", number), 0);
        if (level == 0) return;                         // he never saw that season
        // Stops at the first tier above the level, so tiers must be in rising order. With unlock
        // levels 1, 5, 10 and level 7, the first two count.
        foreach (var (i, tier) in season.Tiers.TakeWhile(tier => tier.unlockLevel <= level).Index())
        {
            PayRows(season.FreePasses, tier.freeNodes, premium: false);
            PayRows(season.PremiumPasses, tier.premiumNodes, premium: true);

            void PayRows(FreePass[] rows, Rewards[] nodes, bool premium)
            {
                foreach (var (row, (pass, rewards)) in rows.Zip(nodes.Select(node => node.All)).Index())
                {
                    var node = new Node(i, premium, row);
                    if (!pass.claimRewardsForFree || rewards.Length == 0 || Saved(ClaimKey(node, number), 0) == 1) continue;
                    Pay(rewards, node, number, OffersParent);
                    paid.AddRange(rewards);
                }
            }
        }
    }
}
