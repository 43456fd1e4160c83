/*
 * Checks how a PathAgent finds its way and walks it. Start puts the shared yard and the test's own
 * objects into a scene, runs one frame and returns the first agent; the test then sets a
 * Destination, runs frames, and looks at Arrived and the position. The yard's ground is at y = 0,
 * its wall at z = -5 with a gap 1 wide at x = 0, and its gallery at y = 3, with stairs to the
 * right and a ramp to the left.
 */
namespace Brindle.Tests;

public class PathTests
{
    /// <summary>A yard with a wall and a gap in it; stairs and a ramp to a gallery, which one can also walk below.</summary>
    static readonly string Yard = """
        "Ground": { "at": [0, -3, 0], "collider": "box 40 3 40" },
        "Wall left": { "at": [-10.25, 0, -5], "collider": "box 19.5 3 .2" },
        "Wall right": { "at": [10.25, 0, -5], "collider": "box 19.5 3 .2" },
        "Gallery": { "at": [0, 2.8, 10], "collider": "box 12 .2 4" },
        "Ramp": { "at": [-9, 1.45, 10], "turn": [0, 0, 25], "Collider": { "Shape": "box 7 .2 2", "Center": [0, 0, 0] } },
        """ + string.Concat(Enumerable.Range(1, 14).Select(i => FormattableString.Invariant(
            $$""" "Step {{i}}": { "at": [{{5.85 + .3 * i}}, 0, 10], "collider": "box .3 {{3 - .2 * i}} 2" },""")));

    /// <summary>
    /// The bounds come from the geometry. Through the gap, the way bends at about (0, -5): 9.43
    /// there and 8.94 back make 18.4, against 9 straight through the wall. Off the gallery, the
    /// goal lies right below the start, yet the way leads around by stairs or ramp, since nobody
    /// may drop 3 down.
    /// </summary>
    [Theory]
    [InlineData("across the yard", "-8, 0, 0", "8, 0, 2", 16, 16.2)]
    [InlineData("through the gap", "-8, 0, 0", "-8, 0, -9", 18.2, 18.6)]
    [InlineData("up the stairs", "12, 0, 10", "0, 3, 10", 12.4, 14)]
    [InlineData("up the ramp", "-14, 0, 10", "0, 3, 10", 14, 15.5)]
    [InlineData("below the gallery", "0, 0, 5", "0, 0, 15", 10, 10.1)]
    [InlineData("off the gallery", "0, 3, 10", "0, 0, 10", 20, 30)]
    [InlineData("close to the wall", "-8, 0, 0", "-6, 0, -4.7", 5, 5.4)]
    public void Walks_the_shortest_way(string what, string from, string to, float shortest, float longest)
    {
        var agent = Start($$""" "Walker": { "at": [{{from}}], "PathAgent": { "Speed": 4 } } """);
        var walker = agent.Object;
        var goal = Parse(to);
        agent.Destination = goal;
        // Setting a Destination only asks for a way; it is worked out in the frames that follow.
        Assert.Equal((true, false), (agent.Pending, agent.Arrived));
        var (length, before) = (0f, walker.Position);
        for (var frames = 0; frames < 900 && !agent.Arrived; frames++)
        {
            Play.Frame();
            length += Vector3.Distance(before, walker.Position);
            // Steps are .2 high, so they have to be climbed smoothly over more than one frame.
            Assert.InRange(MathF.Abs(before.Y - walker.Position.Y), 0, .12f);
            before = walker.Position;
        }
        Assert.True(agent.Arrived, $"{what}: {walker.Position}, {agent.Remaining} left");
        Assert.InRange(Vector3.Distance(goal, walker.Position), 0, .15f);
        Assert.InRange(length, shortest - .1f, longest);
    }

    /// <summary>Returns the first one that walks.</summary>
    static PathAgent Start(string content)
    {
        Play.Start("{" + Yard + content + "}");
        Play.Frame();
        return Scenes.First<PathAgent>()!;
    }

