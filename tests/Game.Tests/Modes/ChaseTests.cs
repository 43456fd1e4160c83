/*
 * Plays the chase from the wheel of the jeep to the fight on foot, and checks its endings,
 * revival, pause and the ways to leave it. Most tests start with Begin, which loads the level and
 * waits until the player sits at the wheel; Hub, Player and Place then read the running GManager.
 * Finish and Die fell men and vans, and TrackFollower.Put moves vehicles along the road to spare
 * the long drive. Range.Wait holds a test until a state is reached, while Play.Frame runs a fixed
 * number of frames.
 */
using Brindle.Game;
using Brindle.Toolkit;
namespace Brindle.Tests;

/// <summary>The chase along the coast, with nobody at the mouse: whoever is to fall is simply finished.</summary>
public class ChaseTests
{
    static GManager Hub => GManager.instance;
    static PlayerManager Player => Hub._playerManager;
    static string? Place => Player.CurrentPlayerTrigger?.Object.Name;
    static T Named<T>(string name) where T : class => Scenes.Named(name)!.Get<T>()!;

    static PlayerVehicleController Begin()
    {
        // The Range is not kept, since building it is what starts the level; the state is reached
        // through GManager.instance from here on.
        _ = new Range(scene: "CoastRoad", chapter: "Special Ops", level: 6, peace: false);
        Range.Wait(() => Place == "Wheel");
        return Scenes.First<PlayerVehicleController>()!;
    }

    static void Finish(IEnumerable<EnemyController> enemies)
    {
        // The copy is needed because callers also pass live lists such as _allEnemyList, which may
        // shrink as men fall.
        foreach (var enemy in enemies.ToArray()) enemy.Finish(default, enemy.Position, Player);
    }

    [Fact]
    public void It_goes_from_van_to_van_and_ends_on_foot_where_the_last_one_crashes()
    {
        var jeep = Begin();
        var (pickup, van, last) = (Named<EnemyVanController>("Pickup"), Named<EnemyVanController>("Van"), Named<EnemyVanController>("Last van"));
        var bikes = Scenes.All<VehicleSettings>();
        float Away(Component vehicle) => Vector3.Distance(vehicle.Position, jeep.Position);
        Play.Frame(300);
        Assert.Equal((22, 22), (jeep.trackFollower.Speed, pickup.trackFollower.Speed));
        Assert.InRange(Vector3.Distance(Player.Position, jeep.Position), 0, 1.5f);
        Assert.InRange(Away(pickup), 8, 26);
        Assert.All(pickup.Enemies, gunner => Assert.StartsWith("van", gunner._animator.State));

        Finish(pickup.Enemies);
        Range.Wait(() => !pickup.trackFollower.Follows);
        Assert.Single(Scenes.Tagged("Untagged"));       // the place where it crashes is taken
        Range.Wait(() => van.doorsOpened);
        Assert.False(van.inPlace);                      // those in it fight while the pickup still burns
        Range.Wait(() => van.inPlace);
        Assert.InRange(Away(van), 6, jeep.frontOffset + 1);
        Range.Wait(() => van.Enemies.Exists(gunner => gunner._animator.Is("Target")));

        Finish(van.Enemies);
        Play.Frame(240);
        // With pickup and van beaten, the last van still holds back. It comes into place once the
        // riders are finished.
        Assert.False(last.inPlace);                     // first the motorcycles
        Finish(bikes.SelectMany(bike => bike._VehicleEnemies));
        Range.Wait(() => last.inPlace);
        Range.Wait(() => bikes.TrueForAll(bike => bike.Object.GetAbove<VehicleMoveController>()!.IsReachedCrashPoint));

        var tyres = Scenes.Tagged("EnemyVehicle");
        Assert.Equal(2, tyres.Count);
        // One of its two tyres is enough to make it crash. The jeep then stands still, and the
        // player is on foot, with no vehicle as his parent.
        tyres[0].GetAbove<BWK_Health>()!.Kill();
        Range.Wait(() => Place == "Behind");
        Assert.Equal((0, null), (jeep.trackFollower.Speed, Player.Object.Parent));
        Assert.InRange(Vector3.Distance(last.Body.Position, Player.Position), 8, 30);
        // Three men get out of the wreck, and the level is not won before they are finished too,
        // which makes 10 kills of 10.
        Range.Wait(() => Hub._enemyLevelManager._allEnemyList.Count == 3);
        Assert.False(Hub.IsLevelCompleted);
        Finish(Hub._enemyLevelManager._allEnemyList);
        Range.Wait(() => Hub.IsLevelCompleted);
        Assert.Equal((10, 10), (Player._TotalKills, Player._TotalEnemies));
    }

