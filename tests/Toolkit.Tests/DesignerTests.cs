/*
 * Checks the parts a scene is put together from: pools and spawners, timers and glides, movement
 * and turning, policies, missions and event names. Each test writes a small scene, runs a frame so
 * that its components are ready, calls one of them and compares the log, places or counts. Many
 * counts of frames sit right at the edge of a duration, with 60 frames to the second, so changing
 * a time in the JSON means changing them too.
 */
using Brindle.Toolkit;
namespace Brindle.Tests;

public class DesignerTests
{
    static T Only<T>() where T : Component => Scenes.Only<T>()!;

    [Fact]
    public void Effects_from_the_pool_return_by_themselves()
    {
        // Two puffs for three points leave Yonder without one. A puff has no Diary and notes
        // through the one of its spawn point, so the names show that it was attached before it was
        // enabled.
        Play.Start("""
            {
              "Pool": { "BWK_ObjectPooler": { "PoolerManagerCenter": "Pool", "itemsToPool": { "objectToPool": "Puff", "amountToPool": 2 } } },
              "Here": { "Diary": {} }, "There": { "at": [5, 0, 0], "Diary": {} }, "Yonder": { "at": [9, 0, 0] },
              "Cannon": { "BWK_Instantiate_Pooler": { "PoolerCenter": "Pool", "SpawnThisObject": "Puff", "SpawnPoint": ["@Here", "@There", "@Yonder"], "ParentSpawnPoint": true } }
            }
            """, files: [("assets/Pool", """{ "BWK_PoolerManagerCenter": {} }"""), ("templates/Puff", """{ "BWK_OnEnableEvent": { "OnEnableEvents": "^Diary.Note" }, "BWK_DestroySelf": { "DestroyTime": 1 } }""")]);
        Play.Frame(2);
        var cannon = Only<BWK_Instantiate_Pooler>();
        // Many more shots than puffs, so each shot after the first depends on those that have
        // returned.
        for (var shot = 0; shot < 20; shot++)
        {
            Play.Heard();
            cannon.SpawnIt();
            Assert.Equal(["Here", "There"], Play.Heard());
            Assert.Equal([0, 5], cannon.SpawnedObject.Where(puff => puff.ActiveInScene).Select(puff => puff.Position.X));
            // The puffs live one second: at frame 59 they are still on, and the next one switches
            // them off without destroying them.
            Play.Frame(59);
            Assert.All(cannon.SpawnedObject, puff => Assert.True(puff.Active));
            Play.Frame();
            Assert.All(cannon.SpawnedObject, puff => Assert.False(puff.Active));
        }
        Assert.Empty(Play.Heard());
    }

    [Fact]
    public void One_part_of_a_thing_is_coloured()
    {
        // Index 1 counts through the models of the lamp and its children, so it means the bulb,
        // even though that is switched off.
        Play.Start("""
            { "Lamp": { "model": "Box", "children": { "Bulb": { "active": false, "model": "Box" } } },
              "Painter": { "BWK_MaterialControl": { "matMesh": "@Lamp", "MaterialIndex": 1, "materialName": "Glow", "Color": "red" } } }
            """, files: ("assets/Box", """{ "ModelAsset": {} }"""));
        Play.Frame();
        var (lamp, bulb) = (Scenes.Named("Lamp")!.Get<Model>()!, Scenes.Named("Lamp")!.Find("Bulb")!.Get<Model>()!);
        Only<BWK_MaterialControl>().ChangeColor();
        Assert.Equal((Color.Black, Color.Parse("red")), (lamp.Glow, bulb.Glow));
        Only<BWK_MaterialControl>().MaterialIndex = 2;  // there is none
        // Passes if an index beyond the last model does not throw.
        Only<BWK_MaterialControl>().ChangeColor();
    }

    [Fact]
    public void A_removal_can_be_cancelled_and_begun_anew()
    {
        Play.Start("""{ "Bomb": { "Diary": {}, "BWK_DestroySelf": { "DestroyTime": 1, "DestroyTotaly": true, "BeforeDestroyed": "Diary.Note" } } }""");
        Play.Frame();
        var bomb = Only<BWK_DestroySelf>();
        bomb.CancelDestroy();
        // Switching off and on must not revive the cancelled countdown; only DestroyStart does
        // that.
        bomb.Object.Active = false;
        bomb.Object.Active = true;
        Play.Frame(90);
        Assert.Empty(Play.Heard());
        bomb.DestroyStart();
        Play.Frame(60);
        Assert.Equal(["Bomb"], Play.Heard());
        // A destroyed component compares equal to null although the variable still holds it.
        Assert.True(bomb == null);
    }

