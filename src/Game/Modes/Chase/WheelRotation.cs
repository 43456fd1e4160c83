/*
 * Rolls the wheels each frame about their local X axis by the distance moved since the last one,
 * with the sign taken from whether that went along Forward.
 */
namespace Brindle.Game;

/// <summary>Turns wheels as far as their vehicle has gone.</summary>
public sealed class WheelRotation : Component
{
    public SceneObject[] wheels = [];
    public float wheelDiameter = .7f;

    Vector3 lastPosition;

    protected override void OnStarted() => lastPosition = Position;

    protected override void OnFrame()
    {
        var moved = Position - lastPosition;
        lastPosition = Position;
        if (moved == default) return;
        // Distance over circumference: .7 across is about 2.2 round, so 1.1 gives 180 degrees.
        var angle = moved.Length() / (wheelDiameter * MathF.PI) * 360;
        var turn = Angles.Turn(new Vector3(Vector3.Dot(moved, Object.Forward) > 0 ? -angle : angle, 0, 0));
        foreach (var wheel in wheels) wheel.LocalRotation *= turn;
    }
}
