namespace Brindle;

/// <summary>How much of the sky a point of an upright figure sees: less between the legs, under chin and arms.</summary>
static class Shade
{
    static readonly (Vector3 At, float Radius)[] body =
    [
        (new(0, .94f, 0), .15f), (new(0, 1.1f, 0), .13f), (new(.04f, 1.26f, 0), .135f), (new(-.04f, 1.26f, 0), .135f), (new(.06f, 1.36f, 0), .1f), (new(-.06f, 1.36f, 0), .1f),
        (new(0, 1.63f, -.01f), .1f), (new(.1f, .82f, 0), .08f), (new(-.1f, .82f, 0), .08f), (new(.1f, .66f, 0), .07f), (new(-.1f, .66f, 0), .07f),
    ];

    public static Mesh On(Mesh mesh) => new([.. mesh.Corners.Select(corner => corner with { Open = Open((Bone)corner.Bone, corner.At, corner.Normal) })], mesh.Triangles)
    {
        Coarse = mesh.Coarse == null ? null : On(mesh.Coarse),
    };

    static float Open(Bone bone, Vector3 at, Vector3 normal)
    {
        if (bone is Bone.Ground or >= Bone.Weapon) return 1;
        var strength = bone is >= Bone.UpperArmL and <= Bone.ThumbTipR ? .4f : .75f;               // arms are rarely where they hang here
        at += Skeleton.Upright[(int)bone];
        var hidden = 0f;
        foreach (var (middle, radius) in body)
        {
            var way = middle - at;
            var far = way.Length();
            if (far > radius * 1.02f) hidden += MathF.Max(0, Vector3.Dot(normal, way) / far) * radius * radius / (far * far);
        }
        return 1 - strength * MathF.Min(1, hidden);
    }
}