    [Fact]
    public void A_spawner_makes_places_and_removes_copies()
    {
        // With one template in the list and one point, the random choices have a known result.
        Play.Start("""
            { "Nest": { "at": [3, 0, 0], "turn": 90 },
              "Spawner": { "BWK_Instantiate": { "SpawnThisObject": "Bird", "SpawnRandomFromThisList": "Bird", "SpawnPoint": "@Nest", "rotation": true, "ParentSpawnPoint": true } } }
            """, files: ("templates/Bird", "{}"));
        Play.Frame();
        var spawner = Only<BWK_Instantiate>();
        spawner.SpawnIt();
        spawner.SpawnRandomObject();
        spawner.SpawnItInRandomPoint();
        var nest = Scenes.Named("Nest")!;
        Assert.Equal(3, nest.Children.Count);
        Assert.All(nest.Children, bird => Assert.Equal((nest.Position, nest.Rotation), (bird.Position, bird.Rotation)));

        // One copy is already gone when the rest are removed, so RemoveThem must cope with a dead
        // entry in its list.
        spawner.SpawnedObject[1].DestroyNow();
        spawner.RemoveThem();
        // A spawner that is switched off must make nothing, or the nest would not be empty below.
        spawner.Object.Active = false;
        spawner.SpawnIt();
        Play.Frame();
        Assert.Empty(nest.Children);
    }

    [Fact]
    public void A_timer_counts_tells_and_can_repeat()
    {
        Play.Start("""
            { "Clock": { "Diary": {}, "BWK_Timer": { "Timer": 0.05, "Starter": true, "CurrentTimerWithNormalized": "Diary.Note",
              "OnRaiseEvents": "WaitAndRaiseTimer", "StopTimer": "Diary.Note" } } }
            """);
        Play.Frame(4);
        // 0.05 seconds are three frames, noted as thirds. The event at the end starts the timer
        // again, so the fourth frame is the first third of the next round.
        Assert.Equal(["Clock 0.333", "Clock 0.667", "Clock 1", "Clock 0.333"], Play.Heard());
        Only<BWK_Timer>().PauseTimer();
        Play.Frame(4);
        Only<BWK_Timer>().StopTimerFunc();
        // The pause keeps the four frames silent. Stopping tells the elapsed seconds, not the
        // fraction: one frame is 0.017.
        Assert.Equal(["Clock 0.017"], Play.Heard());
    }

    [Fact]
    public void A_number_glides_pauses_and_begins_anew_while_objects_go_on()
    {
        Play.Start("""
            { "Lift": { "Diary": {}, "BWK_Lerp": { "TargetFloat": 10, "LerpTime": 1, "Delay": 0.5, "Easy": "Linear", "MoveThisObject": "", "TargetMovePosition": [0, 4, 0],
              "Start": "Diary.Note('up')", "Completed": "Diary.Note('there')", "Pause": "Diary.Note('halt')" } } }
            """);
        Play.Frame();
        var lift = Only<BWK_Lerp>();
        lift.LerpFloat();
        lift.MoveObject();
        // Half a second of delay and half of the glide bring the number to 5.
        Play.Frame(60);
        lift.PauseLerpFromID();
        Play.Frame(60);
        // Only the number was paused; the object has meanwhile reached its 4.
        Assert.Equal((5, 4), (MathF.Round(lift.CurrentFloat, 3), lift.Position.Y));
        lift.RestartLerp();
        Assert.Equal(0, lift.CurrentFloat);
        // The delay applies again after a restart: 30 frames of waiting and 60 of gliding.
        Play.Frame(90);
        Assert.Equal(10, lift.CurrentFloat);
        // Both glides tell their start, but the restart tells none. The object arrives first, then
        // the number.
        Assert.Equal(["Lift up", "Lift up", "Lift halt", "Lift there", "Lift there"], Play.Heard());
    }

    [Fact]
    public void Things_move_to_others_and_tell_once_when_they_arrive()
    {
        // The ball reaches the first goal in about half a second. At (1, 0, 0) it is about 27
        // degrees from the guard's view, still within his 30.
        Play.Start("""
            {
              "Goal": { "at": [1, 0, 0] },
              "Stone": { "Diary": {}, "BWK_Parabole": { "EndPos": "@Goal", "LerpFinishEvent": "Diary.Note" } },
              "Ball": { "Diary": {}, "BWK_MoveTowerds": { "MovingObject": "", "TargetPosition": "@Goal", "Speed": 2, "ThisTargetArrive": "Diary.Note" },
                "UpdateEvent": "BWK_MoveTowerds.UpdateThis" },
              "Guard": { "Diary": {}, "BWK_AngleCheck": { "Source": "", "Target": "@Ball", "MaxAngle": 30, "MaxDistance": 10,
                "InAngleTrue": "Diary.Note('sees it')", "InAngleFalse": "Diary.Note('lost it')" }, "UpdateEvent": "BWK_AngleCheck.UpdateThis", "at": [0, 0, 2] },
            }
            """);
        Play.Frame();
        Only<BWK_Parabole>().LerpStarter();
        Play.Frame(30);
        var stone = Scenes.Named("Stone")!;
        Assert.Equal(new(.5f, 2, 0), Round(stone.Position));
        // The stone is in mid-flight and must land on the goal's new place. The ball follows it
        // past the guard at Z 2 and so out of his sight.
        Scenes.Named("Goal")!.Position = new(0, 0, 4);
        Play.Frame(120);
        Assert.Equal(new(0, 0, 4), stone.Position);
        Assert.Equal(["Guard sees it", "Ball Ball", "Guard lost it", "Stone"], Play.Heard());
    }

