namespace Brindle;

/// <summary>Walks to a destination around whatever stands in the way. Switched on again after a move, it goes on from the new place.</summary>
public sealed class PathAgent : Component
{
    public float Speed = 3.5f;
    public float Acceleration = 12;
    public float StoppingDistance = .1f;
    public float Radius = .35f;

    /// <summary>Whether it moves its object. If not, it only knows the way; see <see cref="Wanted"/>.</summary>
    public bool Moves = true;

    /// <summary>Whether it turns its object to where it goes.</summary>
    public bool Turns = true;
    public float TurnSpeed = 540;

    /// <summary>Stands still, but keeps its way.</summary>
    public bool Stopped { get; set; }

    /// <summary>May be set in every frame; the way is looked for when it changed.</summary>
    public Vector3 Destination { get; set; }
    public bool HasDestination { get; private set; }

    public Vector3 Velocity { get; private set; }

    /// <summary>The velocity that would bring it on its way.</summary>
    public Vector3 Wanted { get; private set; }

    /// <summary>Whether it stands where one can walk.</summary>
    public bool OnGround => Running;

    /// <summary>Whether the way to the destination is still being looked for.</summary>
    public bool Pending { get; private set; }
    public float Remaining { get; private set; }

    /// <summary>Whether it is as near to its destination as it can get.</summary>
    public bool Arrived { get; private set; }

    /// <summary>Forgets the destination.</summary>
    public void Clear() { }
}
