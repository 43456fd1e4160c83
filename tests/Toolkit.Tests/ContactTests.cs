/*
 * Lets bodies fall, fly, cross zones and be hit by rays or blasts, and compares what the units
 * note with an expected list. Diary.Note writes the object's name and then a word, or the argument
 * of the event if no word is given, as in "Unit Rock". Play.Heard empties the log as it reads it,
 * so each list covers only the time since the last one, and its order counts. Frames run the
 * physics; rays and sight checks are called by hand.
 */
using Brindle.Toolkit;
namespace Brindle.Tests;

public class ContactTests
{
    static T Only<T>() where T : Component => Scenes.Only<T>()!;

    [Fact]
    public void What_falls_on_a_unit_hurts_it_with_a_pause_between_hits()
    {
        // The Rock lands first and the Twin, .2 higher, during the pause after that hit. The
        // policy keeps rocks out of CollisionEnter, so only the Leaf bumps. Late starts high
        // enough to land after the first 90 frames.
        Play.Start("""
            {
              "Unit": { "collider": "box 4 1 4", "Diary": {}, "BWK_Health": { "Diffuculty": "Difficulty", "Dead": "Diary.Note('fell')" },
                "BWK_Damageble": { "health": "", "Defend": 10, "AfterDieDamage": "Diary.Note('hit when down')" },
                "BWK_DamageGetter": { "Tag": "Rock", "GetDamage": "Diary.Note" }, "BWK_Collision": { "Policy": "@Ghosts", "CollisionEnter": "Diary.Note('bump')" } },
              "Ghosts": { "BWK_Policy": { "identifiers": "Rock" } },
              "Rock": { "tag": "Rock", "at": [-1, 2, 0], "collider": "sphere .3", "Body": {}, "BWK_WeaponSelect": { "Weapon": "Rock" } },
              "Twin": { "tag": "Rock", "at": [1, 2.2, 0], "collider": "sphere .3", "Body": {}, "BWK_WeaponSelect": { "Weapon": "Rock" } },
              "Leaf": { "at": [0, 3, 1], "collider": "sphere .3", "Body": {} },
              "Late": { "tag": "Rock", "at": [0, 16, 0], "collider": "sphere .3", "Body": {}, "BWK_WeaponSelect": { "Weapon": "Rock" } },
            }
            """, files: [("assets/Difficulty", """{ "BWK_Diffuculty": {} }"""), ("assets/Rock", """{ "BWK_Weapon": { "Attack": 60 } }""")]);
        Play.Frame(90);
        Assert.Equal(["Unit Rock", "Unit bump"], Play.Heard());             // the twin came too soon
        // An attack of 60 less a defence of 10 takes 50 from 100.
        Assert.Equal(50, Only<BWK_Health>().HealthAi);
        Play.Frame(60);
        // The second hit takes the other 50. The same hit tells first the death, then the damage
        // to the dead, and last who struck.
        Assert.Equal(["Unit fell", "Unit hit when down", "Unit Late"], Play.Heard());
    }

    [Fact]
    public void Who_walks_is_hurt_by_what_is_thrown_at_him()
    {
        // The guard has a PathAgent and no Body, so the contact must come from the rock's Body
        // alone. Gravity is off to keep the rock's flight level.
        Play.Start("""
            {
              "Guard": { "PathAgent": {}, "collider": "capsule .3 1.8", "Diary": {}, "BWK_Health": { "Diffuculty": "Difficulty" }, "BWK_Damageble": { "health": "" },
                "BWK_DamageGetter": { "Tag": "Rock" }, "BWK_Collision": { "CollisionEnter": "Diary.Note('in')", "CollisionExit": "Diary.Note('out')" } },
              "Rock": { "tag": "Rock", "at": [0, 1, 5], "collider": "sphere .1", "Body": { "Gravity": false }, "BWK_WeaponSelect": { "Weapon": "Rock" } },
            }
            """, files: [("assets/Difficulty", """{ "BWK_Diffuculty": {} }"""), ("assets/Rock", """{ "BWK_Weapon": { "Attack": 60 } }""")]);
        Play.Frame();
        Only<Body>().Velocity = new(0, 0, -10);
        // Five units at speed 10 take half a second, which leaves time for the rock to part from
        // him again.
        Play.Frame(60);
        Assert.Equal(["Guard in", "Guard out"], Play.Heard());
        // Without a defence the whole 60 is taken from 100.
        Assert.Equal(40, Only<BWK_Health>().HealthAi);
    }

