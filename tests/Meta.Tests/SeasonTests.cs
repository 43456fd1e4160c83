using Brindle.Meta;
namespace Brindle.Tests;

public class SeasonTests
{
    const string Scene = """
        { "Pass": {
          "BWK_BattlePass": {
            "passDatasQueue": "Queue", "passData": "First", "rewards": "Looks", "TierTemplate": "tier", "RewardTemplate": "reward", "ClaimNodeOfferTemplate": "offer", "BuyNextTierTemplate": "offer",
            "CurrencyAndTypes": [{ "currencyType": "ClaimPremiumNodeCurrency", "currencyName": "Gold", "currencyIcon": "dot", "currencyAmount": 3 }],
            "OffersParent": "Offers", "scrollRect": "Tiers", "LayoutGroup": "Tiers", "battlePassNameText": "T", "battlePassSeasonText": "T", "BattlePassLockedUI": "T", "TierProgressUI": "T", "TimerRoot": "T", "TimerText": "T", "ProgressText": "T", "ProgressSlider": "S", "SkipRoot": "T",
          },
          "children": { "Offers": {}, "Tiers": { "scroll": {} }, "T": { "text": "" }, "S": { "slider": {} } },
        } }
        """;

    static readonly (string, string)[] Files =
    [
        ("assets/dot", """{ "Sprite": "ink: disc 32 32 9" }"""),
        ("assets/Looks", """{ "BWK_BattlePassRewards": { "RewardDatas": [{ "RewardName": "Money", "RewardIcon": "dot" }, { "RewardName": "Gold", "RewardIcon": "dot" }] } }"""),
        ("assets/Queue", """{ "BWK_BattlePassDatasQueue": { "BattlePassDatas": ["First", "Second"] } }"""),
        ("assets/First", Season("One")), ("assets/Second", Season("Two")),
        ("templates/tier", """{ "children": { "A": { "template": "node" }, "B": { "template": "node" }, "T": { "text": "" }, "S": { "slider": {} } }, "BattlePassTierView": { "Nodes": ["A", "B"], "Level": "T", "Way": "S", "Open": "T" } }"""),
        ("templates/node", """{ "button": {}, "children": { "A": {}, "B": {}, "C": {}, "D": {} }, "BattlePassNodeView": { "Claim": "", "Rewards": "A", "Ready": "B", "Claimed": "C", "Locked": "D" } }"""),
        ("templates/reward", """{ "children": { "T": { "text": "" }, "I": { "image": {} } }, "BattlePassRewardView": { "Icon": "I", "Amount": "T" } }"""),
        ("templates/offer", """{ "children": { "A": {}, "B": { "button": {} }, "C": { "button": {} }, "T": { "text": "" }, "I": { "image": {} } }, "BattlePassOffer": { "Rewards": "A", "Video": "A", "Pay": "B", "Close": "C", "Price": "T", "Currency": "I" } }"""),
    ];

    static string Season(string name) => $$"""
        { "BWK_BattlePassData": {
          "BattlePassName": "{{name}}", "useStartAndEndDates": true, "DaysToFinish": 10, "FreePasses": [{}], "PremiumPasses": [{ "claimRewardsForFree": false }],
          "Tiers": [
            { "unlockLevel": 1, "freeNodes": [{ "nodeRewards": [{ "rewardName": "Money", "rewardAmount": 100 }] }], "premiumNodes": [{ "nodeRewards": [{ "rewardName": "Gold", "rewardAmount": 1 }] }] },
            { "unlockLevel": 4, "freeNodes": [{ "nodeRewards": [{ "rewardName": "Money", "rewardAmount": 200 }] }], "premiumNodes": [{ "nodeRewards": [{ "rewardName": "Gold", "rewardAmount": 2 }] }] },
          ],
        } }
        """;

    readonly string saves = Shop.Saves();
    readonly List<string> heard = [];

    BWK_BattlePass Begin(int daysLater = 0)
    {
        Play.Start(Scene, saves, Files);
        if (daysLater != 0) Preferences.SetText("Season pass Queue Start Date ", $"{long.Parse(Preferences.GetText("Season pass Queue Start Date ")) - TimeSpan.FromDays(daysLater).Ticks}");
        Play.Frame();
        var pass = Scenes.Only<BWK_BattlePass>()!;
        pass.RewardClaimedEvent += (names, amounts, _, _) => heard.Add($"{names[0]} {amounts[0]}");
        pass.SeasonEndedEvent += () => heard.Add("over");
        pass.Public_InitializeScript();
        Play.Frame();
        return pass;
    }

    static void Press(int tier, int row)
    {
        Scenes.All<BattlePassTierView>()[tier].Nodes[row].Claim.Click();
        Play.Frame();
    }

    [Fact]
    public void Rewards_of_open_tiers_are_claimed_once()
    {
        Press(Begin(), 0, 0, 0, 0, 1, 0);
        Assert.Equal(["Money 100"], heard);
        var pass = Begin();
        pass.Public_SetLevel(4);
        pass.Public_SetLevel(2);
        Press(pass, 0, 0, 1, 0, 1, 0);
        Assert.Equal(["Money 100", "Money 200"], heard);
        Assert.Equal(4, Begin().playerCurrentLevel);
    }

    [Fact]
    public void Tiers_can_be_given_up_to_the_last()
    {
        var pass = Begin();
        pass.Public_IncreaseTier();
        Assert.Equal((1, pass.passData.Tiers[1].unlockLevel), (pass.playerCurrentTier, pass.playerCurrentLevel));
        pass.Public_SetTier(99);
        pass.Public_IncreaseTier();
        Assert.Equal(pass.passData.Tiers.Length - 1, pass.playerCurrentTier);
        Assert.Equal(pass.passData.Tiers[^1].unlockLevel, pass.playerCurrentLevel);
    }

    static void Press(BWK_BattlePass _, params int[] nodes)
    {
        foreach (var node in nodes.Chunk(2)) Press(node[0], node[1]);
    }

    /// <summary>The game takes the money, so it must be asked once for each.</summary>
    [Fact]
    public void What_costs_something_is_given_for_the_answer_that_it_was_paid()
    {
        var pass = Begin();
        var rich = false;
        pass.RequestCurrencyCheckEvent += (name, cost) =>
        {
            heard.Add($"{name} -{cost}?");
            pass.Public_CurrencyCheckReturn(rich, name, cost);
        };
        pass.NotEnoughCurrencyEvent += (name, cost) => heard.Add($"{cost} {name} missing");
        pass.DecreaseCurrencyEvent += (name, cost) => heard.Add($"{name} {cost}");
        Press(0, 1);
        Scenes.Only<BattlePassOffer>()!.Pay.Click();
        rich = true;
        var pay = Scenes.Only<BattlePassOffer>()!.Pay;
        pay.Click();
        Play.Frame();
        pass.RW_Succesful();                            // nothing is offered any more
        Press(0, 1);
        Assert.Equal(["Gold -4?", "4 Gold missing", "Gold -4?", "Gold -4", "Gold 1"], heard);
    }

    [Theory]
    [InlineData(9, "One", 1, "")]
    [InlineData(11, "Two", 2, "over")]
    [InlineData(300, "One", 3, "over")]
    public void Seasons_follow_each_other_also_while_nobody_plays(int days, string name, int number, string news)
    {
        Begin().Public_SetLevel(3);
        var pass = Begin(days);
        Assert.Equal((name, number, news, news == "" ? 3 : 1), (pass.passData.BattlePassName, pass.SeasonNumber, string.Join(", ", heard), pass.playerCurrentLevel));
    }
}
