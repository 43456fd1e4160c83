/*
 * Checks that what players are promised reaches them: rewards named in the content, armour given
 * as a gift, and the pay for a win. The first two tests run the game's own content and hand
 * rewards to the bridges directly. The others win a level on a Stage and follow the list of
 * rewards as time is moved on with Loop.Advance.
 */
using Brindle.Game;
using Brindle.Meta;
namespace Brindle.Tests;

public class RewardTests
{
    /// <summary>A reward whose name nobody knows would be lost without a word to the player.</summary>
    [Fact]
    public void Everything_that_players_are_promised_can_be_paid()
    {
        Play.Real();
        Loop.Advance(5);
        var (quests, seasons) = (Scenes.All<DailyQuestManager>(inactive: true), Scenes.First<BWK_BattlePass>(inactive: true)!.passDatasQueue!.BattlePassDatas);
        string[] names =
        [
            .. quests.SelectMany(manager => manager._typeDailyQuests).SelectMany(type => type.QuestDatas).SelectMany(quest => quest.RewardDatas).Concat(quests.SelectMany(manager => manager._Progress_Rewards)).Select(reward => reward.RewardName),
            .. Scenes.Only<DailyReward>()!._Days.SelectMany(day => day.DailyRewardData).Select(reward => reward.RewardName),
            .. seasons.SelectMany(season => season.Tiers).SelectMany(tier => tier.freeNodes.Concat(tier.premiumNodes)).SelectMany(node => node.nodeRewards).Select(reward => reward.rewardName),
            .. Scenes.First<BWK_ChestSystem>()!.allChestDatas.ChestDatas.SelectMany(chest => chest.Contents).Select(content => content.Name),
        ];
        // Guards against lists that came up empty, with which the rest would prove little.
        Assert.True(names.Distinct().Count() > 8);
        Play.Heard();
        // Pays one of each. Amounts and positions are made from the names with their duplicates,
        // so there are at least as many of them as names.
        Scenes.First<DailyQuestBridge>()!.GetPrize([.. names.Distinct().Where(name => name != "-")], [.. names.Select(_ => 1)], [.. names.Select(_ => Vector3.Zero)]);
        Loop.Advance(1);
        Assert.DoesNotContain(Play.Log, line => line.StartsWith("ERROR"));
        Assert.Equal((1, 1), (GManager.instance._moneyController.Gold.Value, GManager.instance._moneyController.Ticket.Value));
    }

    /// <summary>A week of daily rewards ends with the same armour each time.</summary>
    [Fact]
    public void A_gift_is_put_on_unless_the_player_has_it_already()
    {
        Play.Real();
        Loop.Advance(5);
        var armour = Scenes.All<BWK_Store>(inactive: true).Find(store => store.storeType == "Armors")!;
        // The second Detective is already his, so Soldier, put on in between, stays on.
        string[] worn = [.. new[] { "Detective", "Soldier", "Detective" }.Select(gift =>
        {
            GManager.instance.Get<RewardsBridge>()!.GiveReward(gift, 1, default);
            return armour.storeData.Find(product => product.equipped)!.name;
        })];
        Assert.Equal(["Detective", "Soldier", "Soldier"], worn);
    }

    [Theory, InlineData(false, "0 1 2 3"), InlineData(true, "3 3 3 3")]
    public void What_a_win_pays_is_listed_row_by_row_or_has_its_places_at_once(bool havePlaces, string rows)
    {
        var stage = new Stage();
        stage.Begin();
        var list = stage.Hub._EolScreenController;
        list.RowsHavePlaces = havePlaces;
        stage.ShootEverybody(headShots: 1);
        // Stops just before the first row is due, so the first count is 0 when rows come one by
        // one.
        Loop.Advance(list.SpawnFirstTimeDelay - .1);
        Assert.Equal(rows, string.Join(' ', Enumerable.Range(0, 4).Select(_ =>
        {
            // Counted before time moves on, hence 0 1 2 3 and not 1 2 3 3. With places, all three
            // rows are there from the first look.
            var count = list.SpawnedRewards.Count;
            Loop.Advance(list.SpawnDelayTime);
            return count;
        })));
    }

    [Fact]
    public void What_a_video_paid_at_a_checkpoint_joins_the_total()
    {
        var stage = new Stage();
        stage.Begin();
        var list = stage.Hub._EolScreenController;
        list.ExtraRewardCache = 25;
        stage.ShootEverybody(headShots: 1);
        Loop.Advance(6);
        var total = stage.Screens.TotalRewardsText_New;
        Assert.EndsWith("35 + 25", total.Value);
        // Only the pay for the win is multiplied: 35 * 3 + 25 = 130, where tripling both would
        // give 180.
        list.CalculateMultiplier(3);
        Loop.Advance(1);
        Assert.EndsWith(">130", total.Value);
        Assert.Equal(130, stage.Wallet.Money.Value);
    }
}
