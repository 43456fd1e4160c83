namespace Brindle;

public enum Direction { Row, Column, Grid }

/// <summary>Puts the elements below its object one after the other. Switched off, it leaves them where they are.</summary>
[Short("lineup")]
public sealed class Lineup : Component
{
    public Direction Direction;
    public float Gap = 8;
    public Vector2 Pad;

    /// <summary>Across: start, center, end or fill.</summary>
    public string Align = "center";

    /// <summary>The room that is left goes between them.</summary>
    public bool Spread;

    /// <summary>Of a grid.</summary>
    public Vector2 Cell = new(100, 100);

    /// <summary>Finds all places now instead of at the end of the frame.</summary>
    public void LayOut() { }
}
