/*
 * Checks the physics from outside: rays and overlaps, falling and pushed bodies, drag, contacts,
 * zones and joints. Each test starts a scene from text, runs frames, which last a sixtieth of a
 * second, and looks at positions or at Play.Heard. In the short form "collider" a shape stands on
 * its object's position, so a box resting on the ground has y = 0. The ray tests share Look, which
 * sees what is in front of the origin.
 */
namespace Brindle.Tests;

public class PhysicsTests
{
    /// <summary>
    /// A name for the change, whether the box is still in the way of Look afterwards, and the
    /// change itself. Two cases call Look halfway, so that the state in between has been seen
    /// before it is undone. The grown box is moved by 1.5 but is 4 wide, reaches from -.5 to 3.5
    /// and so still covers x = 0.
    /// </summary>
    public static TheoryData<string, bool, Action<SceneObject>> Changes => new()
    {
        { "nothing", true, _ => { } },
        { "moved away", false, box => box.Position += Vector3.UnitX * 3 },
        { "its parent moved", false, box => box.Parent!.Position += Vector3.UnitX * 3 },
        { "moved there and back", true, box => { box.Position += Vector3.UnitX * 3; Look(); box.Position -= Vector3.UnitX * 3; } },
        { "its parent turned", false, box => box.Parent!.Rotation = Angles.Turn(90) },
        { "moved a little, but grown", true, box => { box.Position += Vector3.UnitX * 1.5f; box.LocalScale = new(4, 1, 1); } },
        { "other shape", false, box => { box.Get<Collider>()!.Shape = new(ShapeKind.Sphere, new(.1f)); box.Get<Collider>()!.Refit(); } },
        { "other layer", false, box => box.Layer = 2 },
        { "parent switched off", false, box => box.Parent!.Active = false },
        { "collider disabled", false, box => box.Get<Collider>()!.Enabled = false },
        { "disabled and enabled", true, box => { box.Get<Collider>()!.Enabled = false; Look(); box.Get<Collider>()!.Enabled = true; } },
        { "destroyed", false, box => box.DestroyNow() },
        { "made a trigger", false, box => { box.Get<Collider>()!.Trigger = true; box.Get<Collider>()!.Refit(); } },
    };

    /// <summary>
    /// Half a metre up, through the middle of a box 1 high that stands at y = 0.
    /// </summary>
    static Hit? Look() => Physics.Ray(new(0, .5f, 0), -Vector3.UnitZ, 20);

    [Theory, MemberData(nameof(Changes))]
    public void Every_change_counts_for_the_next_ray(string change, bool inTheWay, Action<SceneObject> happen)
    {
        // Each change is tried below a bare parent, a walker, a free body and a kinematic one,
        // since the box moves along with these in different ways.
        foreach (var kind in new[] { "", "\"PathAgent\": {}", "\"Body\": { \"Gravity\": false }", "\"Body\": { \"Kinematic\": true }" })
        {
            // Without a component the text would begin with a lone comma, which Replace takes out.
            Play.Start($$"""{ "Parent": { {{kind}}, "children": { "Box": { "at": [0, 0, -5], "collider": "box 1 1 1" } } } }""".Replace("{ ,", "{"));
            Play.Frame(2);
            Assert.Equal(4.5f, Look()!.Value.Distance, 1e-3f);
            happen(Scenes.Named("Box")!);
            // No frame runs between the change and this ray, so a ray must take in changes by
            // itself. Change and kind are compared as well, only to show up in the message.
            Assert.Equal((change, kind, inTheWay), (change, kind, Look() != null));
        }
    }

    [Fact]
    public void What_falls_below_something_stretched_lands_and_comes_to_rest()
    {
        // The parent is stretched along X and the child turned on all three axes, so the cloth's
        // box is skewed in the world and no longer a plain box.
        Play.Start("""
            {
              "Ground": { "at": [0, -1, 0], "collider": "box 20 1 20" },
              "Line": { "scale": [2, 1, 1], "children": { "Cloth": { "at": [0, 2, 0], "turn": [20, 30, 40], "collider": "box .5 .5 .1", "Body": {} } } },
            }
            """);
        Play.Frame(400);
        Assert.InRange(Scenes.Named("Cloth")!.Position.Y, -.5f, .5f);
    }

    [Fact]
    public void What_is_thin_stays_on_the_ground_when_it_lands()
    {
        Play.Start("""
            {
              "Ground": { "at": [0, -3, 0], "collider": "box 20 3 20" },
              "Gun": { "at": [0, 1.5, 0], "turn": [0, 0, 80], "Collider": { "Shape": "box .05 .26 .85", "Center": [0, 0, 0] }, "Body": { "Thin": true } },
            }
            """);
        for (var i = 0; i < 120; i++)
        {
            Play.Frame();
            // Looked at in each frame, since a gun that sinks in and is pushed out again would
            // pass a look at the end. Its position is its middle, as Center is 0.
            Assert.True(Scenes.Named("Gun")!.Position.Y > 0);
        }
    }

