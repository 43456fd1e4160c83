namespace Brindle;

/// <summary>
/// A weapon. While its object is active below a figure, that figure holds it; taken out from there, it stays where it is.
/// </summary>
[Short("inhand")]
public sealed class InHand : Boned
{
    public HeldWeapon Weapon;

    public override ReadOnlySpan<Matrix4x4> Bones => [];
    public override IReadOnlyList<Mesh> Meshes => [];
}
