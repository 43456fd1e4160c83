/*
 * Plays score matches against a rival from the menu to the page after the end, and checks scoring,
 * rewards, rematches and what happens when network, arena or player fail. Start brings the game
 * into an arena, and Until then runs it frame by frame until something is so or the time is up.
 * Match is read from the hub at each use and is null between arenas, so tests that go on to a
 * rematch keep the first one to compare with. Some tests let a Gamer play, others add points or
 * end the match directly.
 */
using Brindle.Game;
using Brindle.Meta;
namespace Brindle.Tests;

public class ScoreMatchTests(ITestOutputHelper output)
{
    static GManager Hub => GManager.instance;
    static UIManager Screens => Hub._uiManager;
    static PVPManager Match => Hub.scenePvpManager!;
    static BWK_RankManager League => Scenes.First<BWK_RankManager>()!;

    /// <summary>From the menu into an arena, as players get there.</summary>
    static void Start(int arena = 0, int seed = 1, bool easy = true, Action? before = null, Func<bool>? there = null)
    {
        // Set before the game starts, as a search needs a network. It is static and outlasts a
        // test, so each Start sets it anew.
        App.FindReachability = () => Reachability.LocalNetwork;
        Play.Real();
        // The same seed is meant to give the same match, so that a failure can be repeated.
        Chance.Seed(seed);
        foreach (var news in (string[])["BattlePassFirstTime", "PVPFirstTime", "RifleFirstTime"]) Preferences.SetInt(news, 1);
        // The game goes on to the arena after the last one, so the one before the wanted arena is
        // saved: -1 leads to the first.
        Preferences.SetInt("LastChosenPVPMap", arena - 1);
        // A high count of wins takes the player past the easy matches that beginners get.
        if (!easy) Preferences.SetInt("PVPPlayerFakeWinCount", 99);
        Loop.Advance(4);                                // until the loading screen is open
        Hub.SC_CurrentRealIndex(7);
        Hub.ChapterInfoAssignedEvent.Raise(7);
        Play.Frame(2);
        Play.Click(Hub.PvpController.pvpMainMenuButton.Press);
        Play.Press(Key.Enter);
        // By now the search is running but the arena isn't loaded yet, so a test can still change
        // what will be loaded.
        before?.Invoke();
        Until(there ?? (() => Hub.scenePvpManager != null), 20);
    }

    static void Until(Func<bool> there, double seconds, Action? act = null)
    {
        // The condition is checked before the first frame, so nothing runs if it already holds.
        // Running out of time fails the test and names the scene in which it got stuck.
        for (var end = Time.Real + seconds; !there();)
        {
            Assert.True(Time.Real < end, $"nothing happens any more in {Scenes.Current.Name}");
            act?.Invoke();
            Play.Frame();
        }
    }

    [Theory]
    [InlineData(0), InlineData(1), InlineData(2)]
    public void A_match_can_be_played_in_every_arena_and_leads_on(int arena)
    {
        Start(arena);
        var gamer = new Gamer();
        Until(() => Match.gameActive, 20, gamer.Act);
        Until(() => !Match.gameActive, 60, gamer.Act);
        output.WriteLine($"{Scenes.Current.Name}: {Match.playerScore} to {Match.botScore}, {Match.pvpEndState}, {Hub._playerManager._TotalHeadShot} heads, {Hub._playerManager.Accuracy()}%, health {Hub._playerManager._health.HealthAi}");
        Assert.True(Match.playerScore > 0);
        // The gamer acts on after the end too, since the way out of the match leads over pages
        // that want a click.
        Until(() => Hub.currentChapterType != ChapterTypeNames.PVP, 60, gamer.Act);
    }

    /// <summary>For whoever balances them: how ten beginners fare in the first, easy matches, and ten players later.</summary>
    [Theory(Explicit = true)]
    [InlineData(0, true), InlineData(1, true), InlineData(2, true), InlineData(0, false), InlineData(1, false), InlineData(2, false)]
    public void Ten_players_in(int arena, bool easy)
    {
        // The seed goes to the game as well as to the gamer, so each of the ten rounds differs but
        // can be run again by itself.
        for (var seed = 1; seed <= 10; seed++)
        {
            Start(arena, seed, easy);
            var gamer = new Gamer(seed, beginner: easy);
            Until(() => Match.gameActive, 20, gamer.Act);
            Until(() => !Match.gameActive, 60, gamer.Act);
            Until(() => Hub.IsLevelCompleted || Hub.IsLevelFailed, 10);
            output.WriteLine($"{Scenes.Current.Name}: {Match.playerScore} to {Match.botScore}, {Match.pvpEndState}, {(Hub.IsLevelCompleted ? Hub._EolScreenController.TotalReward : 0)} earned");
        }
    }

