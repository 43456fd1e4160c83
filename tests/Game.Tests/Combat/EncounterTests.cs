/*
 * Plays whole levels and single situations in which enemies, bosses, hostages and reinforcements
 * decide whether the marksman goes on, wins or loses. A Range sets up the scene; tests then place
 * people by template, set their fields, play a few frames and bring about the event by calling the
 * game's own methods. Results are read from Range.Hub, the roster of enemies and the screens.
 * Range.Wait is used where the exact frame doesn't matter, Play.Frame where the delay itself
 * counts. Range.Load changes the scene within a test, and its set callback places things before
 * the level is started.
 */
using Brindle.Game;
namespace Brindle.Tests;

/// <summary>Who keeps the marksman where he is, and what lets him go on.</summary>
public class EncounterTests
{
    /// <summary>
    /// Looked up at each use, so that after Range.Load it gives the roster of the current hub.
    /// </summary>
    static EnemyLevelManager Roster => Range.Hub._enemyLevelManager;

    /// <summary>
    /// Whoever dies in whatever order, by whatever hand, and whatever else happens meanwhile: the level ends, and the next one
    /// begins anew. With even seeds only those die who are in the way, so that he has to go all of it.
    /// </summary>
    [Theory]
    [InlineData("Drill", 1), InlineData("Drill", 2), InlineData("Drill", 3), InlineData("Drill", 4), InlineData("Drill", 5), InlineData("Drill", 6)]
    [InlineData("Harbour2", 1), InlineData("Harbour3", 2), InlineData("Harbour4", 3), InlineData("Harbour5", 4)]
    [InlineData("Rooftops1", 1), InlineData("Rooftops2", 2), InlineData("Rooftops3", 3), InlineData("Rooftops4", 4), InlineData("Rooftops5", 6), InlineData("Harbour6", 7), InlineData("Harbour6", 8)]
    public void No_order_of_events_leaves_him_behind(string scene, int seed)
    {
        var range = new Range(scene: scene, level: 5, peace: false);
        // The seed fixes the choices, so a failing row can be repeated. The number of enemies is
        // kept to compare it with the scene loaded anew.
        var (chance, enemies) = (new Random(seed), Roster._allEnemyList.Count);
        var events = new List<string>();
        // The limit of 600 events stops a level that would not end; 10 to 89 frames pass after
        // each one.
        while (!Range.Hub.IsLevelCompleted && events.Count < 600)
        {
            events.Add(Happen(range, chance, seed % 2 == 0));
            Play.Frame(chance.Next(10, 90));
        }
        Assert.True(Range.Hub.IsLevelCompleted, $"at waypoint {range.Player._playerTriggerIndex}, left: {string.Join(", ", Roster._allEnemyList)}\n{string.Join('\n', events.TakeLast(30))}");
        Assert.Equal("", range.Errors);

        Range.Load(scene);
        // IsEnemyShooting is static and so outlives a scene unless it is put back. The full roster
        // shows that nobody has stayed dead.
        Assert.Equal((0, false, false, 1f, enemies), (range.Player._playerTriggerIndex, GoPointAndShot.IsEnemyShooting, range.Player.IsAlarmStarted, Range.Hub.SlowMotionMultiplier, Roster._allEnemyList.Count));
        Assert.Equal("", range.Errors);
    }

