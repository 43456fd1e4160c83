namespace Brindle.Game;

/// <summary>Something on the player's way that he jumps over or slides under.</summary>
public sealed class PathfindingObstacle : Component
{
    public bool jump = true;
    public float agentSpeed = 7;

    /// <summary>How long the zone is in which he does so.</summary>
    public float jumpSlideDistance = 2.5f;
    public Collider? trigger;

    // ---- Its look
    public bool updateVisualOnStart;
    public SceneObject? MeshParent, UpArrow, DownArrow;
    public Template? JumpPrefab, SlidePrefab;

    protected override void OnStarted()
    {
        if (updateVisualOnStart) UpdateVisual();
    }

    protected override void OnTriggerBegin(Contact contact)
    {
        if (contact.Other.Object.Tag == "Player") contact.Other.Object.GetAbove<PlayerManager>()?.OnObstacle(jump, agentSpeed);
    }

    public void UpdateVisual()
    {
        if (MeshParent == null) return;
        foreach (var child in MeshParent.Children.ToArray()) child.DestroyNow();
        (jump ? JumpPrefab : SlidePrefab)?.Make(parent: MeshParent);
        UpArrow?.Active = jump;
        DownArrow?.Active = !jump;
    }

    public void ScaleColliderBounds() => trigger?.Shape = trigger.Shape with { Size = trigger.Shape.Size with { Z = jumpSlideDistance } };
}
