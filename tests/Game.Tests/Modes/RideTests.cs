/*
 * Lets a player's vehicle chase two motorcycles along a straight track and checks who can be hit,
 * how fast the ride goes and where the camera looks. The constructor builds track, crash points,
 * bikes and ride in this order, because the ride is given the finished bikes, and then starts them
 * all. Each test goes on from there, mostly by waiting until a bike is in place. Bikes are fought
 * in turn, and the end of one has to bring the ride to the next.
 */
using Brindle.Game;
using Brindle.Toolkit;
namespace Brindle.Tests;

/// <summary>A ride behind two motorcycles, put together on the shooting range.</summary>
public class RideTests
{
    static GManager Hub => GManager.instance;

    readonly VehicleMoveController ride;
    readonly VehicleMoveController[] bikes;
    readonly AimConstraint view;

    static VehicleSettings Settings(VehicleMoveController vehicle) => vehicle.vehicleSettings;
    static EnemyController Rider(VehicleMoveController bike) => bike.Object.GetBelow<EnemyController>()!;
    /// <summary>
    /// A rider counts as a target only while a collider tagged as head is enabled, so this tells
    /// whether his bike's turn has come.
    /// </summary>
    static bool CanBeHit(VehicleMoveController bike) => Rider(bike).Object.GetAllBelow<Collider>().Exists(zone => zone.Enabled && zone.Object.Tag == "EnemyHead");

    public RideTests()
    {
        _ = new Range();
        var track = new SceneObject("Track").Add<Track>(track => track.Points = [new(40, 0, 0), new(40, 0, -2000)]);
        // The crash points stand every 20 m, 6 m beside the track, so a bike without its rider
        // finds one soon wherever it falls.
        for (var z = -30; z > -1500; z -= 20) new SceneObject("Crash") { Tag = "CrashPoint", Layer = 10, Position = new(46, 0, z) }.Add<Collider>(zone => (zone.Shape, zone.Trigger) = (new(ShapeKind.Sphere, new(.5f)), true));
        bikes = [.. Enumerable.Range(1, 2).Select(next => Bike(track, next))];
        (ride, view) = Ride(track);
        Play.Frame(2);
        ride.StartSplineFollow();
        ride.StartAllAssignedVehicle();
    }

    static VehicleMoveController Bike(Track track, int next)
    {
        // Built below an inactive object, so that track, starting point and health are set before
        // the components wake. Switching it on comes last for that reason.
        var pattern = new SceneObject("Bike") { Active = false };
        var bike = Template.Find("chase/bike")!.Make(parent: pattern).Get<VehicleMoveController>()!;
        bike.trackFollower.Track = track;
        // The bikes start at 55 and 80, so the first in the list is also the first that the ride
        // meets.
        bike.trackFollower.StartsAt = 30 + next * 25;
        (bike.SelectedTargetIndex, bike.MoveCameraNextTargetAfterDead) = (next, true);
        var model = bike.Object.Find("Model")!;
        var settings = model.Get<VehicleSettings>()!;
        settings._VehicleCameraTrackPoint = model;
        settings._KillAllEnemiesWhenDestroyed = true;
        settings._health = model.Add<BWK_Health>(health => (health.Diffuculty, health.ResetOnStart) = (Assets.Get<BWK_Diffuculty>("Difficulty")!, false));
        pattern.Active = true;
        return bike;
    }

    (VehicleMoveController, AimConstraint) Ride(Track track)
    {
        var item = new SceneObject("Ride") { Active = false };
        var model = new SceneObject("Model", item);
        var view = new SceneObject("View", item).Add<AimConstraint>();
        view.Object.Add<VehicleAutoTargetCam>(cam => cam.aimConstraint = view);
        model.Add<VehicleSettings>(settings => settings._VehicleChildAnim = model);
        var follower = item.Add<TrackFollower>(follower => follower.Track = track);
        var ride = item.Add<VehicleMoveController>(ride => (ride.trackFollower, ride.IsPlayer, ride._EnemyVehicleMoveController) = (follower, true, bikes));
        item.Active = true;
        return (ride, view);
    }

    [Fact]
    public void The_player_catches_up_with_one_after_the_other()
    {
        Play.Frame(110);
        Assert.Equal((20, false), (ride.trackFollower.Speed, CanBeHit(bikes[0])));
        // The ride speeds up to close the gap and drops back to 20 once the bike is in place.
        Range.Wait(() => ride.trackFollower.Speed > 25);
        Range.Wait(() => bikes[0].inPlace);
        Assert.InRange(Vector3.Distance(ride.Position, bikes[0].Position), 10, ride.frontOffset);
        Assert.Equal((20, true, false), (ride.trackFollower.Speed, CanBeHit(bikes[0]), CanBeHit(bikes[1])));

        Rider(bikes[0]).Finish(default, default);
        Range.Wait(() => bikes[0].IsReachedCrashPoint);
        bikes[0].StartSplineFollow();                   // too late for a wreck
        Range.Wait(() => bikes[1].inPlace);
        Assert.False(bikes[0].trackFollower.Follows);
        Play.Frame(120);
        // The camera's weight has moved wholly from the first bike to the second; the 120 frames
        // give it time to do so.
        Assert.Equal([0, 1], view.Sources.Select(source => source.Weight));
        Assert.True(CanBeHit(bikes[1]));
    }

    [Fact]
    public void A_vehicle_that_is_shot_to_pieces_takes_its_riders_along()
    {
        Range.Wait(() => bikes[0].inPlace);
        var (settings, kills) = (Settings(bikes[0]), Hub._playerManager._TotalKills);
        // 119 of these 120 points leave the vehicle whole, and the last one destroys it. The
        // rider's death then counts as one kill for the player.
        Assert.Equal(2 * 2 * 30, settings._health!.HealthAi);                    // on the second level
        settings._health.HealthDecrease(119);
        Assert.Equal((false, kills), (settings._isVehicleShot, Hub._playerManager._TotalKills));
        settings._health.HealthDecrease(1);
        Assert.Equal((true, true, kills + 1), (settings._isVehicleShot, Rider(bikes[0])._isDead, Hub._playerManager._TotalKills));
        Range.Wait(() => bikes[1].inPlace);
    }

    [Fact]
    public void Who_falls_out_of_turn_keeps_nobody_else_from_being_fought()
    {
        Play.Frame(150);
        // The second rider dies before his turn. The ride must neither wait for him nor pass over
        // the first bike, which has to become a target as usual.
        Rider(bikes[1]).Finish(default, default);
        Range.Wait(() => bikes[0].inPlace);
        Assert.Equal((20, true), (ride.trackFollower.Speed, CanBeHit(bikes[0])));
    }
}
