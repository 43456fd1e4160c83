/*
 * Tries vans and a jeep with settings that differ from the level's own. Most tests hand their
 * changes to Begin, which applies them while the level is loaded, starts it and returns with the
 * player in the moving jeep. They then call a van or the jeep directly, let frames pass and look
 * at the track follower, the model and the lists of enemies. Events are written to news in the
 * order in which they come, so tests can check that order too.
 */
using Brindle.Game;
namespace Brindle.Tests;

/// <summary>What vans and the jeep can do besides what the coast road asks of them.</summary>
public class VanTests
{
    static GManager Hub => GManager.instance;

    PlayerVehicleController jeep = null!;
    EnemyVanController van = null!, last = null!;
    readonly List<string> news = [];

    /// <summary>What is set up here is so before the level begins. The player sits in the jeep when it returns.</summary>
    void Begin(Action setUp)
    {
        _ = new Range();
        Range.Load("CoastRoad", "Special Ops", 6, () =>
        {
            jeep = Scenes.First<PlayerVehicleController>()!;
            (van, last) = (Scenes.Named("Van")!.Get<EnemyVanController>()!, Scenes.Named("Last van")!.Get<EnemyVanController>()!);
            van.OnVanDeath += () => news.Add("dead");
            jeep.MoveEnd += () => news.Add("rests");
            setUp();
        });
        Hub.AcceptButtonAndStartLevel();
        // The player has to get in first, and the 240 frames after it let the drive settle before
        // a test measures anything.
        Range.Wait(() => Hub._playerManager.CurrentPlayerTrigger is { Vehicle: true });
        Play.Frame(240);
    }

    /// <summary>
    /// Shares run from 0 to 1, so their difference times the length gives metres, positive if the
    /// vehicle is ahead of the jeep. It holds only while both are on the same track.
    /// </summary>
    double Lead(EnemyVanController vehicle) => (vehicle.trackFollower.Share - jeep.trackFollower.Share) * jeep.trackFollower.Track.Length;

    [Fact]
    public void A_van_that_waits_comes_to_the_players_side_and_opens_its_doors()
    {
        Begin(() => van.startWithPlayer = false);
        Assert.False(van.trackFollower.Follows);
        // Put 6 m behind the jeep, so the van has to catch up before it can come alongside.
        van.trackFollower.Put(van.trackFollower.Track, van.trackFollower.Track.Move(jeep.trackFollower.Share, -6));
        van.MoveToPlayerSide();
        Range.Wait(() => van.doorsOpened);
        Play.Frame(60);
        Assert.Equal((true, 22), (van.inPlace, van.trackFollower.Speed));
        // In place means sideOffset metres ahead of the jeep, give or take one.
        Assert.Equal(jeep.sideOffset, Lead(van), 1.0);
        Assert.Contains(van.Enemies, gunner => gunner._animator.Is("CrouchShotVan"));
    }

    [Fact]
    public void Vans_of_no_kind_swerve_as_well()
    {
        var pickup = default(EnemyVanController)!;
        Begin(() =>
        {
            var pattern = new SceneObject("Without a kind") { Active = false };
            pickup = Template.Find("chase/pickup")!.Make(parent: pattern).Get<EnemyVanController>()!;
            pickup.trackFollower.Track = van.trackFollower.Track;
            // Removed while the pattern is still inactive, so the pickup wakes without it and has
            // to swerve by default values.
            pickup.Get<Vehicle>()!.DestroyNow();
            pattern.Active = true;
        });
        pickup.StartSplineFollow();
        Play.Frame(60);
        Assert.NotEqual(0, pickup.vanModel.LocalPosition.X);
    }

    [Fact]
    public void Without_a_crash_a_dying_van_rolls_aside_and_stops()
    {
        Begin(() => van.dieWithCrash = false);
        van.Die();
        Play.Frame(180);
        // The van leaves the track's middle by 5 m and follows it no more, and its death is told
        // only once.
        Assert.Equal((false, "dead", 5), (van.trackFollower.Follows, string.Join(" ", news), MathF.Round(van.vanModel.LocalPosition.X)));
    }

    /// <summary>Good players hit those in it from afar. Whoever comes after it is called all the same.</summary>
    [Fact]
    public void A_van_that_dies_while_the_player_catches_up_stays_where_it_crashed()
    {
        Begin(() => van.OnVanMoveFrontEnd += () => news.Add("reached"));
        van.MoveToPlayerFront();
        Play.Frame(5);
        // The van dies while still on its way. The end of the approach is raised nevertheless,
        // since others may be waiting for it, but the wreck must neither drive on nor count as in
        // place.
        van.Die();
        Range.Wait(() => news.Contains("reached"));
        Play.Frame(60);
        Assert.Equal((false, false, "dead reached"), (van.trackFollower.Follows, van.inPlace, string.Join(" ", news)));
    }