    [Fact]
    public void Rays_find_the_surface_of_every_shape()
    {
        Play.Start("""
            {
              "Box": { "at": [0, 0, -10], "turn": 45, "collider": "box 2 2 2" },
              "Ball": { "at": [5, 0, -10], "scale": 2, "Collider": { "Shape": "sphere .5", "Center": [0, 0, 0] } },
              "Can": { "at": [10, 0, -10], "collider": "cylinder .3 2" },
              "Pill": { "at": [15, 0, -10], "turn": [90, 0, 0], "collider": "capsule .3 2" },
              "Pane": { "at": [10, 0, -5], "Collider": { "Shape": "box 2 2 .1", "Trigger": true } },
            }
            """);
        Play.Frame();
        // Turned by 45 degrees, the box shows an edge, which is √2 nearer than its middle.
        Assert.Equal(10 - MathF.Sqrt(2), Far(0, 1), .01f);
        // Scale 2 makes the radius 1.
        Assert.Equal(9, Far(5, 0), .01f);
        // The can stands from 0 to 2, so 1.9 hits and 2.1 misses. The pane before it is a trigger,
        // which rays pass through.
        Assert.Equal(9.7f, Far(10, 1.9f), .01f);
        Assert.Equal(float.NaN, Far(10, 2.1f));
        Assert.Equal(8, Far(15, 0), .01f);              // it lies, and its foot is where it stood
        // The line ends at 8, short of the edge at 8.59; the one to -10 reaches it.
        Assert.Null(Physics.Line(new(0, 1, 0), new(0, 1, -8)));
        Assert.Equal("Box", Physics.Line(new(0, 1, 0), new(0, 1, -10))!.Value.Object.Name);
        Assert.Null(Physics.Line(new(0, 1, 0), new(0, 1, -10), Layers.None));
        Assert.Equal(["Ball", "Can"], Physics.Overlap(new(8, .5f, -8), 3).Select(found => found.Object.Name));

        // A miss becomes NaN, which Assert.Equal takes as equal to NaN.
        static float Far(float x, float y) => Physics.Ray(new(x, y, 0), -Vector3.UnitZ)?.Distance ?? float.NaN;
    }

    /// <summary>
    /// Its top is at y = 0. The comma at the end lets further objects follow directly.
    /// </summary>
    const string Ground = """ "Ground": { "at": [0, -3, 0], "collider": "box 60 3 60" }, """;

    [Fact]
    public void Bodies_fall_rest_and_fly()
    {
        Play.Start($$"""
            { {{Ground}}
              "Crate": { "at": [0, 2, 0], "turn": 30, "collider": "box 1 1 1", "Body": { "Mass": 20 } },
              "Upright": { "at": [5, 0, 0], "collider": "capsule .3 1.8", "Body": { "Fixed": "Turn" } },
              "Hung": { "at": [10, 2, 0], "collider": "box 1 1 1", "Body": { "Kinematic": true } },
            }
            """);
        Play.Frame(120);
        var (crate, upright, hung) = (Scenes.Named("Crate")!, Scenes.Named("Upright")!, Scenes.Named("Hung")!);
        Assert.Equal(0, crate.Position.Y, .02f);
        // The casts cut off the fraction, so anything less than 1 away from 0 will do.
        Assert.Equal((0, 0), ((int)upright.Position.Y, (int)Angles.Degrees(upright.Rotation).X));
        Assert.Equal(2, hung.Position.Y);

        // The burst is at x = -2, left of the crate, so it flies to the right, and lift makes it
        // rise and tumble. What has no Body is passed over.
        foreach (var item in Physics.Overlap(new(-2, 0, 0), 4)) item.Get<Body>()?.Explode(200, new(-2, 0, 0), 4, lift: 1);
        // It has to be let go before the impulse can move it.
        hung.Get<Body>()!.Kinematic = false;
        hung.Get<Body>()!.Add(new(0, 0, -5), Push.Impulse);
        Play.Frame(6);
        Assert.True(crate.Position is { X: > .1f, Y: > .2f } && crate.Get<Body>()!.AngularVelocity.Length() > 5, $"{crate.Position} {crate.Get<Body>()!.AngularVelocity}");
        // Six frames are .1 seconds, so -.5 means 5 a second, the full impulse.
        Assert.Equal(-.5f, hung.Position.Z, .02f);
        // Made kinematic in flight, it stops at once and keeps nothing of its speed.
        hung.Get<Body>()!.Kinematic = true;
        var there = hung.Position;
        Play.Frame(10);
        Assert.Equal(there, hung.Position);
    }

