namespace Brindle;

/// <summary>Draws a line behind its object as it moves.</summary>
public sealed class Trail : Component
{
    public Color Color = Color.White;
    public float Width = .03f, Seconds = .1f;

    /// <summary>Forgets where it was, as after a jump.</summary>
    public void Clear() { }
}