    [Fact]
    public void What_the_fallen_let_go_does_not_fly_into_the_lens()
    {
        Begin();
        Play.Frame(300);
        Player.ZoomIn();
        Play.Frame(30);
        var gunners = Named<EnemyVanController>("Pickup").Enemies.ToArray();
        // What they can let go: the masks from the second on, as far as they are shown, and the
        // rifle. Collected before Finish, while these still hang on their gunners.
        var things = gunners.SelectMany(gunner => gunner._autoAssigner!.Get<EnemyCostumizer>()!._Mask.Skip(1).Where(mask => mask.ActiveInScene).Append(gunner._autoAssigner!.Rifle!)).ToArray();
        Finish(gunners);
        foreach (var gunner in gunners) gunner.MaskEffect();
        for (var frames = 0; frames < 90; frames++)
        {
            Play.Frame();
            Assert.All(things, thing => Assert.True(thing.Parent == null && Vector3.Distance(thing.Position, Player._mainCamera.Position) > 1.5f));
        }
    }

    [Fact]
    public void Who_lets_them_get_to_the_city_has_lost_but_may_be_revived()
    {
        var jeep = Begin();
        Play.Frame(240);
        var vehicles = Scenes.All<TrackFollower>().Where(vehicle => vehicle.Track == jeep.trackFollower.Track).ToList();
        // Moves the vehicles by the same 2350 metres, counted from where each one is, so the gaps
        // between them stay. The jeep is then put frontOffset behind the last van.
        foreach (var vehicle in vehicles) vehicle.Put(vehicle.Track, vehicle.Track.Move(vehicle.Share, 2350));
        var last = Named<EnemyVanController>("Last van").trackFollower;
        jeep.trackFollower.Put(last.Track, last.Track.Move(last.Share, -jeep.frontOffset));
        var order = vehicles.Select(vehicle => vehicle.Share).ToArray();
        Range.Wait(() => Hub.IsLevelFailed);
        Assert.Equal("They got to the city", Hub._uiManager.FailReasonText.Value);
        Play.Frame(180);
        var halted = jeep.Position;
        Play.Frame(60);
        Assert.Equal(halted, jeep.Position);
        Assert.True(Vector3.Distance(halted, last.Position) > 7);

        Hub.Revive();
        Play.Frame(90);
        // Compares the gap of each vehicle to the first one before and after the revival. They are
        // set back together, to between .6 and .85 of the road, which leaves some way to go.
        Assert.All(vehicles.Zip(order), pair => Assert.Equal(order[0] - pair.Second, vehicles[0].Share - pair.First.Share, .005));
        Assert.All(vehicles, vehicle => Assert.InRange(vehicle.Share, .6, .85));
    }

    [Theory]
    [InlineData("CoastRoad", 0), InlineData("OpenWater", -1)]
    public void Who_looks_up_stays_above_the_road_and_the_sea(string level, float ground)
    {
        _ = new Range(scene: level, chapter: "Special Ops", level: 6, peace: false);
        Range.Wait(() => Player.CurrentPlayerTrigger is { Vehicle: true });
        Play.Frame(200);
        Input.MoveBy(new(0, 900));
        for (var frames = 0; frames < 120; frames++)
        {
            Play.Frame();
            // The height of the ground differs: the camera has to stay above .3 on the road and
            // above -.7 at sea.
            Assert.True(Player._mainCamera.Position.Y > ground + .3f);
        }
    }

    [Fact]
    public void Who_dies_at_the_wheel_and_goes_on_sits_there_again()
    {
        Begin();
        Play.Frame(120);
        // This loss leaves him alive, so the first revival has no death to undo. The second one
        // has, and must bring the driving pose back.
        Hub.LevelFailed("Time Over");
        Play.Frame(60);
        Hub.Revive();                                   // he has no need to get up yet
        Player._health.Kill();
        Play.Frame(60);
        Assert.Equal("dead", Player._animator!.State);
        Hub.Revive();
        Play.Frame(120);
        Assert.Equal("drive", Player._animator.State);
    }