    [Fact]
    public void What_is_nowhere_spoils_nothing_else()
    {
        Play.Start("""{ "Wall": { "at": [0, 0, -5], "collider": "box 1 1 1" }, "Lost": { "at": [0, 0, -2], "collider": "box 1 1 1", "Body": { "Gravity": false } } }""");
        Play.Frame();
        var lost = Scenes.Named("Lost")!;
        // Normalizing a zero vector gives NaN. Add refuses it, and the ray below shows that the
        // body is still where it was.
        Assert.Throws<ArgumentException>(() => lost.Get<Body>()!.Add(Vector3.Normalize(default) * 9));
        Assert.Equal("Lost", Look()!.Value.Object.Name);
        lost.Position = new(float.NaN);
        // Without a valid place, Lost can't be hit, and the wall behind it must still be found.
        Assert.Equal("Wall", Look()!.Value.Object.Name);
        Play.Frame(2);                                          // its body knows where it was
        Assert.Equal("Lost", Look()!.Value.Object.Name);
    }

    /// <summary>What falls in slow motion depends on it.</summary>
    [Theory]
    [InlineData(0, 1), InlineData(1, .37f), InlineData(5, .007f)]
    public void Drag_holds_a_body_back(float drag, float left)
    {
        Play.Start("""{ "Ball": { "collider": "sphere .5", "Body": { "Gravity": false } } }""");
        Play.Frame(2);
        var ball = Scenes.Named("Ball")!.Get<Body>()!;
        (ball.Drag, ball.Velocity) = (drag, Vector3.UnitX);
        Play.Frame(60);
        // Drag takes speed away exponentially: after one second e^-drag is left, .37 for 1 and
        // .007 for 5.
        Assert.Equal(left, ball.Velocity.X, .02f);
    }

    [Fact]
    public void Falls_evenly_at_any_frame_rate()
    {
        Play.Start("""{ "Ball": { "collider": "sphere .5", "Body": { "Gravity": false, "AngularDrag": 0 } } }""");
        Play.Frame(2);
        var ball = Scenes.Named("Ball")!;
        ball.Get<Body>()!.Velocity = Vector3.UnitX;
        Play.Frame();
        // At speed 1 the ball has to advance by 1/144 in each of these short frames, never
        // standing still in one and catching up in the next. The clock is driven by hand here
        // because Play.Frame has its own length.
        for (var (frame, before) = (0, ball.Position.X); frame < 100; frame++, before = ball.Position.X)
        {
            ((DrivenClock)Time.Clock).Advance(1 / 144.0);
            Loop.Frame();
            Assert.Equal(1 / 144f, ball.Position.X - before, 1e-4f);
        }
    }

    [Fact]
    public void Touches_and_zones_are_told_to_both_sides()
    {
        // The ball's collider sits on its child Skin, while the Body and the Feeler are on Ball.
        // The wall reaches into the zone from the start.
        Play.Start($$"""
            { {{Ground}}
              "Plate": { "collider": "box 1 .1 1", "Feeler": {} },
              "Ball": { "at": [0, 1, 0], "Body": {}, "children": { "Skin": { "collider": "sphere .2" } }, "Feeler": {} },
              "Zone": { "at": [10, 0, 0], "Collider": { "Shape": "box 2 2 2", "Trigger": true }, "Feeler": {} },
              "Walker": { "at": [13, 0, 0], "PathAgent": {}, "collider": "capsule .3 1.8", "Feeler": {} },
              "Wall": { "at": [11, 0, 0], "collider": "box .2 2 2", "Feeler": {} },
            }
            """);
        Play.Frame(60);
        // The plate is told of Skin, which touched it, but the ball's side is heard by Ball, which
        // has the Body. The wall in the zone is not told, having neither body nor agent.
        Assert.Equal(["Plate: ContactBegin Skin from above", "Ball: ContactBegin Plate from below"], Play.Heard());

        Scenes.Named("Walker")!.Position = new(10, 0, 0);
        Play.Frame(3);
        // Only what is new since the last call is returned.
        Assert.Equal(["Zone: TriggerBegin Walker", "Walker: TriggerBegin Zone"], Play.Heard());
        Scenes.Named("Walker")!.Active = false;
        Scenes.Named("Plate")!.DestroyNow();
        Play.Frame(3);
        // Only those that remain are told: neither the switched-off walker nor the destroyed plate
        // hears of its end.
        Assert.Equal(["Ball: ContactEnd Plate", "Zone: TriggerEnd Walker"], Play.Heard());
    }

