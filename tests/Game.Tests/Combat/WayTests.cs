/*
 * Plays the marksman's way from waypoint to waypoint and checks what makes him leave, wait or
 * fight at one. LongWay builds a range whose set-up callback adds waypoints, in the order in which
 * he is to visit them; ShootAll then clears the first guards, which sends him off. WithKnife and
 * AddKnife do the same for places where he takes somebody down with a knife. Tests advance the
 * game by frames or with Range.Wait, so the order of presses, waits and kills is part of what they
 * check.
 */
using Brindle.Game;
namespace Brindle.Tests;

/// <summary>The marksman's way through a level.</summary>
public class WayTests
{
    static readonly Vector3 ahead = new(4, 0, -4);

    /// <summary>The level isn't won with the first three: somebody stands far away.</summary>
    static Range LongWay(Action setUp) => new(player =>
    {
        // Three guards stand in the range, so nine keeps the count of kills from reaching the
        // total.
        player._TotalEnemies = 9;
        // His GoPointAndShot is off, so he stays a distant bystander who takes no part in the
        // fight.
        Template.Find("people/guard")!.Make(new(0, 0, -60)).Get<GoPointAndShot>()!.Enabled = false;
        setUp();
    });

    /// <summary>
    /// Reaches the range's own guards only; people whom a set-up or a test adds are left standing.
    /// </summary>
    static void ShootAll(Range range)
    {
        foreach (var guard in range.Guards) range.Shoot(guard);
    }

    [Fact]
    public void He_goes_on_when_nobody_is_left_and_takes_the_weapon_that_is_wanted_there()
    {
        PlayerTrigger next = null!;
        // The callback runs while the range is built, so next is set by the time the constructor
        // returns.
        var range = LongWay(() => next = Range.AddWaypoint(ahead, waypoint => (waypoint.Cover, waypoint.ChangeWeaponTo) = (true, PlayerTrigger.ChangeWeaponType.Rifles)));
        ShootAll(range);
        // The reload is begun just before he leaves. On the way it still runs but its image is
        // hidden, and at the new place the change to the rifle has ended it with 30 bullets
        // loaded.
        range.Press(Key.R);
        Assert.Equal((true, true), (range.Player.Reloading, Range.Screens.ReloadImage.Object.Active));
        Range.Wait(() => range.Player.CurrentPlayerTrigger!.IsPlayerExit);
        Play.Frame();
        Assert.Equal((true, false), (range.Player.Reloading, Range.Screens.ReloadImage.Object.Active));
        Range.Wait(() => range.Player.CurrentPlayerTrigger == next);
        Play.Frame(60);
        Assert.Equal((PlayerManager.PlayerGunType.Rifles, false, false, 30), (range.Player.currentGunType, range.Player.Reloading, range.Player.gunSwitchQueued, range.Player.CurrentBulletNumber));
        var (pistol, rifle) = (Range.Screens.WeaponInfoSprites[0], Range.Screens.WeaponInfoSprites[1]);
        // Without a GunChangeView the pair is default, and the comparison fails instead of
        // throwing.
        Assert.Equal((pistol, rifle), Scenes.First<GunChangeView>() is { } told ? (told.Before.Sprite, told.Now.Sprite) : default);
        Assert.True(Vector3.Distance(range.Player.Position, ahead) < .01f);
        Assert.True(range.Aim().Player.IsZoomedIn);
        Assert.Equal("", range.Errors);
    }

    /// <summary>An ordinary kill is no reason to.</summary>
    [Theory, InlineData(true, 1.5, 2), InlineData(false, .4, .8)]
    public void He_stays_a_moment_to_see_a_blast(bool blast, double least, double most)
    {
        var range = LongWay(() => Range.AddWaypoint(ahead, _ => { })).Aim();
        var barrel = Scenes.Only<ExplosiveBarrel>()!;
        // For a blast the guards are only moved beside the barrel and fall together when it
        // explodes; otherwise they fall here, one by one, without it.
        foreach (var guard in range.Guards)
            if (blast) guard.Position = barrel.Position + Vector3.UnitX;
            else guard.Finish(default, default);
        if (blast) barrel.Explode();
        // The clock starts after the last kill, so the range covers only the time until he lowers
        // his weapon: at least 1.5 after a blast, at most .8 without one.
        var begun = Time.Now;
        Range.Wait(() => !range.Player.IsZoomedIn);
        Assert.InRange(Time.Now - begun, least, most);
    }

