namespace Brindle.Audio;

/// <summary>Loudness and its arithmetic.</summary>
static class Level
{
    public const float Silent = -80;                    // dB, from where on nothing is heard

    public static float Factor(float decibels) => decibels <= Silent ? 0 : MathF.Pow(10, decibels / 20);
    public static float Decibels(float factor) => 20 * MathF.Log10(MathF.Max(1e-6f, factor));

    public static float Peak(ReadOnlySpan<float> sound)
    {
        var top = 0f;
        foreach (var x in sound) top = MathF.Max(top, MathF.Abs(x));
        return top;
    }

    public static void Scale(Span<float> sound, float by)
    {
        foreach (ref var x in sound) x *= by;
    }

    /// <summary>Pushes a sound into a soft ceiling: denser, louder, rougher.</summary>
    public static void Drive(Span<float> sound, float drive)
    {
        if (drive <= 0) return;
        var push = Factor(drive) / MathF.Max(1e-6f, Peak(sound));
        foreach (ref var x in sound) x = MathF.Tanh(x * push);
    }

    /// <summary>Untouched up to two thirds of the ceiling, then ever flatter towards it.</summary>
    public static void Bend(Span<float> sound, float ceiling)
    {
        var (knee, rest) = (ceiling * 2 / 3, ceiling / 3);
        foreach (ref var x in sound)
            if (MathF.Abs(x) > knee) x = MathF.CopySign(knee + rest * MathF.Tanh((MathF.Abs(x) - knee) / rest), x);
    }

    /// <summary>to += from * gain</summary>
    public static void Add(Span<float> to, ReadOnlySpan<float> from, float gain = 1)
    {
        var (i, n, by) = (0, Math.Min(to.Length, from.Length), new Vector<float>(gain));
        for (; i <= n - Vector<float>.Count; i += Vector<float>.Count)
            (new Vector<float>(to[i..]) + new Vector<float>(from[i..]) * by).CopyTo(to[i..]);
        for (; i < n; i++) to[i] += from[i] * gain;
    }

    /// <summary>
    /// Loudness as heard (ITU-R BS.1770, LUFS), 40 times a second. The ear takes in about 0.1 s at a time; music is measured over 0.4 s.
    /// </summary>
    public static float[] Heard(float[][] channels, float window)
    {
        const int Hop = Clip.Rate / 40;
        var hops = (int)(window * 40);
        var sums = new double[channels[0].Length / Hop + 1];
        foreach (var sound in channels)
        {
            // a shelf for the head, then a cut of the lowest tones; the standard gives them for this very rate
            double a1 = 0, a2 = 0, b1 = 0, b2 = 0;
            for (var i = 0; i < sound.Length; i++)
            {
                var a = sound[i] + 1.69065929318241 * a1 - .73248077421585 * a2;
                var b = 1.53512485958697 * a - 2.69169618940638 * a1 + 1.19839281085285 * a2 + 1.99004745483398 * b1 - .99007225036621 * b2;
                var y = b - 2 * b1 + b2;
                (a2, a1, b2, b1) = (a1, a, b1, b);
                sums[i / Hop] += y * y;
            }
        }
        var heard = new float[sums.Length];
        for (var i = 0; i < sums.Length; i++)
            heard[i] = (float)(-.691 + 10 * Math.Log10(1e-12 + sums[Math.Max(0, i + 1 - hops)..(i + 1)].Sum() / Hop / hops));
        return heard;
    }

    /// <summary>Loudness of a whole piece; what is silent or far below the rest doesn't count.</summary>
    public static float Whole(float[] heard)
    {
        static float Mean(IEnumerable<float> parts) => 10 * MathF.Log10(parts.Select(part => MathF.Pow(10, part / 10)).DefaultIfEmpty(1e-12f).Average());
        var gate = Mean(heard.Where(part => part > -70)) - 10;
        return Mean(heard.Where(part => part > gate));
    }
}
