namespace Brindle.Toolkit;

using Target = IDamageble<SceneObject, Vector3, Vector3>;

/// <summary>A pointer or a weapon without a bullet: each cast selects and hurts what it meets.</summary>
public sealed class BWK_Raycast : Component
{
    /// <summary>Who is said to select and to hurt; without one, its own object.</summary>
    public SceneObject? SendThis;
    public Layers? _LayerMask;

    /// <summary>As seen from its object.</summary>
    public Vector3 Direction = Vector3.UnitY;
    public float MaxDistance;

    /// <summary>Tells things that they are selected, or no longer.</summary>
    public bool RaycastSelect = true;
    public BWK_Policy? Policy;

    /// <summary>When the ray passes from one selectable thing straight to another: by whom, and where.</summary>
    public BWKEventSceneObject HitThis;
    public BWKEventVector3 HitThisPointOnce;

    /// <summary>With every hit.</summary>
    public BWKEventVector3 HitThisPointContinues;

    /// <summary>When the ray passes from something selectable into the void.</summary>
    public EventList NotHit;

    ISelectable<SceneObject>? selected;

    SceneObject Sender => SendThis != null ? SendThis : Object;

    public void RayCastIt()
    {
        if (Physics.Ray(Position, Vector3.Transform(Direction, Rotation), MaxDistance, _LayerMask) is not { } hit)
        {
            if (selected == null) return;
            Deselect();
            selected = null;
            NotHit.Raise();
            return;
        }
        var found = hit.Object.GetBelow<ISelectable<SceneObject>>();
        if (!BWK_Policy.Check(hit.Object, Policy)) Meet(hit, found);
        if (selected != null && selected != found && RaycastSelect)
        {
            Deselect();
            selected = null;
        }
    }

    void Meet(Hit hit, ISelectable<SceneObject>? found)
    {
        if (found != null)
        {
            if (selected != null && selected != found)
            {
                Deselect();
                HitThis.Raise(Sender);
                HitThisPointOnce.Raise(hit.Point);
            }
            selected = found;
            if (RaycastSelect) found.Selected(Sender);
        }
        hit.Object.GetBelow<Target>()?.Damage(Sender, hit.Point, hit.Normal);
        HitThisPointContinues.Raise(hit.Point);
    }

    void Deselect()
    {
        if (RaycastSelect) selected!.NotSelected(Sender);
    }
}