    /// <summary>A crate stands where he should; the level goes on all the same.</summary>
    [Fact]
    public void A_waypoint_that_nobody_can_reach_does_not_end_the_way()
    {
        PlayerTrigger next = null!;
        var range = LongWay(() =>
        {
            // The container is put on the same spot as the waypoint, so he can be sent there but
            // can't stand there.
            next = Range.AddWaypoint(new(6, 1.5f, 3), _ => { });
            Template.Find("props/container")!.Make(new(6, 0, 3));
        });
        ShootAll(range);
        Range.Wait(() => range.Player.CurrentPlayerTrigger == next);
    }

    [Fact]
    public void A_mission_does_not_send_him_on_behind_a_checkpoints_page()
    {
        PlayerTrigger stop = null!, next = null!;
        var range = LongWay(() =>
        {
            // The mission's wait of 1 is much shorter than the 180 frames played below, so it runs
            // out while the checkpoint's page is still open. He must not move before
            // CheckPointUiCompleted.
            stop = Range.AddWaypoint(ahead, waypoint => (waypoint.Mission, waypoint.CheckPoint, waypoint.MissionWaitTime) = (true, true, 1));
            next = Range.AddWaypoint(new(-4, 0, -4), _ => { });
        });
        ShootAll(range);
        Range.Wait(() => Range.Hub.IsInCheckPoint);
        Play.Frame(180);
        Assert.Equal(stop, range.Player.CurrentPlayerTrigger);
        Range.Hub.CheckPointUiCompleted();
        Range.Wait(() => range.Player.CurrentPlayerTrigger == next);
    }

    [Fact]
    public void Behind_a_door_that_he_kicks_in_all_are_slow_until_they_have_fallen()
    {
        PlayerTrigger door = null!, end = null!;
        var kicked = 0;
        // Two places: the door, where slow motion begins, and the end, whose finished mission
        // completes the level. The counter shows that the door is kicked in once, although he dies
        // and is revived on the way through.
        var range = LongWay(() =>
        {
            door = Range.AddWaypoint(new(4, 0, 0), waypoint => waypoint.SlowMotion = true);
            end = Range.AddWaypoint(ahead, waypoint => waypoint.Mission = waypoint.Document = waypoint.MissionDone = true);
            door.KickDoorEvent += () => kicked++;
        });
        var guard = Template.Find("people/guard")!.Make(new(4, 0, -14)).Get<EnemyController>()!;
        // The group ties the end of slow motion to this guard: once he has fallen, it is over and
        // the way goes on.
        Range.Hub._enemyLevelManager._enemyGroupChecks.Add(new() { _EnemyGroup = [guard], OutOfSlowMotion = true });
        ShootAll(range);
        Range.Wait(() => range.Player.CurrentPlayerTrigger == door);
        // Dying here interrupts the kick. After the revival the door must still open, or the wait
        // for slow motion would not end.
        range.Player._health.Kill();                    // before it is open
        Play.Frame(120);
        Range.Hub.Revive();
        Range.Wait(() => range.Player.IsSlowMotionActive);
        // He is zoomed in and can't zoom out, and the guard moves at .4 of his pace.
        Assert.Equal((1, true, .4f, false), (kicked, range.Player.IsZoomedIn, guard._agent.Pace, Range.Screens.ZoomOutButton.Active));
        Assert.Equal((range.Player.CurrentWeaponOnFPSHand!.MaxBulletNumber, true), (range.Player.CurrentBulletNumber, range.Player.TheyAreSurprised));
        range.Player.SlowMotionFinish();                // as when a captor falls: he still fights from there
        Play.Frame(5);
        Assert.True(range.Player.IsZoomedIn);

        // One shot may miss or not be enough, so up to nine are fired, stopping as soon as the
        // guard is dead.
        for (var shots = 0; shots < 9 && !guard._isDead; shots++) range.Shoot(guard);
        Range.Wait(() => range.Player.CurrentPlayerTrigger == end);
        Assert.Equal((false, 1f), (range.Player.IsSlowMotionActive, Range.Hub.SlowMotionMultiplier));
        Range.Wait(() => Range.Hub.IsLevelCompleted);
        Assert.Equal("", range.Errors);
    }

