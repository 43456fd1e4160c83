namespace Brindle.Game;

/// <summary>The bullet that one sees, its first child, with the trail behind it. It hurts nobody and returns to the pool by itself.</summary>
public sealed class EnemyBullet : Component
{
    /// <summary>Where it flies: to something, as it stands at that moment, or else to a point.</summary>
    public SceneObject? Target;
    public Vector3 TargetPosition { get; set; }

    /// <summary>Seconds of the whole flight, however far it is.</summary>
    public float _moveSpeed = .1f;

    /// <summary>How long its trail stays.</summary>
    public float DisableTime = .15f;

    SceneObject Head => Object.Children[0];

    public void MoveBulletTo(Vector3 point)
    {
        TargetPosition = point;
        MoveBulletToTarget();
    }

    public void MoveBulletToTarget()
    {
        Head.Active = true;
        Get<Trail>()?.Clear();
        Object.MoveTo(Target != null ? Target.Position : TargetPosition, _moveSpeed).With(Ease.Linear).Then(() => Run(Return()));
    }

    IEnumerator<Wait> Return()
    {
        Head.Active = false;
        yield return DisableTime;
        Object.Active = false;
    }
}
