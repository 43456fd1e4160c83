/*
 * Solve fills the bone matrices from the hips outward: each local frame stands to the left of its
 * parent's finished matrix, so a parent has to be written before its children. The held weapon is
 * worked out in the chest's space and placed before the arms are solved. The right arm comes
 * before the left, because the weapon may still move by what the right hand missed.
 */
namespace Brindle;

/// <summary>Turns a pose into bones: the spine, what the figure looks and aims at, the legs to the feet, the hands to the weapon.</summary>
static partial class Rig
{
    const float Degree = MathF.PI / 180;

    public static void Solve(Pose pose, HeldWeapon? weapon, in Gaze gaze, in Reaching left, in Reaching right, Span<Matrix4x4> bones)
    {
        bones[(int)Bone.Ground] = Matrix4x4.Identity;
        bones[(int)Bone.Hips] = At(pose[(int)BodyPart.Hips], Skeleton.Hips);
        bones[(int)Bone.Belly] = At(pose[(int)BodyPart.Belly], Skeleton.Belly) * bones[(int)Bone.Hips];
        bones[(int)Bone.Chest] = At(pose[(int)BodyPart.Chest], Skeleton.Chest) * bones[(int)Bone.Belly];
        var held = At(pose[(int)BodyPart.Weapon], default);
        if (gaze.AimWeight > 0) held = Aim(held, pose[(int)BodyPart.Chest], gaze, bones);
        Head(pose[(int)BodyPart.Head], gaze, bones);
        Face(pose, bones);
        Leg(pose[(int)BodyPart.FootL], bones, Bone.ThighL, -1);
        Leg(pose[(int)BodyPart.FootR], bones, Bone.ThighR, 1);

        Hold(pose, bones, held * bones[(int)Bone.Chest]);
        Arm(pose[(int)BodyPart.HandR], weapon?.Right, right, bones, Bone.UpperArmR, 1, out var missed);
        // The shift takes magazine and slide along, since Hold derives both from the weapon. It
        // has to come before the left arm, which is solved on the bones as they are then.
        if (pose[(int)BodyPart.HandR].Hold is > .5f and < 1.5f)                       // a weapon stays in the hand that could not quite reach
            Hold(pose, bones, bones[(int)Bone.Weapon] * Matrix4x4.CreateTranslation(missed));
        Arm(pose[(int)BodyPart.HandL], weapon?.Left, left, bones, Bone.UpperArmL, -1, out _);

        bones[(int)Bone.Prop] = At(pose[(int)BodyPart.Prop], Skeleton.Palm) * bones[(int)Bone.HandR];
        // The scale stands on the left, so it works in the prop's own space: the prop grows or
        // shrinks around its place in the palm, and the palm offset keeps its length.
        bones[(int)Bone.Prop] = Matrix4x4.CreateScale(pose[(int)BodyPart.Prop].Size) * bones[(int)Bone.Prop];
    }

    static void Hold(Pose pose, Span<Matrix4x4> bones, in Matrix4x4 weapon)
    {
        bones[(int)Bone.Weapon] = weapon;
        bones[(int)Bone.Magazine] = At(pose[(int)BodyPart.Magazine], default) * weapon;
        bones[(int)Bone.Slide] = At(pose[(int)BodyPart.Slide], default) * weapon;
    }

    internal static Matrix4x4 At(in Spot spot, Vector3 upright) => Frame(spot.Turn, upright + spot.At);

    static Matrix4x4 Frame(Quaternion turn, Vector3 at)
    {
        // Blended turns drift from unit length, and the matrix would then be skewed. A turn of all
        // zeros has no direction to restore and gives NaN.
        var frame = Matrix4x4.CreateFromQuaternion(Quaternion.Normalize(turn));
        frame.Translation = at;
        return frame;
    }

    static Quaternion Turn(in Matrix4x4 frame) => Quaternion.CreateFromRotationMatrix(frame);
    static Quaternion About(Vector3 axis, float angle) => Quaternion.CreateFromAxisAngle(axis, angle);
    /// <summary>
    /// The third row is where the frame sends +Z, and figures face -Z, hence the minus: the
    /// identity gives (0, 0, -1).
    /// </summary>
    static Vector3 Ahead(in Matrix4x4 frame) => -new Vector3(frame.M31, frame.M32, frame.M33);
    static Vector3 Out(Vector3 way, in Matrix4x4 frame) => Vector3.TransformNormal(way, frame);
}
