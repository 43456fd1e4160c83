using System.Diagnostics.CodeAnalysis;
namespace Brindle.Audio;

/// <summary>
/// What a struck thing sings on: "820 .3 1, 2140 .12 .6" are two tones, each with its frequency, the seconds it takes to die away,
/// and its strength. Driven by a voice's tone instead of a blow, short ones are the vowels.
/// </summary>
public sealed class Ring : IParsable<Ring>
{
    readonly string text;
    readonly (float Frequency, float Seconds, float Strength)[] tones;

    Ring(string text)
    {
        this.text = text;
        tones = [.. text.Split(',').Select(tone => tone.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Tone.Read).ToArray() is [var frequency, var seconds, var strength]
            ? (frequency, seconds, strength) : throw new FormatException($"'{tone.Trim()}' should be a frequency, seconds and a strength"))];
    }

    public static Ring Parse(string text, IFormatProvider? provider = null) => new(text);

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, [MaybeNullWhen(false)] out Ring ring)
    {
        try { ring = text == null ? null : new(text); }
        catch (FormatException) { ring = null; }
        return ring != null;
    }

    public override string ToString() => text;

    internal float Seconds => tones.Max(tone => tone.Seconds);

    /// <summary>Strikes it with a sound. No two blows hit the same spot, so each tone is a little off in strength and pitch.</summary>
    internal float[] Strike(float[] blow, float scale, float loose, Random random)
    {
        var sum = new float[blow.Length];
        foreach (var (frequency, seconds, strength) in tones)
        {
            var turn = MathF.Tau * MathF.Min(frequency * scale * (1 + loose * .1f * random.Swing()), Clip.Rate * .45f) / Clip.Rate;
            var decay = MathF.Exp(-6.9f / (seconds * Clip.Rate));
            var (a, b, gain) = (2 * decay * MathF.Cos(turn), -decay * decay, MathF.Sin(turn) * strength * (1 + loose * 2 * random.Swing()));
            var (y1, y2) = (0f, 0f);
            for (var i = 0; i < blow.Length; i++)
            {
                (y1, y2) = (blow[i] * gain + a * y1 + b * y2, y1);
                sum[i] += y1;
            }
        }
        return sum;
    }
}
