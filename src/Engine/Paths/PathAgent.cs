namespace Brindle;

/// <summary>
/// Walks to a destination around whatever stands in the way, and a little around others that walk. While somebody else moves
/// its object, it holds still; afterwards, or switched on again, it goes on from the new place.
/// </summary>
[Order(10)]
public sealed partial class PathAgent : Component
{
    public float Speed = 3.5f;

    /// <summary>The share of it that it walks with just now.</summary>
    public float Pace { get; set; } = 1;
    public float Acceleration = 12;

    /// <summary>How near is near enough.</summary>
    public float StoppingDistance = .1f;

    /// <summary>How far it keeps from others.</summary>
    public float Radius = .35f;

    /// <summary>Whether it moves its object. If not, it only knows the way; see <see cref="Wanted"/>.</summary>
    public bool Moves = true;

    /// <summary>Whether it turns its object to where it goes.</summary>
    public bool Turns = true;
    public float TurnSpeed = 540;

    /// <summary>Stands still, but keeps its way.</summary>
    public bool Stopped { get; set; }

    /// <summary>May be set in every frame. What nobody can reach is approached as near as possible.</summary>
    public Vector3 Destination
    {
        get;
        set
        {
            if (HasDestination && Vector3.DistanceSquared(field, value) < 1e-6f) return;
            field = value;
            (HasDestination, Pending, Arrived, Remaining) = (true, true, false, Vector3.Distance(Position, value));
        }
    }
    public bool HasDestination { get; private set; }

    public Vector3 Velocity { get; private set; }

    /// <summary>The velocity that would bring it on its way.</summary>
    public Vector3 Wanted { get; private set; }

    /// <summary>Whether it stands where one can walk.</summary>
    public bool OnGround => Running && Ground.Now.Under(Position) != null;

    /// <summary>Whether the way to the destination is still being looked for.</summary>
    public bool Pending { get; private set; }

    /// <summary>How far it has to walk.</summary>
    public float Remaining { get; private set; }

    /// <summary>Whether it is as near to its destination as it can get.</summary>
    public bool Arrived { get; private set; }

    /// <summary>Forgets the destination.</summary>
    public void Clear()
    {
        ForgetWay();
        (HasDestination, Pending, Arrived, Remaining) = (false, false, false, 0);
    }
}
