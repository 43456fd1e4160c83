namespace Brindle.Game;

/// <summary>Lets the body of a vehicle lean out of bends, nod when it brakes, tremble with the road, and point where it goes when it changes its lane. It stands below what drives.</summary>
[Order(-900)]                                           // when it has been moved, before whoever rides in it
public sealed class Suspension : Component
{
    /// <summary>Degrees for each metre per second squared; below 0 it leans into bends, as what floats does.</summary>
    public float Softness = .5f;

    /// <summary>What one looks from leans but doesn't nod, or the aim would.</summary>
    public bool Nods = true;

    /// <summary>How many metres it jumps at full speed.</summary>
    public float Tremble = .012f;

    /// <summary>How high it leaps over waves at full speed, and what happens when it slaps down.</summary>
    public float Leap;
    public EventList OnSlap;

    /// <summary>Degrees that it leans at most.</summary>
    public float Widest = 5;

    const float Lag = .18f, FullSpeed = 22;
    const float Slides = 20;                            // degrees aside; whatever does so doesn't steer any more
    const float Wave = 26, InAir = .6f, BowUp = 14;     // metres from one leap to the next, the part of them in the air, degrees for each metre of height

    Vector3 last, velocity;
    Vector2 lean;                                       // nodding, leaning to the left
    float way, heading;

    protected override void OnStarted() => last = Position;

    protected override void OnFollow()
    {
        if (Time.Delta == 0 || Object.Parent is not { } chassis) return;
        var now = (chassis.Position - last) / Time.Delta;
        var change = Vector3.Transform(now - velocity, Quaternion.Inverse(chassis.Rotation)) / Time.Delta;
        (last, velocity) = (chassis.Position, now);
        var wanted = Vector2.Clamp(new Vector2(change.Z, change.X) * -Softness, new(-Widest), new(Widest));
        lean = Vector2.Lerp(wanted, lean, MathF.Exp(-Time.Delta / Lag));
        heading = float.Lerp(Nods ? Heading(Vector3.Transform(now, Quaternion.Inverse(chassis.Rotation))) : 0, heading, MathF.Exp(-Time.Delta / Lag));
        var (before, speed) = (way, MathF.Min(now.Length() / FullSpeed, 1));
        way += now.Length() * Time.Delta;
        var jump = MathF.Sin(way * .9f) * MathF.Sin(way * .37f) * Tremble * speed;
        var bow = 0f;
        if (Leap > 0)
        {
            var air = MathF.Min(way / Wave % 1 / InAir, 1);
            jump += 4 * air * (1 - air) * Leap * speed;
            bow = MathF.Sin(air * MathF.Tau) * Leap * BowUp * speed;
            if (air == 1 && before / Wave % 1 < InAir) OnSlap.Raise();
        }
        Object.LocalRotation = Angles.Turn(new Vector3(Nods ? lean.X + bow : 0, heading, -lean.Y));
        Object.LocalPosition = Object.LocalPosition with { Y = jump };
    }

    static float Heading(Vector3 going)
    {
        var angle = MathF.Atan2(-going.X, MathF.Max(-going.Z, 1)) * 180 / MathF.PI;
        return MathF.Abs(angle) < Slides ? angle : 0;
    }
}
