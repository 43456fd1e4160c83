namespace Brindle;

static partial class Rig
{
    const float Closed = .12f, Sunk = .009f;            // what is shut lies behind the lashes

    /// <summary>Both sides of a face do the same. A tilt lowers the outer ends of the brows and the corners of the mouth.</summary>
    public static void Face(Pose pose, Span<Matrix4x4> bones)
    {
        ref var head = ref bones[(int)Bone.Head];
        ref readonly var mouth = ref pose[(int)BodyPart.Mouth];
        var open = MathF.Max(mouth.Size, Closed);
        var lips = Matrix4x4.CreateScale(MathF.Pow(open, -.15f), open, 1);                   // an open mouth is rounder
        for (var side = -1; side <= 1; side += 2)
        {
            var right = side > 0 ? 1 : 0;
            bones[(int)Bone.BrowL + right] = Mirrored(pose[(int)BodyPart.Brows], Skeleton.Brow, side) * head;
            bones[(int)Bone.MouthL + right] = lips * Mirrored(mouth, Skeleton.Mouth, side) * head;
        }
        ref readonly var eyes = ref pose[(int)BodyPart.Eyes];
        var lids = MathF.Max(eyes.Size, Closed);
        bones[(int)Bone.Eyes] = Matrix4x4.CreateScale(1, lids, MathF.Min(lids, 1)) * At(eyes, Skeleton.Eyes + new Vector3(0, 0, MathF.Max(0, 1 - lids) * Sunk)) * head;
    }

    static Matrix4x4 Mirrored(in Spot spot, Vector3 upright, int side)
    {
        var turn = spot.Turn;
        return Frame(new(turn.X, turn.Y * side, turn.Z * side, turn.W), Skeleton.Side(upright + spot.At, side));
    }
}
