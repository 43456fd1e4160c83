namespace Brindle.Game;

/// <summary>Knows the parts of a person that others ask for: weapons, bones, and the points that it goes to.</summary>
[Order(-50)]
public sealed class AutoAssigner : Component
{
    public Animator? animator;
    public SceneObject? Rifle, Pistol, RifleTip, PistolTip, HeadBone, RightHand;

    // ---- Places. Those that stand below the person stay where they were when it begins to move.
    public SceneObject? CoverPoint;
    public SceneObject[] patrolPoints = [], ShotPoints = [];

    public EventList AssignCompleteEvent;

    protected override void OnCreated()
    {
        foreach (var point in patrolPoints.Concat(ShotPoints).Append(CoverPoint))
            if (point != null && point.Parent == Object) point.Parent = Object.Parent;
        AssignCompleteEvent.Raise();
    }
}