    /// <summary>
    /// The door is 1.2 wide and so overlaps the wall on both sides of the gap while it is shut.
    /// </summary>
    [Fact]
    public void Ways_open_and_close_with_doors()
    {
        var agent = Start(""" "Walker": { "PathAgent": {} }, "Door": { "at": [0, 0, -5], "collider": "box 1.2 3 .2" } """);
        var door = Scenes.Named("Door")!;
        agent.Destination = new(0, 0, -10);
        Play.Frame(180);
        // With no way to the goal, the agent walks to the nearest place it can reach and counts as
        // arrived there.
        Assert.True(agent is { Arrived: true, Position.Z: > -4.9f and < -4 }, $"before the door: {agent.Position}");

        // Asked for while the door is still shut, so the way has to be found anew as it opens.
        agent.Destination = new(0, 0, -11);
        door.MoveTo(new(-3, 0, -5), seconds: 1);
        Play.Frame(240);
        Assert.True(agent is { Arrived: true, Position.Z: < -10.8f }, $"through the door: {agent.Position}");

        agent.Destination = new(0, 0, 0);
        Play.Frame(60);
        door.Position = new(0, 0, -5);                          // shut right before it
        Play.Frame(240);
        Assert.True(agent.Position.Z < -5, $"shut in: {agent.Position}");
        // No new Destination is set: the agent still wants to go to 0 and must notice by itself
        // that the gap is open.
        door.DestroyNow();
        Play.Frame(240);
        Assert.True(agent is { Arrived: true, Position.Z: > -.2f }, $"without a door: {agent.Position}");
    }

    [Fact]
    public void Walks_around_what_has_come_to_rest()
    {
        var agent = Start(""" "Walker": { "PathAgent": {} }, "Crate": { "at": [0, 0.1, -5], "collider": "box .9 1 1", "Body": { "Mass": 50 } } """);
        // The crate falls .1 and needs time to settle before it counts as an obstacle. It is .9
        // wide in a gap of 1, which leaves no room beside it.
        Play.Frame(120);
        agent.Destination = new(0, 0, -10);
        Play.Frame(180);
        // The crate's near side is at -4.5, so he stops in front of it.
        Assert.InRange(agent.Position.Z, -4.5f, -3.5f);
        Scenes.Named("Crate")!.Get<Body>()!.Velocity = new(0, 5, -12);      // kicked through the gap and beyond
        Play.Frame(420);
        Assert.True(agent is { Arrived: true, Position.Z: < -9.8f }, $"{agent.Position}, the crate at {Scenes.Named("Crate")!.Position}");
    }

    [Fact]
    public void Holds_still_while_others_move_its_object()
    {
        var agent = Start(""" "Walker": { "PathAgent": {} } """);
        agent.Destination = new(10, 0, 0);
        Play.Frame(30);
        agent.Object.MoveTo(new(-5, 0, 5), seconds: 1).With(Ease.Linear);
        agent.Object.TurnTo(Angles.Turn(90), seconds: 1);
        Play.Frame(60);
        // Compared exactly: during the move and the turn the agent adds no step of its own,
        // although it still has a Destination.
        Assert.Equal((-5, 5, 90), (agent.Position.X, agent.Position.Z, MathF.Round(Angles.Degrees(agent.Rotation).Y)));
        agent.Enabled = false;
        agent.Position = new(-5, 0, 0);
        Play.Frame(10);
        Assert.Equal(-5, agent.Position.X);
        agent.Enabled = true;
        Play.Frame(2);
        agent.Stopped = true;
        Play.Frame(10);
        // Two frames of walking before the stop account for the small way past -5.
        Assert.Equal((Vector3.Zero, true), (agent.Velocity, agent.Position.X is > -5 and < -4.9f));
        agent.Stopped = false;
        Play.Frame(300);
        // The Destination from the beginning has survived being moved, disabled and stopped.
        Assert.True(agent.Arrived && agent.Position.X > 9.8f);
    }

    /// <summary>Close to a wall the last step leaves the ground that was worked out.</summary>
    [Fact]
    public void Goes_on_to_a_wall_after_it_was_switched_off()
    {
        var agent = Start(""" "Walker": { "at": [-8, 0, 0], "PathAgent": {} } """);
        agent.Destination = new(-6, 0, -4.7f);
        Play.Frame(30);
        // Off for one frame only, and Destination isn't set again, so the agent must take up the
        // old goal from where it is.
        agent.Enabled = false;
        Play.Frame();
        agent.Enabled = true;
        Play.Frame(180);
        Assert.True(agent.Arrived, string.Join("\n", Play.Log));
    }

