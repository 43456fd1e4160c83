namespace Brindle;

/// <summary>
/// Turns aside with what it hangs on, but softly: for a camera behind somebody who turns quickly. While he walks, it looks where
/// his way leads, not aside with each step around something.
/// </summary>
public sealed class SoftTurn : Component
{
    const float Far = 8, Near = 3;                      // metres of his way

    /// <summary>About how many seconds it stays behind.</summary>
    public float Lag = .45f;

    float yaw, speed;
    float? way;                                         // in degrees

    float Above => Object.Parent is { } parent ? Yaw(parent.Rotation) : 0;

    static float Yaw(Quaternion rotation) => Angles.Degrees(rotation).Y;

    protected override void OnEnabled() => (yaw, speed, way) = (Above, 0, null);

    /// <summary>A spring that comes to rest without swinging.</summary>
    protected override void OnFollow()
    {
        var (pace, wanted) = (2 / Lag, Find());
        var behind = MathF.IEEERemainder(yaw - wanted, 360);
        var change = (speed + pace * behind) * Time.Delta;
        var fade = MathF.Exp(-pace * Time.Delta);
        speed = (speed - pace * change) * fade;
        yaw = wanted + (behind + change) * fade;
        Object.LocalRotation = Angles.Turn(yaw - Above);
    }

    /// <summary>His last steps may lead aside to his place, so they don't count.</summary>
    float Find()
    {
        if (Object.GetAbove<PathAgent>() is not { } walker || walker.Ahead(Far) is not { } ahead)
        {
            way = null;
            return Above;
        }
        if (way == null || walker.Remaining > Near) way = Yaw(Angles.Look(ahead - walker.Position, walker.Rotation));
        return way.Value + Above - Yaw(walker.Rotation);
    }
}
