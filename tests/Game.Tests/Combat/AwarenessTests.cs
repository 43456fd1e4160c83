/*
 * Places a sentry at a fixed post, lets something happen and reads from his enabled components
 * whether he does nothing, looks or fights. Further tests follow a sitting sentry, a patrol and a
 * fugitive who runs in steps. Each test makes its Range first and then places people in it by
 * template. Delays are counted in played frames, 60 to a second.
 */
using Brindle.Game;
namespace Brindle.Tests;

/// <summary>What wakes those who know of nothing, and what they do then.</summary>
public class AwarenessTests
{
    enum Does { Nothing, Looks, Fights }

    static readonly Vector3 post = new(0, 0, -16);

    /// <summary>
    /// Fighting is asked first, so he counts as fighting even if the component for looking is still
    /// enabled.
    /// </summary>
    static Does State(EnemyController sentry) =>
        sentry.Get<GoPointAndShot>()!.Enabled ? Does.Fights : sentry.Get<GoBodyAndSuprise>()!.Enabled ? Does.Looks : Does.Nothing;

    static EnemyController Sentry(string template = "people/sentry")
    {
        var sentry = Template.Find(template)!.Make(post).Get<EnemyController>()!;
        sentry.Get<GoBodyAndSuprise>()!.AlarmStart = true;
        return sentry;
    }

    /// <summary>Where somebody falls, in metres and degrees from where the sentry looks, and whether a wall stands between.</summary>
    [Theory]
    [InlineData(9, 40, false, "Looks"), InlineData(9, 50, false, "Nothing"), InlineData(11.5f, 0, false, "Nothing"), InlineData(9, 0, true, "Nothing")]
    public void Bodies_are_noticed_when_they_are_seen(float distance, float angle, bool wall, string does)
    {
        var range = new Range();
        var sentry = Sentry();
        var body = range.Guards[0];
        // Angle 0 is straight ahead along -Z. At 9 metres he notices a body at 40 degrees but not
        // at 50; a wall, if any, is put half way.
        body.Position = post + Vector3.Transform(-Vector3.UnitZ * distance, Angles.Turn(angle));
        if (wall) Template.Find("props/container")!.Make(post - Vector3.UnitZ * distance / 2);
        // Somebody on his feet at the same place must not disturb him; only the fall may.
        Play.Frame(150);
        Assert.Equal(Does.Nothing, State(sentry));
        body.Finish(default, body.Head.Position);
        Play.Frame(150);
        Assert.Equal(does, $"{State(sentry)}");
        // Rows that expect nothing are done here. The rest follows the one who looks until he
        // fights, having raised the alarm exactly once.
        if (does != "Looks") return;

        var alarms = 0;
        GoBodyAndSuprise.AlarmStartedEvent += () => alarms++;
        Range.Wait(() => State(sentry) == Does.Fights);
        Assert.Equal((1, true), (alarms, range.Player.IsAlarmStarted));
        Assert.InRange(Vector3.Distance(sentry.Position, body.Head.Position), 0, 3.5f);
    }

    /// <summary>What happens, whom to, after how many seconds he fights (0: never), and whether all others are warned by it.</summary>
    [Theory]
    [InlineData("a wound", "sentry", .5, true), InlineData("the alarm", "sentry", .02, false), InlineData("a camera", "sentry", .02, false), InlineData("a door", "sentry", 1.5, false)]
    [InlineData("a wound that he looks into", "sentry", 3, true), InlineData("the alarm", "captor", 0, false), InlineData("a door", "captor", 0, false)]
    [InlineData("a bullet beside him", "sentry", 3, true)]
    public void Noise_and_wounds_wake_them(string what, string whom, double after, bool warns)
    {
        var range = new Range(level: 9);
        var sentry = Sentry("people/" + whom);
        sentry.Get<Decisions>()!.Enabled = sentry.Get<Decisions>()!.HearDoor = true;
        Play.Frame(30);
        switch (what)
        {
            case "a wound" or "a wound that he looks into":
                // Tells the two wounds apart: with this set he takes 3 seconds until he fights,
                // without it half a second.
                sentry.Get<Decisions>()!.WhenTakeDamageWakeEnemy = what != "a wound";
                sentry.GetDamage(default, default, 1);
                break;
            case "the alarm": GoBodyAndSuprise.TriggerAlarmStartedEvent(); break;
            case "a camera": Template.Find("level/security camera")!.Make(new(0, 2, 0)).Get<AlarmDetector>()!.AlarmStarter(); break;
            case "a bullet beside him": PlayerManager.BulletHeard.Raise(default, sentry.Head.Position * 2, 1); break;
            case "a door": PlayerManager.DoorKickEvent.Raise(); break;
        }
        var frames = 0;
        for (; State(sentry) != Does.Fights && frames < 200; frames++) Play.Frame();
        // 3 seconds are 180 frames, give or take 2, which fits under the limit of 200. For 0 the
        // count has to be exactly 200: the loop ran out and he did not fight.
        Assert.InRange(frames, after == 0 ? 200 : after * 60 - 2, after == 0 ? 200 : after * 60 + 2);
        Assert.Equal(warns, range.Player.IsAlarmStarted);
    }