    [Fact]
    public void Vans_stop_at_their_end_and_let_people_out()
    {
        Begin(() => (last.stopAtEnd, last.spawnEnemiesAtEnd) = (true, true));
        // Just short of .9, where vehicles stop that are to stop at the end, so the test needn't
        // drive the whole track.
        last.trackFollower.Put(last.trackFollower.Track, .899);
        var before = Hub._enemyLevelManager._allEnemyList.Count;
        Range.Wait(() => last.IsVehicleReachToEnd);
        Play.Frame(60);
        // Three people get out, and each has to be entered in the level's list.
        Assert.Equal((false, before + 3), (last.trackFollower.Follows, Hub._enemyLevelManager._allEnemyList.Count));
        Assert.InRange(last.trackFollower.Share, .9, .91);
    }

    /// <summary>They count from the level's start, so it could never be won without them.</summary>
    [Theory, InlineData(true, 0), InlineData(false, 3)]
    public void Those_who_wait_in_any_van_get_out_of_its_wreck_or_die_in_it(bool getOut, int died)
    {
        Begin(() =>
        {
            (van.SpawnEnemies, van.spawnEnemiesAtEnd, van.dieWithCrash) = (getOut, !getOut, false);
            (van.enemySpawnerVehicles, van.SpawnPoint, van.CoverPoints) = (last.enemySpawnerVehicles, last.SpawnPoint, last.CoverPoints);
        });
        // Taken after the start, so only what the wreck changes is counted. Either three more are
        // in the list and no kill is added, or the list stays as it was and three kills are.
        var (before, kills) = (Hub._enemyLevelManager._allEnemyList.Count, Hub._playerManager._TotalKills);
        van.Die();
        Play.Frame(240);
        Assert.Equal((before + 3 - died, kills + died), (Hub._enemyLevelManager._allEnemyList.Count, Hub._playerManager._TotalKills));
    }

    [Fact]
    public void The_jeep_can_stop_near_the_end_of_its_track_where_the_player_gets_out()
    {
        Begin(() => jeep.stopAtEnd = true);
        // A short way before the stop at .9. The jeep has to rest there first; only then does the
        // player change to the exit trigger.
        jeep.trackFollower.Put(jeep.trackFollower.Track, .88);
        Range.Wait(() => news.Contains("rests"));
        Assert.Equal(.9, jeep.trackFollower.Share, .001);
        Range.Wait(() => Hub._playerManager.CurrentPlayerTrigger == jeep.ExitTrigger);
    }

    [Fact]
    public void It_can_drive_up_without_the_player()
    {
        _ = new Range();
        Range.Load("CoastRoad", "Special Ops", 6);
        jeep = Scenes.First<PlayerVehicleController>()!;
        // The level is loaded but not started, so nobody sits in the jeep. A stop at a twentieth
        // of the track keeps the drive short.
        jeep.stopPercent = .05f;
        jeep.DummyStartMove();
        Play.Frame(60);
        Assert.True(jeep.trackFollower.Follows);
        Range.Wait(() => !jeep.trackFollower.Follows);
        Assert.Equal(.05, jeep.trackFollower.Share, .001);
    }

    [Fact]
    public void A_level_can_begin_in_the_jeep()
    {
        _ = new Range();
        Range.Load("Range", set: () =>
        {
            Hub._playerManager.StartPoint = new("StartPoint");
            // The way stays inactive until the jeep has its track and knows that it starts with
            // the player; switched on earlier, it would wake without them.
            var way = new SceneObject("Way") { Active = false };
            var track = way.Add<Track>(track => track.Points = [new(40, 0, 0), new(40, 0, -900)]);
            jeep = Template.Find("chase/jeep")!.Make(parent: way).Get<PlayerVehicleController>()!;
            (jeep.startPlayerInVehicle, jeep.trackFollower.Track) = (true, track);
            way.Active = true;
            // The jeep's trigger is the level's only one, so the player's way begins in the
            // vehicle.
            Hub._enemyLevelManager._playerTrigger = [jeep.playerTrigger];
        });
        Hub.AcceptButtonAndStartLevel();
        Range.Wait(() => jeep.trackFollower.Speed == jeep.moveSpeed);
        Play.Frame(60);
        var player = Hub._playerManager;
        // After a second at full speed he must still be at his seat, so he is carried along and
        // not left behind.
        Assert.InRange(Vector3.Distance(player.Position, jeep.playerTrigger.Position), 0, .1f);
        Assert.Equal(("drive", jeep.playerTrigger), (player._animator!.State, player.CurrentPlayerTrigger));
    }
}
