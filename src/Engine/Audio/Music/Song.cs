namespace Brindle.Audio;

/// <summary>
/// Music in data. The form is the order of events: "1 6 3 7 x2: pad, bass b" plays these chords, a bar each, twice over,
/// with the first pattern of the part pad and pattern b of the part bass. "5+" is a fifth that leads home.
/// </summary>
public sealed class Song : Sound
{
    public float Tempo = 120;
    public string Key = "C major";
    public Dictionary<string, Part> Parts;
    public string[] Form;

    /// <summary>Lines of the form that are played only the first time.</summary>
    public int Intro;

    /// <summary>Lines of the form, counted from 0, to which the game can call it at the next bar: "fight", "calm".</summary>
    public Dictionary<string, int> Entries = [];

    /// <summary>In dB.</summary>
    public float Gain;

    /// <summary>How late every other sixteenth is, in sixteenths.</summary>
    public float Swing;

    /// <summary>A figure that ends, not a loop.</summary>
    public bool Once;

    /// <summary>What can be faded while it plays.</summary>
    public IEnumerable<string> Layers => Parts.Values.Select(part => part.Layer).Distinct();

    Section[]? sections;

    internal Section[] Sections => sections ??= [.. Form.Select(line => new Section(line, Parts))];

    internal double BarSeconds => 4 * 60 / (double)Tempo;

    public override float Length => Once ? (float)(Sections.Sum(section => section.Chords.Length) * BarSeconds) : float.PositiveInfinity;

    protected internal override void OnRead()
    {
        if (Parts.FirstOrDefault(part => part.Value.Play is null).Key is { } silent) throw new FormatException($"the part '{silent}' has nothing to play");
        if (Entries.FirstOrDefault(entry => entry.Value < 0 || entry.Value >= Form.Length).Key is { } nowhere) throw new FormatException($"its form has no line for '{nowhere}'");
        _ = new Scale(Key);
        if (Sections.Skip(Intro).Sum(section => section.Chords.Length) == 0) throw new FormatException("its form is empty");
    }

    private protected override void Make() { }

    internal override Voice Sing(bool loop, MixerGroup group) =>
        new SongVoice(() => Workshop.Order<Player>(this, () => new(new(this))), group);
}
