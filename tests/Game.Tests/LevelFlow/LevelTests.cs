/*
 * Plays levels to their various ends and checks where the player finds himself afterwards. Most
 * tests drive a Stage, whose steps such as ShootEverybody, Lose, Restart and Continue act on the
 * same hub that the assertions read; those that need real levels use Play.Real and
 * GManager.instance. Time passes only when a test calls for it, through Loop.Advance in seconds or
 * through a helper, so an assertion right after a call sees the state before anything delayed has
 * happened.
 */
using Brindle.Game;
namespace Brindle.Tests;

/// <summary>Whatever happens in a level, there is a way on to one that can be played.</summary>
public class LevelTests
{
    /// <summary>
    /// Name, what is done, and the global level that must be playable in the end. A Stage begins at
    /// level 2, so a way that repeats the level expects 2, and one that wins or skips it expects 3.
    /// </summary>
    public static readonly TheoryData<string, Action<Stage>, int> Ways = new()
    {
        { "win", stage => stage.ShootEverybody().Continue(), 3 },
        { "win again after a loss was told late", stage => { stage.ShootEverybody(); stage.Hub.LevelFailed("Player Dead"); stage.Continue(); }, 3 },
        { "restart", stage => stage.Lose().Restart(), 2 },
        { "restart after a win", stage => { stage.ShootEverybody(); Loop.Advance(8); stage.Restart(); }, 2 },
        { "revive", stage => { stage.Lose(); stage.Hub.Revive(); }, 2 },
        { "revive, and win after all", stage => { stage.Lose(); stage.Hub.Revive(); stage.ShootEverybody().Continue(); }, 3 },
        { "skip", stage => { stage.Lose(); stage.Hub.SkipLevel(); stage.Accept(); }, 3 },
        { "checkpoint", stage => { stage.Hub.CheckPointStart(null); Loop.Advance(1); stage.Hub.CheckPointUiCompleted(); }, 2 },
        { "no time left", stage => { Loop.Advance(125); stage.Restart(); }, 2 },
        { "loss at a checkpoint", stage => { stage.Hub.CheckPointStart(null); stage.Lose().Restart(); }, 2 },
        { "revive at a checkpoint", stage => { stage.Hub.CheckPointStart(null); stage.Lose(); stage.Hub.Revive(); stage.Hub.CheckPointUiCompleted(); }, 2 },
        { "home", stage => { stage.Hub.ReturnHomeFromSettings(); stage.Accept(); }, 2 },
        { "home screen and back", stage => { stage.Hub.ReturnToHomeScreen(true); stage.Hub.ReturnToHomeScreen(false); }, 2 },
        { "win behind the home screen", stage => { stage.Hub.ReturnToHomeScreen(true); stage.ShootEverybody().Continue(); }, 3 },
        { "loss behind the home screen", stage => { stage.Hub.ReturnToHomeScreen(true); stage.Lose(); stage.Hub.Revive(); }, 2 },
        { "home just after a loss", stage => { stage.Hub.LevelFailed("Player Dead"); stage.Hub.ReturnHomeFromSettings(); stage.Accept(); }, 2 },
    };

    [Theory, MemberData(nameof(Ways))]
    public void Every_end_leads_on(string way, Action<Stage> play, int level)
    {
        var stage = new Stage { CheckPoints = 1 };
        stage.Begin();
        Assert.True(stage.IsPlaying);

        play(stage);
        Loop.Advance(4);                                // nothing comes late from what was left

        Assert.True(stage.IsPlaying, way);
        Assert.Equal(level, stage.Hub.SC_GlobalLevelIndex);
        // The time limit has to work in the level that was reached, too. It is shorter than these
        // 130 seconds, so a timer that a restart or a revival had left standing would show here.
        // The errors are read last, to include those of the timeout.
        Loop.Advance(130);
        Assert.True(stage.Hub.IsLevelFailed, "there is no limit to its time");
        Assert.Equal("", stage.Errors);
    }

