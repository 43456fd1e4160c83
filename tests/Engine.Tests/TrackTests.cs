/*
 * Checks tracks and what rides, aims or stands along them. A test writes a small scene as JSON,
 * starts it with Play.Start and plays a frame before it fetches components, so that they are set
 * up when they are read. Expected numbers rest on 60 frames to a second: speed 20 for 60 frames is
 * 20 metres. Three tests share Bend, a road whose ends and first straight part can be worked out
 * by hand.
 */
namespace Brindle.Tests;

public class TrackTests
{
    /// <summary>
    /// Ends in a comma so that other entries can follow it. The road lies one metre up, so its
    /// points come out with Y = 1.
    /// </summary>
    const string Bend = """
        "Road": { "at": [0, 1, 0], "Track": { "Points": [[0, 0, 0], [0, 0, -20], [0, 0, -40], [30, 0, -70], [80, 0, -70]] } },
        """;

    [Fact]
    public void A_track_is_smooth_and_measured_in_metres()
    {
        Play.Start($$"""{ {{Bend}} }""");
        Play.Frame();
        var road = Scenes.First<Track>()!;
        Assert.Equal((new Vector3(0, 1, 0), new Vector3(80, 1, -70)), (road.At(0).Position, road.At(1).Position));
        Assert.InRange(Vector3.Distance(road.At(road.ShareOf(3)).Position, new(30, 1, -70)), 0, .01f);
        Assert.Equal(.5, road.Move(.25, road.Length / 4), .001);

        var last = road.At(0);
        for (var metres = 1; metres < road.Length; metres++)
        {
            var spot = road.At(metres / road.Length);
            // A metre along a bend is a little less in a straight line, hence the lower bound of
            // .98.
            Assert.InRange(Vector3.Distance(last.Position, spot.Position), .98f, 1.001f);
            Assert.InRange(Angles.Between(last.Way, spot.Way), 0, 4);
            Assert.InRange(Angles.Between(spot.Way, spot.Position - last.Position), 0, 3);
            last = spot;
        }
    }

    [Fact]
    public void Followers_ride_along_it_and_stop_at_its_end()
    {
        Play.Start($$"""
            { {{Bend}}
              "Car": { "TrackFollower": { "Track": "@Road", "StartsAt": 10, "Speed": 20, "Offset": [2, 0.5], "Turn": [0, 90, 0] }, "children": { "Seat": {} } } }
            """);
        Play.Frame();
        var car = Scenes.First<TrackFollower>()!;
        // Ten metres along -Z from (0, 1, 0), then 2 to the right and 0.5 up.
        Assert.Equal(new Vector3(2, 1.5f, -10), car.Position);
        var ends = 0;
        car.OnEnd += () => ends++;
        car.Follows = true;
        Play.Frame(60);
        Assert.Equal(-30, car.Position.Z, .3);
        Assert.InRange(Angles.Between(car.Object.Forward, -Vector3.UnitX), 0, 10);
        Play.Frame(600);
        // Ten seconds at 20 would be 200 metres, more than is left of the road. OnEnd is raised
        // once, though the car then stays at the end for many frames.
        Assert.Equal((1.0, 1), (car.Share, ends));
        // At its end the road runs along +X, so 2 metres to the right are +Z: -70 becomes -68.
        Assert.InRange(Vector3.Distance(car.Position, new(80, 1.5f, -68)), 0, .1f);

        car.Speed = -20;                                // back, with its eyes on the road
        Play.Frame(30);
        Assert.Equal(70, car.Position.X, .3);
        // Travel along -X, turned by 90 degrees, gives +Z. Without FacesTravel the road's own +X
        // counts, which gives -Z.
        Assert.InRange(Angles.Between(car.Object.Forward, Vector3.UnitZ), 0, 10);
        car.FacesTravel = false;
        Play.Frame();
        Assert.InRange(Angles.Between(car.Object.Forward, -Vector3.UnitZ), 0, 10);
    }