    [Theory, InlineData(false), InlineData(true)]
    public void What_hangs_by_joints_holds_together_and_bends_the_right_way(bool nested)
    {
        Play.Start($$"""
            { {{Ground}}
              "Thigh": { "at": [0, 2, 0], "Collider": { "Shape": "capsule .08 .5", "Center": [0, -0.25, 0] }, "Body": { "Kinematic": true } },
              "Shin": { "at": [0, 1.5, 0], "Collider": { "Shape": "capsule .07 .5", "Center": [0, -0.25, 0] }, "Body": { "Kinematic": true } },
              "Foot": { "at": [0, 1, 0], "Collider": { "Shape": "box .1 .1 .3", "Center": [0, 0, -0.1] }, "Body": { "Kinematic": true } },
            }
            """);
        Play.Frame();
        var (thigh, shin, foot) = (Scenes.Named("Thigh")!, Scenes.Named("Shin")!, Scenes.Named("Foot")!);
        // Joints must hold just the same when the bodies are children of one another.
        if (nested) (foot.Parent, shin.Parent) = (shin, thigh);
        Joint.Hinge(thigh.Get<Body>()!, shin.Get<Body>()!, shin.Position, Vector3.UnitX, -130, 0);
        Joint.Ball(shin.Get<Body>()!, foot.Get<Body>()!, foot.Position, -Vector3.UnitY, swing: 30, twist: 20);

        // The push and the range for the smallest knee angle. Pushed ahead, the knee only
        // straightens from -40, where it starts. Pushed back, it folds towards the limit of -130,
        // with 5 degrees to spare.
        foreach (var (push, from, to) in new[] { (-8f, -45f, -30f), (8f, -135f, -70f) })
        {
            // From the top down: the foot's place is worked out from the shin, and when nested, a
            // parent takes its children along.
            Place(thigh, new(0, 2, 0), default);
            Place(shin, new(0, 1.5f, 0), new(-40, 0, 0));                   // let go with a bent knee
            Place(foot, shin.ToWorld(new(0, -.5f, 0)), new(-40, 0, 0));
            Play.Frame();
            // Let go only after a frame in which all three held still in their new places.
            foreach (var item in new[] { thigh, shin, foot }) item.Get<Body>()!.Kinematic = false;
            foot.Get<Body>()!.Add(new(0, 0, push), Push.Impulse);
            // Each starts at the far end of its range, so the first frame replaces it.
            var (least, most, apart) = (0f, -180f, 0f);
            for (var i = 0; i < 300; i++)
            {
                Play.Frame();
                // The shin's turn as seen from the thigh, so the swinging of the whole leg doesn't
                // count.
                var knee = Angles.Degrees(Quaternion.Inverse(thigh.Rotation) * shin.Rotation).X;
                (least, most) = (MathF.Min(least, knee), MathF.Max(most, knee));
                apart = MathF.Max(apart, Vector3.Distance(thigh.ToWorld(new(0, -.5f, 0)), shin.Position) + Vector3.Distance(shin.ToWorld(new(0, -.5f, 0)), foot.Position));
            }
            Assert.InRange(least, from, to);
            // The knee has to get straight at least once and may give way by no more than 10
            // degrees beyond that.
            Assert.InRange(most, 0, 10);
            Assert.InRange(apart, 0, .03f);
            foreach (var item in new[] { thigh, shin, foot }) item.Get<Body>()!.Kinematic = true;
        }

        static void Place(SceneObject item, Vector3 at, Vector3 turn) => (item.Position, item.Rotation) = (at, Angles.Turn(turn));
    }

    [Fact]
    public void The_same_run_ends_the_same_and_allocates_nothing()
    {
        Assert.Equal(Tumble(), Tumble());

        static string Tumble()
        {
            // Four columns in ten layers. The crates are 1 wide but only .9 apart, so they press
            // against each other from the start. i / 4 is a whole number, the layer.
            var crates = Enumerable.Range(0, 40).Select(i => $$""""{{i}}": { "at": [{{i % 4 * .9}}, {{i / 4 * 1.1}}, 0], "turn": {{i * 7}}, "collider": "box 1 1 1", "Body": {} }"""");
            Play.Start($"{{ {Ground} {string.Join(",", crates)} }}");
            Play.Frame(100);
            foreach (var item in Physics.Overlap(new(2, 0, 1), 6)) item.Get<Body>()?.Explode(15, new(2, 0, 1), 6, lift: 2);
            Play.Frame(20);
            // Counted only after 120 frames and a burst, when the buffers have had time to grow.
            var before = GC.GetAllocatedBytesForCurrentThread();
            Play.Frame(20);
            Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 2000);       // the library's buffers may still grow a little
            // The places of all roots as text, which two runs must share to the last digit.
            return string.Join(" ", Scenes.Current.Roots.Select(item => item.Position));
        }
    }
}