    /// <summary>
    /// Brings about one event and returns a line for the log. A lost level or an open checkpoint
    /// comes first, because it has to be settled before play can go on; otherwise an enemy is
    /// picked at random, and something happens to him, to the player or to nobody.
    /// </summary>
    static string Happen(Range range, Random chance, bool inOrder)
    {
        if (Range.Hub.IsLevelFailed)
        {
            Range.Hub.Revive();
            return "revived";
        }
        if (Range.Hub.IsInCheckPoint)
        {
            Range.Hub.CheckPointUiCompleted();
            return "goes on";
        }
        // Those on the roster who are not active in the scene can't be picked. If nobody is left
        // to pick, time just passes until the next event.
        var living = Roster._allEnemyList.Where(enemy => enemy.Object.ActiveInScene && (!inOrder || Roster.IsInTheWay(enemy))).ToArray();
        if (living.Length == 0) return $"nobody at {range.Player.CurrentPlayerTrigger}";
        var one = living[chance.Next(living.Length)];
        // Half the throws (2 to 5) take an enemy away. The alarm needs a 0 and then one chance in
        // three, 1/24 in all; a 0 that misses it falls to default, as 7 does.
        switch (chance.Next(8))
        {
            case 0 when chance.Next(3) == 0:
                GoBodyAndSuprise.TriggerAlarmStartedEvent();
                return "alarm";
            case 1:
                range.Player._health.Kill();
                return "he dies";
            case 2:
                one.KilledByKnife();
                return $"knife: {one}";
            case 3:
                one.Object.DestroyNow();
                // He was destroyed without having died, so he is taken off the roster by hand.
                Roster.RemoveEnemy(one);
                return $"gone: {one}";
            case 4 or 5:
                one.Finish(-Vector3.UnitZ, one.Head.Position);
                return $"killed: {one}";
            case 6:
                range.Player.KnifeButtonFunc();
                return "V";
            default: return "nothing";
        }
    }

    // ---- Ends

    /// <summary>What happens, and why the level is lost then; without a reason it is won.</summary>
    [Theory]
    [InlineData("the last group falls", ""), InlineData("the boss falls", ""), InlineData("both fall, and he is revived", ""), InlineData("he gets to the end", ""), InlineData("the boss gets away", "Boss Escaped !")]
    [InlineData("he shoots the hostage", "Hostage Dead"), InlineData("the captor fires", "Hostage Dead"), InlineData("a friend falls", "Ally Died"), InlineData("a bystander falls", "Bystander Dead")]
    public void Levels_end_in_many_ways(string way, string reason)
    {
        var range = new Range();
        var far = new Vector3(5, 0, -18);
        // setUp runs before the first frame is played, so links such as _hostageController or
        // GoTargetPos are in place by then.
        T Add<T>(string template, Action<SceneObject>? setUp = null) where T : Component
        {
            var item = Template.Find(template)!.Make(far);
            setUp?.Invoke(item);
            Play.Frame(2);
            return item.Get<T>()!;
        }
        // The distance of the exit decides the case: 8 metres leave time to fell him, while 1
        // metre lets him get away within the 300 frames at the end.
        EnemyController Boss(Vector3 exit) => Add<EnemyController>("people/boss", boss => (boss.Get<BossAi>()!.GoTargetPos, boss.Get<BossAi>()!.LevelCompletedWhenDead) = (new("Exit") { Position = exit }, true));
        void Fell(EnemyController enemy) => enemy.Finish(default, enemy.Head.Position);
        switch (way)
        {
            case "the last group falls":
                var groups = Roster._enemyGroupChecks;
                groups.Add(new() { _EnemyGroup = [range.Guards[0]] });
                groups.Add(new() { _EnemyGroup = [range.Guards[1]], MissionDone = true });
                Fell(range.Guards[1]);                  // too early to count
                Play.Frame(90);
                Assert.Equal((0, false), (Roster.currentGroup, Range.Hub.IsLevelCompleted));
                Fell(range.Guards[0]);
                // Goes from 0 to 2 at once: when the first group is down, the second, dead
                // already, is counted as well.
                Assert.Equal(2, Roster.currentGroup);
                break;
            case "he gets to the end":
                var end = Range.AddWaypoint(new(4, 0, -4), waypoint => waypoint.Mission = waypoint.Document = waypoint.MissionDone = true);
                range.Player.CurrentPlayerTrigger!.MissionCheck = range.Player.LastBulletEffectActive = true;
                foreach (var guard in range.Guards) range.Shoot(guard);
                Range.Wait(() => end.IsPlayerEnter);
                // Reaching the end is not yet the win, which has to come within the 300 frames
                // after the switch.
                Assert.False(Range.Hub.IsLevelCompleted);
                break;
            case "the boss falls": Fell(Boss(far + Vector3.UnitX * 8)); break;
            case "both fall, and he is revived":
                Fell(Boss(far + Vector3.UnitX * 8));
                range.Player._health.Kill();
                Play.Frame(120);
                // The win for the boss's fall has not come yet when the player dies, so the level
                // is lost; after Revive it has to be won all the same.
                Assert.True(Range.Hub.IsLevelFailed);
                Range.Hub.Revive();
                break;
            case "the boss gets away": Boss(far + Vector3.UnitX); break;
            case "he shoots the hostage":
                var hostage = Add<HostageController>("people/captive");
                Play.Frame(90);                         // until she kneels
                for (var i = 0; i < 10; i++) range.Shoot(Range.Middle(hostage.headBone.Get<Collider>()!));
                break;
            case "the captor fires":
                var her = Add<HostageController>("people/captive");
                Add<HostageShot>("people/captor", captor => captor.Get<HostageShot>()!._hostageController = her).ShotHostage();
                break;
            case "a friend falls": Fell(Add<EnemyController>("people/ally", ally => ally.Get<EnemyController>()!.failOnDeath = true)); break;
            // The hiding place is where the bystander stands, so there is nowhere to run to.
            case "a bystander falls": Add<HostageController>("people/bystander", one => one.Get<Hide>()!.HidePoint = one).GetDamage(default, far, 1000); break;
        }
        Play.Frame(300);
        Assert.Equal((reason == "", reason != ""), (Range.Hub.IsLevelCompleted, Range.Hub.IsLevelFailed));
        if (reason != "") Assert.Equal(reason, Range.Screens.FailReasonText.Value);
        Assert.Equal("", range.Errors);
    }

