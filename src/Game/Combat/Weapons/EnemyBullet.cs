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
        var (aim, flown) = (Target != null ? Target.Position : TargetPosition, MathF.Min(Time.Delta / _moveSpeed, 1));
        Head.Active = true;
        Get<Trail>()?.Clear();
        Position = Vector3.Lerp(Position, aim, flown);      // seen on its way in the frame of the shot
        Object.MoveTo(aim, _moveSpeed * (1 - flown)).With(Ease.Linear).Then(() =>
        {
            if (Running) Run(Return());                 // the level may have been left meanwhile
        });
    }

    IEnumerator<Wait> Return()
    {
        Head.Active = false;
        yield return DisableTime;
        Object.Active = false;
    }
}