    [Fact]
    public void Nodes_are_told_in_the_order_in_which_they_are_passed()
    {
        // Points 1 and 2 are 0.2 metres apart and the car makes a metre per frame, so both nodes
        // can fall into one step. Second stands before First in the scene, so scene order would
        // give the wrong list.
        Play.Start("""
            {
              "Road": { "Track": { "Points": [[0, 0, 0], [0, 0, -10], [0, 0, -10.2], [0, 0, -50]] } },
              "Side": { "Track": { "Points": [[0, 0, -10], [40, 0, -10]] } },
              "Second": { "TrackNode": { "Connections": [{ "Track": "@Road", "Point": 2 }] } },
              "First": { "TrackNode": { "Connections": [{ "Track": "@Side" }, { "Track": "@Road", "Point": 1 }] } },
              "Car": { "TrackFollower": { "Track": "@Road", "Speed": 60 } },
            }
            """);
        Play.Frame();
        var (car, side) = (Scenes.First<TrackFollower>()!, Scenes.Named("Side")!.Get<Track>()!);
        var passed = new List<string>();
        car.OnPassed += node => passed.Add(node.Object.Name);
        car.Follows = true;
        Play.Frame(30);
        Assert.Equal(["First", "Second"], passed);

        passed.Clear();
        // A tenth of 50 metres, before both nodes. The handler moves the car to Side while it is
        // being told of First, so Second must not follow from the same step.
        car.Put(car.Track, .1);
        car.OnPassed += node => car.Put(side, 0);
        Play.Frame(30);
        Assert.Equal(["First"], passed);                // from then on it is elsewhere
        Assert.True(car.Position.X > 10);
    }

    [Fact]
    public void An_aim_constraint_turns_from_one_source_to_the_next()
    {
        Play.Start("""
            {
              "Ahead": { "at": [0, 0, -10] }, "Right": { "at": [10, 0, 0] },
              "Eye": { "turn": 90, "AimConstraint": { "Sources": [{ "Target": "@Ahead" }, { "Target": "@Right", "Weight": 0 }] } },
            }
            """);
        Play.Frame();
        var eye = Scenes.First<AimConstraint>()!;
        float Yaw()
        {
            Play.Frame();
            return MathF.Round(Angles.Degrees(eye.Rotation).Y);
        }
        Assert.Equal(0, Yaw());
        eye.Sources[1].Weight = 1;
        Assert.Equal(-45, Yaw());
        eye.Fade(eye.Sources[0], 0, .5f);
        Play.Frame(40);
        Assert.Equal(-90, Yaw());
        // The target at -90 is 180 degrees from the resting yaw of 90. A limit of 90 leaves 0 or
        // 180, and 0 is on the side from which it came.
        eye.Widest = 90;                                // it has looked to the other side
        Assert.Equal(0, Yaw());
        eye.Weight = 0;
        Assert.Equal(90, Yaw());
    }

    [Fact]
    public void Roads_and_what_lines_them_follow_the_track()
    {
        Play.Start($$"""
            { {{Bend}}
              "Surface": { "TrackStrips": { "Track": "@Road", "Strips": ["#808080 -4 0, 4 0", "#ffffff -0.1 0.01, 0.1 0.01 every 9 3", "#606060 5 0, 5 1"] } },
              "Lamps": { "TrackRow": { "Track": "@Road", "Templates": ["lamp"], "Every": 25, "Beside": [6, 0], "From": 5 } } }
            """, null, ("templates/lamp", "{}"));
        Play.Frame();
        var road = Scenes.First<Track>()!;
        var mesh = Scenes.First<Model>()!.Asset.Mesh;
        Assert.All(mesh.Triangles.Chunk(3), three =>
        {
            var (a, b, c) = (mesh.Corners[three[0]], mesh.Corners[three[1]], mesh.Corners[three[2]]);
            Assert.InRange(Angles.Between(Vector3.Cross(b.At - a.At, c.At - a.At), a.Normal), 0, 10);
        });
        // X and Z are overwritten before the comparison, so this asks only that the last corner's
        // normal is level (Y = 0).
        Assert.Equal(new Vector3(-1, 0, 0), mesh.Corners[^1].Normal with { X = -1, Z = 0 });
        // Lamps stand at 5, 30, 55 and so on while the road lasts: 140 metres would give 135 / 25
        // = 5.4, so 6 lamps.
        Assert.Equal(Math.Ceiling((road.Length - 5) / 25), Scenes.Named("Lamps")!.Children.Count);
        Assert.Equal(new Vector3(6, 1, -5), Scenes.Named("Lamps")!.Children[0].Position);
    }
}