    [Fact]
    public void The_rival_hits_people_whom_one_sees_and_nobody_else_gets_their_points()
    {
        Start(easy: false);
        Until(() => Match.gameActive, 20);
        Until(() => Match.botScore > 2, 20);
        var fallen = Scenes.All<EnemyController>().Count(enemy => enemy._isDead);
        // The player does nothing here, so the dead are the rival's. With 3 points at least two
        // must have fallen, one of them by a head, and never more than there are points.
        Assert.InRange(fallen, 2, Match.botScore);      // heads count double
        Assert.Equal(0, Match.playerScore);
        // The last character is the number of points, 1 or 2 depending on the hit, so it is cut
        // off before comparing.
        Assert.Equal($"{Hub.PvpController.OpponentName} +", Screens.PVPBotPoints!.Text.Value[..^1]);
        Assert.NotEqual(Hub.PvpController.PlayerInfos[0].Flag.Sprite, Hub.PvpController.OpponentInfos[0].Flag.Sprite);
    }

    /// <summary>However few covers an arena has.</summary>
    [Fact]
    public void There_is_always_somebody_to_score_with()
    {
        // Hard matches and only three covers, all for crouching, leave the fewest places to appear
        // at. Each of the eight kills has to free one again within 5 s.
        Start(easy: false);
        (Match.LeftCovers, Match.RightCovers, Match.CrouchCovers) = ([], [], Match.CrouchCovers[..3]);
        Until(() => Match.gameActive, 20);
        for (var kills = 0; kills < 8; kills++)
        {
            var there = () => Scenes.All<EnemyController>().Find(enemy => enemy.IsThere);
            Until(() => there() != null, 5);
            // The player is passed as the one who did it; that is what brings him the point.
            there()!.Finish(default, default, Hub._playerManager);
        }
    }

    /// <summary>An arena may clear itself at any time.</summary>
    [Fact]
    public void Who_had_yet_to_appear_when_all_were_taken_away_comes_and_counts()
    {
        static EnemyController? There() => Scenes.All<EnemyController>().Find(enemy => enemy.IsThere);
        Start(easy: false);
        Until(() => There() != null, 20);
        // This takes away those who stand there, while others may still be on their way. One of
        // these has to come within 5 s and count like anybody else.
        Match.DestroySpawnedEnemies();
        Assert.Null(There());
        Until(() => There() != null, 5);
        There()!.Finish(default, default, Hub._playerManager);
        Assert.Equal(1, Match.playerScore);
    }

    [Fact]
    public void A_point_now_and_then_is_enough_in_the_first_matches_and_the_page_is_tidy_afterwards()
    {
        Start();
        Until(() => Match.gameActive, 20);
        // The rival has to lead first, so that the test shows a player coming from behind.
        Until(() => Match.botScore > 0, 20);
        Match.IncreasePlayerScore();
        var next = Time.Now;
        Until(() => !Match.gameActive, 60, () =>
        {
            // The first call passes at once, so the player gets two points right away and then one
            // every 7 s. Adding to next instead of to the present time keeps that beat from
            // drifting.
            if (Time.Now < next) return;
            Match.IncreasePlayerScore();
            next += 7;
        });
        Assert.Equal(PVPManager.PVPEndState.Win, Match.pvpEndState);
        Assert.InRange(Match.botScore, Match.playerScore - 2, Match.playerScore - 1);         // he may have no time left to answer the last one
        Assert.False(Hub.PvpController.PlayersRoot.Active);
    }

    [Theory]
    [InlineData(true, 2), InlineData(false, 2), InlineData(false, 6)]
    public void Who_rests_on_his_lead_is_overtaken(bool easy, int points)
    {
        Start(easy: easy);
        Until(() => Match.gameActive, 20);
        // All points come at the start and none later. The rival has to get past 2 as well as 6
        // before the time is up, in easy matches too.
        for (var i = 0; i < points; i++) Match.IncreasePlayerScore();
        Until(() => !Match.gameActive, 60);
        Assert.Equal((points, PVPManager.PVPEndState.Lose), (Match.playerScore, Match.pvpEndState));
    }

