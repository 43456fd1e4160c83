/*
 * Turns text such as "box 2 1 .5" into a kind and a Size, then answers for a collider how large
 * that is and which library shape stands for it. Size is kept unscaled, and its meaning follows
 * the kind: a sphere fills X alone, capsule and cylinder X and Y. Half, Reach and Form take the
 * object's scale and share Radius, so that the bounds agree with the simulated shape.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Jitter2.Collision.Shapes;
namespace Brindle;

public enum ShapeKind { Box, Sphere, Capsule, Cylinder }

/// <summary>What a collider is like: "box 2 1 .5" (width, height, depth), "sphere .4" (radius), "capsule .3 1.8" and "cylinder .3 .9" (radius, height).</summary>
public readonly record struct Shape(ShapeKind Kind, Vector3 Size) : IParsable<Shape>
{
    public static Shape Parse(string text, IFormatProvider? provider = null) => TryParse(text, provider, out var shape) ? shape : throw new FormatException($"'{text}' is no shape.");

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out Shape shape)
    {
        shape = default;
        // Null, empty or blank text has no first word and fails here; upper and lower case count
        // alike.
        if (text?.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var name, .. var rest] || !Enum.TryParse<ShapeKind>(name, true, out var kind)) return false;
        // Always three, so that what a kind doesn't use stays zero: "sphere .4" gives the Size
        // (.4, 0, 0).
        var sizes = new float[3];
        if (rest.Length != (kind switch { ShapeKind.Box => 3, ShapeKind.Sphere => 1, _ => 2 })) return false;
        for (var i = 0; i < rest.Length; i++)
            if (!float.TryParse(rest[i], CultureInfo.InvariantCulture, out sizes[i]) || sizes[i] <= 0) return false;
        shape = new(kind, new(sizes[0], sizes[1], sizes[2]));
        return true;
    }

    internal float Height => Kind switch { ShapeKind.Box => Size.Y, ShapeKind.Sphere => Size.X * 2, _ => Size.Y };

    /// <summary>Half the size of a box around it.</summary>
    internal Vector3 Half(Vector3 scale) => Kind == ShapeKind.Box ? Size * scale / 2 : new(Radius(scale), Height * scale.Y / 2, Radius(scale));

    /// <summary>The radius of a ball around it.</summary>
    internal float Reach(Vector3 scale) => Kind switch
    {
        ShapeKind.Box => (Size * scale).Length() / 2,
        ShapeKind.Sphere => Radius(scale),
        ShapeKind.Capsule => MathF.Max(Size.Y * scale.Y / 2, Radius(scale)),
        _ => new Vector2(Radius(scale), Size.Y * scale.Y / 2).Length(),
    };

    /// <summary>
    /// The library's capsule counts only the straight part between its round ends, while Size.Y
    /// counts the whole: "capsule .3 1.8" at scale one becomes 1.8 - .6 = 1.2. One lower than its
    /// two radii ends as a ball.
    /// </summary>
    internal RigidBodyShape Form(Vector3 scale) => Kind switch
    {
        ShapeKind.Box => new BoxShape(Vector3.Max(Size * scale, new(1e-3f))),
        ShapeKind.Sphere => new SphereShape(Radius(scale)),
        ShapeKind.Capsule => new CapsuleShape(Radius(scale), MathF.Max(Size.Y * scale.Y - Radius(scale) * 2, 0)),
        _ => new CylinderShape(MathF.Max(Size.Y * scale.Y, 1e-3f), Radius(scale)),
    };

    /// <summary>Round things stay round.</summary>
    float Radius(Vector3 scale) => MathF.Max(Size.X * (Kind == ShapeKind.Sphere ? MathF.Max(MathF.Max(scale.X, scale.Y), scale.Z) : MathF.Max(scale.X, scale.Z)), 1e-3f);
}
