namespace Brindle.Audio;

public sealed partial class SoundEffect
{
    const float Ceiling = .89f;                         // -1 dB
    const float Seam = .5f;                             // seconds in which a loop's end becomes its beginning

    /// <summary>
    /// Works one take out. An instrument's note has a frequency and the seconds it is held, and stays dry: its space answers all
    /// notes together.
    /// </summary>
    internal Clip Render(int take, float note = 1, float gate = 0, bool dry = false)
    {
        var random = new Random(take);
        if (Round > 0) gate = Round + Seam;
        if (take > 0) note *= 1 + Vary * random.Swing();
        var ears = Mix(note, gate, random);
        foreach (var ear in ears) Level.Drive(ear, Drive);
        if (Space is not null && !dry) ears = In(Space, ears);
        if (Low is not null) foreach (var ear in ears) Filter.Run(Pass.Low, .7f, ear, Low.Fill(ear.Length));
        if (Round > 0) ears = [.. ears.Select(Close)];
        return Clip.From(Finish(ears));
    }

    float[][] Mix(float note, float gate, Random random)
    {
        var ears = Stereo ? 2 : 1;
        var late = Late > 0 ? Late * random.NextSingle() : 0;
        var parts = Enumerable.Range(0, Times).SelectMany(time => AllLayers
            .SelectMany(layer => Round > 0 && layer.Amp.Holds ? Fade(layer.Play(note, gate, ears, random)) : layer.Play(note, gate, ears, random))
            .Select(part => (At: part.At + (int)((late + Every * time) * Clip.Rate), part.Ears))).ToList();
        var length = parts.Max(part => part.At + part.Ears[0].Length);
        return [.. Enumerable.Range(0, ears).Select(ear =>
        {
            var sound = new float[length];
            foreach (var part in parts) Level.Add(sound.AsSpan(part.At), part.Ears[ear]);
            return sound;
        })];
    }

    static float[][] In(SoundSpace space, float[][] ears)
    {
        var echo = new Echo(space.Reply);
        var length = ears[0].Length + (int)(space.Seconds * Clip.Rate) + Reply.Part;
        float[] middle = new float[length], left = new float[length], right = new float[length];
        foreach (var ear in ears) Level.Add(middle, ear, 1f / ears.Length);
        echo.Run(middle, left, right);
        float[][] answers = ears.Length == 1 ? [left[Reply.Part..]] : [left[Reply.Part..], right[Reply.Part..]];
        for (var ear = 0; ear < ears.Length; ear++) Level.Add(answers[ear], ears[ear]);
        return answers;
    }

    /// <summary>What goes on all through a loop takes over from itself: while the end fades, the beginning comes, and both together are as loud as each alone.</summary>
    IEnumerable<(int At, float[][] Ears)> Fade(IEnumerable<(int At, float[][] Ears)> parts)
    {
        var (length, seam) = ((int)(Round * Clip.Rate), (int)(Seam * Clip.Rate));
        foreach (var (at, ears) in parts)
        {
            foreach (var ear in ears.Distinct())
                for (var i = 0; i < seam; i++)
                {
                    var (sin, cos) = MathF.SinCos(MathF.PI / 2 * i / seam);
                    ear[i] *= sin;
                    ear[length + i] *= cos;
                }
            yield return (at, [.. ears.Select(ear => ear[..(length + seam)])]);
        }
    }

    /// <summary>What rings on beyond the end is heard at the beginning.</summary>
    float[] Close(float[] sound)
    {
        var loop = new float[(int)(Round * Clip.Rate)];
        for (var i = 0; i < sound.Length; i++) loop[i % loop.Length] += sound[i];
        return loop;
    }

    /// <summary>Sets the loudness and cuts off what nobody would hear.</summary>
    float[][] Finish(float[][] ears)
    {
        var gain = Loud is { } loud ? Level.Factor(loud - Level.Heard(ears, .1f).Max()) : .5f;
        var peak = ears.Max(ear => Level.Peak(ear)) * gain;
        foreach (var ear in ears)
        {
            Level.Scale(ear, gain);
            if (peak > Ceiling) Level.Bend(ear, Ceiling);
        }
        if (Round > 0) return ears;
        var floor = Level.Factor(-66) * MathF.Min(peak, 1);
        var end = ears.Max(ear => Array.FindLastIndex(ear, x => MathF.Abs(x) > floor)) + 1;
        return [.. ears.Select(ear => Fade(ear[..end]))];
    }

    static float[] Fade(float[] sound)
    {
        var last = Math.Min(sound.Length, Clip.Rate / 200);
        for (var i = 1; i <= last; i++) sound[^i] *= (float)i / last;
        return sound;
    }
}
