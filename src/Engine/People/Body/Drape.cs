namespace Brindle;

/// <summary>How cloth lies on legs: the front of a hem folds up over a raised thigh, and a skirt that reaches the ground lies down on it.</summary>
static class Drape
{
    const float Front = -.05f, Middle = .035f, Side = .1f;      // corners before the first hang on one of the folds, and those beside the last on a side
    const float Length = .12f, Thigh = .118f;           // of the fold, and how far cloth is from the middle of the thigh
    const float Spread = .03f, Bulge = .03f;           // hems widen downwards, and where a raised thigh is
    const float Skirt = .45f, Back = .15f, Heel = .1f;  // how long one is, where its back hangs, and what sticks out behind an ankle
    static readonly Vector3 fold = new(0, .045f, -.125f);       // where it folds, from the hips

    /// <summary>Hangs the corners of a hem and of skirts on the bones for their place in it.</summary>
    public static Mesh On(Mesh mesh) => new([.. mesh.Corners.Select(corner => corner with { Bone = (int)Find((Bone)corner.Bone, corner.At) })], mesh.Triangles)
    {
        Coarse = mesh.Coarse == null ? null : On(mesh.Coarse),
    };

    static Bone Find(Bone bone, Vector3 at) => bone switch
    {
        Bone.Hem when at.Z > Front => at.Z > Side || MathF.Abs(at.X) < Side ? Bone.Hips : at.X < 0 ? Bone.HemSideL : Bone.HemSideR,
        Bone.Hem when MathF.Abs(at.X) > Middle => at.X < 0 ? Bone.HemL : Bone.HemR,
        Bone.SkirtL when at.Z < 0 => Bone.SkirtFrontL,
        Bone.SkirtR when at.Z < 0 => Bone.SkirtFrontR,
        _ => bone,
    };

    public static void Follow(Span<Matrix4x4> bones)
    {
        ref var hips = ref bones[(int)Bone.Hips];
        Matrix4x4.Invert(hips, out var inside);
        var (left, right) = (Over(bones[(int)Bone.ThighL] * inside, -1), Over(bones[(int)Bone.ThighR] * inside, 1));
        bones[(int)Bone.HemL] = Folded(left) * hips;
        bones[(int)Bone.HemR] = Folded(right) * hips;
        bones[(int)Bone.Hem] = Folded(left.Between(right)) * hips;
        bones[(int)Bone.HemSideL] = Folded(left.Aside) * hips;
        bones[(int)Bone.HemSideR] = Folded(right.Aside) * hips;
    }

    /// <summary>How a hem lies on a thigh: how far it is pushed aside, at its fold and a metre below, how far its fold is pushed up and ahead, and its angle.</summary>
    readonly record struct Lying(float Wide, float Wider, float Up, float Ahead, float Angle)
    {
        public Lying Aside => new(Wide, Wider, 0, 0, 0);
        public Lying Between(in Lying other) => new(0, 0, (Up + other.Up) / 2, (Ahead + other.Ahead) / 2, (Angle + other.Angle) / 2);
    }

    static Lying Over(in Matrix4x4 thigh, int side)
    {
        var raised = Raised(thigh.M21, thigh.M22, thigh.M23);
        var (ahead, up) = (MathF.Cos(raised), MathF.Sin(raised));
        var room = (fold.Y - thigh.M42) * up - (fold.Z - thigh.M43) * ahead - Thigh;
        var pushed = MathF.Max(0, -room);
        var outwards = Spread + MathF.Max(0, -thigh.M21 * side - .03f);
        return new(side * Bulge * Math.Clamp(up * 1.5f, 0, 1), side * outwards, pushed * up, pushed * ahead, MathF.Max(0, raised - MathF.Asin(Math.Clamp(room / Length, 0, 1))));
    }

    /// <summary>How far a thigh is lifted ahead, in radians, from where its upper end points. One that lies out to the side isn't.</summary>
    public static float Raised(float aside, float up, float back) => MathF.Atan2(back, up + aside * aside);

    static Matrix4x4 Folded(in Lying lying)
    {
        var aside = Matrix4x4.Identity with { M21 = -lying.Wider, M41 = lying.Wide };
        return Matrix4x4.CreateTranslation(-fold) * aside * Matrix4x4.CreateRotationX(lying.Angle) * Matrix4x4.CreateTranslation(fold + new Vector3(0, lying.Up, -lying.Ahead));
    }

    /// <summary>How far the heel of who kneels lifts the back of a skirt, in radians below 0.</summary>
    public static float Behind(Vector3 ankle)
    {
        var under = Math.Clamp((Skirt + ankle.Y) * 10, 0, 1);
        return under * MathF.Min(0, MathF.Atan2(Back - Heel - ankle.Z, MathF.Max(-ankle.Y, .1f)));
    }

    /// <summary>How much a leg is that of somebody who sits on his skirt: the thigh lies, and the foot hangs or stands well below, not under him.</summary>
    public static float Sat(ReadOnlySpan<Matrix4x4> leg)
    {
        var (hip, ankle) = (leg[0].Translation.Y, leg[3].Translation.Y);
        return Math.Clamp((.6f - leg[0].M22) * 5, 0, 1) * Math.Clamp(MathF.Max(hip - ankle - .27f, ankle - .2f) * 18, 0, 1);
    }

    /// <summary>What is too long to hang above the ground gathers on it.</summary>
    public static void Gather(ref Matrix4x4 skirt, float length)
    {
        var down = skirt.M22 * length;
        if (down <= skirt.M42 || down < .1f) return;
        var room = Math.Clamp(skirt.M42 / down, .2f, 1);
        var wide = 1 + (1 - room) * .4f;
        skirt = Matrix4x4.CreateScale(wide, room, wide) * skirt;
    }
}
