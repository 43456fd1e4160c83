/*
 * Checks what moves the view: the CameraRig that follows the live VirtualCamera, the SoftTurn that
 * trails a body, and the LookControl that turns with the mouse. Each test describes a scene in
 * JSON, runs frames and compares positions and angles, often frame by frame, since a jerk shows
 * only between two of them. Where the frame rate matters, the test advances the DrivenClock itself
 * and calls Loop.Frame, instead of Play.Frame. Input and Time are static, so tests set what they
 * need of them after the scene has started.
 */
namespace Brindle.Tests;

public class CameraTests
{
    [Fact]
    public void The_rig_goes_over_to_the_live_camera_without_a_jerk()
    {
        Play.Start("""
            {
              "Eye": { "tag": "MainCamera", "Camera": {}, "CameraRig": { "Blend": 0.5 } },
              "Cart": { "children": { "Riding": { "at": [0, 2, 0], "VirtualCamera": { "FieldOfView": 60 } } } },
              "Low": { "at": [50, 0, 0], "VirtualCamera": { "Priority": 1 } },
              "Aim": { "active": false, "at": [0, 2, -3], "turn": 90, "VirtualCamera": { "FieldOfView": 20 } },
              "Crash": { "active": false, "at": [9, 9, 9], "VirtualCamera": { "Priority": 20 } },
            }
            """);
        Play.Frame();
        // Aim and Crash are found by their place among the roots, so an object added before them
        // in the JSON shifts these numbers.
        var (rig, camera, cart, aim, crash) = (Scenes.First<CameraRig>()!, Camera.Main!, Scenes.Named("Cart")!, Scenes.Current.Roots[3], Scenes.Current.Roots[4]);
        // Riding is live although Low has a priority of 1, so a camera that names none ranks above
        // that. The first camera is taken at once, without a blend.
        Assert.Equal((new Vector3(0, 2, 0), 60, false), (camera.Position, camera.FieldOfView, rig.Blending));

        cart.MoveTo(new(6, 0, 0), seconds: 2).With(Ease.Linear);
        var (before, steps) = (camera.Position, new List<float>());
        for (var frame = 0; frame < 60; frame++)
        {
            // A blend takes half a second, 30 frames, so the changes at 30 and 36 each come in the
            // middle of one that is still running.
            if (frame is 20 or 30 or 36) aim.Active = frame != 30;              // aims, thinks better of it, aims again
            Play.Frame();
            steps.Add(Vector3.Distance(before, camera.Position));
            before = camera.Position;
        }
        // Compares each step with the one before it, which shows a sudden change of speed, not
        // speed itself: the cart alone moves the camera by 0.05 a frame. The first step is left
        // out, as the cart only sets off there.
        var jerk = steps.Skip(2).Zip(steps.Skip(1), (next, last) => MathF.Abs(next - last)).Max();
        Assert.InRange(jerk, 0, .04f);
        Assert.Equal(rig.Live, aim.Get<VirtualCamera>());
        // The last blend began at frame 36 and needs 30 frames, so it is still running when the
        // loop ends at 60.
        Play.Frame(20);
        Assert.Equal((new Vector3(0, 2, -3), 20, 90), (camera.Position, camera.FieldOfView, MathF.Round(Angles.Degrees(camera.Rotation).Y)));

        // Without a blend the rig cuts: one frame is enough to go to Crash, whose priority is
        // higher, and one to return when it is destroyed.
        rig.Blend = 0;
        crash.Active = true;
        var shot = camera.Position;
        Assert.Equal(new Vector3(0, 2, -3), shot);                              // until it is drawn, nothing has changed
        Play.Frame();
        Assert.Equal(new Vector3(9, 9, 9), camera.Position);
        crash.DestroyNow();
        Play.Frame();
        Assert.Equal(new Vector3(0, 2, -3), camera.Position);
    }

    [Fact]
    public void A_wall_brings_the_camera_nearer_and_lets_it_back_slowly()
    {
        Play.Start("""
            {
              "Eye": { "tag": "MainCamera", "Camera": {}, "CameraRig": {} },
              "Man": { "collider": "box .5 2 .5", "children": { "Head": { "at": [0, 1.5, 0] }, "Behind": { "at": [0, 1.5, 4], "VirtualCamera": { "Watches": "@Head" } } } },
              "Wall": { "at": [0, 0, 2.05], "collider": "box 9 3 .1" },
            }
            """);
        Play.Frame(2);
        // The near side of the wall is at 2.05 - 0.05 = 2, and the camera keeps 0.25 away from it.
        // The man's own box, which encloses the head, must not hold it back.
        Assert.Equal(1.75f, Camera.Main!.Position.Z, .01);
        Scenes.Named("Wall")!.Active = false;
        Play.Frame();
        // After one frame it has set off but not jumped; it takes the next 60 to get back to 4.
        Assert.InRange(Camera.Main.Position.Z, 1.76f, 1.9f);
        Play.Frame(60);
        Assert.Equal(4, Camera.Main.Position.Z, .01);
    }