    // ---- The knife

    static (Range Range, PlayerTrigger Knife, PlayerTrigger After, EnemyController Target) WithKnife(Action? between = null)
    {
        // The place for the knife comes first, then whatever between adds, then the place that
        // shows he has moved on. The target is taken from the waypoint, so both always belong
        // together.
        PlayerTrigger knife = null!, after = null!;
        var range = LongWay(() =>
        {
            knife = AddKnife(ahead);
            between?.Invoke();
            after = Range.AddWaypoint(new(-4, 0, -4), _ => { });
        });
        return (range, knife, after, knife.EnemyController!);
    }

    /// <summary>
    /// The target stands one unit beyond the waypoint. His GoPointAndShot is off, and finding it on
    /// again is how a test tells that he has got free.
    /// </summary>
    static PlayerTrigger AddKnife(Vector3 at)
    {
        var target = Template.Find("people/guard")!.Make(at + new Vector3(0, 0, -1), Angles.Turn(0)).Get<EnemyController>()!;
        target.Get<GoPointAndShot>()!.Enabled = false;
        return Range.AddWaypoint(at, waypoint => (waypoint.Knife, waypoint.EnemyController) = (true, target));
    }

    [Fact]
    public void Two_strokes_take_down_who_has_not_noticed_him()
    {
        var (range, knife, after, target) = WithKnife();
        ShootAll(range);
        Play.Frame(120);
        // Two seconds pass and he has not come to the knife's place: with the target alive, he
        // waits for the key. The odd form puts the waypoint into the message if this fails.
        Assert.Null(knife.IsPlayerEnter ? knife : null);                                     // the target keeps him where he is
        // The first press only sends him there; the two strokes are presses of their own after he
        // has arrived.
        range.Press(Key.V);
        Range.Wait(() => range.Player.CurrentPlayerTrigger == knife);
        Play.Frame(60);
        range.Press(Key.V, 60);
        Assert.False(target._isDead);
        range.Press(Key.V, 60);
        Assert.True(target._isDead);
        // The three guards who were shot and the one who was taken down.
        Assert.Equal(4, range.Player._TotalKills);
        Range.Wait(() => range.Player.CurrentPlayerTrigger == after);
        Assert.Equal("", range.Errors);
    }

    /// <summary>Whom only an alarm would have brought doesn't keep him.</summary>
    [Fact]
    public void One_take_down_leads_to_the_next()
    {
        PlayerTrigger other = null!;
        var (range, knife, after, _) = WithKnife(() =>
        {
            other = AddKnife(new(0, 0, -8));
            // The first waypoint gets an extra enemy who has not appeared. He must not count as
            // somebody still to be dealt with, or he would hold the marksman back.
            var first = Range.Hub._enemyLevelManager._playerTrigger[0];
            first.ExtraEnemiesSpawn = true;
            first._enemySpawnerDatas.Add(new() { Enemy = Template.Find("people/guard")!, SpawnPoint = new("Gate"), CoverPoint = new("Post") });
            // Called after the list is filled, as it works on what the list holds.
            first.SpawnExtraEnemiesInStart();
        });
        ShootAll(range);
        // Pressed once for both: after the first take-down he walks to the second target unasked.
        range.Press(Key.V);
        foreach (var place in (PlayerTrigger[])[knife, other])
        {
            Range.Wait(() => range.Player.CurrentPlayerTrigger == place);
            Play.Frame(60);
            range.Press(Key.V, 60).Press(Key.V, 60);
            Assert.True(place.EnemyController!._isDead);
        }
        Range.Wait(() => range.Player.CurrentPlayerTrigger == after);
        Assert.Equal("", range.Errors);
    }

