namespace Brindle;

public enum Push { Force, Acceleration, Impulse, Velocity }

[Flags]
public enum Fixed { None = 0, MoveX = 1, MoveY = 2, MoveZ = 4, Move = 7, TurnX = 8, TurnY = 16, TurnZ = 32, Turn = 56, All = 63 }

/// <summary>Lets its object be moved by forces, with all colliders on it and below it. Kinematic bodies are moved by others.</summary>
public sealed class Body : Component
{
    public float Mass = 1;
    public bool Kinematic;
    public bool Gravity = true;
    public float Drag;
    public float AngularDrag = .05f;
    public Fixed Fixed;

    public Vector3 Velocity { get; set; }
    public Vector3 AngularVelocity { get; set; }

    public void Add(Vector3 force, Push how = Push.Force) { }
    public void AddAt(Vector3 force, Vector3 point, Push how = Push.Force) { }
    public void Twist(Vector3 torque, Push how = Push.Force) { }

    /// <summary>Pushes away from a point, less the farther it is; the lift moves the point down, so that things fly up.</summary>
    public void Explode(float strength, Vector3 centre, float radius, float lift = 0, Push how = Push.Impulse) { }
}
