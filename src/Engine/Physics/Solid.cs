/*
 * Passes each question about geometry on to the wrapped form and adds only the owner. Ray, Overlap
 * and the simulation's filter cast what the tree hands them to this type to find the collider, so
 * a bare library shape in the world would make them throw.
 */
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;
namespace Brindle;

/// <summary>A shape that knows whose it is.</summary>
sealed class Solid(Collider owner, RigidBodyShape form) : RigidBodyShape
{
    public Collider Owner => owner;

    public override void SupportMap(in JVector direction, out JVector result) => form.SupportMap(direction, out result);
    public override void GetCenter(out JVector point) => form.GetCenter(out point);
    public override void CalculateBoundingBox(in JQuaternion orientation, in JVector position, out JBoundingBox box) => form.CalculateBoundingBox(orientation, position, out box);
    public override void CalculateMassInertia(out JSymmetricMatrix inertia, out JVector com, out float mass) => form.CalculateMassInertia(out inertia, out com, out mass);
    /// <summary>
    /// Expects the ray in the shape's own space, as Collider.Meets prepares it.
    /// </summary>
    public override bool LocalRayCast(in JVector origin, in JVector direction, out JVector normal, out float lambda) => form.LocalRayCast(origin, direction, out normal, out lambda);
}
