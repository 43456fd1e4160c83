namespace Brindle.Game;

/// <summary>The bullet that one sees. It hurts nobody, and returns to the pool by itself.</summary>
public sealed class EnemyBullet : Component
{
    public SceneObject? Target;

    /// <summary>Of the whole flight, however far it is.</summary>
    public float _moveSpeed = .1f;

    /// <summary>How long its trail stays.</summary>
    public float DisableTime = .15f;

    public Vector3 TargetPosition { get; set; }

    public void MoveBulletTo(Vector3 point)
    {
        TargetPosition = point;
        MoveBulletToTarget();
    }

    public void MoveBulletToTarget()
    {
        Object.GetBelow<Trail>()?.Clear();
        Object.MoveTo(Target != null ? Target.Position : TargetPosition, _moveSpeed).With(Ease.Linear).Then(() => Run(Return()));
    }

    IEnumerator<Wait> Return()
    {
        var head = Object.Children.FirstOrDefault();
        head?.Active = false;
        yield return DisableTime;
        head?.Active = true;
        Object.GetBelow<Trail>()?.Clear();
        Object.Active = false;
    }
}
