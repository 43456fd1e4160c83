namespace Brindle.Toolkit;

/// <summary>Selects the one of several things that lies nearest to where its object looks.</summary>
public sealed class BWK_RaycastAreaSelector : Component
{
    /// <summary>Who is said to select; without one, its own object.</summary>
    public SceneObject? _SelectSourceObject;

    /// <summary>Where the eyes are.</summary>
    public SceneObject _SelectHeadObject;

    /// <summary>What can stand in the way.</summary>
    public Layers lineCastMask;

    /// <summary>Something is selected only while the first is above the second.</summary>
    public float LookPercentage = 1, threshold = .97f;

    /// <summary>Degrees from where the head looks.</summary>
    public float AngleGrab = 25;
    public float MaxDistance = 30;
    public bool DisableComponent;
    public BWKEventSceneObject SelectedObjectEvent, NotSelectedObjectEvent;

    public SceneObject? SelectedObject { get; private set; }

    ISelectable<SceneObject>? selected;

    public void Check(Collider[] colliders)
    {
        var source = _SelectSourceObject != null ? _SelectSourceObject : Object;
        var best = colliders.Where(collider => CanSelect(collider, source)).MaxBy(collider => Straightness(collider, source));
        var found = best?.Object.GetBelow<ISelectable<SceneObject>>();
        if (selected == found) return;
        if (selected != null)
        {
            selected.NotSelected(source);
            NotSelectedObjectEvent.Raise(SelectedObject!);
        }
        (selected, SelectedObject) = (found, best?.Object);
        if (found == null) return;
        found.Selected(source);
        SelectedObjectEvent.Raise(best!.Object);
    }

    bool CanSelect(Collider collider, SceneObject source)
    {
        var head = _SelectHeadObject;
        return !DisableComponent && LookPercentage > threshold
            && collider.Object.GetBelow<ISelectable<SceneObject>>() != null
            && Straightness(collider, source) > 0
            && Vector3.Distance(source.Position, collider.Position) < MaxDistance
            && Angles.Between(head.Forward, collider.Position - head.Position) < AngleGrab
            && Physics.Line(head.Position, Vector3.Lerp(head.Position, collider.Position, .99f), lineCastMask) == null;         // the ground that it stands on hides nothing
    }

    /// <summary>1 is straight ahead, 0 beside.</summary>
    float Straightness(Collider collider, SceneObject source) =>
        Vector3.Dot(Object.Forward, Vector3.Normalize(collider.Position - source.Position));
}