    /// <summary>His face is seen first, whatever else there is to look at; then he runs, and fires from where he stops.</summary>
    [Fact]
    public void A_boss_is_introduced_and_stops_on_his_way_out()
    {
        var range = new Range();
        var boss = Template.Find("people/boss")!.Make(new(-6, 0, -16)).Get<BossAi>()!;
        var stop = new SceneObject("Stop") { Position = new(0, 0, -16) };
        (boss._walkSpeed, boss.Covers, boss.CoverTime, boss.GoTargetPos) = (4, [stop], 3, new("Exit") { Position = new(6, 0, -16) });
        var entrance = boss.Object.GetBelow<CinematicCameraSystem>()!;
        entrance.StartCinematic();
        Play.Frame(30);
        Assert.Equal((entrance.Camera, false), (range.Player._cameraBrain.Live, Range.Screens.GameplayScreen.Active));
        Range.Wait(() => boss.Get<GoPointAndShot>()!.Enabled);
        // One second of the three in CoverTime, so he must still be at his stop, with the HUD back
        // on the screen.
        Play.Frame(60);
        Assert.True(Vector3.Distance(boss.Position, stop.Position) < 1 && Range.Screens.GameplayScreen.Active && !Range.Hub.IsLevelFailed);
        boss.LeaveTime = 1;
        Range.Wait(() => !boss.Object.Active);
        Assert.False(Range.Hub.IsLevelFailed);          // one sees him off
        Range.Wait(() => Range.Hub.IsLevelFailed);
        Assert.Equal("Boss Escaped !", Range.Screens.FailReasonText.Value);

        Range.Hub.Revive();
        Play.Frame(10);
        // He is put back to his start at x = -6. In 10 frames at speed 4 he gets only to about
        // -5.3, and then the escape runs a second time.
        Assert.True(boss.Object.Active && boss.Position.X < -4);
        Range.Wait(() => Range.Hub.IsLevelFailed);
        Assert.Equal("", range.Errors);
    }

