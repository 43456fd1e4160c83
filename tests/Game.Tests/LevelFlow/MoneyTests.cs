/*
 * Follows money, gold and tickets from the moment they are earned until they are in the wallet and
 * on the disk. Most tests play a Stage on the folder in saves, and AfterRestart opens that folder
 * again to see what was kept. Payments take time to arrive, so the waits between the calls decide
 * what a test proves: a quit, a second press or a restart is put right into that time. Amounts are
 * compared exactly, which catches a lost payment as well as a doubled one.
 */
using Brindle.Game;
using Brindle.Meta;
namespace Brindle.Tests;

public sealed class MoneyTests : IDisposable
{
    /// <summary>
    /// That is 25 + 20 = 45: a head shot brings 10 on top of the 5 for the kill.
    /// </summary>
    const int Earned = 5 * 5 + 2 * 10;                  // five kills, two of them by head shots

    /// <summary>
    /// The test framework makes a new instance for each test, so this is asked for once per test,
    /// and all the stages of that test share it.
    /// </summary>
    readonly string saves = Play.Folder("money");

    public void Dispose() => Loop.Quit();

    Stage Won()
    {
        var stage = new Stage(saves);
        stage.Begin();
        stage.ShootEverybody(headShots: 2);
        Loop.Advance(8);
        return stage;
    }

    /// <summary>
    /// Gives the wallet of a new game, read from the same folder; the one that a caller held before
    /// belongs to the game that has quit. The level is loaded but not played, so nothing new is
    /// earned.
    /// </summary>
    MoneyController AfterRestart()
    {
        Loop.Quit();
        var stage = new Stage(saves);
        stage.Load();
        Loop.Advance(2);
        return stage.Wallet;
    }

    [Fact]
    public void Rewards_are_paid_once_however_often_the_buttons_are_pressed()
    {
        var stage = Won();
        var pay = stage.Hub._EolScreenController;
        pay.CalculateMultiplier(3);
        pay.CalculateMultiplier(3);
        pay.NextButton();
        Loop.Advance(.7);
        pay.NextButton();
        Loop.Advance(3);
        // 3 * 45 = 135 coins. A second multiplication would show as 405, and a second step onwards
        // as level 4.
        Assert.Equal((3 * Earned, 12), (stage.Wallet.Money.Value, stage.Wallet.Gold.Value));
        Assert.Equal(3, stage.Level);
    }

    /// <summary>Seconds after the button was pressed, if it was pressed at all.</summary>
    [Theory]
    [InlineData(null), InlineData(0.0), InlineData(.3), InlineData(.75), InlineData(3.0)]
    public void Quitting_neither_loses_nor_doubles_them(double? after)
    {
        var stage = Won();
        // Null leaves the button alone; the other values quit at once, during the payment or after
        // it. The result has to be the same for all, so the reward and the next level can't depend
        // on the button.
        if (after is { } seconds)
        {
            stage.Hub._EolScreenController.NextButton();
            Loop.Advance(seconds);
        }
        var wallet = AfterRestart();
        Assert.Equal((Earned, 12, 3), (wallet.Money.Value, wallet.Gold.Value, Preferences.GetInt("Level")));
    }

    [Fact]
    public void What_a_level_pays_straight_into_the_purse_is_seen_and_kept()
    {
        var stage = new Stage(saves);
        stage.Wallet.IncreaseTicket(1);
        stage.Begin();
        // Goes to the value itself and not through IncreaseCoin, so showing and saving must follow
        // from the change of the value.
        stage.Wallet.Money.IncreaseValue(5);            // as a gate that a designer has wired
        Loop.Advance(2);
        Assert.Equal(("5", false), (stage.Screens.CoinText.Value, stage.Screens.TicketGroupRoot.Active));
        Assert.Equal(5, AfterRestart().Money.Value);
    }

    [Fact]
    public void Tickets_that_come_in_a_fight_dont_stay_over_it()
    {
        var stage = new Stage(saves);
        stage.Begin();
        stage.Wallet.IncreaseTicket(2);
        Loop.Advance(1);
        Assert.True(stage.Screens.TicketGroupRoot.Active);
        Loop.Advance(2);
        Assert.False(stage.Screens.TicketGroupRoot.Active);
    }

    /// <summary>Coins from a checkpoint's video count down first, and the level can be there again before that.</summary>
    [Fact]
    public void Who_plays_again_at_once_is_paid_once()
    {
        var stage = new Stage(saves) { CheckPoints = 1 };
        stage.Begin();
        stage.Player._TotalKills = 5;
        stage.Hub.CheckPointStart(null);
        Loop.Advance(1);
        stage.Hub._EolScreenController.CheckpointExtraRewardSuccess();
        stage.Hub.CheckPointUiCompleted();
        stage.ShootEverybody();
        Loop.Advance(8);
        stage.Hub._EolScreenController.OnlyGiveRewards();
        // Follows without any time in between, so the level is loaded again while the coins are
        // still being paid. 25 come from the checkpoint's video and 25 from the win.
        stage.Hub.RestrartConfirmed();
        Loop.Advance(5);
        Assert.Equal((2 * 25, 12), (stage.Wallet.Money.Value, stage.Wallet.Gold.Value));
    }

