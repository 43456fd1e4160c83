namespace Brindle;

static partial class Rig
{
    const float Widest = 1.9f;                          // a figure does not wring itself round to what is behind it; the game turns it

    /// <summary>Belly and chest take about a third each of what the barrel is off; the arms do the rest, about the shoulder.</summary>
    static Matrix4x4 Aim(in Matrix4x4 weapon, in Spot upright, in Gaze gaze, Span<Matrix4x4> bones)
    {
        ref var chest = ref bones[(int)Bone.Chest];
        var weight = gaze.AimWeight * Math.Clamp((Widest - Off(weapon * chest, gaze.Aim).Angle) * 3, 0, 1);

        TurnBy(ref bones[(int)Bone.Belly], Off(weapon * chest, gaze.Aim), weight * .35f);
        chest = At(upright, Skeleton.Chest) * bones[(int)Bone.Belly];
        TurnBy(ref chest, Off(weapon * chest, gaze.Aim), weight * .5f);

        var (axis, angle) = Off(weapon * chest, gaze.Aim);
        var shoulder = Vector3.Transform(Skeleton.Shoulder, chest);
        Matrix4x4.Invert(chest, out var inside);
        var round = Matrix4x4.CreateTranslation(-shoulder) * Frame(About(axis, angle * weight), shoulder);
        return weapon * chest * round * inside;
    }

    static (Vector3 Axis, float Angle) Off(in Matrix4x4 weapon, Vector3 target)
    {
        var (barrel, wanted) = (Ahead(weapon), Vector3.Normalize(target - weapon.Translation));
        var axis = Vector3.Cross(barrel, wanted);
        return axis.LengthSquared() < 1e-8f ? (Vector3.UnitY, 0) : (Vector3.Normalize(axis), MathF.Acos(Math.Clamp(Vector3.Dot(barrel, wanted), -1, 1)));
    }

    static void TurnBy(ref Matrix4x4 bone, (Vector3 Axis, float Angle) off, float part)
    {
        var at = bone.Translation;
        bone *= Matrix4x4.CreateFromQuaternion(About(off.Axis, off.Angle * part));
        bone.Translation = at;
    }

    /// <summary>The head turns as the clip says, or towards what the figure looks at; the neck takes its share.</summary>
    static void Head(in Spot head, in Gaze gaze, Span<Matrix4x4> bones)
    {
        ref var chest = ref bones[(int)Bone.Chest];
        var turn = head.Turn;
        if (gaze.LookWeight > 0)
        {
            Matrix4x4.Invert(chest, out var inside);
            var way = Vector3.Normalize(Vector3.Transform(gaze.Look, inside) - Skeleton.Neck - Skeleton.Head * 2);
            var (aside, up) = (MathF.Atan2(-way.X, -way.Z) / Degree, MathF.Asin(way.Y) / Degree);
            var seen = Angles.Turn(new Vector3(Math.Clamp(up, -45, 45), Math.Clamp(aside, -72, 72), 0));
            turn = Quaternion.Slerp(turn, seen, gaze.LookWeight * Math.Clamp((Widest - MathF.Abs(aside) * Degree) * 3, 0, 1));
        }
        var half = Quaternion.Slerp(Quaternion.Identity, turn, .4f);
        bones[(int)Bone.Neck] = Frame(half, Skeleton.Neck) * chest;
        bones[(int)Bone.Head] = Frame(Quaternion.Conjugate(half) * turn, Skeleton.Head + head.At) * bones[(int)Bone.Neck];
    }
}
