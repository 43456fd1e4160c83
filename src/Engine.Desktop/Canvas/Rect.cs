namespace Brindle.Desktop;

/// <summary>In pixels, from the upper left corner.</summary>
readonly record struct Rect(float X, float Y, float W, float H)
{
    public Vector2 Center => new(X + W / 2, Y + H / 2);
    public Rect Grow(float by) => new(X - by, Y - by, W + 2 * by, H + 2 * by);
    public Rect Move(float x, float y) => new(X + x, Y + y, W, H);

    /// <summary>On whole pixels, so that thin edges stay sharp.</summary>
    public Rect Snap()
    {
        var (x, y) = (MathF.Round(X), MathF.Round(Y));
        return new(x, y, MathF.Round(X + W) - x, MathF.Round(Y + H) - y);
    }
}
