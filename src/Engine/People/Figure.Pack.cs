namespace Brindle;

// What lies on its back.
public sealed partial class Figure
{
    const float Flat = .03f;                            // half the width of a weapon

    /// <summary>The room that the pack takes up which it wears, seen from its bone.</summary>
    internal (Vector3 Low, Vector3 High)? Pack { get; private set; }

    static (Vector3, Vector3)? Around(Mesh mesh, Bone bone)
    {
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (ref readonly var corner in mesh.Corners.AsSpan())
            if (corner.Bone == (int)bone) (low, high) = (Vector3.Min(low, corner.At), Vector3.Max(high, corner.At));
        return low.X < high.X ? (low, high) : null;
    }

    /// <summary>A weapon on the back hangs on the pack, not in it.</summary>
    void Sling(ref Spot weapon)
    {
        if (Pack is not var (_, high)) return;
        var behind = Skeleton.Upright[(int)Bone.Pack].Z - Skeleton.Upright[(int)Bone.Chest].Z + high.Z + Flat;
        weapon.At.Z = float.Lerp(weapon.At.Z, MathF.Max(weapon.At.Z, behind), Math.Clamp((weapon.At.Z - .05f) * 10, 0, 1));
    }
}