    [Fact]
    public void A_cinematic_that_is_switched_off_gives_view_and_HUD_back()
    {
        var range = new Range();
        var before = range.Player._cameraBrain.Live;
        var entrance = Template.Find("people/boss")!.Make(new(-6, 0, -16)).GetBelow<CinematicCameraSystem>()!;
        entrance.StartCinematic();
        Play.Frame(30);
        Assert.False(Range.Screens.GameplayScreen.Active);
        // Cuts the cinematic off in the middle: disabling it has to return camera and HUD, since
        // it won't run to its own end.
        entrance.Enabled = false;
        Play.Frame(30);
        Assert.Equal((before, true), (range.Player._cameraBrain.Live, Range.Screens.GameplayScreen.Active));
    }

    /// <summary>However hard he is hit, he gets to his last stop: hurt, he leaves the one before at once.</summary>
    [Fact]
    public void A_boss_falls_at_his_last_stop_at_the_earliest()
    {
        var range = new Range();
        var boss = Template.Find("people/boss")!.Make(new(-6, 0, -16)).Get<BossAi>()!;
        SceneObject Stop(float x) => new("Stop") { Position = new(x, 0, -16) };
        (boss._hearBullet, boss._walkSpeed, boss.Covers, boss.CoverTime, boss.GoTargetPos) = (false, 4, [Stop(-2), Stop(2)], 20, Stop(8));
        var (unit, fight) = (boss.Get<EnemyController>()!, boss.Get<GoPointAndShot>()!);
        Play.Frame(2);
        void Hit() => unit.GetDamage(default, unit.Head.Position, 10 * unit._health.Max);
        // Two stops, two hits that would kill ten times over: each only drives him on to the next
        // stop. CoverTime is 20 seconds, so leaving early is due to the hit and not to the clock.
        foreach (var stop in boss.Covers)
        {
            // DiesBy has to foretell what the hit then does: no death while a stop is still ahead
            // of him.
            Assert.False(unit.DiesBy(10 * unit._health.Max));
            Hit();
            Play.Frame();
            Assert.Equal((false, true), (unit._isDead, Range.Screens.BossHealth.ActiveInScene));
            Range.Wait(() => fight.Enabled && Vector3.Distance(boss.Position, stop.Position) < 1);
        }
        Hit();
        Play.Frame();
        Assert.Equal((true, false), (unit._isDead, Range.Screens.BossHealth.Active));
        Assert.Equal("", range.Errors);
    }

    [Fact]
    public void A_boss_who_falls_as_the_level_is_left_does_not_win_the_next()
    {
        var range = new Range();
        var boss = Template.Find("people/boss")!.Make(new(-6, 0, -16)).Get<BossAi>()!;
        (boss.GoTargetPos, boss.LevelCompletedWhenDead) = (boss.Object, true);
        Play.Frame(2);
        boss.Get<EnemyController>()!.Finish(default, default);
        // No frame is played after his fall, so whatever it has set going is still pending when
        // the scene changes. The 120 frames give it time to show in the new level.
        Range.Load("Range");
        Play.Frame(120);
        Assert.False(Range.Hub.IsLevelStarted);
        Assert.Equal("", range.Errors);
    }

    [Fact]
    public void Who_is_on_the_roster_twice_has_to_fall_once()
    {
        var range = new Range();
        // He is listed already, so this enters him a second time; his one death has to clear him
        // completely, or the level would not end.
        Roster.AddEnemy(range.Guards[0]);
        foreach (var guard in range.Guards) guard.Finish(default, default);
        Range.Wait(() => Range.Hub.IsLevelCompleted);
    }

    [Fact]
    public void Hostages_are_as_strong_as_their_own_level_asks_for()
    {
        _ = new Range(chapter: "Special Ops", level: 6);
        HostageController her = null!;
        // She is made inside the callback, so that she is there before the level is started and
        // strengths are compared.
        Range.Load("Range", level: 6, set: () => her = Template.Find("people/captive")!.Make(new(0, 0, -12)).Get<HostageController>()!);
        Range.Hub.AcceptButtonAndStartLevel();
        Assert.Equal(6 * Range.Hub.hostageBaseHealth, her._health.Max);
    }