    [Fact]
    public void Who_is_hit_in_the_last_moment_no_longer_gets_away()
    {
        var jeep = Begin();
        var last = Named<EnemyVanController>("Last van");
        Play.Frame(240);
        // Share 1 is the end of the road, so the jeep stands 30 metres before it and the van 8.
        foreach (var (vehicle, metres) in new[] { (jeep.trackFollower, 30), (last.trackFollower, 8) }) vehicle.Put(vehicle.Track, vehicle.Track.Move(1, -metres));
        last.Die();
        // Waits for either outcome, so that a van that gets away fails the next line instead of
        // holding up the test.
        Range.Wait(() => Place == "Behind" || Hub.IsLevelFailed);
        Assert.False(Hub.IsLevelFailed);
    }

    /// <summary>On the open road, before the tunnel, in it, and where only the player is still inside.</summary>
    [Theory, InlineData(600), InlineData(795), InlineData(850), InlineData(925)]
    public void Wherever_the_last_van_crashes_each_of_its_men_can_be_hit(float metres)
    {
        var jeep = Begin();
        var last = Named<EnemyVanController>("Last van");
        Play.Frame(240);
        // Those already there are finished first, so that the three men counted later are the ones
        // from the wreck.
        Finish(Hub._enemyLevelManager._allEnemyList);
        // Share 0 is the start of the road. For 925 the van is put there and the jeep at 911.
        foreach (var (vehicle, behind) in new[] { (jeep.trackFollower, 14), (last.trackFollower, 0) }) vehicle.Put(vehicle.Track, vehicle.Track.Move(0, metres - behind));
        last.Die();
        Range.Wait(() => Place == "Behind" && Hub._enemyLevelManager._allEnemyList.Count == 3);
        Play.Frame(180);
        Player.ZoomIn();
        for (var frames = 0; frames < 300; frames++)
        {
            Play.Frame();
            Assert.All(Hub._enemyLevelManager._allEnemyList, man => Assert.True(Gamer.InSight(man.Head, Player.Outlook), $"he hides at {man.Position}, the van lies at {last.Body.Position}"));
        }
    }

    [Fact]
    public void After_cover_one_aims_at_those_ahead_and_not_at_the_sky()
    {
        Begin();
        Play.Frame(300);
        Player.ZoomIn();
        var look = Player.CurrentPlayerTrigger!._lookControl!;
        (look.Yaw, look.Pitch) = (-70, 40);
        Player.ZoomOut();
        Player.ZoomIn();
        Play.Frame(60);
        // Takes the gunner whose head is nearest to the line of sight. Up to 12 degrees shows that
        // the look at -70 and 40 was forgotten in cover; more than .1 shows that it is not set
        // right on a head.
        Assert.InRange(Named<EnemyVanController>("Pickup").Enemies.Min(gunner => Angles.Between(look.Object.Forward, gunner.Head.Position - look.Position)), .1, 12);
    }

    [Fact]
    public void Nobody_drives_on_while_the_player_looks_into_the_menu()
    {
        var jeep = Begin();
        Play.Frame(240);
        Hub.ReturnToHomeScreen(true);
        Play.Frame(120);
        var halted = jeep.Position;
        Play.Frame(60);
        Assert.Equal(halted, jeep.Position);
        Hub.ReturnToHomeScreen(false);
        Play.Frame(120);
        // At 60 frames to the second, 120 frames at a speed of 22 make about 44 metres.
        Assert.InRange(Vector3.Distance(halted, jeep.Position), 30, 50);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_chase_can_be_left_for_the_story_before_it_begins_and_on_the_way(bool rides)
    {
        App.FindReachability = () => Reachability.LocalNetwork;
        Play.Real(level: "CoastRoad");
        Range.Wait(() => GManager.Current is { isOnMenuOrInLevel: true } && Hub._uiManager.OperationPoint!.GetBelow<SpecialOpsStartView>() != null);
        Loop.Advance(3);
        // On the way he leaves through the settings, before the start with Escape. Both must end
        // on the start screen of another scene, where Enter begins a level.
        if (rides)
        {
            Play.Press(Key.Enter);
            Range.Wait(() => Place == "Wheel");
            Loop.Advance(3);
            Hub.ReturnHomeFromSettings();
        }
        else Play.Press(Key.Escape);
        Range.Wait(() => Scenes.Current.Name != "CoastRoad" && Hub._uiManager.StartScreen.ActiveInScene);
        Loop.Advance(2);
        Play.Press(Key.Enter);
        Range.Wait(() => Hub.IsLevelStarted);
    }
}
