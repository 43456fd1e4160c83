using System.Diagnostics.CodeAnalysis;
namespace Brindle;

/// <summary>
/// One layer of an icon: "amber > ember: disc 32 32 20; -star 32 32 9 4 1". First its colours, from above to below, or with "&lt;" from
/// the middle to the rim, or "&lt;&lt;" mostly near the rim; then the shapes that are joined, and with a minus those that are cut away. "ink" takes the colour of the text
/// beside it.
/// </summary>
public sealed class Layer : IParsable<Layer>
{
    readonly record struct Part(bool Cut, IconShape Shape);

    Vector4 from, to;
    bool round, rim;
    Part[] parts = [];

    internal bool IsInk { get; private set; }

    public static Layer Parse(string text, IFormatProvider? provider = null)
    {
        if (text.Split(':') is not [var paints, var shapes]) throw new FormatException("a layer reads 'colour: shape; shape', such as 'ink: disc 32 32 20'");
        var colors = paints.Split('>', '<').Select(name => name.Trim()).ToArray();
        return new()
        {
            from = Paint(colors[0]),
            to = Paint(colors[^1]),
            round = paints.Contains('<'),
            rim = paints.Contains("<<"),
            IsInk = colors[0] == "ink",
            parts = [.. shapes.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
                .Select(shape => new Part(shape[0] == '-', IconShape.Parse(shape.TrimStart('-'))))],
        };
    }

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, [MaybeNullWhen(false)] out Layer layer)
    {
        layer = null;
        try { layer = text == null ? null : Parse(text, provider); }
        catch (FormatException) { }                         // whoever wants to know asks Parse
        return layer != null;
    }

    static Vector4 Paint(string name)
    {
        var color = name == "ink" ? Color.White : Color.Parse(name);
        return new(color.R, color.G, color.B, color.A);
    }

    /// <summary>What it makes of what lies below. The scale says how many pixels a unit has.</summary>
    internal Vector4 Over(Vector4 below, Vector2 point, float scale)
    {
        var distance = float.MaxValue;
        foreach (var (cut, shape) in parts) distance = cut ? MathF.Max(distance, -shape.Distance(point)) : MathF.Min(distance, shape.Distance(point));
        var along = round ? MathF.Min(Vector2.Distance(point, new(Sprite.Field / 2)) / Sprite.Field * 2, 1) : point.Y / Sprite.Field;
        var paint = Vector4.Lerp(from, to, rim ? along * along * along : along);
        var cover = paint.W * Math.Clamp(.5f - distance * scale, 0, 1);
        return new Vector4(paint.X, paint.Y, paint.Z, 1) * cover + below * (1 - cover);
    }
}
