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
    public bool GhostVisibilityColor;
    public Color AcceptColor = Color.White, DeniedColor = new(1, 0, 0, 1);
    public EventList Enter, Exit;

    public bool _ZoneFull { get; private set; }

    protected override void OnCreated() => GhostVisible?.Object.Active = false;

    internal bool Takes(string kind) => SnapPolicy.Contains(kind);
    internal bool Reaches(DragPicked thing) => !_ZoneFull && Vector3.Distance(Position, thing.Position) <= Reach;

    /// <summary>Shows the ghost of that kind of thing, or hides it.</summary>
    public void GhostVisibilityCheck(bool visible, string kind)
    {
        GhostVisible?.Object.Active = visible;
        if (visible && GhostVisibilityColor) GhostVisible?.Tint = Takes(kind) ? AcceptColor : DeniedColor;
    }

    public void SnapZoneEnter(DragPicked thing)
    {
        if (_ZoneFull) return;
        var point = _SnapZonePoint != null ? _SnapZonePoint : Object;
        (thing.Position, thing.Rotation, _ZoneFull) = (point.Position, point.Rotation, true);
        GhostVisibilityCheck(false, thing.SnapPolicy);
        Enter.Raise();
        thing.CheckPolicy(this);
    }

    public void SnapZoneExit(DragPicked thing)
    {
        if (!_ZoneFull || thing.CurrentZone != this) return;
        _ZoneFull = false;
        Exit.Raise();
    }
}
