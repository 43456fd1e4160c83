namespace Brindle.Toolkit;

/// <summary>Something with a collider that the player moves with the mouse. Let go near a free zone, it snaps into it.</summary>
public sealed class DragPicked : Component
{
    /// <summary>What kind of thing it is, for the zones.</summary>
    public string SnapPolicy = "Everything";

    /// <summary>Which zones it minds; without one, all.</summary>
    public BWK_Policy? Policy;

    /// <summary>While it is held: away from the pointer, and turned so, in degrees.</summary>
    public Vector3 Offset, Turn;

    public EventList SnappedAreaEnter, SnappedAreaExit;

    /// <summary>Whether the zone that it snapped into is one for its kind.</summary>
    public EventList SnappedCorrectArea, SnappedWrongArea;

    float depth;                                        // metres before the camera

    public bool Picked { get; private set; }

    /// <summary>The free zone that it would snap into, and the one that it is in.</summary>
    public DragSnapZone? ClosestZone { get; private set; }
    public DragSnapZone? CurrentZone { get; private set; }

    protected override void OnFrame()
    {
        if (!Picked && Input.Pressed(Key.MouseLeft) && IsUnderPointer()) ChangePicked(true);
        if (!Picked) return;
        Follow();
        if (!Input.Held(Key.MouseLeft)) ChangePicked(false);
    }

    bool IsUnderPointer()
    {
        if (Input.Captured || Canvas.UnderPointer || Camera.Main is not { } camera) return false;
        var (from, direction) = camera.Ray(Input.Pointer);
        return Physics.Ray(from, direction)?.Object.GetAbove<DragPicked>() == this;
    }

    public void ChangePicked(bool picked)
    {
        if (Picked == picked || Camera.Main is not { } camera) return;
        Picked = picked;
        Get<Body>()?.Kinematic = picked || ClosestZone != null;
        if (picked) PickUp(camera);
        else LetGo();
    }

    void PickUp(Camera camera)
    {
        depth = -camera.Object.FromWorld(Position).Z;
        Rotation = Angles.Turn(Turn);
        if (CurrentZone == null) return;
        CurrentZone.SnapZoneExit(this);
        CurrentZone = null;
        SnappedAreaExit.Raise();
    }

    void Follow()
    {
        if (Camera.Main is not { } camera) return;
        var (from, direction) = camera.Ray(Input.Pointer);
        Position = from + direction * (depth / Vector3.Dot(direction, camera.Object.Forward)) + Offset;
        var zone = Scenes.All<DragSnapZone>().Where(zone => zone.Reaches(this) && !BWK_Policy.Check(zone.Object, Policy)).MinBy(zone => Vector3.DistanceSquared(zone.Position, Position));
        if (zone == ClosestZone) return;
        ClosestZone?.GhostVisibilityCheck(false, SnapPolicy);
        ClosestZone = zone;
        ClosestZone?.GhostVisibilityCheck(true, SnapPolicy);
    }

    void LetGo()
    {
        if (ClosestZone == null) return;
        (CurrentZone, ClosestZone) = (ClosestZone, null);
        CurrentZone.SnapZoneEnter(this);
        SnappedAreaEnter.Raise();
    }

    /// <summary>Tells whether it belongs in that zone.</summary>
    public void CheckPolicy(DragSnapZone zone) => (zone.Takes(SnapPolicy) ? SnappedCorrectArea : SnappedWrongArea).Raise();
}