    [Fact]
    public void The_first_win_leads_up_in_the_league()
    {
        Start();
        Hub.AssignDefaultXPForPlayer();
        var before = League.ReturnPlayerOrder();
        Until(() => Match.gameActive, 20);
        for (var i = 0; i < 3; i++) Match.IncreasePlayerScore();
        // Nobody was shot for those three points, so the kills are set by hand to go with them.
        Hub._playerManager._TotalKills = 3;
        Match.DEBUG_WinPVP();
        Until(() => Screens.PVPWinScreen.Active, 20);
        // A smaller order is a better place, so the win has to bring it down by at least one.
        Assert.InRange(League.ReturnPlayerOrder(), 0, before - 1);
    }

    [Fact]
    public void Every_plate_can_be_hit_when_it_is_up()
    {
        Start(arena: 2);
        Until(() => Match.gameActive, 20);
        foreach (var dummy in Match.targetDummies) dummy.Rise();
        Loop.Advance(1);
        var eye = Hub._playerManager.Outlook;
        Assert.Empty(from dummy in Match.targetDummies
                     let head = dummy.Head.ToWorld(dummy.Head.Get<Collider>()!.Center!.Value)
                     let hit = Physics.Line(eye, head + (head - eye) * .1f, Hub._playerManager.ShootingLayer)
                     where hit?.Object != dummy.Head
                     select $"{dummy.Object.Name}: {hit?.Object}");
    }

    [Fact]
    public void Every_plate_that_is_up_brings_a_point_however_many_groups_there_are()
    {
        Start(arena: 2);
        Until(() => Match.gameActive, 20);
        for (var round = 0; round < 8; round++)
        {
            Match.TargetDummySpawnTimer();
            Loop.Advance(.7);
            // Copied to an array before the first hit, because a hit changes fell and a lazy query
            // would lose count.
            var (up, before) = (Match.targetDummies.Where(dummy => !dummy.fell).ToArray(), Match.playerScore);
            foreach (var dummy in up) dummy.HealthDecreased(1000);
            Assert.Equal(before + up.Length, Match.playerScore);
        }
    }

    [Fact]
    public void After_a_win_there_is_another_match_or_the_story()
    {
        Start();
        Until(() => Match.gameActive, 20);
        var (first, coins) = (Match, Hub._moneyController.Money.Value);
        first.DEBUG_WinPVP();
        Until(() => Screens.PVPWinScreen.Active, 20);
        Loop.Advance(4);
        Play.Click(Screens.PVPPlayAgianRoot.GetBelow<Button>()!);
        // The old match may vanish before the new one is there, hence both conditions.
        Until(() => Match != first && Match != null, 30);
        // The first arena was played, so the next one is due, and the reward must have been paid
        // on the way.
        Assert.Equal(("Match2", true), (Scenes.Current.Name, Hub._moneyController.Money.Value > coins));

        Until(() => Match.gameActive, 20);
        Match.DEBUG_WinPVP();
        Until(() => Screens.PVPWinScreen.Active, 20);
        Loop.Advance(4);
        Play.Click(Screens.PVPPlayAgianRoot.GetBelow<Button>()!);
        Loop.Advance(1);
        // Escape comes one second into the search and calls it off, which has to lead back to the
        // story with the match page closed.
        Play.Press(Key.Escape);
        Until(() => Hub.currentChapterType == ChapterTypeNames.Tutorail, 30);
        Assert.Equal((true, true, false), (Screens.StartScreen.ActiveInScene, Screens.MainMenuRoot.Find("Tabs")!.Active, Hub.PvpController.Object.Active));
    }

    /// <summary>He may turn to another page while he is told so, or look again as soon as he is back.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void Who_has_no_network_for_another_match_gets_on_all_the_same(bool looksAgain)
    {
        Start();
        Until(() => Match.gameActive, 20);
        var first = Match;
        first.DEBUG_WinPVP();
        Until(() => Screens.PVPWinScreen.Active, 20);
        Loop.Advance(4);
        // The network goes away only between the win and the wish for another match. It is back
        // before the next click, so that looking again can succeed.
        App.FindReachability = () => Reachability.None;
        Play.Click(Screens.PVPPlayAgianRoot.GetBelow<Button>()!);
        Loop.Advance(1);
        App.FindReachability = () => Reachability.LocalNetwork;
        if (looksAgain) Play.Click(Hub.PvpController.BattleStartButton.GetBelow<Button>()!);
        else Play.Click(Scenes.All<MainMenuButton>().Find(tab => tab.MainButton)!.Press);
        Until(() => looksAgain ? Match != first && Match != null && Match.gameActive : Hub.currentChapterType == ChapterTypeNames.Tutorail && Hub.Phase == LevelPhase.BeforeStart, 40);
        Assert.Equal(!looksAgain, Screens.StartScreen.ActiveInScene);
    }

