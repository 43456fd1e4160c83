namespace Brindle;

/// <summary>
/// A weapon. While its object is active below a figure, that figure holds it, and it goes where the hands go. Taken out from there,
/// it stays where it is.
/// </summary>
[Short("inhand"), Order(-110)]
public sealed class InHand : Boned
{
    public HeldWeapon Weapon;

    readonly Matrix4x4[] bones = [Matrix4x4.Identity, Matrix4x4.Identity, Matrix4x4.Identity];
    Above above;

    public override ReadOnlySpan<Matrix4x4> Bones => bones;
    public override IReadOnlyList<Mesh> Meshes => Weapon.Meshes;

    /// <summary>The room that the weapon takes up, seen from its object.</summary>
    public (Vector3 Low, Vector3 High) Bounds => Weapon.Meshes[0].Bounds;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        above.Look(Object);
        above.Figure?.Hold(this, true);
    }

    protected override void OnDisabled()
    {
        above.Figure?.Hold(this, false);
        base.OnDisabled();
    }

    protected override void OnFollow()
    {
        var figure = above.Figure;
        if (!above.Look(Object)) return;
        figure?.Hold(this, false);
        above.Figure?.Hold(this, true);
    }

    /// <summary>Takes its place in the hands, with its moving parts as the pose has them.</summary>
    internal void Follow(Pose pose, in Matrix4x4 place, SceneObject holder)
    {
        var size = pose[(int)BodyPart.Weapon].Size;
        bones[0] = Matrix4x4.CreateScale(size);
        bones[1] = Part(pose[(int)BodyPart.Magazine]) * bones[0];
        bones[2] = Part(pose[(int)BodyPart.Slide]) * bones[0];
        Object.StandAt(place, holder);
    }

    static Matrix4x4 Part(in Spot spot) => Matrix4x4.CreateFromQuaternion(spot.Turn) * Matrix4x4.CreateTranslation(spot.At);
}
