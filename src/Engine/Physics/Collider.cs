namespace Brindle;

/// <summary>Makes an object solid, or a zone that notices what enters it. It goes wherever its object goes.</summary>
[Short("collider")]
public sealed partial class Collider : Component
{
    public Shape Shape;

    /// <summary>Its middle, seen from its object. Left out, it stands on its object's place, as things stand on the ground.</summary>
    public Vector3? Center;

    /// <summary>Stops nothing. Instead it and whatever has a <see cref="Body"/> or a <see cref="PathAgent"/> are told when that one is inside.</summary>
    public bool Trigger;

    /// <summary>Counts what was changed in the fields above while it runs.</summary>
    public void Refit()
    {
        Solid = null;
        LookAgain();
    }
}
