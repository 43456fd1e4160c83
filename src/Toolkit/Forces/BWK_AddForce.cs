namespace Brindle.Toolkit;

/// <summary>Pushes a body for one step; asked in each frame, it drives it.</summary>
public sealed class BWK_AddForce : Component
{
    public float Speed;

    /// <summary>Only while this is set the body is pushed.</summary>
    public SceneObject? ForcedObject;
    public Body rb;
    public Vector3 _Direction;

    public void AddForceThis() => AddForceWithDirection(_Direction);

    public void AddForceWithDirection(Vector3 direction)
    {
        if (ForcedObject != null) rb.Add(direction * Speed);
    }

    public void SetDirection(Vector3 direction) => _Direction = direction;
    public void SetSpeed(float speed) => Speed = speed;
    public void SetObject(SceneObject item) => ForcedObject = item;
    public void SetRigidbody(Body body) => rb = body;
}