    /// <summary>
    /// Waypoints count from one and the triggers from zero, so waypoint 4 of Harbour5 has to be
    /// _playerTrigger[3]. No key is pressed: a start at a waypoint leads into the fight by itself.
    /// </summary>
    [Theory, InlineData("Harbour5", 4), InlineData("Rooftops2", 3), InlineData("Drill", 2)]
    public void Whoever_makes_a_level_can_begin_at_any_waypoint(string level, int waypoint)
    {
        Play.Real(level: level, waypoint: waypoint);
        Loop.Advance(12);
        var hub = GManager.instance;
        Assert.True(hub.InFight);
        Assert.Same(hub._enemyLevelManager._playerTrigger[waypoint - 1], hub._playerManager.CurrentPlayerTrigger);
        Assert.True(hub._playerManager.CurrentPlayerTrigger!.IsPlayerEnter);
    }

    /// <summary>He keeps what he has won, and isn't left on an empty page.</summary>
    [Fact]
    public void Who_wins_while_the_next_level_cant_be_loaded_can_play_on()
    {
        Play.Real();
        Loop.Advance(6);
        // Changed only after the game has loaded its first level, so that level is still whole and
        // the failure comes with the step to the next.
        Scenes.Only<BWK_SceneChanger>()!.ChapterTypesData.ChapterTypes[0].Chapters[0].scenes[0].SceneName = "Nowhere";
        Play.Press(Key.Enter);
        Loop.Advance(1);
        var hub = GManager.instance;
        hub._playerManager._TotalKills = 5;
        hub.LevelCompleted();
        Loop.Advance(8);
        hub._EolScreenController.NextButton();
        Loop.Advance(10);
        // He is back at the start screen of the level he has won, with the 25 coins for five kills
        // at 5 each.
        Assert.Equal(("Harbour1", LevelPhase.BeforeStart, true, 25), (Scenes.Current.Name, hub.Phase, hub._uiManager.StartScreen.ActiveInScene, hub._moneyController.Money.Value));
        Play.Press(Key.Enter);
        Loop.Advance(1);
        Assert.True(hub.InFight);
    }

    [Fact]
    public void A_level_that_is_won_again_counts_once_and_one_that_is_left_meanwhile_is_no_repeat()
    {
        var stage = new Stage();
        stage.Begin();
        var menu = stage.Hub._menuController;
        // Wins, then plays the same level again as a repeat, with a loss in between. The index is
        // noted after the first win and must be the same after the second, so the mark has to
        // survive a restart.
        void WinAgain()
        {
            stage.ShootEverybody();
            Loop.Advance(8);
            var counted = menu.currentSceneIndex;
            stage.Hub.RestrartConfirmed();
            stage.Hub.SetIsLevelRepeat(true);
            stage.Accept();
            stage.Lose().Restart();
            stage.ShootEverybody();
            Assert.Equal(counted, menu.currentSceneIndex);
        }
        menu.MaxRandomScene = 99;
        WinAgain();
        stage.Continue();
        // Three ways to leave a repeat. The mark is set anew for each, because the one before has
        // cleared it, and it is checked before any time passes: the call itself has to clear it,
        // not the load that follows.
        foreach (var leave in (Action[])[stage.Hub.ReturnHomeFromSettings, stage.Hub.SkipLevel, () => stage.Hub.SC_LoadLevelByChapterName("Other")])
        {
            stage.Hub.SetIsLevelRepeat(true);
            leave();
            Assert.False(stage.Hub.IsLevelRepeat);
            Loop.Advance(1);
        }
    }

    [Theory, InlineData("Normal", false, true), InlineData("Normal", true, false), InlineData("Special Ops", false, false)]
    public void Nobody_pays_to_skip_what_he_may_leave(string chapter, bool wonBefore, bool offered)
    {
        var stage = new Stage { ChapterType = chapter };
        stage.Hub.NoSkipWhereFree = true;
        stage.Load();
        Loop.Advance(.1);
        // Set between loading and starting, so the level counts as won before when the loss
        // decides whether to offer the skip.
        if (wonBefore) stage.Hub.GetLevelStar = 1;
        stage.Hub.LevelStart();
        Loop.Advance(.1);
        stage.Hub._checkPointManager.CurrentCheckPoint = 1;
        stage.Lose();
        Assert.Equal(offered, stage.Screens.SkipFailButton.Object.Parent!.Active);
        stage.Hub.LeaveAfterLoss();
        Assert.Equal(offered, stage.Screens.ConfirmRestartRoot.Active);         // the mission doesn't start from the beginning
    }

