/*
 * Keeps a second account of coins, gold, goods and story level beside the game's, and compares the
 * two after each random deed. Live picks the deeds, the handlers attached in Hear book what the
 * game announces, and Check holds the result against the wallet, the stores and the level index.
 * Again quits and starts anew from the same saves, so Start has to attach the handlers again each
 * time. What quests pay during such a start is worked out beforehand by Earned, as nobody is
 * listening yet.
 */
using Brindle.Game;
using Brindle.Meta;
using Brindle.Toolkit;
using QuillmoorGames;
namespace Brindle.Tests;

/// <summary>
/// Somebody plays, presses whatever he sees, and leaves at any moment. A ledger hears what each part of the game says that it pays or takes, and the
/// wallet must always have just that. What he owns stays his, and the next level is the one after the last that he has won, unless he plays that one again.
/// </summary>
public class LedgerTests
{
    static GManager Hub => GManager.instance;
    static EOLScreenController Pay => Hub._EolScreenController;
    static bool Fights => Hub is { InFight: true, HasPlayer: true } && Time.Scale > 0;
    static bool InStory => Hub.currentChapterType is ChapterTypeNames.Normal or ChapterTypeNames.Tutorail;

    readonly HashSet<string> owned = [];
    DateTimeOffset now = new(2030, 1, 1, 8, 0, 0, default);
    string saves = "";
    /// <summary>
    /// What the wallet should hold, the ExtraRewardCache as last seen, the index of the level last
    /// started, and the story level that should come next.
    /// </summary>
    int coins, gold, extra, played, level = 1;
    bool again;                                         // he plays the one before it

    /// <summary>
    /// A new instance for each run, because the fields are the ledger and must begin empty.
    /// </summary>
    [Fact]
    public void What_he_has_earned_is_his() => Whim.Try(2, whim => new LedgerTests().Live(whim));

    void Live(Whim whim)
    {
        App.FindReachability = () => Reachability.LocalNetwork;
        saves = Play.Folder("saves-of-ledger");
        Start();
        if (whim.Below(3) > 0) HasComeFar();
        for (var i = 0; i < 60; i++)
        {
            whim.Do(("win", Win), ("win", Win), ("lose", Lose), ("enter", () => Play.Press(Key.Enter)), ("enter", () => Play.Press(Key.Enter)), ("escape", () => Play.Press(Key.Escape)), ("checkpoint", CheckPoint), ("an ad ends", () => EndAds(whim)), ("an ad ends", () => EndAds(whim)),
                ("come back", () => Again(whim.Below(30))), ("press", () => whim.Press(but: LeadsOut)), ("press", () => whim.Press(but: LeadsOut)), ("press", () => whim.Press(but: LeadsOut)), ("press", () => whim.Press(but: LeadsOut)), ("press", () => whim.Press(but: LeadsOut)));
            // Checked before and after time passes: first what was booked at once, then what
            // arrives with a delay.
            Check();
            Loop.Advance(whim.Pick([0, .05, .5, 2, 6]));
            Check();
        }
        CloseAll();
        Again(0);
        Loop.Advance(3);
        Check();
    }

    /// <summary>On the roofs, where all menus are open, and with something to spend.</summary>
    void HasComeFar()
    {
        Past.LeadsTo(8);
        Hub._moneyController.IncreaseCoin(3000);
        Hub._moneyController.IncreaseDiamond(60);
        // Diamonds are booked as gold. Tickets aren't booked, since the ledger follows only coins
        // and gold.
        Hub._moneyController.IncreaseTicket(2);
        (level, coins, gold) = (8, coins + 3000, gold + 60);
        Again(0);
    }

    // ---- What he does

    static void Win()
    {
        if (!Fights) return;
        Hub._playerManager._TotalKills += 5;
        if (Hub.scenePvpManager is { } match && match != null) Hub.PVPLevelCompleted();
        else Hub.LevelCompleted();
    }

    static void Lose()
    {
        if (Fights) Hub.LevelFailed("Player Dead");
    }

    static void CheckPoint()
    {
        if (!Fights || !InStory) return;
        Hub._playerManager._TotalKills += 2;
        Hub.CheckPointReached();
        Hub.CheckPointStart(null);
    }

    /// <summary>At any moment, seen or not. The panel then ends by itself once more.</summary>
    static void EndAds(Whim whim)
    {
        foreach (var ad in Scenes.All<AdPanel>()) ad.OnOver.Raise(whim.Below(3) > 0);
    }

