using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;
namespace Brindle;

/// <summary>
/// Holds two bodies together while forces move them both. It is made in the pose of rest, from which its limits count, and
/// may be made long before the bodies are let go. Whatever hangs together by joints passes through itself.
/// </summary>
public sealed class Joint
{
    readonly Body upper, lower;
    readonly Vector3 upperEnd, lowerEnd, axis;          // as their objects see them, the axis as the upper one does
    readonly Quaternion rest;                           // the lower one's turn, seen from the upper one
    readonly bool hinge;
    readonly AngularLimit first, second;                // of a hinge its angle, of a ball swing and twist
    readonly List<Constraint> constraints = [];
    (int, int) builds;                                  // of the bodies when it last took hold

    Joint(Body upper, Body lower, Vector3 at, Vector3 axis, bool hinge, AngularLimit first, AngularLimit second = default)
    {
        (this.upper, this.lower, this.hinge, this.first, this.second) = (upper, lower, hinge, first, second);
        var (above, below) = (Quaternion.Inverse(upper.Rotation), Quaternion.Inverse(lower.Rotation));
        (upperEnd, lowerEnd) = (Vector3.Transform(at - upper.Position, above), Vector3.Transform(at - lower.Position, below));
        (this.axis, rest) = (Vector3.Transform(Vector3.Normalize(axis), above), above * lower.Rotation);
        Simulation.Now.Add(this, upper, lower);
    }

    /// <summary>A ball in its socket, as hip, shoulder, neck and spine. The lower body may swing so many degrees away from where
    /// it points at rest, and twist so many to both sides.</summary>
    public static Joint Ball(Body upper, Body lower, Vector3 at, Vector3 along, float swing = 60, float twist = 45) =>
        new(upper, lower, at, along, hinge: false, AngularLimit.FromDegree(0, swing), AngularLimit.FromDegree(-twist, twist));

    /// <summary>As elbow and knee. The lower body turns about the axis, between two angles in degrees.</summary>
    public static Joint Hinge(Body upper, Body lower, Vector3 at, Vector3 axis, float from, float to) =>
        new(upper, lower, at, axis, hinge: true, AngularLimit.FromDegree(from, to));

    public void Break()
    {
        Release();
        Simulation.Now.Remove(this);
    }

    /// <summary>Whether it can never hold again.</summary>
    internal bool Over => upper.Gone || lower.Gone;

    internal void Hold()
    {
        if (upper.Rigid is not { } above || lower.Rigid is not { } below || builds == (upper.Builds, lower.Builds)) return;
        builds = (upper.Builds, lower.Builds);
        Release();

        // Limits count from the pose in which they are made: the lower body takes that of rest for a moment.
        var turn = above.Orientation;
        var at = above.Position + JVector.Transform(upper.Pivot + upperEnd, turn);
        var pose = (below.Data.Position, below.Data.Orientation);
        below.Data.Orientation = turn * rest;
        below.Data.Position = at - JVector.Transform(lower.Pivot + lowerEnd, below.Data.Orientation);
        Make<BallSocket>().Initialize(at);
        Limit(JVector.Transform(axis, turn));
        (below.Data.Position, below.Data.Orientation) = pose;
    }

    void Limit(JVector axis)
    {
        if (hinge)
        {
            Make<HingeAngle>().Initialize(axis, first);
            return;
        }
        var (swing, twist) = (Make<ConeLimit>(), Make<TwistAngle>());
        swing.Initialize(axis, first);
        twist.Initialize(axis, axis, second);
        swing.Softness = twist.Softness = .1f;          // else a raised arm may tremble for ever, and a leg spring back
    }

    T Make<T>() where T : Constraint, new()
    {
        var constraint = Simulation.Now.World.CreateConstraint<T>(upper.Rigid!, lower.Rigid!);
        constraints.Add(constraint);
        return constraint;
    }

    /// <summary>Those that went with one of their bodies are no longer valid.</summary>
    void Release()
    {
        foreach (var constraint in constraints)
            if (constraint.IsValid) Simulation.Now.World.Remove(constraint);
        constraints.Clear();
    }
}