    [Fact]
    public void Who_has_taken_a_matchs_reward_spends_no_ticket_to_double_it()
    {
        Start();
        Until(() => Match.gameActive, 20);
        Videos.Offered = true;
        Match.DEBUG_WinPVP();
        Until(() => Screens.PVPWinScreen.Active, 20);
        Hub._moneyController.IncreaseTicket(1);
        // The place is noted beforehand, since the button may be gone once the reward is taken.
        // The mouse is then pressed right there, as by somebody who clicks both in haste.
        var twice = Screens.PVPx2ClaimButtonRoot.GetBelow<Button>()!.Position;
        Play.Click(Screens.PVPNoThanksButtonRoot.GetBelow<Button>()!);
        Input.MoveTo(new(twice.X, twice.Y));
        Play.Press(Key.MouseLeft);
        Loop.Advance(5);
        Assert.Equal(1, Hub._moneyController.Ticket.Value);
    }

    /// <summary>The search is over, and the next level has its start screen all the same.</summary>
    [Fact]
    public void An_arena_that_cant_be_loaded_costs_nobody_his_level()
    {
        // Looked up only when it is called, because there is no scene changer before the game has
        // started.
        var sequencer = new Func<BWK_SceneChanger>(() => Scenes.Only<BWK_SceneChanger>()!);
        // No match manager will ever appear here, so the wait is for the line in the log instead.
        Start(before: () => sequencer().ChapterTypesData.ChapterTypes.Find(type => type.ChapterTypeName == "PVP")!.Chapters[0].scenes[0].SceneName = "Nowhere", there: () => Play.Log.Exists(line => line.Contains("Cant Load The Scene: Nowhere")));
        Loop.Advance(3);
        Assert.Equal((false, true), (Hub.PvpController.IsSearching, Screens.MainMenuRoot.Find("Tabs")!.Active));
        Hub.SC_LoadNextLevel();
        Loop.Advance(5);
        Assert.Equal((LevelPhase.BeforeStart, true), (Hub.Phase, Screens.StartScreen.ActiveInScene));
    }

    [Theory]
    [InlineData(4), InlineData(int.MinValue)]
    public void After_an_arena_that_there_isnt_comes_the_first(int arena)
    {
        // For int.MinValue the subtraction in Start wraps round to int.MaxValue under C#'s default
        // arithmetic, so both ends of the range are tried: an arena just too high and a number far
        // beyond all.
        Start(arena);
        Assert.Equal("Match1", Scenes.Current.Name);
    }

    /// <summary>Somebody may still fall into a last blast.</summary>
    [Theory]
    [InlineData(1, false), InlineData(5, true)]
    public void A_death_after_the_end_leaves_a_page_to_go_on_from(double later, bool won)
    {
        Start();
        Until(() => Match.gameActive, 20);
        Match.DEBUG_WinPVP();
        // After 1 s the win page isn't open yet and the death turns the end into a loss; after 5 s
        // it is open and has to stay. In both cases just one of the two pages may show.
        Loop.Advance(later);
        Hub._playerManager._health.Kill();
        Loop.Advance(8);
        Assert.Equal((won, !won), (Screens.PVPWinScreen.Active, Screens.PVPFailScreen.Active));
    }

    [Fact]
    public void Who_dies_has_lost_whatever_the_score_and_may_try_again()
    {
        Start();
        Until(() => Match.gameActive, 20);
        var first = Match;
        // Nine points would win easily, so losing can only come from the death.
        for (var i = 0; i < 9; i++) first.IncreasePlayerScore();
        Hub._playerManager._health.Kill();
        Until(() => Screens.PVPFailScreen.Active, 20);
        Assert.Equal((PVPManager.PVPEndState.Lose, "You Died", false), (first.pvpEndState, Screens.PVPFailReasonText.Value, Screens.FailScreen.Active));
        Play.Click(Screens.PVPFailScreen.GetAllBelow<Button>()[0]);
        Until(() => Match != first && Match != null && Match.gameActive, 40);
        // The new match must not inherit the failure or the empty health of the last one.
        Assert.Equal((false, 100), (Hub.IsLevelFailed, Hub._playerManager._health.HealthAi));
    }
}
