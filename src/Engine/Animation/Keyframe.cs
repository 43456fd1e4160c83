using System.Diagnostics.CodeAnalysis;
namespace Brindle;

/// <summary>
/// Where something is at one time of a clip: "0.4 up 3 lean -10". What it leaves out stays as in the key before.
/// With "even" at its end, the way to the next key is covered at an even pace.
/// </summary>
public sealed class Keyframe : IParsable<Keyframe>
{
    const string Pace = "even";

    internal readonly float Time;
    internal readonly bool Even;
    internal readonly float?[] Values;

    Keyframe(float time, bool even, float?[] values) => (Time, Even, Values) = (time, even, values);

    /// <summary>With what it leaves out taken from the key before.</summary>
    internal Keyframe After(Keyframe? before) => before == null ? this : new(Time, Even, [.. Values.Zip(before.Values, (own, last) => own ?? last)]);

    /// <summary>The same on the other side of the body, at another time.</summary>
    internal Keyframe Mirrored(float time)
    {
        var values = Values.ToArray();
        foreach (var channel in Sided) values[channel] = -values[channel];
        return new(time, Even, values);
    }

    internal static readonly int[] Sided = [(int)Channel.Right, (int)Channel.Turn, (int)Channel.Tilt];

    public static Keyframe Parse(string text, IFormatProvider? provider = null)
    {
        var words = new Words(text);
        return new(words.Number("a time in seconds"), text.EndsWith(Pace), new Channels(words, Pace).Of);
    }

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, [MaybeNullWhen(false)] out Keyframe key) => Try.Parse(text, out key);
}
