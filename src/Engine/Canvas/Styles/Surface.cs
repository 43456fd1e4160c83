/*
 * Turns a Look, whose values may be unset, into plain values that can be interpolated, and mixes
 * two such sets. Colours become vectors so that Vector4.Lerp can work on them.
 */
namespace Brindle;

/// <summary>A look at one moment. Two of them blend, so that states can fade into each other.</summary>
readonly record struct Surface(
    Vector4 Top, Vector4 Bottom, Vector4 Edge, Vector4 EdgeEnd, Vector4 Ink, Vector4 Glow,
    float EdgeWidth, float Radius, float Shadow, float Blur, float Scale, float Slant, bool Glass)
{
    public Surface(Look look) : this(
        Paint(look.Top ?? look.Bottom), Paint(look.Bottom ?? look.Top), Paint(look.Edge), Paint(look.EdgeEnd ?? look.Edge), Paint(look.Ink), Paint(look.Glow),
        look.EdgeWidth ?? 0, look.Radius ?? 0, look.Shadow ?? 0, look.Blur ?? 24, look.Scale ?? 1, look.Slant ?? 0, look.Glass ?? false)
    { }

    static Vector4 Paint(Color? color) => color is { } c ? new(c.R, c.G, c.B, c.A) : default;

    /// <summary>
    /// Edge width, radius, blur, slant and glass come from a even at t = 1; the rest is
    /// interpolated. With shadows 2 and 6, t = .25 gives 3.
    /// </summary>
    public static Surface Mix(in Surface a, in Surface b, float t) => t <= 0 ? a : new(
        Vector4.Lerp(a.Top, b.Top, t), Vector4.Lerp(a.Bottom, b.Bottom, t), Vector4.Lerp(a.Edge, b.Edge, t), Vector4.Lerp(a.EdgeEnd, b.EdgeEnd, t),
        Vector4.Lerp(a.Ink, b.Ink, t), Vector4.Lerp(a.Glow, b.Glow, t),
        a.EdgeWidth, a.Radius, float.Lerp(a.Shadow, b.Shadow, t), a.Blur, float.Lerp(a.Scale, b.Scale, t), a.Slant, a.Glass);
}