    [Fact]
    public void An_operation_pays_in_full_once_and_then_a_third_but_always_where_the_story_leads_there()
    {
        var stage = new Stage(saves) { ChapterType = "Special Ops" };
        (stage.Hub.missionInfoData.bonusChapterTypes[0].extraMoney, stage.Hub.missionInfoData.bonusChapterTypes[0].PaysLessAgain) = (60, true);
        // Plays the level that load brings and gives what it is to pay, without waiting for the
        // payment.
        int Pay(Action load)
        {
            load();
            Loop.Advance(1);
            stage.Hub.LevelStart();
            stage.ShootEverybody();
            return stage.Hub._EolScreenController.TotalRewardCache;
        }
        void Go(string chapter)
        {
            stage.Hub.SC_LoadLevelByChapterName(chapter);
            stage.Load();
        }
        void Choose() => Go("Chapter");
        void GetElsewhere() => Go("Another");           // as when the game has ended before it was there
        // The calls run from left to right and build on each other, so their order matters. The
        // first visit pays 110 and the second a third, 36.67 cut to 36. The story leads there and
        // pays 110 again, but a restart and another choice get 36. The last one comes by way of
        // another chapter and pays in full.
        Assert.Equal([110, 36, 110, 36, 36, 110], [Pay(Choose), Pay(Choose), Pay(stage.Hub.SC_LoadNextLevel), Pay(stage.Hub.RestrartConfirmed), Pay(Choose), Pay(GetElsewhere)]);
    }

    /// <summary>Also who plays the one that he has won again, and leaves in the middle.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Who_leaves_after_a_win_comes_back_to_the_next_level(bool again)
    {
        Play.Real(saves: saves);
        Loop.Advance(8);
        Play.Press(Key.Enter);
        Loop.Advance(1);
        GManager.instance._playerManager._TotalKills = 5;
        GManager.instance.LevelCompleted();
        Loop.Advance(2);
        // Both cases leave without pressing on to the next level, and the second does so in the
        // middle of the repeat. Neither may change the 25 coins or the level where he comes back.
        if (again)
        {
            Loop.Advance(6);
            Play.Click(GManager.instance._uiManager.RestartButtonGroup.GetBelow<Button>()!);
            Loop.Advance(4);
            Play.Press(Key.Enter);
            Loop.Advance(1);
            Assert.True(GManager.instance is { InFight: true, SC_GlobalLevelIndex: 1 });
        }
        Loop.Quit();

        Play.Real(saves: saves);
        Loop.Advance(8);
        var hub = GManager.instance;
        Assert.Equal(1, hub._checkPointManager.LevelCheckPointIndex);
        Assert.Equal(("Harbour2", 2, 2, "LEVEL 2"), (Scenes.Current.Name, hub.SC_GlobalLevelIndex, hub._MissionSettings.GetMapIndex(hub.SC_GlobalLevelIndex), hub._menuController.CurrentSceneName));
        Assert.Equal((25, 3, -1), (hub._moneyController.Money.Value, hub.GetLevelStarWithInfo(1, 1), hub.GetLevelStarWithInfo(1, 2)));
    }

    [Fact]
    public void A_wallet_is_never_below_nothing_nor_overfull_and_saved_at_once()
    {
        var wallet = new Stage(saves).Wallet;
        wallet.IncreaseCoin(30);
        // 30 - 50 stops at 0. Below, int.MaxValue + 10 would wrap round to a negative number and
        // has to stay at int.MaxValue.
        wallet.IncreaseCoin(-50);
        wallet.IncreaseDiamond(int.MaxValue);
        wallet.IncreaseDiamond(10);
        wallet.IncreasePVPLeagueXP(5);
        wallet = AfterRestart();
        Assert.Equal((0, int.MaxValue, 5), (wallet.Money.Value, wallet.Gold.Value, wallet.PVPLeagueXP.Value));
    }

    /// <summary>A ticket pays for twice the daily reward. Who claims it before the ticket has arrived would have paid for nothing.</summary>
    [Fact]
    public void Nothing_else_is_chosen_while_a_ticket_flies()
    {
        App.FindReachability = () => Reachability.LocalNetwork;
        Play.Real();
        Loop.Advance(5);
        var hub = GManager.instance;
        hub._moneyController.IncreaseTicket(1);
        Videos.Offered = true;
        Scenes.Only<DailyReward>()!.OpenDailyRewardWindow();
        Loop.Advance(2);
        Play.Press(Key.Enter);
        Loop.Advance(1);
        Play.Click(Scenes.All<ClaimView>().Last().Claim);
        // Both keys come at once after the click, before the ticket has arrived, and must neither
        // claim the single reward nor close the window.
        Play.Press(Key.Enter);
        Play.Press(Key.Escape);
        Loop.Advance(3);
        Assert.Equal((200, 0), (hub._moneyController.Money.Value, hub._moneyController.Ticket.Value));
    }

    /// <summary>Two buttons offer something for a video, each pressed so often. Tickets pay first, one for each thing.</summary>
    [Theory]
    [InlineData(3, 2, 0, 2, "first"), InlineData(3, 2, 2, 1, "first second"), InlineData(1, 2, 1, 0, "second first"), InlineData(0, 1, 0, 0, "first")]
    public void Tickets_pay_for_one_thing_each(int tickets, int first, int second, int left, string got)
    {
        var stage = new Stage(saves);
        stage.Wallet.IncreaseTicket(tickets);
        Loop.Advance(4);                                // until videos are loaded
        var heard = new List<string>();
        // With three tickets, two presses on each button cost one ticket per button and leave one.
        // With a single ticket, the first button takes it and the second gets its video; that is
        // heard sooner, because the ticket is still on its way, hence "second first".
        foreach (var (name, presses) in new[] { ("first", first), ("second", second) })
        {
            var button = new SceneObject(name).Add<BWK_AdIntegration>();
            button.RWSuccessEvent += () => heard.Add(name);
            for (var i = 0; i < presses; i++) button.ShowRewardedVideo(name);
        }
        Loop.Advance(3);
        Assert.Equal((left, got), (stage.Wallet.Ticket.Value, string.Join(" ", heard)));
    }
}
