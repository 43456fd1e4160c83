namespace Brindle.Toolkit;

/// <summary>Lets events set how a body moves.</summary>
public sealed class BWK_RigidbodyControl : Component
{
    public Body CurrentRigidbody;

    /// <summary>The first body on that object or below it.</summary>
    public void SetCurrentRigidbody(SceneObject item) => CurrentRigidbody = item.GetBelow<Body>()!;

    public void SetKinematic(bool kinematic) => CurrentRigidbody.Kinematic = kinematic;
    public void SetGravity(bool falls) => CurrentRigidbody.Gravity = falls;
    public void SetDrag(float drag) => CurrentRigidbody.Drag = drag;
    public void SetAngularDrag(float drag) => CurrentRigidbody.AngularDrag = drag;
    public void AddForce(Vector3 force) => CurrentRigidbody.Add(force);

    public void VelocitySet(Vector3 velocity) => CurrentRigidbody.Velocity = velocity;
    public void VelocityZero() => VelocitySet(default);
    public void AngularSpeedSet(Vector3 speed) => CurrentRigidbody.AngularVelocity = speed;
    public void AngularSpeedReset() => AngularSpeedSet(default);

    // ---- Each of these replaces what was fixed before

    public void FreezeAllOrNone(bool all) => Fix(all ? Fixed.All : Fixed.None);
    public void FreezeRotate() => Fix(Fixed.Turn);
    public void FreezePosition() => Fix(Fixed.Move);

    /// <summary>0 is x, 1 y, 2 z.</summary>
    public void FreezePositionCoordinate(int axis)
    {
        if (axis is >= 0 and < 3) Fix((Fixed)((int)Fixed.MoveX << axis));
    }

    /// <inheritdoc cref="FreezePositionCoordinate"/>
    public void FreezeRotationCoordinate(int axis)
    {
        if (axis is >= 0 and < 3) Fix((Fixed)((int)Fixed.TurnX << axis));
    }

    void Fix(Fixed axes) => CurrentRigidbody.Fixed = axes;
}
