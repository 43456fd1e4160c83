/*
 * Brings a level on the range into states where parts of the HUD can disagree, and asserts what is
 * then shown. A test takes its level from Start, LongWay or a Range of its own, calls the GManager
 * directly (LevelFailed, Revive, CheckPointStart) and lets frames pass, so that what these calls
 * set going can finish before it looks. Tests about the next level go through Again, and from
 * there on read everything through Hub and Ui. Range.Wait stands where a certain state must be
 * reached first.
 */
using Brindle.Game;
using Brindle.Toolkit;
namespace Brindle.Tests;

/// <summary>Where the switches of the HUD contradict each other. Each says what a player should see.</summary>
public class ProbeTests
{
    static GManager Hub => Range.Hub;
    static UIManager Ui => Range.Screens;

    static Range Start()
    {
        var range = new Range();
        Play.Frame(60);
        return range;
    }

    /// <summary>
    /// Loads over the level in progress without tidying up, so whatever the old one left on the HUD
    /// has to be cleared by the game itself. The player must have his trigger before the 60 frames
    /// begin to count.
    /// </summary>
    static void Again(int level = 2)
    {
        Range.Load("Range", level: level);
        Hub.AcceptButtonAndStartLevel();
        Range.Wait(() => Hub._playerManager.CurrentPlayerTrigger != null);
        Play.Frame(60);
    }

    [Fact]
    public void Revived_he_sees_again_where_enemies_are()
    {
        Start();
        Assert.True(Ui.IndicatorRoot.Active);
        Hub.LevelFailed("Time Over");
        Play.Frame(120);
        Hub.Revive();
        Play.Frame(60);
        Assert.True(Ui.IndicatorRoot.Active);
    }

    [Fact]
    public void Revived_after_the_time_ran_out_while_he_aimed_he_has_one_crosshair()
    {
        var range = Start().Aim();
        Hub.LevelFailed("Time Over");
        Play.Frame(120);
        Assert.False(range.Player.IsZoomedIn);
        Hub.Revive();
        Play.Frame(60);
        // One comparison for both cases: zoomed in asks for (true, false), otherwise (false,
        // true). Both on or both off fails either way.
        Assert.Equal((range.Player.IsZoomedIn, !range.Player.IsZoomedIn), (Ui.TargetImage.Object.Active, Ui.WhiteDot.Object.Active));
        Assert.Equal(!range.Player.IsZoomedIn, Ui._FocusButtonGO.Object.Active);
    }

    [Fact]
    public void The_scope_is_gone_in_the_next_level()
    {
        Start().Aim();
        Hub.LevelFailed("Time Over");
        Play.Frame(120);
        Again();
        Assert.Equal(0, Ui.FocusImage.Color.A, .01);
    }

    [Fact]
    public void The_ring_of_a_reload_is_gone_in_the_next_level()
    {
        var range = Start();
        range.Shoot(new Vector3(0, 5, -50)).Press(Key.R);
        Play.Frame(5);
        // Makes sure that a reload was under way; otherwise the checks after Again would pass
        // without having tested anything.
        Assert.True(range.Player.Reloading);
        Again();
        Assert.False(Hub._playerManager.Reloading);
        Assert.False(Ui.ReloadImage.Object.Active);
    }

    [Fact]
    public void The_edges_of_slow_motion_are_gone_in_the_next_level()
    {
        var range = Start();
        range.Player.SlowMotionStart();
        Play.Frame(60);
        Hub.LevelFailed("Player Dead");
        Play.Frame(120);
        Again();
        Assert.Equal(0, Ui.GameplayScreen.GetBelow<SlowMotionEdges>()!.Get<Image>()!.Color.A, .01);
    }

    [Fact]
    public void The_offer_of_the_knife_is_gone_in_the_next_level()
    {
        Start();
        Ui.KnifeButton.Object.Active = true;            // as PrepareKnife does
        Again();
        Assert.False(Ui.KnifeButton.Object.Active);
    }

    [Fact]
    public void The_question_at_a_checkpoint_is_not_open_at_the_next_one()
    {
        var range = Start();
        Hub.CheckPointStart(null);
        Play.Frame(30);
        range.Player._health.HealthAi = 10;
        Hub.CheckPointUiCompleted();
        // The question must really have opened, with health put down to 10 before, or its absence
        // at the next checkpoint would prove nothing.
        Assert.True(Ui.ConfirmCheckPointContinueRoot.Active);
        Hub.LevelFailed("Time Over");
        Play.Frame(120);
        Again();
        Hub.CheckPointStart(null);
        Play.Frame(30);
        Assert.False(Ui.ConfirmCheckPointContinueRoot.Active);
    }

    /// <summary>The level isn't won with the first three: somebody stands far away.</summary>
    static Range LongWay(Action setUp) => new(player =>
    {
        // Three kills out of nine leave six to go. The guard far off has his GoPointAndShot
        // switched off.
        player._TotalEnemies = 9;
        Template.Find("people/guard")!.Make(new(0, 0, -60)).Get<GoPointAndShot>()!.Enabled = false;
        setUp();
    });

