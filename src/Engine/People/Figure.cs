namespace Brindle;

/// <summary>A person: clothes on a skeleton that an <see cref="Animator"/> on the same object moves.</summary>
[Short("figure")]
public sealed class Figure : Boned
{
    /// <summary>What it wears besides the <see cref="Clothes"/> below it.</summary>
    public Outfit? Outfit;

    public override ReadOnlySpan<Matrix4x4> Bones => [];
    public override IReadOnlyList<Mesh> Meshes => [];

    /// <summary>Where a bone is in the world.</summary>
    public Matrix4x4 Bone(string name) => Object.World;
}
