using System.Diagnostics.CodeAnalysis;
using System.Globalization;
namespace Brindle;

public enum ShapeKind { Box, Sphere, Capsule, Cylinder }

/// <summary>What a collider is like: "box 2 1 .5" (width, height, depth), "sphere .4" (radius), "capsule .3 1.8" and "cylinder .3 .9" (radius, height).</summary>
public readonly record struct Shape(ShapeKind Kind, Vector3 Size) : IParsable<Shape>
{
    public static Shape Parse(string text, IFormatProvider? provider = null) => TryParse(text, provider, out var shape) ? shape : throw new FormatException($"'{text}' is no shape.");

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out Shape shape)
    {
        shape = default;
        if (text?.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var name, .. var rest] || !Enum.TryParse<ShapeKind>(name, true, out var kind)) return false;
        var sizes = new float[3];
        if (rest.Length != (kind switch { ShapeKind.Box => 3, ShapeKind.Sphere => 1, _ => 2 })) return false;
        for (var i = 0; i < rest.Length; i++)
            if (!float.TryParse(rest[i], CultureInfo.InvariantCulture, out sizes[i]) || sizes[i] <= 0) return false;
        shape = new(kind, new(sizes[0], sizes[1], sizes[2]));
        return true;
    }
}
