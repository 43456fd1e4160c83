namespace Brindle.Audio;

/// <summary>A sound in data: layers that sound together, and how loud the whole is. A song plays it as an instrument.</summary>
public sealed partial class SoundEffect : Sound
{
    /// <summary>Has this one's layers too.</summary>
    public SoundEffect? Like;
    public Layer[] Layers = [];

    /// <summary>A space of its own, wherever it is played. What sounds in the world needs none: the scene's space answers it.</summary>
    public SoundSpace? Space;

    /// <summary>In dB, glues the layers.</summary>
    public float Drive;

    /// <summary>In Hz, what distance or a wall leaves of it.</summary>
    public Curve? Low;

    /// <summary>In LUFS at its loudest moment; without it the layers keep their own level.</summary>
    public float? Loud;
    public bool Stereo;

    /// <summary>Versions to choose from, so that it never sounds stamped, and how far they differ in pitch.</summary>
    public int Takes = 1;
    public float Vary = .03f;

    /// <summary>How often all of it comes, and after how many seconds: a burst, a volley.</summary>
    public int Times = 1;
    public float Every;

    /// <summary>Seconds by which takes begin later at most, so that what comes at even intervals isn't heard as a machine.</summary>
    public float Late;

    /// <summary>Seconds of a loop without a seam, such as wind. A layer that is held ("1 ~ .01 0") goes on all through it.</summary>
    public float Round;

    internal IEnumerable<Layer> AllLayers => [.. Like?.AllLayers ?? [], .. Layers];

    float? length;                                      // asked for in every frame that it sounds

    public override float Length => length ??= Round > 0 ? Round : Seconds(0);

    internal float Seconds(float gate) => AllLayers.Max(layer => layer.Seconds(gate)) + Late + Every * (Times - 1) + (Space?.Seconds ?? 0);

    protected internal override void OnRead()
    {
        if (!AllLayers.Any()) throw new FormatException("it has no layers");
    }
}
