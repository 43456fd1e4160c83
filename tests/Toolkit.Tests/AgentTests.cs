/*
 * Runs state machines written as JSON and checks which state each agent reaches and where it
 * walks. Start builds the usual scene of a tagged player and one guard, stores states, decisions
 * and actions as assets, runs a frame and returns the guard's controller; tests with several
 * agents call Play.Start themselves. Assets refer to each other by file name, so both spellings
 * must agree. Waits are counted in frames, 60 to a second.
 */
using Brindle.Toolkit.Agents;
namespace Brindle.Tests;

public class AgentTests
{
    /// <summary>
    /// Takes the controller's fields as bare JSON without braces, and asset names without their
    /// folder, which is added here.
    /// </summary>
    static StateController Start(string guard, params (string, string)[] assets)
    {
        // The hero stands 20 away, beyond the 10 of the Near decision, so a guard that looks for
        // him begins calm.
        Play.Start($$"""{ "Hero": { "tag": "Player", "at": [0, 0, -20] }, "Guard": { "Diary": {}, "StateController": { {{guard}} } } }""",
            files: [.. assets.Select(asset => ("assets/" + asset.Item1, asset.Item2))]);
        Play.Frame();
        Assert.Empty(Content.Problems);
        return Scenes.Only<StateController>()!;
    }

    [Fact]
    public void An_agent_goes_from_state_to_state_as_its_decisions_say()
    {
        // Each transition names only the branch that leaves the state. Alarmed ends when the hero
        // is no longer near, or after one second by Tired.
        var guard = Start(""" "currentstate": "Calm" """,
            ("Calm", """{ "State": { "transitions": [{ "decision": "Near", "trueState": "Alarmed" }] } }"""),
            ("Alarmed", """{ "State": { "actions": "Turn", "transitions": [{ "decision": "Near", "falseState": "Calm" }, { "decision": "Tired", "trueState": "Calm" }] } }"""),
            ("Near", """{ "DistanceLower": { "LowerDistance": 10 } }"""), ("Tired", """{ "WaitTime": { "WaitTimer": 1 } }"""), ("Turn", """{ "RotatePlayerAction": {} }"""));
        guard.TurnPlayerFunc();
        Play.Frame(10);
        Assert.Equal("Calm", guard.currentstate.Path);

        // At 5 the hero is near. 30 frames are half a second, so Tired has not yet sent the guard
        // back.
        guard.Player!.Position = new(5, 0, 0);
        Play.Frame(30);
        Assert.Equal(("Alarmed", "Calm"), (guard.currentstate.Path, guard.previousState!.Path));
        // The hero now lies along X, so .5 means turned to within 60 degrees of him.
        Assert.InRange(guard.Object.Forward.X, .5f, 1);
        guard.Player.Position = new(50, 0, 0);
        Play.Frame();
        Assert.Equal("Calm", guard.currentstate.Path);
    }

    [Fact]
    public void The_last_transition_wins_and_once_actions_run_once_in_each_state()
    {
        // One character makes One true, which leads to B, and None false, which leads to C. C then
        // throws the guard on to D.
        var guard = Start(""" "currentstate": "A", "StateChange": "Diary.Note('decides')", "Characters": "@Hero" """,
            ("A", """{ "State": { "ActionOnce": "Heal", "transitions": [{ "decision": "One", "trueState": "B" }, { "decision": "None", "falseState": "C" }] } }"""),
            ("B", """{ "State": { "ActionOnce": "Break" } }"""), ("C", """{ "State": { "ActionOnce": "Throw" } }"""),
            ("One", """{ "ListFullCheckDecision": 1 }"""), ("None", """{ "ListEmptyCheckDecision": {} }"""), ("Heal", """{ "ResetHealthAction": {} }"""),
            ("Break", """{ "ResetHealthAction": {} }"""), ("Throw", """{ "ChangeStateAction": "D" }"""), ("D", """{ "State": { "ActionOnce": "Heal" } }"""));
        // B as the previous state shows that both transitions were applied in turn, the later one
        // prevailing.
        Assert.Equal(("D", "B"), (guard.currentstate.Path, guard.previousState!.Path));
        Play.Frame(5);
        Assert.Equal(["Guard decides"], Play.Heard());
    }

    [Fact]
    public void Agents_with_the_same_wait_wait_each_for_himself()
    {
        // Both agents share one Wait asset. Time counted in the asset itself would grow twice a
        // frame and end after about 30 frames.
        Play.Start("""{ "First": { "StateController": { "currentstate": "A" } }, "Second": { "StateController": { "currentstate": "A" } } }""", files: [
            ("assets/A", """{ "State": { "transitions": { "decision": "Wait", "trueState": "B" } } }"""), ("assets/B", """{ "State": {} }"""), ("assets/Wait", """{ "WaitTime": { "WaitTimer": 1 } }""")]);
        Play.Frame(59);
        Assert.All(Scenes.All<StateController>(), agent => Assert.Equal("A", agent.currentstate.Path));
        Play.Frame(3);
        Assert.All(Scenes.All<StateController>(), agent => Assert.Equal("B", agent.currentstate.Path));
    }

    [Fact]
    public void Agents_patrol_wander_and_chase()
    {
        Play.Start("""
            {
              "Ground": { "collider": "box 40 1 40", "at": [0, -1, 0] }, "A": { "at": [4, 0, 0] }, "B": { "at": [-4, 0, 0] }, "Hero": { "tag": "Player", "at": [0, 0, -15] },
              "Guard": { "PathAgent": {}, "StateController": { "currentstate": "Patrol", "wayPointList": ["@A", "@B"] } },
              "Wanderer": { "at": [0, 0, 8], "PathAgent": {}, "StateController": { "currentstate": "Wander" } },
              "Hunter": { "at": [9, 0, -15], "PathAgent": {}, "StateController": { "currentstate": "Chase" } }
            }
            """, files: [
            ("assets/Patrol", """{ "State": { "actions": "Walk" } }"""), ("assets/Walk", """{ "PatrolWithWaitAction": { "WaitTime": [1, 1] } }"""),
            ("assets/Wander", """{ "State": { "actions": "Stroll" } }"""), ("assets/Stroll", """{ "PatrolWithWaitAction": { "WaitTime": [0, 1], "SidePatrolActive": true, "SidePatrolDistLimit": [2, 4] } }"""),
            ("assets/Chase", """{ "State": { "actions": "Run" } }"""), ("assets/Run", """{ "ChaseAction": {} }""")]);
        var (ways, strolls) = (new List<float>(), new List<float>());
        // Samples 800 frames, every third of a second, so the one-second waits at the way points
        // are caught.
        for (var i = 0; i < 40; i++)
        {
            Play.Frame(20);
            ways.Add(Scenes.Named("Guard")!.Position.X);
            strolls.Add(Scenes.Named("Wanderer")!.Position.X);
        }
        Assert.Equal((4, -4), (MathF.Round(ways.Max()), MathF.Round(ways.Min())));
        // The length of a stroll is a range, so only its spread is bounded; Z stays 8 because the
        // wanderer moves sideways.
        Assert.InRange(strolls.Max() - strolls.Min(), 2, 12);
        Assert.Equal(8, Scenes.Named("Wanderer")!.Position.Z, .1f);
        Assert.Equal(0, Scenes.Named("Hunter")!.Position.X, .2f);
    }
}
