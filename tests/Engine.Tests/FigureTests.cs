/*
 * Checks how a figure's bones move: falling and rising, leaning, blinking, standing, reaching, and
 * carrying things. A test starts a small scene, runs a few frames so that the pose exists, then
 * pushes or moves the figure and runs on, by frames with Play.Frame or by seconds with
 * Loop.Advance. Results are read from figure.World, the place of a bone in the world, or from the
 * scene objects tied to bones. Forward is -Z for a figure that isn't turned.
 */
namespace Brindle.Tests;

public class FigureTests
{
    /// <summary>
    /// Five bones have a collider here, among them only the left leg, which is why the hip test
    /// looks at ThighL. Seconds is 4, so tests that need the fallen to lie still must wait longer
    /// than that.
    /// </summary>
    const string Guard = """
        { "figure": {}, "Animator": {}, "Ragdoll": { "Seconds": 4 }, "children": {
          "Hips": { "bone": "Hips", "collider": { "Shape": "box .3 .24 .22", "Center": [0, 0, 0] } },
          "Chest": { "bone": "Chest", "collider": { "Shape": "box .36 .34 .24", "Center": [0, 0, 0] } },
          "Head": { "bone": "Head", "collider": { "Shape": "sphere .13", "Center": [0, 0.14, 0] } },
          "Thigh": { "bone": "ThighL", "collider": { "Shape": "capsule .08 .4", "Center": [0, -0.2, 0] } },
          "Shin": { "bone": "ShinL", "collider": { "Shape": "capsule .06 .4", "Center": [0, -0.2, 0] } },
        } }
        """;

    /// <summary>
    /// The floor's box is 4 high around y = -2, so its top is at 0. The guard is turned by 90
    /// degrees, which tests that turn or push him have to reckon with.
    /// </summary>
    static Figure Start()
    {
        Play.Start("""{ "Floor": { "collider": { "Shape": "box 40 4 40", "Center": [0, -2, 0] } }, "Guard": { "template": "guard", "turn": 90 } }""", files: ("templates/guard", Guard));
        Play.Frame(3);
        return Scenes.All<Figure>().Single();
    }

    [Fact]
    public void Who_falls_goes_with_the_push_lies_still_after_a_while_and_can_rise_again()
    {
        var figure = Start();
        var (head, ragdoll) = (figure.Object.Find("Head")!, figure.Get<Ragdoll>()!);
        var stood = head.Position;
        ragdoll.Fall(new(0, 0, 60));
        Loop.Advance(3);
        Assert.InRange(head.Position.Y, 0, .5f);
        Assert.InRange(head.Position.Z, .3f, 4);
        // While he falls, the object and the bone that is drawn must agree within a millimetre.
        Assert.True(Vector3.Distance(head.Position, figure.World(Bone.Head).Translation) < .001f);

        // With the 3 seconds before, this makes 5 and passes the template's 4, after which the
        // bodies no longer move by themselves.
        Loop.Advance(2);
        Assert.All(ragdoll.Bodies, body => Assert.True(body.Kinematic));
        var lay = head.Position;
        ragdoll.Rise();
        Play.Frame(2);
        Assert.True(Vector3.Distance(lay, head.Position) < .4f);                // he doesn't leap up
        Loop.Advance(.5);
        Assert.True(Vector3.Distance(stood, head.Position) < .02f);
    }

    [Theory, InlineData(150, 0), InlineData(-150, 0), InlineData(0, 150), InlineData(0, -150)]
    public void Hips_of_who_falls_bend_ahead_but_not_backwards(float x, float z)
    {
        var figure = Start();
        figure.Get<Ragdoll>()!.Fall(new(x, 60, z));
        for (var i = 0; i < 30; i++)
        {
            Loop.Advance(.1);
            // The thigh's downward direction as the hips see it, so the way he tumbles as a whole
            // doesn't count.
            var leg = Vector3.TransformNormal(-Vector3.UnitY, figure.World(Bone.ThighL) * Inverse(figure.World(Bone.Hips)));
            // The angle is 0 for a leg in line with the body, 90 for one straight ahead (0, 0,
            // -1), and negative for one bent backwards.
            Assert.InRange(float.RadiansToDegrees(MathF.Atan2(-leg.Z, -leg.Y)), -40, 110);
        }

        static Matrix4x4 Inverse(Matrix4x4 place) => Matrix4x4.Invert(place, out var inverse) ? inverse : default;
    }

