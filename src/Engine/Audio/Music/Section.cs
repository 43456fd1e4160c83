/*
 * Reads one line of the form into its chords, a bar each, and a row of signs for each part named
 * after the colon. What doesn't fit ends in a FormatException that quotes the line. Score then
 * asks Sign for each sixteenth, counted from the start of the line.
 */
namespace Brindle.Audio;

/// <summary>A line of a song's form, read: the chord of each bar, and who plays what.</summary>
sealed class Section
{
    public const int Bar = 16;                          // sixteenths

    public readonly (int Degree, bool Leading)[] Chords;
    readonly Dictionary<Part, string> signs = [];

    public Section(string text, Dictionary<string, Part> parts)
    {
        Exception Wrong(string why) => new FormatException($"'{text}': {why}");
        if (text.Split(':') is not [var head, var cast]) throw Wrong("needs chords, a colon and parts");
        // Without a number after the x the whole head is taken for chords, and the check below
        // refuses the x.
        var (bars, times) = head.Split('x') is [var once, var count] && int.TryParse(count, out var number) ? (once, number) : (head, 1);
        var chords = bars.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (chords.FirstOrDefault(chord => chord[0] is < '1' or > '7' || chord[1..] is not ("" or "+")) is { } odd) throw Wrong($"'{odd}' is no chord from 1 to 7");
        Chords = [.. Enumerable.Repeat(chords.Select(chord => (chord[0] - '0', chord.Length > 1)), times).SelectMany(chord => chord)];
        foreach (var entry in cast.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            var words = entry.Split(' ');
            if (!parts.TryGetValue(words[0], out var part)) throw Wrong($"there is no part '{words[0]}'");
            if (!part.Bars.TryGetValue(words.ElementAtOrDefault(1) ?? part.Bars.Keys.First(), out var pattern)) throw Wrong($"there is no pattern '{entry}'");
            // 16 signs and a Rest of 1 make a row of 32. A part named twice keeps the later
            // pattern.
            signs[part] = pattern.Replace(" ", "") + new string('.', part.Rest * Bar);
            if (signs[part].Length % Bar != 0) throw Wrong($"'{entry}' doesn't fill its last bar");
            if (signs[part].AsSpan().IndexOfAnyExcept("0123456789abcdefxXo-.") is >= 0 and var at) throw Wrong($"'{entry}' has an unknown sign '{signs[part][at]}'");
        }
    }

    /// <summary>
    /// A row of 32 begins again at step 32, so step 40 gives its sign 8. A part that isn't named is
    /// silent.
    /// </summary>
    public char Sign(Part part, int step) => signs.TryGetValue(part, out var line) ? line[step % line.Length] : '.';
}
