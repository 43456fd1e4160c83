using Jitter2.LinearMath;
namespace Brindle;

/// <summary>
/// A force lasts for one physics step, an impulse acts at once; the other two are their like for which the mass doesn't matter:
/// a change of velocity per second, and a change of velocity.
/// </summary>
public enum Push { Force, Acceleration, Impulse, Velocity }

[Flags]
public enum Fixed { None = 0, MoveX = 1, MoveY = 2, MoveZ = 4, Move = 7, TurnX = 8, TurnY = 16, TurnZ = 32, Turn = 56, All = 63 }

/// <summary>Lets its object be moved by forces, with all colliders on it and below it. Kinematic bodies are moved by others.</summary>
public sealed partial class Body : Component
{
    public float Mass = 1;
    public bool Kinematic;
    public bool Gravity = true;

    /// <summary>For what is thinner than it falls in a step: else it would sink into the ground and come up again. Costs more.</summary>
    public bool Thin;

    /// <summary>How strongly it is held back: with 1 it loses two thirds of its speed in a second, with 12 in a twelfth of that time.</summary>
    public float Drag;
    public float AngularDrag = .05f;

    /// <summary>The world's axes along which and about which nothing moves it.</summary>
    public Fixed Fixed;

    public Vector3 Velocity
    {
        get => rigid?.Velocity ?? default(JVector);
        set { if (Ready() is { } ready) ready.Velocity = Sound(value); }
    }

    /// <summary>Degrees per second about the world's axes.</summary>
    public Vector3 AngularVelocity
    {
        get => (rigid?.AngularVelocity ?? default) * (180 / MathF.PI);
        set { if (Ready() is { } ready) ready.AngularVelocity = Sound(value) * (MathF.PI / 180); }
    }

    public void Add(Vector3 force, Push how = Push.Force) => Ready()?.ApplyImpulse(Sound(force) * Impulse(how));
    public void AddAt(Vector3 force, Vector3 point, Push how = Push.Force) => Ready()?.ApplyImpulse(Sound(force) * Impulse(how), Sound(point));

    public void Twist(Vector3 torque, Push how = Push.Force)
    {
        if (Ready() is not { } ready) return;
        JVector turn = Sound(torque) * (how is Push.Force or Push.Acceleration ? (float)Time.Step : 1);
        ready.AngularVelocity += how is Push.Force or Push.Impulse ? JVector.Transform(turn, ready.Data.InverseInertiaWorld) : turn;
    }

    /// <summary>Pushes away from a point, less the farther it is; the lift moves the point down, so that things fly up.</summary>
    public void Explode(float strength, Vector3 centre, float radius, float lift = 0, Push how = Push.Impulse)
    {
        if (Ready() is not { } ready) return;
        Vector3 middle = ready.Position;
        var share = 1 - Vector3.Distance(middle, centre) / radius;
        var way = middle - centre + Vector3.UnitY * lift;
        if (share <= 0 || way == default) return;
        var struck = Vector3.Lerp(middle, centre, MathF.Min(size / 2 / Vector3.Distance(middle, centre), 1));
        AddAt(Vector3.Normalize(way) * strength * share, struck, how);
    }

    /// <summary>What is no number would spread to all that the body touches.</summary>
    static Vector3 Sound(Vector3 value) => float.IsFinite(value.LengthSquared()) ? value : throw new ArgumentException($"{value} can't move anything.");

    /// <summary>The impulse that a push of one makes.</summary>
    float Impulse(Push how) => how switch { Push.Force => (float)Time.Step, Push.Impulse => 1, Push.Acceleration => Mass * (float)Time.Step, _ => Mass };
}
