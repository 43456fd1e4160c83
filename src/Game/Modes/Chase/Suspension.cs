namespace Brindle.Game;

/// <summary>Lets the body of a vehicle lean out of bends, nod when it brakes, and tremble with the road. It stands below what drives.</summary>
[Order(-900)]                                           // when it has been moved, before whoever rides in it
public sealed class Suspension : Component
{
    /// <summary>Degrees for each metre per second squared; below 0 it leans into bends, as what floats does.</summary>
    public float Softness = .5f;

    /// <summary>What one looks from leans but doesn't nod, or the aim would.</summary>
    public bool Nods = true;

    /// <summary>How many metres it jumps at full speed.</summary>
    public float Tremble = .012f;

    const float Most = 5, Lag = .18f, FullSpeed = 22;

    Vector3 last, velocity;
    Vector2 lean;                                       // nodding, leaning to the left
    float way;

    protected override void OnStarted() => last = Position;

    protected override void OnFollow()
    {
        if (Time.Delta == 0 || Object.Parent is not { } chassis) return;
        var now = (chassis.Position - last) / Time.Delta;
        var change = Vector3.Transform(now - velocity, Quaternion.Inverse(chassis.Rotation)) / Time.Delta;
        (last, velocity) = (chassis.Position, now);
        var wanted = Vector2.Clamp(new Vector2(change.Z, change.X) * -Softness, new(-Most), new(Most));
        lean = Vector2.Lerp(wanted, lean, MathF.Exp(-Time.Delta / Lag));
        way += now.Length() * Time.Delta;
        var jump = MathF.Sin(way * .9f) * MathF.Sin(way * .37f) * Tremble * MathF.Min(now.Length() / FullSpeed, 1);
        Object.LocalRotation = Angles.Turn(new Vector3(Nods ? lean.X : 0, 0, -lean.Y));
        Object.LocalPosition = Object.LocalPosition with { Y = jump };
    }
}
