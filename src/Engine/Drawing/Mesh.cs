namespace Brindle;

/// <summary>A corner of a mesh. Its gloss goes from 0, dull, to 1, polished; below 0 it glows. The bone matters only where bones move it.</summary>
public readonly record struct Corner(Vector3 At, Vector3 Normal, Color Color, float Gloss = 0, int Bone = 0)
{
    /// <summary>How much of the sky it sees: 1 in the open, towards 0 in corners.</summary>
    public float Open { get; init; } = 1;
}

/// <summary>Triangles as they are drawn, three numbers of corners each.</summary>
public sealed class Mesh(Corner[] corners, ushort[] triangles)
{
    public static readonly Mesh Empty = new([], []);

    public Corner[] Corners => corners;
    public ushort[] Triangles => triangles;

    /// <summary>Without and with corners that one can see through.</summary>
    internal ushort[] SolidTriangles { get; } = [.. triangles.Chunk(3).Where(three => corners[three[0]].Color.A == 1).SelectMany(three => three)];
    internal ushort[] ClearTriangles { get; } = [.. triangles.Chunk(3).Where(three => corners[three[0]].Color.A < 1).SelectMany(three => three)];

    /// <summary>What is drawn instead from afar and into shadows.</summary>
    public Mesh? Coarse { get; init; }

    /// <summary>The box around all corners.</summary>
    public (Vector3 Low, Vector3 High) Bounds { get; } = corners.Length == 0 ? default :
        corners.Aggregate((Low: new Vector3(float.MaxValue), High: new Vector3(float.MinValue)), (box, corner) => (Vector3.Min(box.Low, corner.At), Vector3.Max(box.High, corner.At)));
}
