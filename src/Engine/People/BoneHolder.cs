namespace Brindle;

/// <summary>Keeps its object at a bone of the figure above it: hit zones, weapons in hands, marks over heads.</summary>
[Short("bone")]
public sealed class BoneHolder : Component
{
    public string Bone;
}
