namespace Brindle.Audio;

/// <summary>The seven notes of a key, such as "D minor". Degrees count from 1 and go on in the next octave.</summary>
sealed class Scale
{
    static readonly Dictionary<string, int[]> kinds = new()
    {
        ["major"] = [0, 2, 4, 5, 7, 9, 11],
        ["minor"] = [0, 2, 3, 5, 7, 8, 10],
        ["dorian"] = [0, 2, 3, 5, 7, 9, 10],
        ["phrygian"] = [0, 1, 3, 5, 7, 8, 10],
    };

    readonly int root;
    readonly int[] steps;

    public Scale(string key)
    {
        if (key.Split(' ') is not [var tone, var kind] || !kinds.TryGetValue(kind, out var found))
            throw new FormatException($"'{key}' is no key: expected a note and one of {string.Join(", ", kinds.Keys)}");
        (root, steps) = (Tone.Number(tone + "0"), found);
    }

    /// <summary>The note's number. `leading` raises the seventh, which pulls a minor key home.</summary>
    public int Note(int degree, bool leading)
    {
        var (octave, step) = ((degree - 1 + 70) / 7 - 10, (degree - 1 + 70) % 7);
        return root + 12 * octave + steps[step] + (leading && step == 6 && steps[6] == 10 ? 1 : 0);
    }

    /// <summary>Moves a note by octaves into the one that begins at `from`.</summary>
    public static int Into(int note, int from) => from + ((note - from) % 12 + 12) % 12;
}
