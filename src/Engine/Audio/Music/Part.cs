namespace Brindle.Audio;

/// <summary>
/// One player of a song. A pattern has a sign for each sixteenth: a digit (1 to f) starts that note of the chord's scale,
/// "-" holds it, "." is silence; drums have x, X (hard) and o (soft). Blanks are for the eye.
/// </summary>
public sealed class Part
{
    /// <summary>The instrument.</summary>
    public SoundEffect Play;

    /// <summary>Fades together with others of that name.</summary>
    public string Layer = "";
    public Dictionary<string, string> Bars = [];

    /// <summary>Silent bars after each pattern.</summary>
    public int Rest;

    /// <summary>In dB, and from -1 (left) to 1.</summary>
    public float Gain, Pan;

    /// <summary>The chord's root lies in the octave that begins here.</summary>
    public string From = "C4";

    /// <summary>Notes played together: 1 3 5 is a triad.</summary>
    public int[] Stack = [1];

    /// <summary>Every note lies in that octave, so that chords move little.</summary>
    public bool Close;

    /// <summary>Digits count from the key's root, not the chord's.</summary>
    public bool Tune;

    /// <summary>Held on when the next bar brings the same note again.</summary>
    public bool Tie;

    /// <summary>Strength of each sixteenth, over and over. Weak notes are softer and duller.</summary>
    public string Feel = "9";

    /// <summary>In dB, how far it gives way to the kick; and whether it is the kick.</summary>
    public float Duck;
    public bool Kick;

    /// <summary>A filter that opens and shuts over the bars of the song, in Hz.</summary>
    public Curve? Low;

    /// <summary>Sixteenths until it is heard again, softer, on the other side.</summary>
    public int Echo;
}
