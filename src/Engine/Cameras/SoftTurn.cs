namespace Brindle;

/// <summary>Turns aside with what it hangs on, but softly: for a camera behind somebody who turns quickly.</summary>
public sealed class SoftTurn : Component
{
    /// <summary>About how many seconds it stays behind.</summary>
    public float Lag = .35f;

    float yaw, speed;

    float Wanted => Object.Parent is { } parent ? Angles.Degrees(parent.Rotation).Y : 0;

    protected override void OnEnabled() => (yaw, speed) = (Wanted, 0);

    /// <summary>A spring that comes to rest without swinging.</summary>
    protected override void OnFollow()
    {
        var pace = 2 / Lag;
        var behind = MathF.IEEERemainder(yaw - Wanted, 360);
        var change = (speed + pace * behind) * Time.Delta;
        var fade = MathF.Exp(-pace * Time.Delta);
        speed = (speed - pace * change) * fade;
        behind = (behind + change) * fade;
        yaw = Wanted + behind;
        Object.LocalRotation = Angles.Turn(behind);
    }
}