    [Fact]
    public void At_a_corner_the_camera_swings_to_the_free_side_and_keeps_him_near_the_middle()
    {
        Play.Start("""
            {
              "Eye": { "tag": "MainCamera", "Camera": {}, "CameraRig": {} },
              "Head": { "at": [0, 1.5, 0] },
              "Behind": { "at": [0, 1.5, 4], "VirtualCamera": { "Watches": "@Head", "Swings": true } },
              "Corner": { "at": [2.6, 0, 2], "collider": "box 6 3 .1" },
            }
            """);
        // The wall reaches from x = -0.4 to 5.6, across the straight line from the head to the
        // camera, so the short way round is to the left.
        Play.Frame(60);
        var (camera, head) = (Camera.Main!, Scenes.Named("Head")!);
        Assert.Equal(4, Vector3.Distance(camera.Position, head.Position), .3);
        Assert.Null(Physics.Line(head.Position, camera.Position));
        Assert.InRange(Angles.Between(camera.Object.Forward, head.Position - camera.Position), 0, 15);
    }

    [Theory]
    [InlineData(2.1f, 9, -1)]                           // a booth to his right: it leaves room for the view
    [InlineData(1.9f, -1.9f, 0)]                        // an alley: it stays in the middle
    public void What_stands_beside_his_way_doesnt_fill_the_view(float right, float left, float aside)
    {
        Play.Start($$"""
            {
              "Eye": { "tag": "MainCamera", "Camera": {}, "CameraRig": {} },
              "Head": { "at": [0, 1.5, 0] },
              "Behind": { "at": [0, 1.5, 4], "VirtualCamera": { "Watches": "@Head", "Swings": true } },
              "Right": { "at": [{{right}}, 0, 1], "collider": "box 3 3 3" },
              "Left": { "at": [{{left}}, 0, 1], "collider": "box 3 3 3" },
            }
            """);
        // The boxes reach 1.5 to each side of their middle. At 2.1 the right one begins at 0.6 and
        // the left one is far off, so the camera moves a metre left. At 1.9 and -1.9 both begin
        // 0.4 from the middle, and there is no better side.
        Play.Frame(60);
        Assert.Equal(aside, Camera.Main!.Position.X, .2);
    }

    [Fact]
    public void Behind_somebody_who_turns_at_once_the_view_turns_softly_at_any_frame_rate()
    {
        // Both rates have to give the same angle after half a second, to three decimals.
        Assert.Equal(Follow(30), Follow(144), 3);

        static float Follow(int rate)
        {
            Play.Start("""{ "Man": { "children": { "Softly": { "SoftTurn": {} } } } }""");
            Play.Frame();
            var (man, softly) = (Scenes.Named("Man")!, Scenes.Named("Softly")!);
            man.Rotation = Angles.Turn(170);
            var (turned, speed, half) = (0f, 0f, 0f);
            for (var frame = 0; frame < rate * 4; frame++)
            {
                ((DrivenClock)Time.Clock).Advance(1.0 / rate);
                Loop.Frame();
                var (now, before) = (Angles.Degrees(softly.Rotation).Y, turned);
                // The speed may change by 6000 / rate degrees a second from one frame to the next:
                // 200 at 30 frames a second, 41.7 at 144. That is the same acceleration at both.
                Assert.InRange(MathF.Abs((now - before) * rate - speed), 0, 6000f / rate);
                (turned, speed) = (now, (now - before) * rate);
                Assert.InRange(speed, -1, 81);
                // This frame completes half a second: the 15th of 30, or the 72nd of 144.
                if (frame == rate / 2 - 1) half = now;
            }
            Assert.Equal(170, turned, .5);
            return half;
        }
    }