    static void CloseAll()
    {
        // Escape may have to close several things one after another, with a second for each. After
        // 20 presses without an end the test fails instead of looping on.
        for (var i = 0; Scenes.First<Standstill>() != null || Scenes.First<AdPanel>() != null || Hub.SettingsMenuActive; i++)
        {
            Assert.True(i < 20, $"Escape closes nothing any more, and there is still {Scenes.First<Standstill>()}");
            Play.Press(Key.Escape);
            Loop.Advance(1);
        }
        Assert.Equal(Hub.isOnMenuOrInLevel ? 1 : 0, Time.Scale);
    }

    /// <summary>
    /// The pattern matches whatever the text is and only gives it a name. With the settings open,
    /// ".../Settings/Sound" may be pressed but ".../Shop" may not; ".../Quit" is left out in both
    /// cases.
    /// </summary>
    static bool LeadsOut(Control control) => $"{control.Object}" is var name && (name.EndsWith("/Quit") || Hub.SettingsMenuActive && !name.Contains("/Settings/"));

    void Again(int hours)
    {
        // The clock moves on by the hours away and by the time this session ran: 5 hours after 40
        // seconds of play makes 5:00:40. Like the quests below, this is read before Quit.
        now += TimeSpan.FromHours(hours) + TimeSpan.FromSeconds(Time.Real);
        var done = Quests.ConvertAll(quests => (Ends(quests), Earned(quests)));
        Loop.Quit();
        Start(done);
    }

    /// <summary>What a period pays when it ends: quests that are done, and what there is for having claimed so many.</summary>
    static List<RewardData> Earned(DailyQuestManager quests)
    {
        // The position in the list is the type and the value is the quest within it: [2, 0] means
        // quest 2 of type 0 and quest 0 of type 1.
        var all = quests.SelectedQuestList.Select((quest, type) => quests._typeDailyQuests[type].QuestDatas[quest]).ToList();
        // As many progress rewards are reached as quests are done, less those with a key in the
        // preferences. With three done and a key for 0, there remain 1 and 2. A quest that is done
        // but can't be claimed still counts here, though it pays nothing itself.
        var more = quests._Progress_Rewards.Take(all.Count(quest => quest.IsDone)).Where((_, i) => !Preferences.Has($"{quests.QuestGenericName}:ProgressReward:{i}:"));
        return [.. all.Where(quest => quest.CanBeClaimed).SelectMany(quest => quest.RewardDatas), .. more];
    }

    static List<DailyQuestManager> Quests => Scenes.All<DailyQuestManager>(inactive: true);
    static string Ends(DailyQuestManager quests) => Preferences.GetText(quests.QuestGenericName + ":DailyQuestTimerCheck");

    // ---- What he sees

    /// <summary>Quests that were done are paid in the first frame in which their time is over.</summary>
    void Start(List<(string Ends, List<RewardData> Rewards)>? quests = null)
    {
        Play.Real(saves: saves, now: now);
        while (GManager.Current == null) Play.Frame();
        again = false;
        // Pairs the managers from before and after by their position. Another end text means that
        // the period ran out in between, so its rewards are booked. This stands before Hear
        // because they are paid while no handler is attached. The first start has nothing to
        // compare.
        foreach (var (before, all) in quests?.Zip(Quests) ?? [])
            if (Ends(all) != before.Ends) Earn([.. before.Rewards.Select(reward => reward.RewardName)], [.. before.Rewards.Select(reward => reward.RewardNumber)]);
        Hear();
        Loop.Advance(4);
        Check();
    }

