namespace Brindle;

/// <summary>Makes an object solid, or a zone that notices what enters it. It stands where its object stands.</summary>
[Short("collider")]
public sealed class Collider : Component
{
    public Shape Shape;
    public Vector3 Center;

    /// <summary>Stops nothing, but its object is told who is inside.</summary>
    public bool Trigger;
}
