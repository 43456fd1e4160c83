namespace Brindle;

/// <summary>A smooth line through keys that never swings beyond them. A loop closes by itself.</summary>
sealed class Curve(float[] times, float[] values, bool[] even, float? loop)
{
    /// <summary>One curve for each channel that the keys mention. Before its first mention a channel is as the pose has it.</summary>
    public static Curve?[] Through(List<Keyframe> keys, float[] pose, float? loop)
    {
        float[] times = [.. keys.Select(key => key.Time)];
        bool[] even = [.. keys.Select(key => key.Even)];
        return [.. Enumerable.Range(0, Channels.Count).Select(channel => keys.All(key => key.Values[channel] == null) ? null
            : new Curve(times, [.. keys.Select(key => key.Values[channel] ?? (channel < Channels.Relative ? 0 : pose[channel]))], even, loop))];
    }

    public float At(float time)
    {
        var last = times.Length - 1;
        if (last == 0) return values[0];
        if (time < times[0]) return loop is { } length ? Between(last, time + length) : values[0];
        if (time >= times[last]) return loop != null ? Between(last, time) : values[last];
        var i = 0;
        while (times[i + 1] <= time) i++;
        return Between(i, time);
    }

    float Between(int i, float time)
    {
        var next = Next(i);
        var (span, a, b) = (Span(i), values[i], values[next]);
        if (span == 0) return a;                                // a loop's last key may lie at its end
        var t = (time - times[i]) / span;
        if (even[i]) return float.Lerp(a, b, t);
        var (from, to) = (Slope(i) * span, Slope(next) * span);
        var (t2, t3) = (t * t, t * t * t);
        return a * (2 * t3 - 3 * t2 + 1) + from * (t3 - 2 * t2 + t) + b * (3 * t2 - 2 * t3) + to * (t3 - t2);
    }

    int Next(int i) => (i + 1) % times.Length;
    float Span(int i) => i + 1 < times.Length ? times[i + 1] - times[i] : times[0] + loop!.Value - times[i];
    float Steep(int i) => Span(i) is > 0 and var span ? (values[Next(i)] - values[i]) / span : 0;

    /// <summary>Level at turning points and at the ends, between its neighbours elsewhere, and straight on from an even stretch.</summary>
    float Slope(int i)
    {
        var before = (i + times.Length - 1) % times.Length;
        var (starts, ends) = (loop == null && i == 0, loop == null && i == times.Length - 1);
        if (!ends && even[i]) return Steep(i);
        if (!starts && even[before]) return Steep(before);
        if (starts || ends) return 0;
        var (a, b) = (Steep(before), Steep(i));
        return a * b <= 0 ? 0 : 2 * a * b / (a + b);
    }
}
