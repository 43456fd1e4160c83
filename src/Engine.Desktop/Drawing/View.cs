namespace Brindle.Desktop;

/// <summary>From where a pass sees the world: a camera, or the sun.</summary>
readonly struct View
{
    readonly Vector4 left, right, low, high;

    public readonly Matrix4x4 Matrix;
    public readonly Vector3 Eye;
    public readonly Layers Layers;

    /// <summary>How many metres away something may be and still needs its details.</summary>
    public readonly float Detailed;

    /// <summary>And from where on outlines and colours are enough.</summary>
    public float Outlined => Detailed * 5;

    /// <summary>The same for people.</summary>
    public readonly float Dressed;

    /// <summary>From where on nothing is seen any more, as in fog.</summary>
    public float Farthest { get; init; } = float.PositiveInfinity;

    public View(Matrix4x4 matrix, Vector3 eye, Layers layers, float detailed, float? dressed = null)
    {
        (Matrix, Eye, Layers, Detailed, Dressed) = (matrix, eye, layers, detailed, dressed ?? detailed);
        Vector4 Side(float x, float y)
        {
            var side = new Vector4(matrix.M14 + x * matrix.M11 + y * matrix.M12, matrix.M24 + x * matrix.M21 + y * matrix.M22,
                matrix.M34 + x * matrix.M31 + y * matrix.M32, matrix.M44 + x * matrix.M41 + y * matrix.M42);
            return side / side.AsVector3().Length();
        }
        (left, right, low, high) = (Side(1, 0), Side(-1, 0), Side(0, 1), Side(0, -1));
    }

    /// <summary>Whether any of it may be seen.</summary>
    public bool Sees(Vector3 middle, float reach)
    {
        var at = new Vector4(middle, 1);
        return Vector3.Distance(Eye, middle) - reach < Farthest && Vector4.Dot(left, at) > -reach && Vector4.Dot(right, at) > -reach && Vector4.Dot(low, at) > -reach && Vector4.Dot(high, at) > -reach;
    }

    /// <summary>Whether no side cuts it.</summary>
    public bool Holds(Vector3 middle, float reach) => Sees(middle, -reach);

    /// <summary>The ball around a mesh that stands somewhere.</summary>
    public static (Vector3 Middle, float Reach) Around(Mesh mesh, in Matrix4x4 place)
    {
        var (low, high) = mesh.Bounds;
        var stretch = MathF.Max(place.X.LengthSquared(), MathF.Max(place.Y.LengthSquared(), place.Z.LengthSquared()));
        return (Vector3.Transform((low + high) / 2, place), Vector3.Distance(low, high) / 2 * MathF.Sqrt(stretch));
    }

    // System.Numerics' own projections are made for depths from 0 to 1; here they run from -1 to 1.

    /// <param name="field">From below to above, in degrees.</param>
    public static Matrix4x4 Lens(float field, float wide, float near, float far)
    {
        var scale = 1 / MathF.Tan(field * MathF.PI / 360);
        return new(scale / wide, 0, 0, 0, 0, scale, 0, 0, 0, 0, (far + near) / (near - far), -1, 0, 0, 2 * far * near / (near - far), 0);
    }

    public static Matrix4x4 Parallel(float reach, float near, float far) =>
        new(1 / reach, 0, 0, 0, 0, 1 / reach, 0, 0, 0, 0, 2 / (near - far), 0, 0, 0, (far + near) / (near - far), 1);
}
