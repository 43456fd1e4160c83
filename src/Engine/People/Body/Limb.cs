namespace Brindle;

/// <summary>An arm or a leg: two bones that reach for a place, and a half-way bone at the joint between them.</summary>
static class Limb
{
    const float Straight = .97f, Give = .028f;

    /// <summary>Hint: where the joint between goes. Ahead: where the bones look.</summary>
    public static void Place(Span<Matrix4x4> bones, Vector3 from, Vector3 end, float upper, float lower, Vector3 hint, Vector3 ahead)
    {
        var way = end - from;
        var far = MathF.Max(way.Length(), .001f);
        var along = way / far;
        var reach = Math.Clamp(Soft(far / (upper + lower)) * (upper + lower), MathF.Abs(upper - lower) + .02f, upper + lower);
        var down = (upper * upper - lower * lower + reach * reach) / (2 * reach);
        var aside = MathF.Sqrt(MathF.Max(0, upper * upper - down * down));
        var joint = from + along * down + Vector3.Normalize(hint - along * Vector3.Dot(hint, along)) * aside;

        var hinge = Vector3.Normalize(Vector3.Cross(along, ahead));
        var (up, low) = (Vector3.Normalize(from - joint), Vector3.Normalize(joint - from - along * reach));
        bones[0] = Frame(up, hinge, from, 1);
        bones[2] = Frame(low, hinge, joint, 1);
        Bend(bones, up, low, hinge);
    }

    /// <summary>Puts the half-way bone between the two others.</summary>
    public static void Bend(Span<Matrix4x4> bones) => Bend(bones, Row(bones[0], 2), Row(bones[2], 2), Vector3.Normalize(Row(bones[0], 1) + Row(bones[2], 1)));

    static void Bend(Span<Matrix4x4> bones, Vector3 up, Vector3 low, Vector3 hinge)
    {
        var between = up + low;
        var bent = MathF.Sqrt(MathF.Max(between.Length() / 2, .5f));       // the cut through a bent hose is longer than the hose is wide; a joint is rounder
        bones[1] = Frame(Vector3.Normalize(between), hinge, bones[2].Translation, 1 / bent);
    }

    static Vector3 Row(in Matrix4x4 bone, int row) => row == 1 ? new(bone.M11, bone.M12, bone.M13) : new(bone.M21, bone.M22, bone.M23);

    public static Vector3 End(Span<Matrix4x4> bones, float lower) => Vector3.Transform(new(0, -lower, 0), bones[2]);

    /// <summary>A limb that is nearly straight stretches ever more slowly, or its joint would snap.</summary>
    static float Soft(float part) => part < Straight ? part : Straight + Give * (1 - MathF.Exp(-(part - Straight) / Give));

    static Matrix4x4 Frame(Vector3 up, Vector3 right, Vector3 at, float deep)
    {
        var back = Vector3.Cross(right, up) * deep;
        return new(right.X, right.Y, right.Z, 0, up.X, up.Y, up.Z, 0, back.X, back.Y, back.Z, 0, at.X, at.Y, at.Z, 1);
    }
}
