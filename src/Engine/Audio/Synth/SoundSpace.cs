namespace Brindle.Audio;

/// <summary>
/// What a place answers to a sound: single echoes from far walls, and a tail of thousands of faint ones that get duller as they die.
/// </summary>
public sealed class SoundSpace : Asset
{
    const int Stages = 8;
    const float Smear = .045f;                          // seconds over which one reflection spreads

    /// <summary>In dB, the answer against the sound itself.</summary>
    public float Wet = -12;

    /// <summary>Seconds until the tail is gone, and before it begins.</summary>
    public float Time = 1;
    public float Delay = .01f;

    /// <summary>What the walls leave of it, in Hz, at its beginning and at its end.</summary>
    public float Bright = 9000, Dark = 1500;

    /// <summary>".11 -6, .26 -10": seconds, and dB against the tail.</summary>
    public string Echoes = "";

    readonly Lazy<Reply> reply;

    public SoundSpace() => reply = new(() => new(this));

    internal Reply Reply => reply.Value;
    internal float Seconds => MathF.Max(Delay + Time, Walls().Select(wall => wall.At).DefaultIfEmpty().Max()) + Smear;

    protected internal override void OnRead() => Walls().Count();

    IEnumerable<(float At, float Gain)> Walls() => Echoes.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(echo =>
        echo.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var at, var gain] ? (Tone.Read(at), Level.Factor(Tone.Read(gain)))
            : throw new FormatException($"'{echo.Trim()}' should be seconds and dB"));

    /// <summary>
    /// Its answer to a single click. No wall is flat: every reflection is a cloud of small ones. So the cloud is made once, and
    /// then heard from many walls.
    /// </summary>
    internal float[] Click(Random random)
    {
        var walls = new List<(float At, float Gain)>();
        for (var t = Delay; t < Delay + Time; t += .008f * random.NextSingle())
            walls.Add((t, MathF.Pow(10, -3 * (t - Delay) / Time) * random.Sign()));
        var tail = MathF.Sqrt(walls.Sum(wall => wall.Gain * wall.Gain));
        walls.AddRange(Walls().Select(wall => (wall.At, tail * wall.Gain)));

        const int Grains = 40;
        var cloud = new float[(int)(Smear * Clip.Rate)];
        for (var i = 0; i < Grains; i++)
            cloud[(int)(random.NextSingle() * random.NextSingle() * cloud.Length)] += random.Sign() * Level.Factor(Wet) / tail / MathF.Sqrt(Grains);

        var answer = new float[(int)(Seconds * Clip.Rate) + 1];
        for (var stage = 0; stage < Stages; stage++)
        {
            var cut = Bright * MathF.Pow(Dark / Bright, stage / (Stages - 1f));
            Filter.Run(Pass.Low, .5f, cloud, [.. Enumerable.Repeat(cut, cloud.Length)]);
            foreach (var (at, gain) in walls.Where(wall => Math.Min(Stages - 1, (int)(wall.At / (Delay + Time) * Stages)) == stage))
                Level.Add(answer.AsSpan((int)(at * Clip.Rate)), cloud, gain);
        }
        return answer;
    }
}