    /// <summary>So many metres beside him, into the air or through a pane.</summary>
    [Theory]
    [InlineData(1.3f, false, "Looks"), InlineData(3, false, "Nothing"), InlineData(3, true, "Looks"), InlineData(5.5f, true, "Nothing")]
    public void Shots_that_miss_him_make_him_look_when_they_are_near(float aside, bool pane, string does)
    {
        var range = new Range();
        var sentry = Sentry();
        var place = post + new Vector3(-aside, 1.5f, 0);
        if (pane) Template.Find("props/large window")!.Make(place with { Y = 0 });
        range.Shoot(place);
        // The shot counter guards the rows that expect nothing: they would also hold if no shot
        // had been fired.
        Assert.Equal((true, does), (range.Player._TotalShot > 0, $"{State(sentry)}"));
    }

    [Fact]
    public void Who_sits_stands_up_and_fights_with_a_pistol()
    {
        _ = new Range();
        var sitting = Template.Find("people/sentry")!.Make(post).Get<EnemyController>()!;
        sitting._startAnimationType = EnemyController.StartAnimationType.Sitting;
        Play.Frame(30);
        Assert.False(sitting._autoAssigner!.Pistol!.ActiveInScene || sitting._autoAssigner.Rifle!.ActiveInScene);
        sitting.Get<GoBodyAndSuprise>()!.Enabled = true;
        Play.Frame(200);
        Assert.True(State(sitting) == Does.Fights && sitting._animator["Sitting"] == 0 && sitting._agent.Enabled);
    }

    [Fact]
    public void Rounds_lead_from_point_to_point_with_a_pause_at_each()
    {
        _ = new Range();
        Vector3[] points = [post, post + Vector3.UnitX * 3, post - Vector3.UnitZ * 3];
        var sentry = Template.Find("people/sentry")!.Make(post).Get<EnemyController>()!;
        var patrol = sentry.Get<Patrol>()!;
        patrol.points = [.. points.Select(point => new SceneObject("Point") { Position = point })];
        patrol.GotoNextPoint();
        var visits = new List<int>();
        for (var frame = 0; frame < 60 * 40; frame++)
        {
            Play.Frame();
            var here = Array.FindIndex(points, point => Vector3.Distance(point, sentry.Position) < .3f);
            // Only a change of point is noted, so a pause gives one entry however many frames it
            // lasts; the default of -1 lets the first point count.
            if (here >= 0 && visits.LastOrDefault(-1) != here) visits.Add(here);
        }
        Assert.Equal([0, 1, 2, 0, 1, 2], visits.Take(6));
    }

    /// <summary>He runs when his health falls into a step's range; meanwhile nothing hurts him, and he blocks the place that he runs to.</summary>
    [Fact]
    public void Fugitives_run_step_by_step()
    {
        PlayerTrigger next = null!;
        // The callback sets next while the range is being made, so it is there when the first step
        // below refers to it.
        var range = new Range(_ => next = Range.AddWaypoint(new(4, 0, -4), waypoint => waypoint.EnemyDeadCheck = true), level: 9);
        var fugitive = Template.Find("people/fugitive")!.Make(new(0, 0, -20)).Get<EnemyController>()!;
        SceneObject Place(Vector3 at) => new("Place") { Position = at };
        // The ranges are percentages of his health: the first hit of 40 leaves 60, within 40 to
        // 70, and the last one leaves 20, within 0 to 30.
        fugitive.Get<RunAway>()!.progressMoves =
        [
            new() { MinMax = new(40, 70), MovePoint = Place(new(8, 0, -20)), AddMeDeadListOfPlayerTrigger = next },
            new() { MinMax = new(0, 30), MovePoint = Place(new(8, 0, -30)), KillSelfWhenReachedPoint = true },
        ];
        Play.Frame(2);
        fugitive.SetHealthAndDamage();
        void Hurt(float share) => fugitive.GetDamage(default, default, (int)(fugitive._health.Max * share));

        Hurt(.4f);
        var health = fugitive._health.HealthAi;
        Play.Frame(30);
        // Comes while he still runs. If it counted, 10 percent would be left and the second step
        // would be due.
        Hurt(.5f);
        Assert.Equal(health, fugitive._health.HealthAi);
        Range.Wait(() => !fugitive.IsDisabledDamage);
        // His entry in the list is what blocks the waypoint, which has EnemyDeadCheck set; it has
        // to be gone once he is dead.
        Assert.Contains(fugitive, next.DeadList);
        Play.Frame(600);
        Assert.InRange(Vector3.Distance(fugitive.Position, new(8, 0, -20)), 0, 1.5f);       // and fights on from there

        Hurt(.4f);
        // The variable is not assigned again, so this can hold only because a destroyed component
        // compares equal to null.
        Range.Wait(() => fugitive == null);
        Assert.Equal(1, range.Player._TotalKills);
        Assert.Empty(next.DeadList);
        Assert.Equal("", range.Errors);
    }
}
