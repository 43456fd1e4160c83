using System.Globalization;
namespace Brindle;

public enum Align { Left, Center, Right }

/// <summary>
/// Letters. Understands &lt;color=red&gt;, &lt;color=#12B000&gt;, &lt;b&gt; and &lt;link="id"&gt;. A line that is longer than its
/// place is written smaller.
/// </summary>
[Short("text")]
public sealed class Text : Element
{
    public string Value = "";

    /// <summary>One of those in the styles; without one, "body".</summary>
    public Lettering? Lettering;
    public Align Align = Align.Center;

    /// <summary>Breaks lines that are longer than its place.</summary>
    public bool Wrap;

    /// <summary>How many letters are shown; -1 is all.</summary>
    public int Shown = -1;

    /// <summary>Raised with the id of the link that was clicked.</summary>
    public EventList<string> OnLink;

    /// <summary>Counts from the number in it to another.</summary>
    public Tween<int> CountTo(int to, float seconds, string format = "{0}") =>
        Tween(() => int.TryParse(new string([.. Value.Where(char.IsAsciiDigit)]), out var now) ? now : 0,
            value => Value = string.Format(CultureInfo.InvariantCulture, format, value), to, seconds);

    // ---- Where the letters stand

    internal readonly Writing Writing = new();

    /// <summary>The scale at which it was painted last.</summary>
    internal float Seen;

    internal override Vector2 Measure(float width)
    {
        Writing.Write(Value ?? "", Lettering ?? Lettering.Body, Wrap ? width : float.PositiveInfinity);
        return Writing.Size;
    }

    /// <summary>By how much it has to be written smaller to fit its place.</summary>
    internal float Shrink
    {
        get
        {
            var room = Object.Place!.Room.X;
            return Writing.Size.X > room + .5f && room > 0 ? room / Writing.Size.X : 1;
        }
    }

    /// <summary>The upper left corner of a line, in its own space.</summary>
    internal Vector2 Start(int line)
    {
        var (place, scale) = (Object.Place!, Shrink);
        var height = Writing.Lettering.Size * Lettering.LineHeight * scale;
        var left = place.Room.X - Writing.Lines[line].Width * scale;
        var aside = Align switch { Align.Left => 0, Align.Right => left, _ => left / 2 };
        return place.Low + new Vector2(aside, (place.Room.Y + height * Writing.Lines.Count) / 2 - height * line);
    }

    internal bool HasLinks => Value != null && Value.Contains("<link=", StringComparison.Ordinal);

    internal string? LinkIn(Vector2 point)
    {
        var scale = Shrink;
        for (var i = 0; i < Writing.Lines.Count; i++)
        {
            var (line, start) = (Writing.Lines[i], Start(i));
            if (point.Y > start.Y || point.Y < start.Y - Writing.Lettering.Size * Lettering.LineHeight * scale) continue;
            foreach (var letter in Writing.Letters.Slice(line.First, line.Count))
                if (point.X >= start.X + letter.X * scale && point.X < start.X + (letter.X + letter.Width) * scale) return letter.Style.Link;
        }
        return null;
    }
}
