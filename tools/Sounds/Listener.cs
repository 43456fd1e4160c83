using System.Text;
namespace Brindle.Audio;

/// <summary>
/// Hears each sound alone and the sum of all. A sound counts as heard if for some 40 ms it makes up a quarter of all that is in one of
/// its bands: then it is at most 5 dB softer there than everything else together.
/// </summary>
sealed class Listener
{
    const int Size = 1024, Bands = 20;
    const float Lowest = 100, Third = 1.26f, Share = .25f, Faint = 1e-9f;
    const int Noticed = Clip.Rate / 2;                  // what isn't recognised by then never is

    sealed record Sounding(Voice Voice, int Block)
    {
        public readonly List<float> Samples = [];
        public int Last = Block;
    }

    static readonly Fourier fourier = new(Size);
    readonly List<float> left = [], right = [];
    readonly Dictionary<Voice, Sounding> sounding = [];
    readonly Dictionary<int, (string Sound, float Energy)> loudest = [];       // of each block
    readonly Dictionary<int, float> music = [];         // its energy in each second
    int first;                                          // the block with which the recording begins

    public Clip Clip => Clip.From([.. left], [.. right]);

    public void Add(float[] heard)
    {
        for (var i = 0; i < heard.Length; i += 2)
        {
            left.Add(heard[i]);
            right.Add(heard[i + 1]);
        }
    }

    public void Hear(Voice voice, float[] toLeft, float[] toRight, int block)
    {
        if (first == 0) first = block;
        if (!sounding.TryGetValue(voice, out var own)) sounding[voice] = own = new(voice, block);
        own.Last = block;
        var energy = 0f;
        for (var i = 0; i < Desk.Block; i++)
        {
            var middle = (toLeft[i] + toRight[i]) / 2;
            if (own.Samples.Count < Noticed) own.Samples.Add(middle);
            energy += middle * middle;
        }
        if (voice.Group == MixerGroup.Music) music[(int)Seconds(block - first)] = music.GetValueOrDefault((int)Seconds(block - first)) + energy / Clip.Rate;
        if (!loudest.TryGetValue(block, out var top) || energy > top.Energy) loudest[block] = (voice.Sound, energy);
    }

    /// <summary>A line for each sound: how often it came, how often nobody could have heard it, and what was louder then.</summary>
    public string Report()
    {
        var whole = left.Zip(right, (a, b) => (a + b) / 2).ToArray();
        var text = new StringBuilder($"whole: {Level.Whole(Level.Heard([[.. left], [.. right]], .4f)):0.0} LUFS\n");
        text.AppendLine($"{"sound",-36} times   lost  covered by");
        foreach (var sound in sounding.Values.Where(one => one.Voice.Group != MixerGroup.Music).GroupBy(one => one.Voice.Sound).OrderBy(group => group.Key))
        {
            var lost = sound.Where(one => !Heard(one, whole)).ToArray();
            var covers = lost.SelectMany(one => Enumerable.Range(one.Block, 40).Select(block => loudest.GetValueOrDefault(block).Sound)).Where(other => other != null && other != sound.Key)
                .CountBy(other => other).OrderByDescending(other => other.Value).Take(2).Select(other => other.Key);
            text.AppendLine($"{sound.Key,-36} {sound.Count(),5} {100 * lost.Length / sound.Count(),5}%  {string.Join(", ", covers)}");
        }
        return text.ToString();
    }

    /// <summary>When each sound began, how long it lasted, how loud its loudest moment was, and whether it drowned: a line for each, with each second's loudness between them.</summary>
    public string Diary()
    {
        var whole = left.Zip(right, (a, b) => (a + b) / 2).ToArray();
        var seconds = Level.Heard([[.. left], [.. right]], 1).Index().Where(part => part.Index % 40 == 39).Select((part, second) => (At: second + .999f, Line: $"{"",8} {part.Item,24:0.0} in all, music {10 * MathF.Log10(music.GetValueOrDefault(second) + 1e-9f):0} dB"));
        var sounds = sounding.Values.Select(one => (At: Seconds(one.Block - first), Line:
            $"{Seconds(one.Block - first),8:0.00} {Seconds(one.Last - one.Block + 1),7:0.00} s {Level.Heard([[.. one.Samples]], .1f).Max(),7:0.0} LUFS {(Heard(one, whole) ? "" : "lost"),5} {one.Voice.Sound}"));
        return string.Join('\n', seconds.Concat(sounds).OrderBy(line => line.At).Select(line => line.Line));
    }

    static float Seconds(int blocks) => (float)blocks * Desk.Block / Clip.Rate;

    bool Heard(Sounding one, float[] whole)
    {
        var from = (one.Block - first) * Desk.Block + Desk.Block;              // the limiter looks a block ahead
        var run = 0;
        for (var at = 0; at + Size / 2 < one.Samples.Count && from + at + Size <= whole.Length; at += Size / 2)
        {
            var (own, all) = (Energies([.. one.Samples.Skip(at).Take(Size)]), Energies(whole.AsSpan(from + at, Size)));
            run = own.Where((energy, band) => energy > Faint && energy > Share * all[band]).Any() ? run + 1 : 0;
            if (run * Size / 2 >= Clip.Rate / 25 || run > 0 && one.Samples.Count < Size * 3) return true;
        }
        return false;
    }

    /// <summary>In bands of a third of an octave.</summary>
    static float[] Energies(ReadOnlySpan<float> sound)
    {
        var (real, imaginary, bands) = (new float[Size], new float[Size], new float[Bands]);
        for (var i = 0; i < sound.Length; i++) real[i] = sound[i] * (.5f - .5f * MathF.Cos(MathF.Tau * (i + .5f) / Size)) / Size;
        fourier.Run(real, imaginary);
        for (var i = 1; i < Size / 2; i++)
            if ((int)MathF.Floor(MathF.Log(i * (float)Clip.Rate / Size / Lowest) / MathF.Log(Third)) is >= 0 and < Bands and var band)
                bands[band] += real[i] * real[i] + imaginary[i] * imaginary[i];
        return bands;
    }
}
