/*
 * Drives a level through losses, revivals, checkpoints and the home screen and checks that what is
 * shown fits the state it ends in. A test builds a Range, directly or by Start, and then reaches
 * the level through the static Hub and Screens. Seen turns the HUD into one line of text, which a
 * test takes early and compares with a later one. Play.Frame and Range.Wait move the game on;
 * between them a test calls the hub directly, to force an event at a chosen moment.
 */
using Brindle.Game;
using Brindle.Toolkit;
namespace Brindle.Tests;

/// <summary>What the screen shows follows from the level's state, however it came about.</summary>
public class PhaseTests
{
    static GManager Hub => Range.Hub;
    static UIManager Screens => Range.Screens;

    /// <summary>All pictures and texts of the HUD that can be seen, once what fades has done so.</summary>
    static string Seen()
    {
        // Asking moves the game on by 120 frames, so anything that depends on an exact moment must
        // not have this in between.
        Play.Frame(120);
        var shown = Screens.GameplayScreen.GetAllBelow<Image>().Where(image => image.Color.A > .02f).Select(image => image.Object)
            .Concat(Screens.GameplayScreen.GetAllBelow<Text>().Select(text => text.Object));
        // Sorted, so that the order in which parts are found doesn't count. Equal names stay
        // double, so a part shown twice is noticed.
        return string.Join(", ", shown.Select(part => $"{part.Parent!.Name}/{part.Name}").Order());
    }

    /// <summary>The operator's box comes and goes by itself.</summary>
    static Range Start(Action<PlayerManager>? setUp = null) => new(player =>
    {
        // Comes before setUp, which can therefore turn it on again.
        Hub._storyController.ActivateOnStart = false;
        setUp?.Invoke(player);
    });

    static void Lose()
    {
        Hub.LevelFailed("Time Over");
        Play.Frame(120);
    }

    [Fact]
    public void A_level_that_is_left_in_the_middle_of_everything_leaves_no_trace_in_the_next()
    {
        var range = Start();
        var fresh = Seen();
        range.Shoot(new Vector3(0, 5, -50)).Press(Key.R);
        range.Player.SlowMotionStart();
        Play.Frame(30);
        // Without this check the test could pass on a level that was left in peace.
        Assert.True(range.Player is { Reloading: true, IsZoomedIn: true });
        Lose();
        Range.Load("Range");
        Hub.AcceptButtonAndStartLevel();
        // Right after the load he may have no waypoint yet, and the snapshot would show a level
        // that is still beginning.
        Range.Wait(() => Hub._playerManager.CurrentPlayerTrigger != null);
        Assert.Equal(fresh, Seen());
    }

    [Fact]
    public void A_beginner_is_told_how_to_aim_and_fire_and_the_wounded_how_he_is()
    {
        var range = new Range(level: 1);
        Assert.Equal((true, false, false), Told());
        range.Aim();
        Assert.Equal((false, true, true), Told());
        range.Player._health.HealthDecrease(10);
        // He gives up his aim, so the advice to fire goes; the health bar stays, since he has lost
        // 10.
        range.Press(Key.MouseRight);
        Play.Frame(30);
        Assert.Equal((false, false, true), Told());

        static (bool Aim, bool Fire, bool Health) Told() => (Screens.HoldAim.Object.Active, Screens.ReleaseFinger.Object.Active, Screens._playerHealthBarRoot.Active);
    }

    [Fact]
    public void Revived_he_sees_what_he_saw_in_cover_or_the_checkpoint_where_he_was()
    {
        var range = Start();
        var inCover = Seen();
        // Lost once from cover and once while aiming: both have to end in the same picture of
        // cover.
        foreach (var aims in (bool[])[false, true])
        {
            if (aims) range.Aim();
            Lose();
            Hub.Revive();
            Assert.Equal(inCover, Seen());
        }
        Hub.CheckPointStart(null);
        // With so little health the hub asks before he goes on, so the loss comes while a question
        // is open.
        range.Player._health.HealthAi = 10;
        Hub.CheckPointUiCompleted();
        Assert.True(Screens.ConfirmCheckPointContinueRoot.Active);
        Lose();
        Hub.ChecpointContinue();                        // too late
        Hub.Revive();
        Assert.Equal((true, false), (Screens.CheckPointScreen.Active, Screens.GameplayScreen.Active));
        Hub.ChecpointContinue();
        // A further checkpoint shows whether the earlier question is still open.
        Hub.CheckPointStart(null);
        Assert.False(Screens.ConfirmCheckPointContinueRoot.Active);
    }

