using System.Globalization;
namespace Brindle;

/// <summary>A text broken into lines, each letter with its place. It is only worked out anew when something about it changes.</summary>
sealed class Writing
{
    /// <summary>What tags have set from here on.</summary>
    public sealed record Style(Color? Color = null, bool Bold = false, string? Link = null);

    /// <summary>Its left edge from the start of its line, in units.</summary>
    public readonly record struct Letter(char Sign, float X, float Width, Style Style);

    public readonly record struct Line(int First, int Count, float Width);

    static readonly Style plain = new();

    public readonly List<Letter> Letters = [];
    public readonly List<Line> Lines = [];

    string? value;
    float room = -1;

    public Lettering Lettering { get; private set; } = Lettering.Plain;
    public Vector2 Size { get; private set; }

    /// <summary>The face of a letter.</summary>
    public static string Face(Lettering lettering, Style style) => !style.Bold || lettering.IsForeign ? lettering.Face : lettering.Face == "Bold" ? "ExtraBold" : "Bold";

    public void Write(string text, Lettering lettering, float width)
    {
        if (text == value && ReferenceEquals(lettering, Lettering) && width == room) return;
        (value, Lettering, room) = (text, lettering, width);
        Letters.Clear();
        Lines.Clear();
        Read(text);
        Break(width);
        Size = new(Lines.Max(line => line.Width), Lines.Count * lettering.Size * Lettering.LineHeight);
    }

    /// <summary>Takes the tags out. What only looks like one stays as it is.</summary>
    void Read(string text)
    {
        var open = new Stack<Style>([plain]);
        for (var at = 0; at < text.Length; at++)
        {
            if (text[at] == '<' && text.IndexOf('>', at) is > 0 and var end && Follow(text[(at + 1)..end], open)) at = end;
            else if (text[at] != '\r') Letters.Add(new(text[at], 0, 0, open.Peek()));
        }
    }

    static bool Follow(string tag, Stack<Style> open)
    {
        if (tag is "/b" or "/color" or "/link")
        {
            if (open.Count > 1) open.Pop();
            return true;
        }
        var (name, set) = tag.IndexOf('=') is > 0 and var equals ? (tag[..equals], tag[(equals + 1)..].Trim('"')) : (tag, "");
        var style = name switch
        {
            "b" => open.Peek() with { Bold = true },
            "link" => open.Peek() with { Link = set },
            "color" => Color.TryParse(set, CultureInfo.InvariantCulture, out var color) ? open.Peek() with { Color = color } : open.Peek(),
            _ => null,
        };
        if (style != null) open.Push(style);
        return style != null;
    }

    /// <summary>Gives every letter its place, and begins a new line where a word would pass the end.</summary>
    void Break(float width)
    {
        var (first, x, word) = (0, 0f, 0);                  // where the line and the present word begin
        for (var i = 0; i < Letters.Count; i++)
        {
            var letter = Letters[i];
            if (letter.Sign == '\n')
            {
                End(i);
                (first, x, word) = (i + 1, 0, i + 1);
                continue;
            }
            if (letter.Sign == ' ') word = i + 1;
            var wide = Width(i);
            if (x + wide > width + .01f && letter.Sign != ' ' && word > first)
            {
                End(word);
                (first, x, i) = (word, 0, word - 1);        // once more from the word's first letter
                continue;
            }
            Letters[i] = letter with { X = x, Width = wide };
            x += wide + Gap(i);
        }
        End(Letters.Count);

        void End(int end)
        {
            var last = end - 1;
            while (last > first && Letters[last].Sign == ' ') last--;
            Lines.Add(new(first, end - first, last < first ? 0 : Letters[last].X + Letters[last].Width));
        }
    }

    float Width(int at) =>
        Typeface.Of(Face(Lettering, Letters[at].Style)).Width(Lettering.Even && char.IsAsciiDigit(Letters[at].Sign) ? '0' : Letters[at].Sign) * Lettering.Size;

    float Gap(int at)
    {
        if (at + 1 >= Letters.Count) return 0;
        var (one, next) = (Letters[at], Letters[at + 1]);
        var kern = Lettering.Even && char.IsAsciiDigit(one.Sign) ? 0 : Typeface.Of(Face(Lettering, one.Style)).Kern(one.Sign, next.Sign);
        return (Lettering.Spacing + kern) * Lettering.Size;
    }
}
