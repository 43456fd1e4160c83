/*
 * Checks that vehicles change tracks at a junction only where an open bridge allows their
 * direction, and that wheels roll as far as their vehicle moves. Both tests build a small scene
 * from text, move a car and read where it is or how its wheel stands.
 */
namespace Brindle.Tests;

public class TrackSwitchTests
{
    /// <summary>
    /// Two tracks cross at a node, 20 m along each: one leads away from the player, the other to his right or back from there. A car
    /// comes by in either direction.
    /// </summary>
    [Theory]
    [InlineData(true, 1, "Forward", false, "Side", 1)]
    [InlineData(true, 1, "Backward", false, "Road", 1)]
    [InlineData(true, 1, "None", false, "Road", 1)]
    [InlineData(false, 1, "Forward", false, "Road", 1)]                          // the bridge is closed
    [InlineData(true, -1, "Backward", false, "Side", -1)]
    [InlineData(true, 1, "Forward", true, "Side", -1)]                           // the tracks meet head-on
    public void Vehicles_change_tracks_where_a_bridge_leads_over(bool active, int direction, string over, bool headOn, string track, int then)
    {
        // The same line with its points in reverse order. A car that drives on along it then runs
        // against the track, so its direction turns to -1.
        var side = headOn ? "[5, 0, -39], [0, 0, -20], [-5, 0, -1]" : "[-5, 0, -1], [0, 0, -20], [5, 0, -39]";
        Play.Start($$"""
            {
              "Road": { "Track": { "Points": [[0, 0, 0], [0, 0, -20], [0, 0, -40]] } },
              "Side": { "Track": { "Points": [{{side}}] } },
              "Fork": {
                "TrackNode": { "Connections": [{ "Track": "@Road", "Point": 1 }, { "Track": "@Side", "Point": 1 }] },
                "SplineJunctionSwitch": { "bridges": [{ "a": 0, "b": 0, "bDirection": "Forward" }, { "active": {{(active ? "true" : "false")}}, "a": 0, "b": 1, "bDirection": "{{over}}" }] },
              },
              "Car": { "TrackFollower": { "Track": "@Road", "Speed": 30 }, "SplineSwitcher": {} },
            }
            """);
        Play.Frame(2);
        var car = Scenes.First<TrackFollower>()!;
        // The node is at share .5 of 40 m. Direction 1 starts at .3 and -1 at .7, both 8 m before
        // it.
        car.Put(car.Track, .5 - direction * .2, direction);
        car.Follows = true;
        Play.Frame(24);                                 // 12 m: 8 to the node and 4 on
        Assert.Equal((track, then), (car.Track.Object.Name, car.Direction));
        Assert.Equal(4, Vector3.Distance(car.Position, new(0, 0, -20)), .05);
        // Whatever track and direction it has now, the car must have gone on past the node and not
        // turned back.
        Assert.Equal(direction, MathF.Sign(-20 - car.Position.Z));
    }

    [Fact]
    public void Wheels_turn_as_far_as_the_vehicle_goes()
    {
        Play.Start("""{ "Car": { "WheelRotation": { "wheels": ["Wheel"] }, "children": { "Wheel": {} } } }""");
        Play.Frame(2);
        var car = Scenes.Named("Car")!;
        float Angle(float z)
        {
            car.Position = new(0, 0, z);
            Play.Frame();
            return MathF.Round(Angles.Degrees(car.Children[0].LocalRotation).X);
        }
        // An eighth of the way round a wheel .7 m across, so 45 degrees. The second step goes
        // nowhere and must not turn the wheel, and the way back must undo the turn.
        var eighth = .7f * MathF.PI / 8;
        Assert.Equal([-45, -45, 0, 45], [Angle(-eighth), Angle(-eighth), Angle(0), Angle(eighth)]);
    }
}