    [Fact]
    public void Who_gives_up_a_level_that_he_has_won_before_goes_on_to_the_next()
    {
        // Level 2 is won and begun again, so going home from it leads to level 3. That one hasn't
        // been won, and going home from there stays at 3.
        var stage = new Stage();
        stage.Begin();
        stage.ShootEverybody();
        Loop.Advance(8);
        stage.Hub.RestrartConfirmed();
        stage.Accept();
        stage.Hub.ReturnHomeFromSettings();
        stage.Accept();
        Assert.Equal((true, 3), (stage.IsPlaying, stage.Level));
        stage.Hub.ReturnHomeFromSettings();
        stage.Accept();
        Assert.Equal(3, stage.Level);
    }

    [Fact]
    public void The_first_level_has_no_end_to_its_time()
    {
        var stage = new Stage { Level = 1 };
        stage.Begin();
        // Far beyond the limit that ends other levels within 130 seconds. The three stars show
        // that the time costs nothing here, either.
        Loop.Advance(300);
        Assert.True(stage.IsPlaying && !stage.Screens.TimerRoot.Active);
        Assert.Equal(3, stage.Player._StarEarnFromLevel);
    }

    [Fact]
    public void Score_matches_start_by_themselves_and_know_what_they_are()
    {
        var stage = new Stage { ChapterType = "PVP" };
        // Asked for before the load, which then starts the match; LevelStart isn't called in this
        // test.
        stage.Hub.SC_StartLevelOnLoad();
        stage.Load();
        Loop.Advance(.1);
        Assert.True(stage.IsPlaying);
        Assert.Equal((ChapterTypeNames.PVP, true, 0), (stage.Hub.currentChapterType, stage.Hub.isOnExtraLevel, stage.Hub._checkPointManager.LevelCheckPointIndex));

        stage.Hub.scenePvpManager = new SceneObject("Match").Add<PVPManager>();
        stage.Player._TotalKills = 7;
        stage.Player._TotalHeadShot = 3;
        stage.Hub.PVPLevelCompleted();
        // Told twice on purpose. The wallet must have 7 kills and 3 head shots in the end, not 14
        // and 6.
        stage.Hub.PVPLevelCompleted();
        Loop.Advance(2);
        stage.Hub.LeagueListAnimationCompleted();
        Loop.Advance(2);
        Assert.True(stage.Screens.PVPWinScreen.Active);
        Assert.Equal((7, 3, 13), (stage.Wallet.PVPLeagueKills.Value, stage.Wallet.PVPLeagueHeadShots.Value, stage.Wallet.PVPLeagueXP.Value));
    }

    /// <summary>Sections are the levels that analytics counts.</summary>
    [Fact]
    public void Sections_are_numbered_through_the_game()
    {
        var stage = new Stage { CheckPoints = 2 };
        var begun = new List<int>();
        // Subscribed before Begin, or the first section would be missing from the list.
        stage.Hub._checkPointManager.CheckPointLevelIndexStartEvent += begun.Add;

        stage.Begin();
        stage.PassCheckPoint();
        stage.Lose().Restart();                         // from the first section again
        stage.PassCheckPoint();
        stage.PassCheckPoint();
        stage.ShootEverybody().Continue();
        stage.Lose();
        stage.Hub.SkipLevel();
        stage.Accept();
        // Two checkpoints divide a level into three sections. The first level gives 1 and 2, then
        // 1, 2 and 3 after the restart. The next level begins with 4 and is skipped there, but its
        // sections 5 and 6 keep their numbers, so the level after it begins with 7.
        Assert.Equal([1, 2, 1, 2, 3, 4, 7], begun);
    }
}
