namespace Brindle;

/// <summary>
/// Holds two bodies together while forces move them both. It is made in the pose of rest, from which its limits count, and
/// may be made long before the bodies are let go. Whatever hangs together by joints passes through itself.
/// </summary>
public sealed class Joint
{
    Joint() { }

    /// <summary>A ball in its socket, as hip, shoulder, neck and spine. The swing is how far the lower one may turn away from where it points at rest, in degrees.</summary>
    public static Joint Ball(Body upper, Body lower, Vector3 at, Vector3 along, float swing = 60, float twist = 45) => new();

    /// <summary>As elbow and knee. It turns about an axis between two angles in degrees.</summary>
    public static Joint Hinge(Body upper, Body lower, Vector3 at, Vector3 axis, float from, float to) => new();

    public void Break() { }
}