    /// <summary>
    /// Rounds to thousandths so that places can be compared exactly.
    /// </summary>
    static Vector3 Round(Vector3 place) => Vector3.Round(place * 1000) / 1000;

    [Theory]
    [InlineData(30)]
    [InlineData(120)]
    public void A_figure_turns_to_its_target_at_any_frame_rate(int rate)
    {
        Play.Start("""{ "Foe": { "at": [5, 3, 0] }, "Guard": { "BWK_RotateTarget": { "RotateThisObject": "", "_TurnSpeed": 0.5, "Target": "@Foe" } } }""");
        Play.Frame();
        // Half a second at either rate: 15 long frames or 60 short ones. The clock is moved by
        // hand because Play.Frame has a fixed step.
        for (var i = 0; i < rate / 2; i++)
        {
            ((DrivenClock)Time.Clock).Advance(1.0 / rate);
            Loop.Frame();
        }
        // The same few degrees must remain at both rates. The foe stands 3 higher, so a guard who
        // also tilted upwards would be far outside this range.
        Assert.InRange(Angles.Between(Scenes.Named("Guard")!.Forward, Vector3.UnitX), 4, 5);
    }

    [Fact]
    public void A_policy_lets_others_through_or_turns_them_away()
    {
        Play.Start("""{ "Rat": { "tag": "Rat", "layer": "Units", "Diary": {} }, "Policy": { "BWK_Policy": {} } }""", files: ("game", """{ "Layers": ["Default", "Units"] }"""));
        Play.Frame();
        var (rat, policy) = (Scenes.Named("Rat"), Only<BWK_Policy>());
        // The last value says whether a name matches. Units is a layer, so it fails as a tag alone
        // but matches when both are checked; None matches nothing.
        foreach (var (check, names, match) in new[] {
            (CheckTypes.Tag, "Rat", true), (CheckTypes.Tag, "Units", false), (CheckTypes.Tag | CheckTypes.Layer, "Units", true),
            (CheckTypes.Script, "Diary", true), (CheckTypes.None, "Rat", false) })
        {
            (policy.checkType, policy.identifiers) = (check, [names]);
            policy.operation = OperationTypes.Ignore;
            // True means turned away: Ignore turns away what matches, Include what does not.
            Assert.Equal(match, BWK_Policy.Check(rat!, policy));
            policy.operation = OperationTypes.Include;
            Assert.Equal(!match, BWK_Policy.Check(rat!, policy));
        }
        // Without a policy nobody is turned away.
        Assert.False(BWK_Policy.Check(rat!, null));
    }

    [Fact]
    public void A_mission_is_completed_once_and_can_begin_anew()
    {
        Play.Start("""{ "Bomb hunt": { "Diary": {}, "BWK_Mission": { "MissionNumber": 2, "MissionCompleted": "Diary.Note('done')", "MissionIncreased": "Diary.Note", "MissionDecreased": "Diary.Note('back')" } } }""");
        Play.Frame();
        var mission = Only<BWK_Mission>();
        mission.MissionDecrease();
        for (var i = 0; i < 4; i++) mission.MissionIncrease();
        mission.MissionDecrease();
        // The decrease at the start counts, so three increases and not two come before completion.
        // The fourth does not complete the mission again, and the decrease after completion is
        // silent.
        Assert.Equal(["Bomb hunt back", "Bomb hunt", "Bomb hunt", "Bomb hunt", "Bomb hunt done", "Bomb hunt"], Play.Heard());
        mission.ResetMission();
        mission.CancelMissionScript();
        // Once cancelled, the mission no longer counts, so the values of the reset stay.
        mission.MissionIncrease();
        Assert.Equal((0, false), (mission.MissionIncreaserNum, mission.MissionCompletedOk));
    }

    /// <summary>
    /// An empty part ends the name, so the x behind one is dropped; only the first part may be
    /// empty and keeps its colon.
    /// </summary>
    [Theory]
    [InlineData("shop:open", "shop", "open")]
    [InlineData("level:5", "level", "5", "", "x")]
    [InlineData("a:b:c:d:e", "a", "b", "c", "d", "e")]
    [InlineData(":b", "", "b")]
    public void Analytics_names_end_at_their_first_empty_part(string name, string one, string two, string three = "", string four = "", string five = "") =>
        Assert.Equal(name, new BWK_Analytics().FormatEventName(one, two, three, four, five));
}
