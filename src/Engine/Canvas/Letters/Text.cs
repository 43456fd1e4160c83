namespace Brindle;

public enum Align { Left, Center, Right }

/// <summary>Letters. Understands &lt;color=red&gt;, &lt;color=#12B000&gt;, &lt;b&gt; and &lt;link="id"&gt;.</summary>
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

    /// <summary>The id of the link at a point of the canvas; null if there is none.</summary>
    public string? LinkAt(Vector2 point) => null;

    /// <summary>Counts from the number in it to another.</summary>
    public Tween<int> CountTo(int to, float seconds, string format = "{0}") =>
        Tween(() => int.TryParse(new string([.. Value.Where(char.IsAsciiDigit)]), out var now) ? now : 0, value => Value = string.Format(format, value), to, seconds);
}