    [Fact]
    public void Zones_tell_who_comes_and_goes()
    {
        // Hero and Stone fall side by side through three zones, one below the other. Tagged and
        // Choosy tell only of the hero, one by tag and the other by a policy that includes him.
        // Free has no policy and tells of both, but its exit event is expected to stay silent.
        Play.Start("""
            {
              "Tagged": { "Collider": { "Shape": "box 4 1 4", "Trigger": true }, "Diary": {}, "BWK_TriggerTag": { "Tag": "Player", "TriggerEnter": "Diary.Note('in')", "TriggerExit": "Diary.Note('out')" } },
              "Free": { "at": [0, -5, 0], "Collider": { "Shape": "box 4 1 4", "Trigger": true }, "Diary": {}, "BWK_Trigger": { "TriggerEnter": "Diary.Note", "TriggerExit": "Diary.Note('never')" } },
              "Choosy": { "at": [0, -10, 0], "Collider": { "Shape": "box 4 1 4", "Trigger": true }, "Diary": {},
                "BWK_Policy": { "operation": "Include", "identifiers": "Player" }, "BWK_Trigger": { "Policy": "", "TriggerEnter": "Diary.Note('in')", "TriggerExit": "Diary.Note('out')" } },
              "Hero": { "tag": "Player", "at": [1, 2, 0], "collider": "sphere .3", "Body": {} },
              "Stone": { "at": [-1, 2, 0], "collider": "sphere .3", "Body": {} },
            }
            """);
        // Three seconds are enough to fall through the lowest zone, 10 down.
        Play.Frame(180);
        Assert.Equal(["Tagged in", "Tagged out", "Free Hero", "Free Stone", "Choosy in", "Choosy out"], Play.Heard());
    }

    [Fact]
    public void A_ray_selects_and_hurts_what_it_meets()
    {
        // Left covers X from -3 to -1 and Right from -1 to 1, both within the ray's reach of 10.
        Play.Start("""
            {
              "Wand": { "Diary": {}, "BWK_Raycast": { "Direction": [0, 0, -1], "MaxDistance": 10, "HitThis": "Diary.Note('on to the next')", "NotHit": "Diary.Note('lost it')" }, "BWK_WeaponSelect": { "Weapon": "Wand" } },
              "Left": { "at": [-2, -0.5, -4], "collider": "box 2 2 1", "Diary": {}, "BWK_Selected": { "SelectedEvent": "Diary.Note('on')", "NotSelectedEvent": "Diary.Note('off')" } },
              "Right": { "at": [0, -0.5, -4], "collider": "box 2 2 1", "Diary": {}, "BWK_Selected": { "SelectedEvent": "Diary.Note('on')", "NotSelectedEvent": "Diary.Note('off')" },
                "BWK_Health": { "Diffuculty": "Difficulty" }, "BWK_Damageble": { "health": "" } },
            }
            """, files: [("assets/Difficulty", """{ "BWK_Diffuculty": {} }"""), ("assets/Wand", """{ "BWK_Weapon": 5 }""")]);
        Play.Frame();
        var wand = Only<BWK_Raycast>();
        // Each place but the first is tried twice to show that events come only on a change. The
        // first ray misses with nothing selected, so it is not told as a loss. From -2 to 0 the
        // old one goes off before the new one comes on.
        foreach (var x in new[] { -5f, -2, -2, 0, 0, 5, 5 })
        {
            wand.Position = new(x, 0, 0);
            wand.RayCastIt();
        }
        Assert.Equal(["Left on", "Left off", "Wand on to the next", "Right on", "Right off", "Wand lost it"], Play.Heard());
        // Damage comes with each ray, not only on selection: two rays of 5 leave 90.
        Assert.Equal(90, Only<BWK_Health>().HealthAi);
    }

