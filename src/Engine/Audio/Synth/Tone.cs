using System.Globalization;
namespace Brindle.Audio;

/// <summary>Names of notes: "A4" is 440 Hz, "F#2" and "Bb3" work too.</summary>
static class Tone
{
    const string Letters = "C D EF G A B";

    /// <summary>A number, or a note's frequency.</summary>
    public static float Read(string word) =>
        float.TryParse(word, CultureInfo.InvariantCulture, out var number) ? number
        : word.Length is 2 or 3 && char.IsAsciiDigit(word[^1]) && word[0] != ' ' && Letters.Contains(word[0]) ? Frequency(Number(word))
        : throw new FormatException($"'{word}' is neither a number nor a note such as F#2");

    public static string Name(int number) => "C C#D D#E F F#G G#A A#B ".Substring(number % 12 * 2, 2).Trim() + (number / 12 - 1);

    public static float Frequency(int number) => 440 * MathF.Pow(2, (number - 69) / 12f);

    /// <summary>Semitones; C4 is 60.</summary>
    public static int Number(string name) =>
        Letters.IndexOf(name[0]) + (name.Contains('#') ? 1 : name.Contains('b') ? -1 : 0) + 12 * (name[^1] - '0' + 1);
}
