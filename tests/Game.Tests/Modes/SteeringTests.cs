/*
 * Moves a van forward and sideways for a second and checks how it turns. The wheels have to turn
 * first, the body has to follow, and the wheels are straight again at the end while the body still
 * points to the new lane.
 */
using Brindle.Game;
namespace Brindle.Tests;

public class SteeringTests
{
    [Theory]
    [InlineData(0, 0)]                                  // straight on
    [InlineData(2, -1)]                                 // to the right, which is a negative turn
    [InlineData(-2, 1)]
    public void Wheels_and_then_the_body_turn_to_the_lane_that_a_vehicle_changes_to(float aside, int side)
    {
        Play.Start("{}");
        Play.Frame();
        var chassis = new SceneObject("Van");
        var body = new SceneObject("Body", chassis);
        var wheel = new SceneObject("Wheel", body) { LocalPosition = new(0, 0, -1.5f) };
        body.Add<Suspension>();
        body.Add<Steering>(steering => steering.Wheels = [wheel]);
        // Rounded to whole degrees, so that a tiny rest of a turn counts as straight.
        int Side(SceneObject item) => MathF.Sign(MathF.Round(Angles.Degrees(item.LocalRotation).Y));
        var first = 0;
        for (var i = 0; i < 60; i++)
        {
            chassis.Position += new Vector3(aside, 0, -20) * (float)Time.Step;
            Play.Frame();
            if (first == 0) first = Side(wheel);
        }
        Assert.Equal((side, side, 0), (first, Side(body), Side(wheel)));
    }
}
