namespace Brindle.Audio;

/// <summary>
/// One part of a sound: a source under a volume curve, then filters, a struck body and distortion.
/// All frequencies are in Hz, or multiples of the note when an instrument plays it.
/// </summary>
public sealed class Layer
{
    const float Rest = .005f;                           // seconds in which filters come to rest

    public Wave Wave;
    public Curve Pitch = 1;
    public Curve Amp = 1;

    /// <summary>In dB, of the loudest sample.</summary>
    public float Gain;

    /// <summary>When it begins, in seconds.</summary>
    public float At;

    /// <summary>Filters, and how sharp they are.</summary>
    public Curve? Low, High, Band;
    public float Q = .7f;
    public Ring? Ring;

    /// <summary>In dB, into a soft ceiling.</summary>
    public float Drive;

    /// <summary>Strength of a second sine that bends the first (bells, growls), and its frequency as a multiple of the first.</summary>
    public Curve? Bend;
    public float Ratio = 1;

    /// <summary>How far the pitch strays, in semitones, and how often a second: 5 is a player's hand, 60 a hoarse throat.</summary>
    public float Waver;
    public float WaverRate = 5;

    /// <summary>How many play together, and how far apart, in semitones.</summary>
    public int Voices = 1;
    public float Spread;

    /// <summary>Each ear hears its own.</summary>
    public bool Wide;

    /// <summary>How often it is repeated, after how many seconds, by how many dB softer each time, and how unlike they are, from 0 to 1.</summary>
    public int Times = 1;
    public float Every;
    public float Fade;
    public float Loose;

    /// <summary>How long it may last at most for a note held for `gate` seconds.</summary>
    internal float Seconds(float gate) => At + (Times > 1 ? Every * (Times - 1 + Loose) : 0) + Once(gate);

    float Once(float gate) => Amp.Seconds(gate) + (Ring?.Seconds ?? 0) + Rest;

    /// <summary>All repetitions: where each begins, and what each ear hears of it.</summary>
    internal IEnumerable<(int At, float[][] Ears)> Play(float note, float gate, int ears, Random random)
    {
        for (var i = 0; i < Times; i++)
        {
            var off = Loose * random.Swing();
            var at = At + Every * (i == 0 ? 0 : i + off);
            var gain = Level.Factor(Gain - Fade * i) * (1 - Loose * random.NextSingle());
            float[] Sound() => Render(note * MathF.Pow(2, off), gate, gain, random);
            var first = Sound();
            yield return ((int)(at * Clip.Rate), ears == 1 ? [first] : [first, Wide ? Sound() : first]);
        }
    }

    float[] Render(float note, float gate, float gain, Random random)
    {
        var count = (int)(Once(gate) * Clip.Rate);
        var sound = new float[count];
        for (var voice = 0; voice < Voices; voice++)
        {
            var off = Voices == 1 ? 0 : Spread * (2f * voice / (Voices - 1) - 1);
            var pitch = Pitch.Fill(count, gate, note * MathF.Pow(2, off / 12));
            if (Waver > 0) Stray(pitch, random);
            Level.Add(sound, Source.Fill(Wave, pitch, Bend?.Fill(count, gate), Ratio, random));
        }
        var amp = Amp.Fill(count, gate);
        for (var i = 0; i < count; i++) sound[i] *= amp[i];
        foreach (var (pass, frequency) in new[] { (Pass.High, High), (Pass.Band, Band), (Pass.Low, Low) })
            if (frequency is not null) Filter.Run(pass, Q, sound, frequency.Fill(count, gate, note));
        if (Ring is not null) sound = Ring.Strike(sound, note, Loose, random);
        Level.Drive(sound, Drive);
        Level.Scale(sound, gain / MathF.Max(1e-6f, Level.Peak(sound)));
        return sound;
    }

    /// <summary>From one chance value to the next in soft steps.</summary>
    void Stray(float[] pitch, Random random)
    {
        var (from, to, t, step) = (0f, random.Swing(), 0f, WaverRate * 2 / Clip.Rate);
        for (var i = 0; i < pitch.Length; i++, t += step)
        {
            if (t >= 1) (from, to, t) = (to, random.Swing(), t - 1);
            pitch[i] *= MathF.Pow(2, Waver / 12 * (from + (to - from) * t * t * (3 - 2 * t)));
        }
    }
}
