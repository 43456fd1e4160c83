/*
 * Plays small clips through an Animator and checks its states, its triggers and the operations
 * that clips call. Start builds a guard with an Ear, and below him a box with the Animator and a
 * lid that the clips move. A call in a clip reaches the Ear on the object above, which writes it
 * to the log, and Play.Heard hands over what was logged since it was last asked. Tests therefore
 * empty it before the part that they count.
 */
namespace Brindle.Tests;

/// <summary>What clips call.</summary>
public sealed class Ear : Component
{
    public void Fire() => Log.Say($"{Object.Name} fires at {Math.Round(Time.Now, 2)}");
    /// <summary>
    /// Tells real time, since the test that uses it stops the game's time.
    /// </summary>
    public void Raise(int index) => Log.Say($"{index} at {Math.Round(Time.Real, 2)}");
}

public class AnimatorTests
{
    const string Clips = """
        { "ClipBook": { "Clips": {
          "rest": { "Loop": true, "Parts": { "Lid": ["0"] } },
          "burst": { "Loop": true, "Length": 0.5, "Calls": ["0 Fire", "0.2 Fire"], "Parts": { "Lid": ["0"] } },
          "open": { "Length": 1, "Calls": ["1 Raise(3)"], "Parts": { "Lid": ["0", "1 up 2 lean 90"] } },
        } } }
        """;

    const string Box = """
        { "AnimatorController": { "Clips": "clips", "Bools": ["Target"], "Triggers": ["Open"], "Layers": { "all": {
          "States": { "rest": "rest", "burst": "burst", "open": "open" },
          "Ways": ["rest -> burst if Target", "burst -> rest if not Target", "rest -> open if Open", "open -> rest at end if Open"],
        } } } }
        """;

    /// <summary>
    /// The fields go into the Animator's JSON as they are, so they need their own quotes. The first
    /// frame enters the first state, and what was heard until then is dropped.
    /// </summary>
    static Animator Start(string fields = "")
    {
        Play.Start($$"""
            { "Guard": { "Ear": {}, "children": { "Box": { "Animator": { "Controller": "box", {{fields}} }, "children": { "Lid": { "at": [0, 1, 0] } } } } } }
            """, files: [("assets/clips", Clips), ("assets/box", Box)]);
        Play.Frame();
        Play.Heard();
        Assert.Empty(Content.Check());
        return Scenes.All<Animator>().Single();
    }

    [Fact]
    public void Clips_call_operations_above_at_their_times_as_long_as_their_state_lasts()
    {
        var animator = Start();
        animator.Set("Target", true);
        Loop.Advance(1.1);
        animator.Set("Target", false);
        Loop.Advance(1);
        // The clip lasts 0.5 s, so each call returns half a second after its last time: 0.22 and
        // 0.72, 0.52 and 1.02. The second that follows without Target adds nothing.
        Assert.Equal(["Guard fires at 0.03", "Guard fires at 0.22", "Guard fires at 0.52", "Guard fires at 0.72", "Guard fires at 1.02"], Play.Heard());

        animator.Set("Target", true);
        // With 60 frames a second, one frame is now 0.67 s of the clip: it passes the calls at 0
        // and 0.2 and, in the next round, the one at 0.5, but not yet the one at 0.7.
        Time.Scale = 40;                                // a frame that passes the whole clip
        Play.Frame();
        Assert.Equal(3, Play.Heard().Length);
    }

    [Fact]
    public void A_trigger_waits_until_a_way_uses_it_and_the_last_call_of_a_clip_comes_once()
    {
        var animator = Start("\"RealTime\": true");
        Time.Scale = 0;
        animator.Set("Target", true);
        Play.Frame();
        // No way out of burst asks for Open, so the trigger stays set.
        animator.Trigger("Open");
        Play.Frame();
        Assert.Equal(("burst", true), (animator.State, animator.Is("Open")));

        // It takes two frames, one for each way: burst to rest, then rest to open, which uses up
        // the trigger. The way back from open asks for Open again, so the box stays open.
        animator.Set("Target", false);
        Play.Frame(2);
        Assert.Equal(("open", false), (animator.State, animator.Is("Open")));
        Play.Heard();
        Loop.Advance(2);
        Assert.Single(Play.Heard());

        var lid = animator.Object.Find("Lid")!;
        // The lid stands at height 1 and the clip's last key lifts it by 2. That key still holds a
        // second after the clip has ended.
        Assert.Equal(3, lid.LocalPosition.Y, .001f);
        Assert.Equal(-90, Angles.Degrees(lid.LocalRotation).X, .1f);
    }

    [Theory]
    [InlineData("'rest -> brust if Target'", "there is no state 'brust'; did you mean 'burst'?")]
    [InlineData("'rest -> burst if Taget'", "there is no parameter 'Taget'; did you mean 'Target'?")]
    [InlineData("'rest to burst'", "'rest to burst' should read like 'aim, walk -> reload in .2 at end if Reload and not Sitting'")]
    public void Mistakes_in_ways_are_told_with_their_place(string way, string message)
    {
        // The mistake takes the place of the fourth way, which begins at column 94 of the third
        // line of Box. Changing the text before it moves the expected place.
        Play.Start("{}", files: [("assets/clips", Clips), ("assets/box", Box.Replace("\"open -> rest at end if Open\"", way.Replace('\'', '"')))]);
        Content.Check();
        Assert.Equal([$"content/assets/box.json:3:94: {message}"], Content.Problems);
    }

    [Fact]
    public void A_new_controller_keeps_the_parameters_that_it_shares_with_the_old_one()
    {
        var animator = Start();
        animator.Set("Target", true);
        // Without a controller nothing plays, but Target has to outlast this second: nobody sets
        // it again before the box returns.
        animator.Controller = null;
        Loop.Advance(1);
        Assert.Empty(Play.Heard());
        animator.Controller = Assets.Get<AnimatorController>("box");
        Play.Frame();
        Assert.Equal("burst", animator.State);
    }

    [Fact]
    public void A_loop_whose_last_key_lies_at_its_end_has_a_place_in_every_frame()
    {
        Play.Start("""{ "Rotor": { "Animator": "turning" } }""", files:
        [
            ("assets/clips", """{ "ClipBook": { "Clips": { "turn": { "Length": 0.45, "Loop": true, "Parts": { "": ["0 up 0 turn 0", ".15 up 1 turn 120 even", ".45 up 0 turn 360 even"] } } } } }"""),
            ("assets/turning", """{ "AnimatorController": { "Clips": "clips", "Layers": { "all": { "States": { "turns": "turn" } } } } }"""),
        ]);
        Play.Frame();
        var rotor = Scenes.All<Animator>().Single().Object;
        // 60 frames go through the clip of 0.45 s more than twice, and 27 of them are just its
        // length, so a frame can fall on the last key. A rotation has length 1 and the height lies
        // between 0 and 1, so the sum stays between 1 and 2; a place that isn't a number would
        // fail too.
        for (var frame = 0; frame < 60; frame++)
        {
            Play.Frame();
            Assert.InRange(rotor.World.Translation.Y + rotor.LocalRotation.Length(), .99f, 2.01f);
        }
    }
}