    [Fact]
    public void Who_aims_when_a_checkpoint_opens_has_one_crosshair_after_it()
    {
        // The set-up assigns this while the Range is made. The lambdas capture the variable and
        // not its value, so the wait below compares with the waypoint that was added.
        PlayerTrigger next = null!;
        var range = LongWay(() => next = Range.AddWaypoint(new(4, 0, -4), waypoint => waypoint.Cover = waypoint.CheckPoint = true));
        foreach (var guard in range.Guards) range.Shoot(guard);
        Range.Wait(() => range.Player.CurrentPlayerTrigger == next);
        range.Press(Key.MouseLeft);                     // in the half second before it opens
        Range.Wait(() => Hub.IsInCheckPoint);
        Play.Frame(60);
        Hub.ChecpointContinue();
        Play.Frame(60);
        Assert.Equal((range.Player.IsZoomedIn, !range.Player.IsZoomedIn), (Ui.TargetImage.Object.Active, Ui.WhiteDot.Object.Active));
    }

    [Fact]
    public void A_loss_just_before_a_checkpoint_opens_shows_one_screen()
    {
        Start();
        Hub.LevelFailed("Time Over");
        Play.Frame(10);
        Hub.CheckPointStart(null);                      // the waypoint calls half a second after he came
        Play.Frame(120);
        // Both screens are compared at once: the fail screen must have come, and the later call
        // must not have put the checkpoint over it.
        Assert.Equal((true, false), (Ui.FailScreen.Active, Ui.CheckPointScreen.Active));
    }

    /// <summary>
    /// Works on a copy, as a list that changes while foreach runs over it would throw. Finish isn't
    /// told of the player here, so each kill is counted for him by hand.
    /// </summary>
    static void Finish(IEnumerable<EnemyController> enemies)
    {
        foreach (var enemy in enemies.ToArray())
        {
            enemy.Finish(default, enemy.Position);
            Hub._playerManager.CountKill(enemy);
        }
    }

    [Fact]
    public void The_view_of_a_crash_does_not_end_over_the_fail_screen()
    {
        _ = new Range(scene: "CoastRoad", chapter: "Special Ops", level: 6, peace: false);
        Range.Wait(() => Hub._playerManager.CurrentPlayerTrigger?.Object.Name == "Wheel");
        Play.Frame(300);
        static EnemyVanController Van(string name) => Scenes.Named(name)!.Get<EnemyVanController>()!;
        var (van, last) = (Van("Van"), Van("Last van"));
        // From here each group falls only when the scene has come to it: the pickup's crew, then
        // the van's once its doors are open and a gunner takes aim, then the bikes' riders, until
        // the last van is in place.
        Finish(Van("Pickup").Enemies);
        Range.Wait(() => van.doorsOpened);
        Range.Wait(() => van.Enemies.Exists(gunner => gunner._animator.Is("Target")));
        Finish(van.Enemies);
        Play.Frame(240);
        Finish(Scenes.All<VehicleSettings>().SelectMany(bike => bike._VehicleEnemies));
        Range.Wait(() => last.inPlace);
        Scenes.Tagged("EnemyVehicle")[0].GetAbove<BWK_Health>()!.Kill();
        // The loss has to come while the camera of the crash is on, so the test waits for that and
        // fails at once.
        Range.Wait(() => last.cmCam is { Object.Active: true });
        Hub.LevelFailed("They got to the city");
        // Long enough for that view to end by itself, which is when it could bring back the
        // gameplay screen or capture the mouse.
        Play.Frame(900);
        Assert.Equal((true, false, false), (Ui.FailScreen.Active, Ui.GameplayScreen.Active, Input.Captured));
    }

    [Fact]
    public void Music_of_a_loss_ends_with_it()
    {
        Start();
        Hub.LevelFailed("Time Over");
        Play.Frame(180);
        Hub.Revive();
        Play.Frame(600);
        Assert.Equal(0, Hub._musicManager.MusicGroup[3].Source.Volume, .01);
        // Group 3 must be silent by now. If another was remembered, it must be back at full volume
        // and normal pitch; with 0 or less there is none to check.
        if (Hub.PlayedCacheMusic > 0) Assert.Equal((1, 1), (Hub._musicManager.MusicGroup[Hub.PlayedCacheMusic].Source.Volume, Hub._musicManager.MusicGroup[Hub.PlayedCacheMusic].Source.Pitch));
    }

    [Fact]
    public void Nobody_walks_on_behind_the_fail_screen()
    {
        PlayerTrigger next = null!;
        var range = LongWay(() => next = Range.AddWaypoint(new(4, 0, -4), waypoint => waypoint.Cover = true));
        foreach (var guard in range.Guards) range.Shoot(guard);
        Hub.LevelFailed("Time Over");
        Play.Frame(600);
        Assert.NotSame(next, range.Player.CurrentPlayerTrigger);
        Hub.Revive();
        // The walk is only put off: after the revival he must still reach the waypoint that he
        // didn't go to during the 600 frames.
        Range.Wait(() => range.Player.CurrentPlayerTrigger == next);
    }

    [Fact]
    public void Nobody_is_shot_while_the_home_screen_covers_the_level()
    {
        var range = new Range(peace: false);
        GoBodyAndSuprise.TriggerAlarmStartedEvent();
        range.Aim();
        Play.Frame(300);
        Hub.ReturnToHomeScreen(true);
        Play.Frame(30);
        // Read only after the home screen has been up for 30 frames, so hits from before don't
        // count. From then on, 1800 frames may not change it.
        var health = range.Player._health.HealthAi;
        Play.Frame(1800);
        Assert.Equal(health, range.Player._health.HealthAi);
    }
}
