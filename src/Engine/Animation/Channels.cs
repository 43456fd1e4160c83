using System.Diagnostics.CodeAnalysis;
namespace Brindle;

/// <summary>What clips can change of whatever they move. The first six count from the pose on, the others as they are.</summary>
enum Channel { Ahead, Up, Right, Lean, Turn, Tilt, Hold, Curl, Bend, Size, Alpha }

/// <summary>Values for some channels: "up 3 lean -10 hold 1".</summary>
public readonly struct Channels : IParsable<Channels>
{
    internal const int Count = 11, Relative = 6;
    static readonly string[] names = [.. Enum.GetNames<Channel>().Select(name => name.ToLowerInvariant())];

    internal readonly float?[] Of = new float?[Count];

    /// <summary>Reads up to the end, or to a word that is meant for others.</summary>
    internal Channels(Words words, string? end = null)
    {
        while (!words.Over && words.Next("a channel") is var name && name != end)
        {
            var channel = Array.IndexOf(names, name);
            if (channel < 0) throw new FormatException($"'{name}' is none of {string.Join(", ", names)}");
            Of[channel] = words.Number($"a number after '{name}'");
        }
    }

    public static Channels Parse(string text, IFormatProvider? provider = null) => new(new Words(text));
    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out Channels channels) => Try.Parse(text, out channels);
}
