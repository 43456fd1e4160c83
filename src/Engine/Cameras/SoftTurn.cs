namespace Brindle;

/// <summary>
/// Turns aside with what it hangs on, but softly: for a camera behind somebody who turns quickly. While he walks, it looks where
/// his way leads, not aside with each step around something.
/// </summary>
public sealed class SoftTurn : Component
{
    const float Far = 8, Near = 3;                      // metres of his way

    /// <summary>About how many seconds it stays behind, and how many degrees it turns in a second at most.</summary>
    public float Lag = .3f, Fastest = 80;

    float yaw, speed, goal;
    float? way;                                         // in degrees

    float Above => Object.Parent is { } parent ? Yaw(parent.Rotation) : 0;

    static float Yaw(Quaternion rotation) => Angles.Degrees(rotation).Y;

    protected override void OnEnabled() => (yaw, goal, speed, way) = (Above, Above, 0, null);

    /// <summary>It turns from there on, whatever it hangs on: for a view that comes from elsewhere.</summary>
    public void From(Quaternion view) => (yaw, goal, speed) = (Yaw(view), Yaw(view), 0);

    /// <summary>It settles behind a goal that turns evenly.</summary>
    protected override void OnFollow()
    {
        if (Time.Delta == 0) return;
        var most = Fastest * Time.Delta;
        var step = Math.Clamp(MathF.IEEERemainder(Find() - goal, 360), -most, most);
        var even = step / Time.Delta;
        var (behind, drift) = (yaw - goal + even * Lag, speed - even);
        goal += step;
        yaw = goal - even * Lag + Easing.Settle(behind, ref drift, Lag);
        speed = even + drift;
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
