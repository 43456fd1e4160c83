using Jitter2.Collision;
using Jitter2.LinearMath;
namespace Brindle;

public sealed partial class Collider
{
    /// <summary>Where its shape counts from: the body that holds it, or its own middle.</summary>
    (JVector At, JQuaternion Turn) Basis => Solid!.RigidBody is { } rigid ? (rigid.Position, rigid.Orientation) : (Middle, Turn);

    internal bool Overlaps(Collider other)
    {
        var (here, there) = (Basis, other.Basis);
        return NarrowPhase.Overlap(Solid!, other.Solid!, here.Turn, there.Turn, here.At, there.At);
    }

    internal bool Overlaps(Vector3 centre, SupportPrimitives.Sphere ball)
    {
        var (at, turn) = Basis;
        return NarrowPhase.Overlap(Solid!, ball, turn, JQuaternion.Identity, at, centre);
    }

    /// <summary>Whether a ray meets it before that length, which then becomes the distance. A ray that starts inside doesn't count.</summary>
    internal bool Meets(Vector3 from, Vector3 way, ref float length, ref JVector normal)
    {
        var back = Quaternion.Inverse(Turn);
        if (!Solid!.LocalRayCast(Vector3.Transform(from - Middle, back), Vector3.Transform(way, back), out var side, out var distance) || distance <= 0 || distance >= length) return false;
        (length, normal) = (distance, JVector.Transform(side, Turn));
        return true;
    }
}
