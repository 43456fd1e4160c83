namespace Brindle;

/// <summary>Where an element stands within the one above it. Its object's local place follows from it, and changes it when it is set.</summary>
[Short("place")]
public sealed class Place : Component
{
    /// <summary>"center", "top left", "bottom wide", "left tall", "fill"...</summary>
    public string Anchor = "center";

    /// <summary>From the anchor, y up.</summary>
    public Vector2 At;

    /// <summary>0 is as large as its content.</summary>
    public Vector2 Size;

    /// <summary>The point of it that stands there: [0, 0] is its lower left corner. Without one it is that of its anchor.</summary>
    public Vector2? Pivot;

    /// <summary>Its share of the room that is left in a row or column.</summary>
    public float Grow;

    /// <summary>Its true size after the last layout.</summary>
    public Vector2 Room { get; internal set; }
}
