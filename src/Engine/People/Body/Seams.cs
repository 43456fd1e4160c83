/*
 * On compares each corner of the trunk with the corners of upper arms and thighs near it, and
 * bends the normals of both towards each other. It returns a new mesh with the same triangles,
 * leaves the given one as it was, and does the same for the coarse mesh if there is one.
 */
namespace Brindle;

/// <summary>Sleeves and trouser legs are parts of their own that run into the trunk. Where they meet, both are lit as if they were one.</summary>
static class Seams
{
    const float Reach = .07f;                           // metres to both sides of where they meet

    enum Limb { None, Trunk, ArmL, ArmR, LegL, LegR }

    public static Mesh On(Mesh mesh)
    {
        var corners = mesh.Corners;
        var near = corners.Select((corner, i) => (Corner: corner, Limb: Of((Bone)corner.Bone), At: corner.At + Skeleton.Upright[corner.Bone], Number: i))
            .Where(one => one.Limb != Limb.None).ToArray();
        // Results go into this copy while near keeps the old normals, so the order of the corners
        // does not matter.
        var soft = corners.ToArray();
        foreach (var one in near)
        {
            var (sum, closest) = (Vector3.Zero, 0f);
            foreach (var other in near)
            {
                // One of the two has to be trunk, so the thighs never blend with each other. A
                // change of colour keeps its edge.
                if (other.Limb == one.Limb || other.Limb != Limb.Trunk && one.Limb != Limb.Trunk || other.Corner.Color != one.Corner.Color) continue;
                // Falls from 1 at the same place to 0 at Reach: 3.5 cm apart gives .5, which
                // weighs .25 in the sum.
                var share = 1 - Vector3.Distance(other.At, one.At) / Reach;
                if (share <= 0 || Vector3.Dot(other.Corner.Normal, one.Corner.Normal) < -.3f) continue;
                sum += other.Corner.Normal * (share * share);
                closest = MathF.Max(closest, share);
            }
            // At most half-way: two lone corners at one place both end at the middle of their
            // normals, and so match.
            if (closest > 0) soft[one.Number] = one.Corner with { Normal = Vector3.Normalize(Vector3.Lerp(one.Corner.Normal, Vector3.Normalize(sum), MathF.Min(closest, .5f))) };
        }
        return new(soft, mesh.Triangles) { Coarse = mesh.Coarse == null ? null : On(mesh.Coarse) };
    }

    static Limb Of(Bone bone) => bone switch
    {
        Bone.Hips or Bone.Belly or Bone.Chest => Limb.Trunk,
        Bone.UpperArmL => Limb.ArmL,
        Bone.UpperArmR => Limb.ArmR,
        Bone.ThighL => Limb.LegL,
        Bone.ThighR => Limb.LegR,
        _ => Limb.None,
    };
}
