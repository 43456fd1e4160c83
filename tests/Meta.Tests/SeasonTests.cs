/*
 * Plays through a battle pass of two short seasons and checks that rewards, payments, tiers and
 * the change of seasons come out right, also across restarts. Begin starts a run on the same saves
 * folder and returns the pass, so calling it again within a test means that the player comes back.
 * What the pass announces is collected as short texts in heard, which lives through all runs of a
 * test. Press claims nodes as a player would, while the Public_ methods play the part of the game
 * around the pass.
 */
using Brindle.Meta;
namespace Brindle.Tests;

public class SeasonTests
{
    /// <summary>
    /// The labels, SkipRoot and TimerRoot are all the one object T, so hiding one of them hides the
    /// others too.
    /// </summary>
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

    /// <summary>
    /// The keys are the names by which the scene and the assets refer to each other. In the tier
    /// template, node A is row 0, the free one, and B is row 1, the premium one; Press counts rows
    /// in this order.
    /// </summary>
    static readonly (string, string)[] Files =
    [
        ("assets/dot", """{ "Sprite": "ink: disc 32 32 9" }"""),
        ("assets/Looks", """{ "BWK_BattlePassRewards": { "RewardDatas": [{ "RewardName": "Money", "RewardIcon": "dot" }, { "RewardName": "Gold", "RewardIcon": "dot" }] } }"""),
        ("assets/Queue", """{ "BWK_BattlePassDatasQueue": { "BattlePassDatas": ["First", "Second"] } }"""),
        ("assets/First", Season("One")), ("assets/Second", Season("Two")),
        ("templates/tier", """{ "children": { "A": { "template": "node" }, "B": { "template": "node" }, "T": { "text": "" }, "S": { "slider": {} } }, "BattlePassTierView": { "Nodes": ["A", "B"], "Levels": ["T"], "Way": "S", "Open": "T" } }"""),
        ("templates/node", """{ "button": {}, "children": { "A": {}, "B": {}, "C": {}, "D": {} }, "BattlePassNodeView": { "Claim": "", "Rewards": "A", "Ready": "B", "Claimed": "C", "Locked": "D" } }"""),
        ("templates/reward", """{ "children": { "T": { "text": "" }, "I": { "image": {} } }, "BattlePassRewardView": { "Icon": "I", "Amount": "T" } }"""),
        ("templates/offer", """{ "children": { "A": {}, "B": { "button": {} }, "C": { "button": {} }, "T": { "text": "" }, "I": { "image": {} } }, "BattlePassOffer": { "Rewards": "A", "Ways": "A", "Video": "A", "Pay": "B", "Close": "C", "Price": "T", "Currency": "I" } }"""),
    ];

    /// <summary>
    /// Both seasons have the same tiers, so a test tells them apart by name or number only. The
    /// second tier opens at level 4, which leaves levels 2 and 3 as steps on the way. Each reward
    /// has an amount of its own, so a text in heard names exactly one node of a season.
    /// </summary>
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

