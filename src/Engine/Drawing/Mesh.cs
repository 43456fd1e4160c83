namespace Brindle;

/// <summary>A corner of a mesh. Its gloss goes from 0, dull, to 1, polished; below 0 it glows. The bone matters only where bones move it.</summary>
public readonly record struct Corner(Vector3 At, Vector3 Normal, Color Color, float Gloss = 0, int Bone = 0)
{
    /// <summary>How much of the sky it sees: 1 in the open, towards 0 in corners.</summary>
    public float Open { get; init; } = 1;

    public Grain Grain { get; init; }

    /// <summary>Where it lies in what it is made of, in metres. Wood has its grain along x.</summary>
    public Vector3 Within { get; init; }
}

/// <summary>Triangles as they are drawn, three numbers of corners each.</summary>
public sealed class Mesh(Corner[] corners, ushort[] triangles)
{
    public static readonly Mesh Empty = new([], []);

    public Corner[] Corners => corners;
    public ushort[] Triangles => triangles;

    /// <summary>Without and with corners that one can see through.</summary>
    internal ushort[] SolidTriangles { get; } = Those(corners, triangles, clear: false);
    internal ushort[] ClearTriangles { get; } = Those(corners, triangles, clear: true);

    /// <summary>What is drawn instead from afar and into shadows.</summary>
    public Mesh? Coarse { get; init; }

    /// <summary>What takes the place of some of its triangles where the picture has few pixels.</summary>
    internal Line[] Lines { get; init; } = [];
    internal Board[] Boards { get; init; } = [];
    internal (Range Triangles, Thinness Thin)[] Lined { get; init; } = [];

    /// <summary>The solid triangles without those that lines take the place of.</summary>
    internal ushort[] Without(Thinness one, Thinness other)
    {
        if (Lined.Length == 0) return SolidTriangles;
        var left = new List<ushort>(triangles.Length);
        var start = 0;
        foreach (var (lined, thin) in Lined)
            if (thin == one || thin == other)
            {
                left.AddRange(triangles.AsSpan(start..lined.Start));
                start = lined.End.Value;
            }
        left.AddRange(triangles.AsSpan(start..));
        return Those(corners, [.. left], clear: false);
    }

    /// <summary>The box around all corners.</summary>
    public (Vector3 Low, Vector3 High) Bounds { get; } = Around(corners);

    static ushort[] Those(Corner[] corners, ushort[] triangles, bool clear)
    {
        var count = 0;
        for (var i = 0; i < triangles.Length; i += 3)
            if (corners[triangles[i]].Color.A < 1 == clear) count += 3;
        if (count == triangles.Length) return triangles;
        var (those, next) = (new ushort[count], 0);
        for (var i = 0; next < count; i += 3)
            if (corners[triangles[i]].Color.A < 1 == clear)
            {
                triangles.AsSpan(i, 3).CopyTo(those.AsSpan(next));
                next += 3;
            }
        return those;
    }

    static (Vector3 Low, Vector3 High) Around(Corner[] corners)
    {
        if (corners.Length == 0) return default;
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (ref readonly var corner in corners.AsSpan()) (low, high) = (Vector3.Min(low, corner.At), Vector3.Max(high, corner.At));
        return (low, high);
    }
}
