/*
 * While the figure falls, physics leads the bones: Fall records how the carried bones sit on their
 * carriers, and Lie then rebuilds the skeleton from the ragdoll's bodies. For getting up, Rise
 * copies the bones as they lie, and Rising blends from that copy to the bones the animator has
 * just set. It therefore has to run after they are written in a frame.
 */
namespace Brindle;

public sealed partial class Figure
{
    /// <summary>Bones without a body of their own, and what carries them along.</summary>
    static readonly (Bone Bone, Bone By)[] carried =
    [
        (Bone.Eyes, Bone.Head), (Bone.BrowL, Bone.Head), (Bone.BrowR, Bone.Head), (Bone.MouthL, Bone.Head), (Bone.MouthR, Bone.Head),
        (Bone.HandL, Bone.ForearmL), (Bone.HandR, Bone.ForearmR), (Bone.FootL, Bone.ShinL), (Bone.FootR, Bone.ShinR),
        (Bone.ToesL, Bone.FootL), (Bone.ToesR, Bone.FootR), (Bone.Weapon, Bone.HandR), (Bone.Magazine, Bone.Weapon), (Bone.Slide, Bone.Weapon), (Bone.Prop, Bone.HandR),
        .. from finger in Enumerable.Range(1, Bone.ThumbTipL - Bone.HandL)
           from hand in (Bone[])[Bone.HandL, Bone.HandR]
           select (hand + finger, hand),
    ];

    const float RiseSeconds = .35f;

    /// <summary>
    /// The entries of hanging match carried by index, those of lain match bones.
    /// </summary>
    Matrix4x4[] hanging = [], lain = [];
    float risen = 1;

    internal Ragdoll? Ragdoll { get; private set; }

    internal void Fall(Ragdoll ragdoll)
    {
        Ragdoll = ragdoll;
        // The eyes are among the carried bones, so their new size has to reach the bones before
        // hanging is taken; it then lasts through the fall.
        pose[(int)BodyPart.Eyes].Size = 0;
        Rig.Face(pose, bones);
        hanging = [.. carried.Select(pair => bones[(int)pair.Bone] * Inverse(bones[(int)pair.By]))];
    }

    /// <summary>The animator takes over, from how the figure lies.</summary>
    internal void Rise() => (lain, risen) = ([.. bones], 0);

    void Rising()
    {
        // Also guards lain, which is empty until the first Rise.
        if (risen >= 1) return;
        risen += Time.Delta / RiseSeconds;
        // Size comes from the animator at once; only turn and place are blended. After .07 seconds
        // risen is .2, a fifth of the way. A bone that can't be taken apart keeps the animator's
        // matrix.
        for (var i = 0; i < bones.Length; i++)
            if (Matrix4x4.Decompose(lain[i], out _, out var from, out var at) && Matrix4x4.Decompose(bones[i], out var size, out var to, out var end))
                bones[i] = Matrix4x4.CreateScale(size) * Matrix4x4.CreateFromQuaternion(Quaternion.Slerp(from, to, MathF.Min(risen, 1))) * Matrix4x4.CreateTranslation(Vector3.Lerp(at, end, MathF.Min(risen, 1)));
    }

    /// <summary>Takes the bones from the bodies that fall.</summary>
    void Lie()
    {
        var inside = Inverse(Object.World);
        for (var bone = Bone.Ground; bone <= Bone.Prop; bone++)
            if (Ragdoll!.Find(bone) is { } part) bones[(int)bone] = part.World * inside;
        bones[(int)Bone.Belly] = Between(Bone.Hips, Bone.Chest, Skeleton.Belly);
        bones[(int)Bone.Neck] = Between(Bone.Chest, Bone.Head, Skeleton.Neck);
        foreach (var limb in (ReadOnlySpan<Bone>)[Bone.UpperArmL, Bone.UpperArmR, Bone.ThighL, Bone.ThighR]) Limb.Bend(bones.AsSpan((int)limb));
        // Works in one pass because carried lists each carrier before what hangs on it: HandR,
        // then Weapon, then Magazine.
        for (var i = 0; i < carried.Length; i++) bones[(int)carried[i].Bone] = hanging[i] * bones[(int)carried[i].By];
        Drape.Follow(bones);
        // Reads head, chest, hips and legs, so it follows once they are final.
        sway.Follow(bones, Object.World);
        InHand?.Follow(pose, bones[(int)Bone.Weapon], Object);
    }

    /// <summary>
    /// Starts at its joint on the lower bone and turns half-way between the two.
    /// </summary>
    Matrix4x4 Between(Bone lower, Bone upper, Vector3 at)
    {
        ref var from = ref bones[(int)lower];
        var turn = Quaternion.Slerp(Quaternion.CreateFromRotationMatrix(from), Quaternion.CreateFromRotationMatrix(bones[(int)upper]), .5f);
        return Matrix4x4.CreateFromQuaternion(turn) * Matrix4x4.CreateTranslation(Vector3.Transform(at, from));
    }

    /// <summary>
    /// A matrix without an inverse, such as one scaled to nothing, gives the identity, so no
    /// unusable numbers spread through the bones.
    /// </summary>
    static Matrix4x4 Inverse(in Matrix4x4 matrix) => Matrix4x4.Invert(matrix, out var inverse) ? inverse : Matrix4x4.Identity;
}
