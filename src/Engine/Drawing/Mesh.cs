namespace Brindle;

/// <summary>A corner of a mesh. Its gloss goes from 0, dull, to 1, polished; below 0 it glows. The bone matters only where bones move it.</summary>
public readonly record struct Corner(Vector3 At, Vector3 Normal, Color Color, float Gloss = 0, int Bone = 0);

/// <summary>Triangles as they are drawn, three numbers of corners each.</summary>
public sealed class Mesh(Corner[] corners, ushort[] triangles)
{
    public Corner[] Corners => corners;
    public ushort[] Triangles => triangles;

    /// <summary>What is drawn instead from afar and into shadows.</summary>
    public Mesh? Coarse { get; init; }
}
