/*
 * Sets off explosive barrels by killing them, hitting them or calling Explode, and checks who
 * dies, what mark is left and how often they go off. The chain of barrels is checked right after
 * the blast; the other tests play frames first, because a mark, a countdown or the end of a level
 * needs time to come about.
 */
using Brindle.Game;
namespace Brindle.Tests;

public class BarrelTests
{
    static ExplosiveBarrel Barrel(Vector3 at) => Template.Find("props/explosive barrel")!.Make(at).Get<ExplosiveBarrel>()!;

    /// <summary>One sets off the next, everybody near dies once, friends don't count, and a boss survives.</summary>
    [Fact]
    public void A_row_of_barrels_fells_all_but_a_boss()
    {
        var range = new Range(level: 9);
        Vector3 first = new(14, 0, -8), last = new(14, 0, -15);
        var barrels = new[] { Barrel(first), Barrel((first + last) / 2), Barrel(last) };
        // One guard stands a metre beside the first barrel, one a metre beside the last and one
        // two metres farther out. The barrels are 3.5 metres apart.
        foreach (var (guard, at) in range.Guards.Zip([first, last, last + Vector3.UnitX * 2])) guard.Position = at + Vector3.UnitX;
        EnemyController Add(string template, Vector3 at) => Template.Find(template)!.Make(at).Get<EnemyController>()!;
        var (boss, friend) = (Add("people/boss", last - Vector3.UnitX), Add("people/ally", first - Vector3.UnitX));
        // His goal is where he stands, so he has no reason to run from the blast.
        boss.Get<BossAi>()!.GoTargetPos = boss.Object;
        Play.Frame(2);
        var health = boss._health.HealthAi;
        barrels[0].Get<Toolkit.BWK_Health>()!.Kill();
        // No frame is played after Kill, so the whole chain and its deaths have to happen within
        // that call.
        Assert.All(barrels, barrel => Assert.True(barrel.exploded));
        Assert.All([.. range.Guards, friend], unit => Assert.True(unit._isDead));
        Assert.False(boss._isDead);
        Assert.InRange(boss._health.HealthAi, 1, health - 1);
        Assert.Equal(3, range.Player._TotalKills);
        Assert.Equal("", range.Errors);
    }

    [Theory, InlineData(0, false, "scorched"), InlineData(0, true, "churned"), InlineData(9, false, null)]
    public void A_blast_leaves_its_mark_on_what_is_below(float height, bool flooded, string? mark)
    {
        _ = new Range();
        if (flooded) Scenes.Named("Wood")!.Add<Water>().Position = new(0, .3f, 0);
        Template.Find("shots/explosion")!.Make(new(14, height, -8));
        Play.Frame();
        // SingleOrDefault gives null if there is no mark and throws if there are two, so a blast
        // may leave one at most.
        Assert.Equal(mark, Scenes.All<Toolkit.BWK_DestroySelf>().Select(left => left.Object.Name).SingleOrDefault(name => name is "scorched" or "churned"));
    }

    [Fact]
    public void A_barrel_that_burns_goes_off_once()
    {
        _ = new Range();
        var barrel = Barrel(new(14, 0, -8));
        var explosions = 0;
        (barrel.countdownAfterHit, barrel.countdownEffect) = (true, Template.Find("shots/fire"));
        barrel.OnExplode += () => explosions++;
        barrel.OnHit(barrel.Position, Vector3.UnitZ);
        Play.Frame(90);
        barrel.OnHit(barrel.Position, Vector3.UnitZ);
        Play.Frame(85);
        // 175 frames after the first hit: the second one, at frame 90, must not have hastened the
        // blast.
        Assert.Equal(0, explosions);
        Play.Frame(10);
        // Calling it on a barrel that has gone off must not raise OnExplode again.
        barrel.Explode();
        Play.Frame(200);
        Assert.Equal(1, explosions);
        Assert.DoesNotContain(Scenes.All<Particles>(), effect => effect.Object.Name.StartsWith("fire"));
    }

    /// <summary>Though no shot is fired any more, and whether or not the waypoint waits for the dead. One sees the blast first.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void One_that_burns_can_end_the_level(bool waits)
    {
        var range = Range.Open(""" "Barrel": { "template": "props/explosive barrel", "at": [1, 0, -14], "ExplosiveBarrel": { "countdownAfterHit": true, "countdownTime": 0.1 } } """).Aim();
        range.Player.CurrentPlayerTrigger!.EnemyDeadCheck = waits;
        Scenes.Only<ExplosiveBarrel>()!.OnHit();
        Play.Frame(60);
        // The countdown of 0.1 seconds is only 6 frames, so everybody has long fallen. He still
        // aims and the level is still open; its end comes later.
        Assert.Equal((0, true, false), (Range.Hub._enemyLevelManager.Left, range.Player.IsZoomedIn, Range.Hub.IsLevelCompleted));
        Range.Wait(() => Range.Hub.IsLevelCompleted);
    }
}