    /// <summary>
    /// Time passes by moving the saved start of the queue back, not by moving the clock. With
    /// daysLater set, an earlier Begin on the same saves must have written that date, or there is
    /// nothing to parse.
    /// </summary>
    BWK_BattlePass Begin(int daysLater = 0)
    {
        Play.Start(Scene, saves, Files);
        // This has to happen between Play.Start and the first frame, before the pass has had a
        // frame in which to read the date.
        if (daysLater != 0) Preferences.SetText("Season pass Queue Start Date ", $"{long.Parse(Preferences.GetText("Season pass Queue Start Date ")) - TimeSpan.FromDays(daysLater).Ticks}");
        Play.Frame();
        var pass = Scenes.Only<BWK_BattlePass>()!;
        // The handlers are attached before Public_InitializeScript, so that a season found to be
        // over at the start is heard as well.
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

    /// <summary>
    /// Numbers after the pass go in pairs of tier and row. The first run claims tier 0 twice and
    /// tries tier 1 at level 1, which gives 100 once. In the second run the level goes to 4 and
    /// stays there when 2 is set, so only the 200 of tier 1 is added.
    /// </summary>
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

    /// <summary>
    /// A tier that is given raises the level to the one that unlocks it, here 4. Beyond the last
    /// tier, both 99 and one more step end at the last.
    /// </summary>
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

    /// <summary>Level 2 is a third of the way from 1 to 4.</summary>
    [Fact]
    public void The_bar_begins_anew_with_each_tier()
    {
        var pass = Begin();
        pass.Public_SetLevel(2);
        // The bar gets a second to reach its place before it is read. From level 1 to 4 there are
        // three steps, and level 2 has made one: (2 - 1) / (4 - 1).
        Loop.Advance(1);
        Assert.Equal(1 / 3f, pass.ProgressSlider.Value, .01f);
    }

    /// <summary>Each reward comes once, and those that cost gold as often as gold was taken, also if the game answers late.</summary>
    [Fact]
    public void Nothing_in_a_season_is_paid_twice_or_for_nothing() => Whim.Try(10, whim =>
    {
        // The tries share one instance of this class, so each must empty the folder and the list
        // itself.
        Shop.Saves();
        heard.Clear();
        // Taken counts the payments that were confirmed, asked the questions of the present run
        // that still wait for an answer.
        var (taken, asked) = (0, 0);
        var pass = Again();
        for (var i = 0; i < 80; i++)
        {
            // The list is made anew in each step because pass.Public_LevelUp and its like are
            // bound to the pass of that moment. After "leave" an older list would go on calling
            // the pass that was left.
            whim.Do(("level", pass.Public_LevelUp), ("press", whim.Click), ("press", whim.Click), ("press", whim.Click), ("press", whim.Click), ("look", pass.ScrollToCurrentTier), ("next tier", pass.OfferIncreaseTier),
                ("can pay", () => Answer(true)), ("can pay", () => Answer(true)), ("can't pay", () => Answer(false)), ("seen", pass.RW_Succesful), ("leave", () => pass = Again()));
            Play.Frame(whim.Below(3));
        }
        // The four rewards of a season differ in their texts, so a text heard twice is a reward
        // given twice.
        Assert.Equal(heard.Distinct(), heard);
        // A surplus on the left is gold taken for nothing, one on the right a premium reward
        // without payment. Tiers are skipped for videos here, so they don't enter this count.
        Assert.Equal(taken, heard.Count(one => one.StartsWith("Gold")));

        BWK_BattlePass Again()
        {
            // Questions of the run before die with it. An answer to one of them would count gold
            // that no node had asked for.
            asked = 0;
            var pass = Begin();
            (pass.allowTierSkip, pass.tierSkipWithRV) = (true, true);
            pass.RequestCurrencyCheckEvent += (_, _) => asked++;
            return pass;
        }
        void Answer(bool can)
        {
            // Without an open question the game has nothing to answer, and no payment may be
            // counted.
            if (asked == 0) return;
            asked--;
            if (can) taken++;
            pass.Public_CurrencyCheckReturn(can, "Gold", 3);
        }
    });

    /// <summary>
    /// While the list of tiers is hidden, reaching level 4 announces nothing; tier 1 is announced
    /// when it is shown. The second run has the same saves and stays silent, because that opening
    /// was already seen.
    /// </summary>
    [Fact]
    public void Tiers_open_when_the_player_looks_and_only_once()
    {
        for (var run = 0; run < 2; run++)
        {
            var pass = Begin();
            pass.TierChangedEvent += tier => heard.Add($"run {run}: {tier}");
            pass.LayoutGroup.Active = false;
            pass.Public_SetLevel(4);
            Loop.Advance(2);
            if (run == 0) Assert.Empty(heard);
            pass.LayoutGroup.Active = true;
            pass.ScrollToCurrentTier();
            Loop.Advance(2);
        }
        Assert.Equal(["run 0: 1"], heard);
    }

    /// <summary>
    /// The pass itself isn't used, but taking it as an argument lets Press(Begin(), ...) start the
    /// run before the first click. The numbers must be even in count, as a last one alone has no
    /// row and the index fails.
    /// </summary>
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
        // The answer comes from within the question, before Click returns. The question carries
        // the price as a positive number and DecreaseCurrencyEvent as a negative one, hence "Gold
        // -4?" and "Gold -4" from different patterns.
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

    /// <summary>The game may take its time to answer, and the player may have closed the offer meanwhile.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(.5f)]
    public void What_was_paid_for_comes_also_after_the_offer_was_closed_and_costs_once(float delay)
    {
        var pass = Begin();
        // The purse holds the price of one node exactly. Two clicks on Pay and a closed offer must
        // still lead to one payment and one reward, whether the answer comes without delay or half
        // a second later.
        var purse = pass.Object.Add<DummyCurrencyCheck>();
        (purse.currencies, purse.delay) = ([new() { currencyName = "Gold", currencyAmount = 4 }], delay);
        pass.DecreaseCurrencyEvent += (name, cost) => heard.Add($"{name} {cost}");
        pass.RequestCurrencyCheckEvent += purse.CheckCurrency;
        purse.OnCurrencyCheckResult += pass.Public_CurrencyCheckReturn;
        Press(0, 1);
        for (var i = 0; i < 2; i++) Scenes.Only<BattlePassOffer>()!.Pay.Click();
        pass.CloseOffer();
        Loop.Advance(1);
        Assert.Equal(["Gold -4", "Gold 1"], heard);
    }

    /// <summary>Another ladder for the same season: what was claimed stays so, and nobody loses his way.</summary>
    [Fact]
    public void Operators_try_out_other_tiers_and_rows()
    {
        var pass = Begin();
        Press(pass, 0, 0);
        pass.Public_SetLevel(3);
        // Setting the list alone changes nothing. An index outside it, such as 7, is ignored along
        // with the other values, and a valid one takes effect only with the next
        // Public_InitializeScript.
        pass.remotePassDatas = [Assets.Get<BWK_BattlePassData>("Second")!];
        pass.Public_SetupRemoteValues(7, false, false);                             // there is none
        Assert.True(pass.allowTierSkip);
        pass.Public_SetupRemoteValues(0, false, false);
        Assert.Equal("One", pass.passData.BattlePassName);
        pass.Public_InitializeScript();
        Assert.Equal(("Two", 1, 3, false), (pass.passData.BattlePassName, pass.SeasonNumber, pass.playerCurrentLevel, pass.SkipRoot.Active));
        // Now the premium row gives its reward without an offer. The free node of tier 0 was
        // claimed under the other ladder and stays silent.
        pass.Public_SetupRemoteValues2([false], [true], [true], [false]);
        Play.Frame();
        Press(pass, 0, 0, 0, 1);
        Assert.Equal(["Money 100", "Gold 1"], heard);
    }

    /// <summary>
    /// With both switches on, the ten days of the season last ten seconds, so eleven lead into the
    /// second. DeleteSave forgets the claim, which is why the same 100 comes twice.
    /// </summary>
    [Fact]
    public void Developers_see_a_season_end_within_seconds_and_begin_anew()
    {
        var pass = Begin();
        Press(pass, 0, 0);
        (pass.debugMode, pass.daysToSecons) = (true, true);
        pass.DeleteSave();
        Play.Frame();
        Press(pass, 0, 0);
        Loop.Advance(11);
        Assert.Equal((2, "Money 100, Money 100, over"), (pass.SeasonNumber, string.Join(", ", heard)));
    }

    [Fact]
    public void A_season_that_ends_during_a_video_still_gives_what_it_was_for()
    {
        var pass = Begin();
        (pass.debugMode, pass.daysToSecons) = (true, true);
        pass.DeleteSave();
        pass.Public_SetupRemoteValues2([true], [false], [false], [true]);
        Play.Frame();
        Press(0, 1);
        // The offer is still open when the ten seconds are over. The reward must come first and
        // the news of the end after it, as the expected order shows.
        Loop.Advance(11);
        pass.RW_Succesful();
        Play.Frame();
        Assert.Equal((2, "Gold 1, over"), (pass.SeasonNumber, string.Join(", ", heard)));
    }

    /// <summary>
    /// Season one reaches level 4 but claims only tier 0, which leaves 200. Season two reaches
    /// level 2, which opens only its tier 0 and leaves 100. Both are paid out, the older first,
    /// when the player looks after 21 days, and the second visit adds nothing.
    /// </summary>
    [Fact]
    public void Free_rewards_of_a_season_that_ended_come_along_once()
    {
        Begin().Public_SetLevel(4);
        Press(0, 0);
        Begin(daysLater: 11).Public_SetLevel(2);
        heard.Clear();
        for (var visit = 0; visit < 2; visit++) Begin(daysLater: visit == 0 ? 10 : 0).ScrollToCurrentTier();
        Assert.Equal(["over", "Money 200", "Money 100"], heard);
    }

    [Fact]
    public void The_page_opens_whatever_season_was_saved_as_paid()
    {
        var pass = Begin();
        // The lowest int is the hardest case: a loop counting up from it would run for billions of
        // steps, and a subtraction can overflow.
        Preferences.SetInt("Season pass Paid Season ", int.MinValue);
        pass.ScrollToCurrentTier();
        Press(pass, 0, 0);
        Assert.Equal(["Money 100"], heard);
    }

    /// <summary>Rows differ in what they cost, and a tier may have nothing for one of them.</summary>
    [Fact]
    public void All_that_cost_nothing_is_left_over_from_all_rows()
    {
        // It changes the loaded asset, not the text in Files, so it is called again after each
        // Begin.
        void Change()
        {
            var season = Assets.Get<BWK_BattlePassData>("First")!;
            season.PremiumPasses[0].claimRewardsForFree = true;
            season.Tiers[0].freeNodes = [];
        }
        var pass = Begin();
        Change();
        pass.DeleteSave();
        pass.Public_SetLevel(2);
        Play.Frame();
        // Tier 0 has no free node any more, so its row 0 is hidden while the premium one stays.
        Assert.Equal([false, true], Scenes.All<BattlePassTierView>()[0].Nodes.Select(node => node.Object.Active));
        pass = Begin(daysLater: 11);
        Change();
        pass.ScrollToCurrentTier();
        Assert.Equal(["over", "Gold 1"], heard);
    }

    /// <summary>
    /// Nine days are still within the ten of season one, and the level 3 is kept. After eleven the
    /// next season begins at level 1. After 300 the queue is back at "One" as number 3, and the end
    /// is announced once, however many days were missed.
    /// </summary>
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