    [Fact]
    public void Who_is_shot_needs_no_knife()
    {
        var (range, knife, after, target) = WithKnife();
        ShootAll(range);
        // The target falls before V is pressed, so the knife's place is passed over and never
        // entered.
        range.Shoot(target);
        Range.Wait(() => range.Player.CurrentPlayerTrigger == after);
        Assert.False(knife.IsPlayerEnter);
    }

    [Fact]
    public void He_goes_on_if_whom_he_goes_for_falls_by_another_hand()
    {
        var (range, _, after, target) = WithKnife();
        ShootAll(range);
        range.Press(Key.V);
        // Long enough for him to set out with the knife, too short to arrive; the target then
        // falls while he is between two places.
        Play.Frame(10);
        Assert.True(range.Player.BringsKnife);
        target.Finish(default, default);
        Range.Wait(() => range.Player.CurrentPlayerTrigger == after);
        Assert.True(range.Player.Rifle!.Active);
    }

    [Fact]
    public void He_has_his_gun_again_if_whom_he_holds_falls_by_another_hand()
    {
        var (range, knife, after, target) = WithKnife();
        ShootAll(range);
        range.Press(Key.V);
        Range.Wait(() => range.Player.CurrentPlayerTrigger == knife);
        Play.Frame(60);
        // Here he has arrived and holds the target, so the knife must be put away and the rifle
        // taken out again.
        Assert.True(range.Player.Knife!.Active);
        target.Finish(default, default);
        Range.Wait(() => range.Player.CurrentPlayerTrigger == after);
        Assert.Equal((false, true), (range.Player.Knife.Active, range.Player.Rifle!.Active));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Who_gets_free_must_be_shot_before_he_goes_on(bool lost)
    {
        var (range, knife, after, target) = WithKnife();
        ShootAll(range);
        range.Press(Key.V);
        Range.Wait(() => range.Player.CurrentPlayerTrigger == knife);
        // The level is lost while he holds the target, and the time for the strokes passes on the
        // lost page. Revived, he must face the same fight as somebody who merely waited too long.
        if (lost) Range.Hub.LevelFailed("Time Over");
        // The time for the strokes in frames, at 60 a second, and half a second more.
        Play.Frame((int)(Range.Hub.KnifeKillTime * 60) + 30);
        if (lost) Range.Hub.Revive();
        Play.Frame(30);
        Assert.True(target.Get<GoPointAndShot>()!.Enabled && !Range.Screens.KnifeButton.Object.ActiveInScene && range.Player.IsZoomedIn);
        for (var shots = 0; shots < 9 && !target._isDead; shots++) range.Shoot(target);       // he moves
        Assert.True(target._isDead);
        Range.Wait(() => range.Player.CurrentPlayerTrigger == after);
        Assert.Equal("", range.Errors);
    }

    [Fact]
    public void After_an_obstacle_he_is_as_fast_as_before()
    {
        var player = new Range().Player;
        var speed = player._agent.Speed;
        // The second obstacle begins while the speed of the first still applies. The speed to go
        // back to must stay the one before both, not 3.
        player.OnObstacle(jump: true, agentSpeed: 3);
        player.OnObstacle(jump: false, agentSpeed: 4);  // the next one follows at once
        Assert.Equal(4, player._agent.Speed);
        Play.Frame(200);                                // his clips end it
        Assert.Equal(speed, player._agent.Speed);
    }

    [Fact]
    public void A_jump_that_ends_behind_a_waypoint_brings_no_older_speed_back()
    {
        var player = new Range().Player;
        var near = Range.AddWaypoint(new(.5f, 0, 0), waypoint => waypoint.PlayerRunSpeed = 5);
        // He passes the waypoint in the middle of the jump, at speed 60. The waypoint's 5 then
        // replaces what the jump had remembered, so ending the jump must leave 5 in place.
        player.GoNextPoint();
        player.OnObstacle(jump: true, agentSpeed: 60);
        Range.Wait(() => near.IsPlayerEnter);
        player.ResetSpeed();                            // as his clip does
        Assert.Equal(5, player._agent.Speed);
    }
}
