namespace Brindle;

/// <summary>A person: clothes on a skeleton that an <see cref="Animator"/> on the same object moves.</summary>
[Short("figure")]
public sealed class Figure : Component
{
    public Outfit Outfit;
    public HeldWeapon? Weapon;

    /// <summary>Where a bone is in the world.</summary>
    public Matrix4x4 Bone(string name) => Object.World;
}
