namespace Brindle;

/// <summary>A line through points of its object's own space, as the way on a map.</summary>
public sealed class Polyline : Element
{
    public List<Vector2> Points = [];
    public float Width = 6;

    /// <summary>0 draws it through; otherwise dashes of this length, with gaps as long.</summary>
    public float Dash;
}
