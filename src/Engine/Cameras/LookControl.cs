namespace Brindle;

/// <summary>
/// Turns its object as the player moves the captured mouse, at the same pace however fast time or frames go. 0 degrees is where
/// it looked when it was switched on, unless it had left it that way itself.
/// </summary>
public sealed class LookControl : Component
{
    const float Degrees = .15f;                         // per pixel, at a speed of 1
    const float Lag = .012f;                            // seconds that even out what a mouse tells in jerks

    public float PitchSpeed = 1, YawSpeed = 1;
    public float LowestPitch = -60, HighestPitch = 60;

    /// <summary>How far it may turn aside; 0 is all around.</summary>
    public float WidestYaw;

    /// <summary>Raised with what it has turned, yaw and pitch in degrees, for whatever sways with the look.</summary>
    public EventList<Vector2> OnTurned;

    Quaternion ahead, own;                              // own: its last turn. A break doesn't change what is ahead, unless somebody else turns the object
    Vector2 owed;
    Tween? glide;

    /// <summary>Upwards.</summary>
    public float Pitch { get; set => Set(ref field, Math.Clamp(value, LowestPitch, HighestPitch)); }

    /// <summary>To the left.</summary>
    public float Yaw { get; set => Set(ref field, WidestYaw > 0 ? Math.Clamp(value, -WidestYaw, WidestYaw) : value); }

    void Set(ref float angle, float value)
    {
        if (angle == value) return;
        angle = value;
        Object.LocalRotation = own = Angles.Turn(Yaw) * ahead * Angles.Turn(new Vector3(Pitch, 0, 0));
    }

    Quaternion Rest => Object.Parent is { } parent ? parent.Rotation * ahead : ahead;

    /// <summary>Where a place that turns along would be if the player looked straight ahead.</summary>
    public Vector3 Straighten(Vector3 place) =>
        Yaw == 0 && Pitch == 0 ? place : Object.Position + Vector3.Transform(place - Object.Position, Rest * Quaternion.Inverse(Object.Rotation));

    /// <summary>Turns by itself in a direction, or ahead without one, until the player does.</summary>
    public void GlideTo(Vector3? direction, float seconds)
    {
        var rest = Rest;
        var to = direction is { } way ? Angles.Degrees(Angles.Look(Vector3.Transform(way, Quaternion.Inverse(rest)))) : default;
        var (from, turn) = (new Vector2(Yaw, Pitch), new Vector2(MathF.IEEERemainder(to.Y - Yaw, 360), to.X - Pitch));
        glide?.Kill();
        glide = this.Tween(() => 0f, part => (Yaw, Pitch) = (from.X + turn.X * part, from.Y + turn.Y * part), 1, seconds);
    }

    protected override void OnEnabled()
    {
        glide?.Kill();
        owed = default;
        if (Object.LocalRotation != own) (ahead, Pitch, Yaw) = (own = Object.LocalRotation, 0, 0);
    }

    protected override void OnFrame()
    {
        if (Input.Captured) owed += Input.Moved * new Vector2(-YawSpeed, PitchSpeed) * Degrees;
        if (owed == default) return;
        glide?.Kill();
        var share = owed.Length() < .001f ? 1 : 1 - MathF.Exp(-Time.RealDelta / Lag);
        var before = new Vector2(Yaw, Pitch);
        (Yaw, Pitch) = (Yaw + owed.X * share, Pitch + owed.Y * share);
        owed *= 1 - share;
        var turned = new Vector2(Yaw, Pitch) - before;
        if (turned != default) OnTurned.Raise(turned);
    }
}
