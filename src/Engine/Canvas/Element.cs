namespace Brindle;

/// <summary>Something that is drawn on a canvas.</summary>
public abstract class Element : CanvasPart
{
    /// <summary>White takes the ink of the look that it stands on.</summary>
    public Color Color = Color.White;

    /// <summary>The size it asks for by itself, if it may be so wide.</summary>
    internal virtual Vector2 Measure(float width) => default;

    public Tween<float> FadeTo(float alpha, float seconds) => Tween(() => Color.A, value => Color = Color with { A = value }, alpha, seconds);
    public Tween<Color> ColorTo(Color color, float seconds) => Tween(() => Color, value => Color = value, color, seconds);
}
