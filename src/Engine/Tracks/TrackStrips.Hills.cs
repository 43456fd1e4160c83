namespace Brindle;

// Hills and hollows, and the shades of what grows there.
public sealed partial class TrackStrips
{
    const float Slope = 14;                             // metres from the even edge to the full height of hills

    static readonly (float Right, float Along, float Share)[] waves = [(.071f, .093f, .4f), (-.113f, .061f, .3f), (.19f, -.157f, .18f), (-.05f, -.29f, .12f)];

    /// <summary>The way over a side; hills are round where two sides meet.</summary>
    Vector2 Across(Vector2[] points, int side, int end)
    {
        var other = Rough > 0 && end > 0 && end < points.Length - 1 ? (end == side ? side + 1 : side - 1) : side;
        return Vector2.Normalize(Vector2.Normalize(points[side] - points[side - 1]) + Vector2.Normalize(points[other] - points[other - 1]));
    }

    (float High, float Across, float Along) Hill(float right, float metres)
    {
        if (Rough <= 0) return default;
        var share = Rough * Math.Clamp((MathF.Abs(right) - edge) / Slope, 0, 1);
        var (high, across, along) = Waves(right, metres);
        return (high * share, across * share, along * share);
    }

    /// <summary>From -1 to 1 with no pattern that one sees, and how steep it is.</summary>
    static (float Value, float Across, float Along) Waves(float right, float metres)
    {
        var (value, across, along) = (0f, 0f, 0f);
        foreach (var (x, y, share) in waves)
        {
            var (sin, cos) = MathF.SinCos(right * x + metres * y + x * 90);
            (value, across, along) = (value + sin * share, across + cos * share * x, along + cos * share * y);
        }
        return (value, across, along);
    }
}
