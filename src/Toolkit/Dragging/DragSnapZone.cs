namespace Brindle.Toolkit;

/// <summary>A place for one dragged thing. A ghost shows beforehand that it can stand there.</summary>
public sealed class DragSnapZone : Component
{
    /// <summary>How near a thing has to come, in metres.</summary>
    public float Reach = 1;

    /// <summary>Where it stands then; without one, at the zone itself.</summary>
    public SceneObject? _SnapZonePoint;

    /// <summary>The kinds of things that belong here. Others can be put here, too.</summary>
    public string[] SnapPolicy = ["Everything"];

    public Model? GhostVisible;

    /// <summary>Shows by its colour whether the thing belongs here.</summary>
    public bool GhostVisibilityColor = true;
    public Color AcceptColor = Color.White, DeniedColor = new(1, 0, 0, 1);
    public EventList Enter, Exit;

    public bool _ZoneFull { get; private set; }

    protected override void OnCreated() => GhostVisibilityCheck(null);

    internal bool Takes(DragPicked thing) => SnapPolicy.Contains(thing.SnapPolicy);
    internal bool Reaches(DragPicked thing) => !_ZoneFull && Vector3.Distance(Position, thing.Position) <= Reach;

    internal void GhostVisibilityCheck(DragPicked? thing)
    {
        if (GhostVisible == null) return;
        GhostVisible.Object.Active = thing != null;
        if (thing != null && GhostVisibilityColor) GhostVisible.Tint = Takes(thing) ? AcceptColor : DeniedColor;
    }

    internal void SnapZoneEnter(DragPicked thing)
    {
        var point = _SnapZonePoint != null ? _SnapZonePoint : Object;
        (thing.Position, thing.Rotation, _ZoneFull) = (point.Position, point.Rotation, true);
        GhostVisibilityCheck(null);
        Enter.Raise();
    }

    internal void SnapZoneExit()
    {
        _ZoneFull = false;
        Exit.Raise();
    }
}