    [Fact]
    public void Behind_somebody_who_goes_round_his_cover_the_view_stays_calm()
    {
        Play.Start("""
            {
              "Ground": { "at": [0, -3, 0], "collider": "box 40 3 40" },
              "Cover": { "at": [0, 0, 4], "collider": "box 3 1 .5" },
              "Man": { "at": [0, 0, 5], "PathAgent": { "Speed": 5 }, "children": { "Softly": { "SoftTurn": {} } } },
            }
            """);
        Play.Frame();
        var (man, softly) = (Scenes.Named("Man")!, Scenes.Named("Softly")!);
        man.Get<PathAgent>()!.Destination = new(0, 0, -12);
        var (body, view) = (0f, 0f);
        for (var frame = 0; frame < 240; frame++)
        {
            Play.Frame();
            body = MathF.Max(body, MathF.Abs(Angles.Degrees(man.Rotation).Y));
            view = MathF.Max(view, MathF.Abs(Angles.Degrees(softly.Rotation).Y));
        }
        // He has to turn by 50 degrees at least, or he didn't go round the cover and a calm view
        // would prove nothing.
        Assert.InRange(body, 50, 180);
        Assert.InRange(view, 0, 20);
    }

    [Fact]
    public void After_a_break_one_looks_as_far_as_before_from_where_the_head_is_then()
    {
        Play.Start("""{ "Head": { "turn": 10, "LookControl": { "WidestYaw": 60 } } }""");
        Play.Frame();
        var look = Scenes.First<LookControl>()!;
        Input.Captured = true;
        // The limit is 60 to each side of where the head stood: 10 + 60 = 70. The second round
        // must give 70 again, not 130, as nobody but the control has turned the head. Turned to 90
        // by others, it gets a new middle, and 90 + 60 = 150 stays in the last round.
        foreach (var (turned, widest) in (ReadOnlySpan<(float?, float)>)[(null, 70), (null, 70), (90, 150), (null, 150)])
        {
            look.Enabled = false;
            Play.Frame();
            if (turned is { } by) look.Object.LocalRotation = Angles.Turn(by);
            look.Enabled = true;
            Input.MoveBy(new(-900, -900));
            Play.Frame(20);
            Assert.Equal((-60f, widest), (MathF.Round(Angles.Degrees(look.Rotation).X), MathF.Round(Angles.Degrees(look.Rotation).Y)));
        }
    }

    [Fact]
    public void Whoever_was_turned_away_and_back_looks_ahead_again()
    {
        Play.Start("""{ "Head": { "LookControl": {} } }""");
        Play.Frame();
        var look = Scenes.First<LookControl>()!;
        (look.Yaw, look.Yaw) = (5, 0);
        // The second turn takes back the first, so the middle has to be 0 again. If it had stayed
        // at 90, a yaw of 5 would look to 95.
        foreach (var turn in (ReadOnlySpan<float>)[90, 0])
        {
            look.Enabled = false;
            look.Object.LocalRotation = Angles.Turn(turn);
            look.Enabled = true;
        }
        look.Yaw = 5;
        Assert.Equal(5, Angles.Degrees(look.Rotation).Y, .01);
    }

    [Fact]
    public void Looking_around_doesnt_depend_on_the_frame_rate()
    {
        Turn(144, 1);
        Turn(30, 1);
        Turn(60, scale: 0);

        // A mouse tells 125 times a second how far it went: 300 pixels in all.
        static void Turn(int rate, float scale)
        {
            Play.Start("""{ "Head": { "turn": 10, "LookControl": { "WidestYaw": 60 } } }""");
            Play.Frame();
            var (look, told, most) = (Scenes.First<LookControl>()!, 0, 0f);
            (Input.Captured, Time.Scale) = (true, scale);
            for (var frame = 1; frame <= rate; frame++)
            {
                // Hands over as many moves as the mouse has told by the end of this frame. At 144
                // frames a second some frames get none, at 30 they get four or five.
                for (; told < Math.Min(frame * 125 / rate, 100); told++) Input.MoveBy(new(3, 1));
                ((DrivenClock)Time.Clock).Advance(1.0 / rate);
                var before = look.Yaw;
                Loop.Frame();
                // A move of 3 pixels turns by 0.45 degrees, so an even turn makes 125 * 0.45
                // degrees a second and gives 0 here. A frame that stood still would give 1. The
                // first tenth of a second and what follows the last move aren't counted.
                if (frame > rate / 10 && told < 100) most = MathF.Max(most, MathF.Abs((before - look.Yaw) * rate / 125 / .45f - 1));
            }
            Assert.InRange(most, 0, .45f);                                      // how uneven it looks
            Assert.Equal((-45f, 15f), (MathF.Round(look.Yaw), MathF.Round(look.Pitch)));
            Assert.Equal((15f, -35f), (MathF.Round(Angles.Degrees(look.Rotation).X), MathF.Round(Angles.Degrees(look.Rotation).Y)));
            // Far more than there is room for: both angles stop at their limits.
            Input.MoveBy(new(1000, 1000));
            Play.Frame(20);
            Assert.Equal((-60f, 60f), (look.Yaw, look.Pitch));
        }
    }
}
