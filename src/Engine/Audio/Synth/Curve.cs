using System.Diagnostics.CodeAnalysis;
using System.Globalization;
namespace Brindle.Audio;

/// <summary>
/// A value over time: "900 .05 300 .4 60" starts at 900, is 300 after .05 s and 60 after another .4 s.
/// It climbs straight and falls fast at first, like all that rings out or cools. "~" waits for the end of the note.
/// </summary>
public sealed class Curve : IParsable<Curve>
{
    const float Bend = 5;

    readonly string text;
    readonly float start;
    readonly (float Seconds, float Value)[] points;
    readonly int hold;

    Curve(string text)
    {
        this.text = text;
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = words.Where(word => word != "~").Select(Tone.Read).ToArray();
        if (numbers.Length % 2 == 0) throw new FormatException($"'{text}' needs a value after every time");
        hold = Array.IndexOf(words, "~") is >= 0 and var at ? at / 2 : -1;
        start = numbers[0];
        points = [.. numbers.Skip(1).Chunk(2).Select(pair => (pair[0], pair[1]))];
    }

    public static Curve Parse(string text, IFormatProvider? provider = null) => new(text);

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, [MaybeNullWhen(false)] out Curve curve)
    {
        try { curve = text == null ? null : new(text); }
        catch (FormatException) { curve = null; }
        return curve != null;
    }

    public static implicit operator Curve(float value) => new(value.ToString(CultureInfo.InvariantCulture));

    public override string ToString() => text;

    /// <summary>Whether it lasts as long as the note.</summary>
    internal bool Holds => hold >= 0;

    /// <summary>How long it runs for a note held for `gate` seconds.</summary>
    internal float Seconds(float gate) => hold < 0
        ? points.Sum(point => point.Seconds)
        : MathF.Max(gate, 0) + points.Skip(hold).Sum(point => point.Seconds);

    /// <summary>The value at one moment, for what moves slowly.</summary>
    internal float At(float time)
    {
        var value = start;
        foreach (var (seconds, to) in points)
        {
            if (time < seconds) return value + (to - value) * time / seconds;
            (time, value) = (time - seconds, to);
        }
        return value;
    }

    internal float[] Fill(int count, float gate = 0, float scale = 1)
    {
        var line = new float[count];
        var (at, value, end) = (0, start, Math.Min(count, (int)(gate * Clip.Rate)));
        for (var i = 0; i < points.Length; i++)
        {
            if (i == hold) while (at < end) line[at++] = value * scale;
            var (from, to, frames, limit) = (value, points[i].Value, MathF.Max(1, points[i].Seconds * Clip.Rate), i < hold ? end : count);
            var (left, step, rest) = (1.0, Math.Exp(-Bend / frames), MathF.Exp(-Bend));
            for (var n = 0; n < frames && at < limit; n++, left *= step)
            {
                var part = to < from ? (float)(1 - left) / (1 - rest) : n / frames;
                line[at++] = (value = from + (to - from) * part) * scale;
            }
            if (at < limit) value = to;
        }
        Array.Fill(line, value * scale, at, count - at);
        return line;
    }
}
