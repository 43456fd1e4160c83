namespace Brindle.Game;

/// <summary>Turns front wheels to where they go: into bends, and ahead of the body when their vehicle changes its lane.</summary>
[Order(-899)]                                           // after the body that they hang on
public sealed class Steering : Component
{
    public SceneObject[] Wheels = [];

    /// <summary>How much farther than they need to, so that one sees it from behind.</summary>
    public float More = 5;

    const float Widest = 28, Lag = .12f, Slowest = 2;   // degrees, seconds, metres a second

    Vector3 last;
    float angle;

    protected override void OnStarted() => last = Wheels[0].Position;

    protected override void OnFollow()
    {
        if (Time.Delta == 0) return;
        var now = Wheels[0].Position;
        var going = Vector3.Transform(now - last, Quaternion.Inverse(Rotation)) / Time.Delta;
        last = now;
        var wanted = -going.Z < Slowest ? 0 : Math.Clamp(MathF.Atan2(-going.X, -going.Z) * 180 / MathF.PI * More, -Widest, Widest);
        var before = angle;
        angle = float.Lerp(wanted, angle, MathF.Exp(-Time.Delta / Lag));
        var turn = Angles.Turn(angle - before);
        foreach (var wheel in Wheels) wheel.LocalRotation = turn * wheel.LocalRotation;
    }
}