    [Fact]
    public void Walkers_get_past_each_other_and_stand_side_by_side()
    {
        // East and West meet almost head on, with Standing in the middle between them. Late wants
        // the very place where Standing is.
        var east = Start("""
            "East": { "at": [-6, 0, 0], "PathAgent": {} }, "West": { "at": [6, 0, 0.1], "PathAgent": {} },
            "Standing": { "PathAgent": {} }, "Late": { "at": [0, 0, 8], "PathAgent": {} }
            """);
        var (west, late) = (Scenes.Named("West")!.Get<PathAgent>()!, Scenes.Named("Late")!.Get<PathAgent>()!);
        (east.Destination, west.Destination, late.Destination) = (new(6, 0, 0), new(-6, 0, 0), new(0, 0, 0));
        var (standing, nearest) = (Scenes.Named("Standing")!, 9f);
        for (var i = 0; i < 400; i++)
        {
            Play.Frame();
            nearest = MathF.Min(nearest, MathF.Min(Vector3.Distance(east.Position, west.Position), Vector3.Distance(east.Position, standing.Position)));
        }
        Assert.True(east.Arrived && west.Arrived && late.Arrived, $"{east.Position} {west.Position} {late.Position}");
        // Below .5 they would walk through one another; above 1 they would have made a wide detour
        // or never met.
        Assert.InRange(nearest, .5f, 1);
        // Late counts as arrived beside the one who stands on its goal.
        Assert.InRange(Vector3.Distance(late.Position, standing.Position), .6f, .9f);
    }

    [Fact]
    public void Crowds_walk_through_nothing_and_get_everywhere()
    {
        // A fixed seed, so that a failure can be repeated. The order of draws matters: the boxes
        // take theirs when they are joined into the text, and the walkers after that.
        var chance = new Random(5);
        float Between(float low, float high) => low + (high - low) * chance.NextSingle();
        var boxes = Enumerable.Range(0, 60).Select(i => FormattableString.Invariant(
            $$""" "{{i}}": { "at": [{{Between(-14, 14)}}, 0, {{Between(-14, 14)}}], "turn": {{i % 2 * i}}, "collider": "box {{Between(.1f, 3)}} {{Between(.7f, 3)}} {{Between(.1f, 2)}}" }"""));
        Play.Start($$"""{ "Ground": { "at": [0, -3, 0], "collider": "box 30 3 30" }, {{string.Join(",", boxes)}} }""");
        Play.Frame();
        // Tries again until the nearest walkable place within 2 is on the ground; Y: 0 rules out
        // the tops of boxes.
        Vector3 Somewhere() => Paths.Nearest(new(Between(-14, 14), 0, Between(-14, 14)), 2) is { Y: 0 } place ? place : Somewhere();
        // ToArray makes the walkers once; going through the query again would create another
        // forty.
        var crowd = Enumerable.Range(0, 40).Select(i => new SceneObject($"Walker {i}") { LocalPosition = Somewhere() }.Add<PathAgent>(agent => agent.Speed = 6)).ToArray();
        var trips = new int[crowd.Length];
        for (var frame = 0; frame < 60 * 60; frame++)
        {
            for (var i = 0; i < crowd.Length; i++)
                if (!crowd[i].HasDestination || crowd[i].Arrived) (crowd[i].Destination, trips[i]) = (Somewhere(), trips[i] + 1);
            Play.Frame();
            // A small ball at .65 above the ground touches any box he stands in, since none is
            // lower than .7. The walkers have no colliders of their own to be found.
            if (frame % 5 == 0)
                foreach (var agent in crowd)
                    Assert.True(Physics.Overlap(agent.Position + Vector3.UnitY * .65f, .05f) is [], $"{agent} walks through something at {agent.Position}");
        }
        // The first Destination counts as a trip too, so more than 3 means at least three goals
        // reached.
        Assert.True(trips.Min() > 3, $"{crowd[Array.IndexOf(trips, trips.Min())]} is stuck");
    }

    /// <summary>
    /// Attributes can't hold a Vector3, so the cases above write places as text; other than three
    /// numbers throws.
    /// </summary>
    static Vector3 Parse(string text) => text.Split(',').Select(float.Parse).ToArray() is [var x, var y, var z] ? new(x, y, z) : throw new FormatException(text);
}
