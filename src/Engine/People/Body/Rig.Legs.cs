namespace Brindle;

static partial class Rig
{
    static void Leg(in Spot foot, Span<Matrix4x4> bones, Bone first, int side)
    {
        var leg = bones[(int)first..];
        ref var hips = ref bones[(int)Bone.Hips];
        var free = foot.Hold;
        var sole = Frame(foot.Turn, default);
        var ankle = Skeleton.Side(Skeleton.Ankle, side) + foot.At + Rolled(sole) * (1 - free);
        var hip = Vector3.Transform(Skeleton.Side(Skeleton.Hip, side), hips);
        var ahead = Ahead(hips) + Ahead(sole) * (.5f * (1 - free)) + Out(Vector3.UnitX, hips) * (side * (.08f + MathF.Tan(foot.Bend * Degree)));
        Limb.Place(leg, hip, ankle, Skeleton.Thigh, Skeleton.Shin, ahead, ahead);

        ankle = Limb.End(leg, Skeleton.Shin);
        var toes = MathF.Asin(Math.Clamp(-Ahead(sole).Y, 0, .8f)) * Math.Clamp(1 - foot.At.Y * 8, 0, 1) * (1 - free);      // they stay on the ground
        leg[3] = Frame(free > 0 ? Quaternion.Slerp(foot.Turn, Turn(leg[2]) * foot.Turn, free) : foot.Turn, ankle);
        leg[4] = Frame(About(Vector3.UnitX, toes), Skeleton.Ball) * leg[3];
    }

    /// <summary>How the ankle moves when the foot rolls over its ball, as the heel lifts, or over its heel, as the toes do.</summary>
    static Vector3 Rolled(in Matrix4x4 sole)
    {
        var ahead = Ahead(sole);
        var pivot = ahead.Y < 0 ? Skeleton.Ball : Skeleton.Heel;
        return Vector3.Transform(pivot, About(Vector3.UnitY, MathF.Atan2(-ahead.X, -ahead.Z))) - Vector3.Transform(pivot, sole);
    }
}