    [Fact]
    public void Who_is_freed_follows_him_unless_she_is_dead()
    {
        var range = new Range();
        var (her, other) = (Template.Find("people/captive")!.Make(new(8, 0, -4)).Get<HostageController>()!, Template.Find("people/captive")!.Make(new(3, 0, -12)).Get<HostageController>()!);
        foreach (var held in (HostageController[])[her, other]) held.EnemyRegister(range.Guards[0]);
        Play.Frame(2);
        // The order matters: she has to be dead before the guard who held both of them falls, so
        // that only the other one is freed.
        other.GetDamage(default, default, 1000);
        range.Guards[0].Finish(default, default);
        var place = range.Player.HostagePoint!;
        var past = 0f;                                                      // on which side of him she goes around his cover
        Range.Wait(() =>
        {
            // Seen from the parent of his hostage point, -Z is ahead, so Z > -1 means that she is
            // nearly level with him or behind. Only the first such moment is kept, as a side
            // effect of waiting.
            if (place.Parent!.FromWorld(her.Position) is { Z: > -1 } at && past == 0) past = at.X;
            return Vector3.Distance(her.Position, place.Position) < .5f;
        });
        // The same sign means the same side: 1.2 and 0.5 give 0.6, but -1.2 and 0.5 give -0.6. If
        // she never came past, the product is 0 and fails too.
        Assert.True(past * place.LocalPosition.X > 0, $"{past} {place.LocalPosition.X}: past his eyes");
        Assert.False(other.Rescued || other._agent.Enabled);

        Range.Hub.Revive();                                                 // her death had lost the level
        Range.Wait(() => other.Rescued && other._agent.Enabled);
    }

    /// <summary>Seconds from when the captor is told to fire until the level is lost for another reason; he aims after 2.</summary>
    [Theory, InlineData(1), InlineData(2.3f), InlineData(4)]
    public void Who_goes_on_has_as_much_time_as_before_to_save_her(float lost)
    {
        _ = new Range();
        var her = Template.Find("people/captive")!.Make(new(5, 0, -18)).Get<HostageController>()!;
        var captor = Template.Find("people/captor")!.Make(new(5, 0, -18.6f)).Get<HostageShot>()!;
        (captor._hostageController, captor.HostageShotDelayTime) = (her, 2);
        Play.Frame(60);
        captor.ShotHostage();
        Play.Frame((int)(lost * 60));
        Range.Hub.LevelFailed("Time Over");
        Range.Hub.Revive();
        // 2.5 seconds after the revival she lives and at 3.5 she is dead, whenever the level was
        // lost: the delay of 2 seconds starts again in full.
        Play.Frame(150);
        Assert.False(her._isDead);
        Play.Frame(60);
        Assert.True(her._isDead && Range.Hub.IsLevelFailed);
    }

    [Fact]
    public void The_dead_hear_no_alarm()
    {
        _ = new Range();
        var bystander = Template.Find("people/bystander")!.Make(new(5, 0, -18)).Get<HostageController>()!;
        bystander.Get<Hide>()!.HidePoint = new("Corner") { Position = new(12, 0, -18) };
        Play.Frame(2);
        bystander.GetDamage(default, default, 1000);
        GoBodyAndSuprise.TriggerAlarmStartedEvent();
        Play.Frame(60);
        // Had the alarm been heard, the way to the corner at x = 12 would have begun.
        Assert.Equal(5, bystander.Position.X);
    }

    // ---- Reinforcements

