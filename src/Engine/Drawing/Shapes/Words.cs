using System.Globalization;
namespace Brindle;

/// <summary>Reads a line of content word by word and says what it expected.</summary>
sealed class Words(string text)
{
    readonly string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
    int next;

    public bool Over => next >= words.Length;
    public bool IsNumber => !Over && IsFloat(words[next], out _);

    public string Next(string expected) => Over ? throw new FormatException($"'{text}' ends where {expected} should follow") : words[next++];

    public float Number(string expected) =>
        IsFloat(Next(expected), out var value) ? value : throw new FormatException($"expected {expected}, found '{words[next - 1]}'");

    public Vector3 Point(string expected) => new(Number(expected), Number(expected), Number(expected));

    /// <summary>A name that may have several words, up to what follows it.</summary>
    public string Rest(string following, string expected)
    {
        var name = Next(expected);
        for (var left = words.Length - new Words(following).words.Length; next < left;) name += " " + words[next++];
        return name;
    }

    /// <summary>All numbers up to the next word.</summary>
    public float[] Numbers()
    {
        var numbers = new List<float>();
        while (IsNumber) numbers.Add(Number("a number"));
        return [.. numbers];
    }

    static bool IsFloat(string word, out float value) => float.TryParse(word, CultureInfo.InvariantCulture, out value);
}