    /// <summary>On what speeds up to his right he leans there, and only while it does.</summary>
    [Fact]
    public void Who_is_carried_leans_into_the_push()
    {
        var figure = Start();
        var cart = new SceneObject("Cart") { Position = figure.Position };
        figure.Object.Parent = cart;
        // The sine of the lean to his right: the unit vector from hips to neck, measured along
        // Right. What he shows at rest is subtracted later, since the pose itself needn't be
        // exactly straight.
        float Leans() => Vector3.Dot(Vector3.Normalize(figure.World(Bone.Neck).Translation - figure.World(Bone.Hips).Translation), figure.Object.Right);
        Play.Frame(5);
        var stands = Leans();
        const float step = (float)Time.Step;
        // Speed outlives a call of Drive, so the second call, with no push, lets the cart roll on
        // at the speed it has. Leaning must go with the change of speed and not with the speed.
        var speed = 0f;
        void Drive(float push, int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                cart.Position += figure.Object.Right * ((speed += push * step) * step);
                Play.Frame();
            }
        }
        Drive(3, 60);
        Assert.InRange(Leans() - stands, .08f, .4f);
        Drive(0, 180);
        Assert.InRange(Leans() - stands, -.03f, .03f);
    }

    [Fact]
    public void Eyes_close_when_somebody_falls_and_open_when_he_gets_up()
    {
        var figure = Start();
        // M21 to M23 are the bone's Y axis. Its length is 1 for an unscaled bone and shrinks as
        // the lids close.
        bool Sees() => new Vector3(figure.World(Bone.Eyes).M21, figure.World(Bone.Eyes).M22, figure.World(Bone.Eyes).M23).Length() > .5f;
        bool Opens()
        {
            for (var i = 0; i < 20 && !Sees(); i++) Play.Frame();       // he may be blinking
            return Sees();
        }
        Assert.True(Opens());
        figure.Get<Ragdoll>()!.Fall();
        // Opens gives up after 20 frames, so false means that the eyes stayed shut throughout and
        // that this was no blink.
        Assert.False(Opens());
        figure.Get<Ragdoll>()!.Rise();
        Loop.Advance(1);
        Assert.True(Opens());
    }

    [Fact]
    public void Who_falls_while_running_goes_on_in_that_direction()
    {
        var figure = Start();
        for (var i = 0; i < 30; i++)
        {
            // Only the position is set, .08 a frame, and Fall gets no push below. The speed he
            // falls with has to come from how he moved in these frames.
            figure.Position += new Vector3(0, 0, .08f);
            Play.Frame();
        }
        figure.Get<Ragdoll>()!.Fall();
        Loop.Advance(1.5);
        // Measured from the figure's own position, so the 2.4 he ran before the fall don't count.
        Assert.InRange(figure.Object.Find("Head")!.Position.Z - figure.Position.Z, .8f, 5);
    }

    [Fact]
    public void Feet_stay_where_they_stand_until_the_body_has_turned_too_far()
    {
        var figure = Start();
        Vector3 Foot() => figure.World(Bone.FootL).Translation;
        var stood = Foot();
        // He starts at 90, so this is a turn of 15 degrees, which the planted feet bear. The 180
        // below is 90 away from the start and makes them step.
        figure.Object.LocalRotation = Angles.Turn(105);
        Play.Frame(2);
        Assert.True(Vector3.Distance(stood, Foot()) < .01f);
        figure.Object.LocalRotation = Angles.Turn(180);
        Loop.Advance(1);
        Assert.True(Vector3.Distance(stood, Foot()) > .08f);
    }

    [Fact]
    public void A_hand_goes_where_it_is_wanted_and_its_elbow_out_of_the_way()
    {
        var figure = Start();
        // Right of the middle, at chest height and in front of him. As a child of the figure it
        // would move along with him.
        var target = new SceneObject("Target", figure.Object) { LocalPosition = new(.2f, 1.2f, -.3f) };
        var arm = figure.Object.Add<ArmSolver>(arm => arm.Target = target);
        (Vector3 Hand, Vector3 Elbow) Now()
        {
            Play.Frame(2);
            return (figure.World(Bone.HandR).Translation, figure.World(Bone.ForearmR).Translation);
        }
        var low = Now();
        arm.Swivel = 60;
        var high = Now();
        Assert.InRange(Vector3.Distance(low.Hand, target.Position), 0, .12f);
        // Swivel may only turn the elbow around the line from shoulder to hand: the hand stays
        // within a centimetre while the elbow rises.
        Assert.InRange(Vector3.Distance(low.Hand, high.Hand), 0, .01f);
        Assert.InRange(high.Elbow.Y - low.Elbow.Y, .03f, .3f);
    }

    [Fact]
    public void Who_is_moved_by_nothing_stands_upright_wherever_that_is()
    {
        Play.Start("""{ "Dummy": { "at": [0.3, 0, 0.2], "figure": {} } }""");
        Play.Frame(3);
        var figure = Scenes.All<Figure>().Single();
        // He isn't turned, so the foot's offset in the world can be compared directly with the
        // upright skeleton. The odd place shows that feet are set from where he stands and not
        // from the origin.
        Assert.True(Vector3.Distance(figure.World(Bone.FootL).Translation - figure.Position, Skeleton.Upright[(int)Bone.FootL]) < .02f);
    }

    [Fact]
    public void Weapons_and_masks_belong_to_the_figure_above_and_stay_behind_when_taken_out()
    {
        Play.Start("""{ "Guard": { "figure": {}, "children": { "Gun": { "inhand": "gun" }, "Mask": { "bone": "Head", "clothes": "mask" } } } }""",
            files: [("assets/gun", """{ "HeldWeapon": { "Right": "weapon" } }"""), ("assets/outfits/wardrobes/all", """{ "Wardrobe": { "Pieces": { "mask": "box #ffffff .2 .2 .02 on head" } } }""")]);
        Play.Frame(2);
        var figure = Scenes.All<Figure>().Single();
        var gun = figure.InHand!.Object;
        figure.Position += Vector3.UnitX;
        Play.Frame();
        // After a single frame the gun must be exactly at the bone, not one frame behind.
        Assert.Equal(figure.World(Bone.Weapon).Translation, gun.Position);

        var mask = figure.Object.Find("Mask")!;
        (gun.Parent, mask.Parent) = (null, null);
        // Taken after the parents are gone: both must keep their place in the world, which for the
        // mask is head height, over 1.4, and not fall back to local coordinates.
        var (left, fallen) = (gun.Position, mask.Position);
        figure.Position += Vector3.UnitX;
        Play.Frame(2);
        Assert.True(figure.InHand == null);
        Assert.Equal((left, fallen), (gun.Position, mask.Position));
        Assert.True(fallen.Y > 1.4f);
        Assert.Single(mask.Get<Clothes>()!.Meshes);
    }

    [Theory, InlineData(2, true), InlineData(0, false)]
    public void Loose_things_lag_behind_a_runner_and_hang_straight_again_except_at_the_lowest_quality(int quality, bool swings)
    {
        Play.Start("""{ "Runner": { "figure": {} } }""");
        Quality.Level = quality;
        Play.Frame();
        var figure = Scenes.All<Figure>().Single();
        // The Z part of the hair's Y axis, which is 0 when it hangs straight.
        float Slant() => MathF.Abs(figure.World(Bone.Hair).M23);
        for (var i = 0; i < 30; i++)
        {
            figure.Position -= new Vector3(0, 0, .07f);
            Play.Frame();
        }
        Assert.Equal(swings, Slant() > .05f);
        Loop.Advance(2);
        Assert.InRange(Slant(), 0, .01f);
    }

    [Fact]
    public void Who_falls_on_his_pack_lies_higher_and_loses_that_load_when_he_rises()
    {
        float Chest(string wears)
        {
            Play.Start($$"""{ "Floor": { "collider": { "Shape": "box 40 4 40", "Center": [0, -2, 0] } }, "Guard": { "template": "guard", "Clothes": { "Wears": [{{wears}}] } } }""",
                files: [("templates/guard", Guard), ("assets/outfits/wardrobes/all", """{ "Wardrobe": { "Pieces": { "pack": "box #ffffff .3 .3 .3 at 0 -.3 .15 on pack" } } }""")]);
            Play.Frame(3);
            var ragdoll = Scenes.All<Ragdoll>().Single();
            // This guard isn't turned and faces -Z, so a push along +Z throws him on his back,
            // where the pack sits at z = .15.
            ragdoll.Fall(new(0, 0, 90));
            Loop.Advance(5);
            var high = ragdoll.Object.Find("Chest")!.Position.Y;
            ragdoll.Rise();
            Play.Frame(2);
            // While he lies, the load hangs below Chest as a child; rising must take it away
            // again.
            Assert.Empty(ragdoll.Object.Find("Chest")!.Children);
            return high;
        }
        Assert.True(Chest("\"pack\"") > Chest("") + .05f);
    }
}