    /// <summary>Most that the level allows, and how many come, one after the other: when the alarm is raised. If nobody is left who could, they stay away.</summary>
    [Theory]
    [InlineData(0, 3, true), InlineData(2, 2, true), InlineData(0, 3, false)]
    public void The_alarm_brings_others(int limit, int come, bool alarm)
    {
        _ = new Range();
        Range.Hub.chapterDifficulties.Chapters.Clear();
        // A limit of 0 still brings all three, so it stands for no limit; 2 brings only two of
        // them.
        Range.Hub.chapterDifficulties.Chapters.Add(new(7, 0, 0, 0, limit));
        Range.Load("Range", level: 7, set: () =>
        {
            var waypoint = Roster._playerTrigger[0];
            waypoint.ExtraEnemiesSpawn = true;
            foreach (var delay in (float[])[1, 2, .5f])
                waypoint._enemySpawnerDatas.Add(new() { Enemy = Template.Find("people/guard")!, SpawnPoint = new("Gate") { Position = new(9, 0, -20) }, CoverPoint = new("Post"), SpawnDelay = delay, Left = true });
        });
        var player = Range.Hub._playerManager;
        // Those who are still to come count as enemies from the start.
        Assert.Equal(3 + come, player._TotalEnemies);
        Range.Hub.AcceptButtonAndStartLevel();
        Range.Wait(() => player.CurrentPlayerTrigger != null);

        var there = () => player.CurrentPlayerTrigger!.SpawnedEnemyList.Count(enemy => enemy.Active);
        Play.Frame(300);
        Assert.Equal(0, there());
        if (!alarm)
        {
            foreach (var guard in Roster._allEnemyList.Where(enemy => enemy.Object.ActiveInScene).ToArray()) guard.Finish(default, default);
            Play.Frame();
            // Those who had not come yet are off the roster as well, so nobody keeps the level
            // open.
            Assert.Empty(Roster._allEnemyList);
            Range.Wait(() => Range.Hub.IsLevelCompleted);
            return;
        }
        // The delays add up: arrivals are due 60, 180 and 210 frames after the first alarm, and
        // checks come at 50, 70, 170, 190 and 220. The alarm is raised again before each check,
        // which must neither restart the count nor bring more.
        foreach (var (after, count) in (ValueTuple<int, int>[])[(50, 0), (20, 1), (100, 1), (20, Math.Min(2, come)), (30, come)])
        {
            GoBodyAndSuprise.TriggerAlarmStartedEvent();
            Play.Frame(after);
            Assert.Equal(count, there());
        }
    }

    [Fact]
    public void Who_has_put_down_all_that_came_need_not_wait_for_the_next()
    {
        _ = new Range(player => Roster._playerTrigger[0]._enemySpawnerDatas.AddRange(((float[])[1, 30]).Select(delay =>
            new EnemySpawnerData { Enemy = Template.Find("people/guard")!, SpawnPoint = new("Gate") { Position = new(9, 0, -20) }, CoverPoint = new("Post"), SpawnDelay = delay })));
        var waypoint = Range.Hub._playerManager.CurrentPlayerTrigger!;
        // Makes them inactive at first; the routine then lets them in one by one, the first after
        // 60 frames and the second 30 seconds after that.
        waypoint.SpawnExtraEnemiesInStart();
        waypoint.Run(waypoint.ActivateSpawnExtraEnemies());
        Play.Frame(70);
        Assert.Equal([true, false], waypoint.SpawnedEnemyList.Select(enemy => enemy.Active));
        // ToArray takes a copy, so the loop is not disturbed when the fallen leave the roster.
        foreach (var enemy in Roster._allEnemyList.Where(enemy => enemy.Object.ActiveInScene).ToArray()) enemy.Finish(default, default);
        Play.Frame(2);
        // Two frames after the last active enemy fell, instead of almost 30 seconds.
        Assert.True(waypoint.SpawnedEnemyList.Last().Active);
    }

    [Fact]
    public void Who_has_lost_sight_of_everybody_is_shown_where_they_are_until_he_takes_cover()
    {
        var range = new Range().Aim();
        // True as soon as one guard is marked, so Assert.False demands that none is.
        bool Shown() => range.Guards.Any(guard => guard.IndicatorObject!.Active);
        Play.Frame(150);
        Assert.False(Shown());                          // they are before him
        range.LookAt(new(60, 2, 0));
        Play.Frame(30);
        // Half a second out of sight is too short; 2.5 seconds in all have to be enough.
        Assert.False(Shown());
        Play.Frame(120);
        Assert.True(range.Guards.All(guard => guard.IndicatorObject!.Active));
        range.Press(Key.MouseRight, 5);
        Assert.False(Shown());
    }
}