    /// <summary>Two waypoints; the level isn't won with the first three guards, since somebody stands far away.</summary>
    static (Range, PlayerTrigger Next) StartOnTheWay(bool checkPoint)
    {
        // Filled in while the Range is being built, before the tuple is returned.
        PlayerTrigger next = null!;
        var range = Start(player =>
        {
            player._TotalEnemies = 9;
            Template.Find("people/guard")!.Make(new(0, 0, -60)).Get<GoPointAndShot>()!.Enabled = false;
            next = Range.AddWaypoint(new(4, 0, -4), waypoint => (waypoint.Cover, waypoint.CheckPoint) = (true, checkPoint));
        });
        // With these out of the way he walks on to next, which the callers wait for.
        foreach (var guard in range.Guards) range.Shoot(guard);
        return (range, next);
    }

    [Fact]
    public void Who_aims_when_a_checkpoint_opens_is_in_cover_after_it()
    {
        var (range, next) = StartOnTheWay(checkPoint: true);
        Range.Wait(() => range.Player.CurrentPlayerTrigger == next);
        range.Press(Key.MouseLeft);                     // in the half second before it opens
        Range.Wait(() => Hub.IsInCheckPoint);
        Play.Frame(60);
        Hub.ChecpointContinue();
        Play.Frame(60);
        // Compared with IsZoomedIn itself: zoomed in asks for TargetImage alone, otherwise for
        // WhiteDot alone.
        Assert.Equal((range.Player.IsZoomedIn, !range.Player.IsZoomedIn), (Screens.TargetImage.Object.Active, Screens.WhiteDot.Object.Active));
    }

    [Fact]
    public void A_loss_comes_before_all_that_was_on_its_way()
    {
        var (range, next) = StartOnTheWay(checkPoint: false);
        Hub.LevelFailed("Time Over");
        Play.Frame(10);
        Hub.CheckPointStart(null);                      // a waypoint calls half a second after he came
        Play.Frame(600);
        Assert.Equal((true, false), (Screens.FailScreen.Active, Screens.CheckPointScreen.Active));
        // He hasn't arrived during the loss; the revival lets him get there.
        Assert.NotSame(next, range.Player.CurrentPlayerTrigger);
        Hub.Revive();
        Range.Wait(() => range.Player.CurrentPlayerTrigger == next);
    }

    [Fact]
    public void A_checkpoint_that_he_reaches_after_a_loss_opens_when_he_is_revived()
    {
        var (range, next) = StartOnTheWay(checkPoint: true);
        Range.Wait(() => range.Player._agent.Velocity.Length() > 0);
        Hub.LevelFailed("Time Over");                   // he walks on all the same
        Range.Wait(() => range.Player.CurrentPlayerTrigger == next);
        // Leaves the waypoint's delayed call time to come during the loss, so it has to be kept
        // until the revival.
        Play.Frame(120);
        Hub.Revive();
        Range.Wait(() => Hub.IsInCheckPoint);
        Hub.ChecpointContinue();
        Assert.True(range.Player.MayAim);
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
        // Read 30 frames after the screen opened, so what still hits him in between doesn't count.
        var health = range.Player._health.HealthAi;
        Play.Frame(1800);
        Assert.Equal(health, range.Player._health.HealthAi);
    }

    static void Finish(IEnumerable<EnemyController> enemies)
    {
        // Walks a copy, so that the list may change while its enemies are finished.
        foreach (var enemy in enemies.ToArray()) enemy.Finish(default, enemy.Position, Hub._playerManager);
    }

    [Fact]
    public void The_view_of_a_crash_does_not_end_over_the_fail_screen()
    {
        _ = new Range(scene: "CoastRoad", chapter: "Special Ops", level: 6, peace: false);
        Range.Wait(() => Hub._playerManager.CurrentPlayerTrigger?.Object.Name == "Wheel");
        Play.Frame(300);
        static EnemyVanController Van(string name) => Scenes.Named(name)!.Get<EnemyVanController>()!;
        var (van, last) = (Van("Van"), Van("Last van"));
        Finish(Van("Pickup").Enemies);
        // Each wait holds back the next step until the chase has got that far; finishing enemies
        // sooner would be another course of events.
        Range.Wait(() => van.doorsOpened);
        Range.Wait(() => van.Enemies.Exists(gunner => gunner._animator.Is("Target")));
        Finish(van.Enemies);
        Play.Frame(240);
        Finish(Scenes.All<VehicleSettings>().SelectMany(bike => bike._VehicleEnemies));
        Range.Wait(() => last.inPlace);
        Scenes.Tagged("EnemyVehicle")[0].GetAbove<BWK_Health>()!.Kill();
        Range.Wait(() => last.cmCam is { Object.Active: true });
        // Fails the level while the camera of the crash is on, so that the end of that view falls
        // into the fail screen.
        Hub.LevelFailed("They got to the city");
        Play.Frame(900);
        Assert.Equal((true, false, false), (Screens.FailScreen.Active, Screens.GameplayScreen.Active, Input.Captured));
    }
}
