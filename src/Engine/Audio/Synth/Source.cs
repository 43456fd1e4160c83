namespace Brindle.Audio;

public enum Wave { Noise, Push, Sine, Triangle, Saw, Square }

/// <summary>The raw sources. Saw and square are rounded at their jumps, which keeps them free of false tones.</summary>
static class Source
{
    /// <summary>From -1 to 1.</summary>
    public static float Swing(this Random random) => random.NextSingle() * 2 - 1;
    public static float Sign(this Random random) => random.Next(2) * 2 - 1;

    public static float[] Fill(Wave wave, float[] pitch, float[]? bend, float ratio, Random random)
    {
        var line = new float[pitch.Length];
        // voices that began anywhere might cancel each other out for a whole short note
        var (phase, start) = (wave == Wave.Sine ? 0 : random.NextDouble() / 4, random.NextDouble());
        for (var i = 0; i < line.Length; i++)
        {
            var step = pitch[i] / Clip.Rate;
            var x = (float)(phase - Math.Floor(phase));
            line[i] = wave switch
            {
                Wave.Push => 1,                         // the volume curve itself: a hammer, a finger
                Wave.Sine => MathF.Sin(MathF.Tau * x + (bend is null ? 0 : bend[i] * MathF.Sin(MathF.Tau * (float)((phase * ratio + start) % 1)))),
                Wave.Triangle => 1 - 4 * MathF.Abs(x - .5f),
                Wave.Saw => 2 * x - 1 - Jump(x, step),
                Wave.Square => (x < .5f ? 1 : -1) + Jump(x, step) - Jump((x + .5f) % 1, step),
                _ => random.Swing(),
            };
            phase += step;
        }
        return line;
    }

    static float Jump(float x, float step)
    {
        if (x < step) { x /= step; return x + x - x * x - 1; }
        if (x > 1 - step) { x = (x - 1) / step; return x * x + x + x + 1; }
        return 0;
    }
}