    [Fact]
    public void The_eye_selects_what_lies_straightest_ahead_and_in_sight()
    {
        // Turned by 90, the eye looks along negative X. Ahead lies straight before it, Aside about
        // 14 degrees off, and Behind at its back.
        Play.Start("""
            {
              "Ground": { "layer": "Wall", "at": [0, -1, 0], "collider": "box 20 1 20" },
              "Eye": { "at": [0, 0.9, 0], "turn": 90, "Diary": {}, "BWK_OverlapSphere": { "Radius": 9, "SelectedColliders": "BWK_RaycastAreaSelector.Check" },
                "BWK_RaycastAreaSelector": { "_SelectHeadObject": "", "lineCastMask": "Wall", "SelectedObjectEvent": "Diary.Note", "NotSelectedObjectEvent": "Diary.Note('not')" } },
              "Aside": { "at": [-4, 0, 1], "collider": "sphere .3", "BWK_Selected": {} },
              "Ahead": { "at": [-4, 0, 0], "collider": "sphere .3", "BWK_Selected": {} },
              "Behind": { "at": [4, 0, 0], "collider": "sphere .3", "BWK_Selected": {} },
              "Wall": { "active": false, "layer": "Wall", "at": [-2, -1, 0], "collider": "box .1 2 .5" },
            }
            """, files: ("game", """{ "Layers": ["Default", "Wall"] }"""));
        Play.Frame();
        var eye = Only<BWK_OverlapSphere>();
        eye.SelectRadius(default);
        // The second look finds the same object and must tell nothing.
        eye.SelectRadius(default);
        Assert.Equal(["Eye Ahead"], Play.Heard());
        // One degree leaves Ahead the straightest, so only the wall can explain the change. The
        // wall reaches .25 to each side and hides Ahead, while the line to Aside passes it at .5.
        Only<BWK_RaycastAreaSelector>().Object.Rotation = Angles.Turn(91);
        Scenes.Loaded[0].Roots.First(item => item.Name == "Wall").Active = true;
        eye.SelectRadius(default);
        Assert.Equal(["Eye not", "Eye Aside"], Play.Heard());
    }

    [Fact]
    public void Explosions_and_pushes_move_bodies_unless_they_are_fixed()
    {
        // Box and Can lie on opposite sides within the radius, so the sign of X shows that each is
        // pushed away from the blast.
        Play.Start("""
            {
              "Blast": { "BWK_AddExplosionForce": { "radius": 5, "TagSelection": "Box" } },
              "Box": { "tag": "Box", "at": [2, 0, 0], "collider": "box 1 1 1", "Body": { "Gravity": false }, "BWK_RigidbodyControl": { "CurrentRigidbody": "" } },
              "Can": { "at": [-2, 0, 0], "collider": "box 1 1 1", "Body": { "Gravity": false } },
            }
            """);
        Play.Frame();
        var blast = Only<BWK_AddExplosionForce>();
        var (box, can) = (Scenes.Named("Box")!.Get<Body>()!, Scenes.Named("Can")!.Get<Body>()!);
        blast.AddExplosionForceOnlyTag(blast.Object);
        Play.Frame(2);
        Assert.True(box.Velocity is { X: > 1, Y: > 1 } && can.Velocity == default);

        // The speed of the first blast is taken away, so what is measured next comes from the
        // second alone.
        Only<BWK_RigidbodyControl>().VelocityZero();
        Only<BWK_RigidbodyControl>().FreezeRotate();
        // Coordinate 0 is X: the box may still be lifted but no longer pushed aside.
        Only<BWK_RigidbodyControl>().FreezePositionCoordinate(0);
        blast.AddExplosionForce(blast.Object);
        Play.Frame(2);
        Assert.True(can.Velocity.X < -1 && box.Velocity is { X: 0, Y: > 1 });
    }
}