    void Hear()
    {
        foreach (var quests in Quests) quests.OnClaimReward += (names, amounts, _) => Earn(names, amounts);
        var daily = Scenes.Only<DailyReward>()!;
        daily.RewardClaimedEvent += (names, amounts, _, _) => Earn(names, amounts);
        daily.RewardClaimedRewardedVideoEvent += (names, amounts, _, _) => Earn(names, amounts);
        var season = Scenes.First<BWK_BattlePass>(inactive: true)!;
        season.RewardClaimedEvent += (names, amounts, _, _) => Earn(names, amounts);
        season.DecreaseCurrencyEvent += (name, amount) => Earn([name], [amount]);
        Scenes.First<BWK_ChestSystem>(inactive: true)!.OnChestOpenEvent += (content, _) => Earn(content.names, content.amounts);
        Scenes.First<BWK_ChestSelection>(inactive: true)!.OnChestOpenEvent += (content, _) => Earn(content.names, content.amounts);
        Scenes.First<BWK_RankManager>(inactive: true)!.OnSuccessReward += (_, amount, _) => coins += amount;
        Scenes.First<TimerDay>(inactive: true)!.targetButton.OnClick += () => coins += 50;
        foreach (var store in Scenes.All<BWK_Store>(inactive: true))
        {
            // The change is added as it comes, so a price has to arrive as a negative number.
            store.ProductBought += change => coins += change;
            store.productUpgrade?.ProductUpgraded += change => coins += change;
            // This event tells no amount, so gold is taken over from the wallet and what is still
            // owed, and later checks go on from there.
            store.SecondaryCurrenciesPaid += () => gold = Hub._moneyController.Gold.Value + Waiting("Gold");
        }
        Hub.SC_LevelWonEvent += () =>
        {
            (coins, gold) = (coins + Pay.TotalRewardCache, gold + Pay.goldBardReward);
            if (InStory) level = Hub.SC_GlobalLevelIndex + 1;
        };
        // The win has already booked the cache as it was then. Here only what it now has above
        // TotalReward is added: 300 against 100 gives 200 more.
        Pay.ScoreCalculationCompletedEvent += () => coins += Pay.TotalRewardCache - Pay.TotalReward;
        // After winning 8 the next level is 9, so loading 8 once more is a repeat. After losing 8
        // the next is still 8, and it isn't.
        Hub.SC_ReloadSameLevelEvent += () => { if (InStory) again = level > Hub.SC_GlobalLevelIndex; };
        GManager.OnLevelStart += () => played = Hub.SC_GlobalLevelIndex;
        Hub.SC_LoadNextLevelEvent += () => { if (InStory) (level, again) = (played + 1, false); };          // also when a video skips it, or he leaves what he has won before
    }

    /// <summary>
    /// Names and amounts belong together by position. Other rewards, such as tickets, are passed
    /// over.
    /// </summary>
    void Earn(List<string> names, List<int> amounts)
    {
        foreach (var (name, amount) in names.Zip(amounts))
            if (name is "Money" or "Coin") coins += amount;
            else if (name == "Gold") gold += amount;
    }

    /// <summary>
    /// Each reason keeps lines of an amount and a currency. "120 Money" ends with " Money" and adds
    /// 120; lines of another currency are left out.
    /// </summary>
    static int Waiting(string currency) => Owed.Reasons.SelectMany(reason => Preferences.GetText("Owed " + reason).Split('\n')).Where(line => line.EndsWith(" " + currency)).Sum(line => int.Parse(line.Split(' ')[0]));

    void Check()
    {
        // Only growth is booked, but the last value is always kept. From 0 to 40 adds 40, back to
        // 0 adds nothing, and then 25 adds 25.
        if (Pay.ExtraRewardCache > extra) coins += Pay.ExtraRewardCache - extra;
        extra = Pay.ExtraRewardCache;
        var wallet = Hub._moneyController;
        // What is owed but not yet paid out counts as his, so the sum holds at any moment between
        // earning and payment.
        Assert.Equal($"{coins} coins, {gold} gold", $"{wallet.Money.Value + Waiting("Money")} coins, {wallet.Gold.Value + Waiting("Gold")} gold");
        foreach (var store in Scenes.All<BWK_Store>(inactive: true))
        {
            var names = store.storeData.Where(product => product.bought).Select(product => $"{store.storeType} {product.name}").ToList();
            // Goods are only ever added to the ledger, so one that a store no longer lists as
            // bought shows up here, even after a restart. The store's type in front keeps equal
            // names apart.
            Assert.DoesNotContain(owned, name => name.StartsWith(store.storeType + " ") && !names.Contains(name));
            owned.UnionWith(names);
            // Single also demands that exactly one product is equipped in each store.
            Assert.Contains(store.storeType + " " + store.storeData.Single(product => product.equipped).name, names);
        }
        if (Scenes.First<AdPanel>() == null) Assert.DoesNotContain("Video", Owed.Reasons);
        Assert.DoesNotContain(Play.Heard(), line => line.StartsWith("ERROR"));
        // Asked only while a story level waits to be started, as the index may belong to something
        // else otherwise. With 9 as the next level, a repeat must show 8.
        if (Hub is { Phase: LevelPhase.BeforeStart, HasPlayer: true } && InStory && !Screens.LoadingScreen.Active) Assert.Equal(again ? level - 1 : level, Hub.SC_GlobalLevelIndex);
    }

    static UIManager Screens => Hub._uiManager;
}
