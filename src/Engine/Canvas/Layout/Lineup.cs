namespace Brindle;

public enum Direction { Row, Column, Grid }

/// <summary>Where the items of a row stand across it; of a column, Start is left. Base lines their letters up.</summary>
public enum Across { Start, Center, End, Fill, Base }

/// <summary>Puts the elements below its object one after the other. Switched off, it leaves them where they are.</summary>
[Short("lineup")]
public sealed class Lineup : CanvasPart
{
    public Direction Direction;
    public float Gap = 8;

    /// <summary>Room at the left and right, and above and below.</summary>
    public Vector2 Pad;
    public Across Align = Across.Center;

    /// <summary>Where they stand along it when there is room left.</summary>
    public Across Pack = Across.Start;

    /// <summary>The room that is left goes between them.</summary>
    public bool Spread;

    /// <summary>Of a grid, which breaks into rows as its width asks for.</summary>
    public Vector2 Cell = new(100, 100);

    /// <summary>Finds all places now instead of at the end of the frame.</summary>
    public void LayOut() => Canvas.LayOut();
}
