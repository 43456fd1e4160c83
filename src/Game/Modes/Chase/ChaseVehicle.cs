namespace Brindle.Game;

/// <summary>What everybody's vehicle does on its track in a chase: it changes its speed, catches up with another and comes to rest.</summary>
public abstract class ChaseVehicle : Component
{
    public TrackFollower trackFollower;
    public float moveSpeed = 20;

    // ---- Where it stops
    public bool stopAtEnd;
    public float stopAtEndPercent = .9f;
    public EventList MoveEnd;

    /// <summary>Of a ride without the player, at the level's start.</summary>
    public float dummyMoveSpeed = 20;

    /// <summary>How fast it went before it hurried.</summary>
    protected float cachedSpeed { get; private set; }

    Tween? speedControlTween;
    float goal;                                         // where that leads
    Action? catching;                                   // ends it

    protected static GManager Hub => GManager.instance;
    protected static PlayerManager Player => Hub._playerManager;

    /// <summary>What is seen of it. It sways on the track, and an enemy's leaves it for a crash.</summary>
    protected abstract SceneObject Model { get; }

    /// <summary>Calls back after the first step on which something is true. The answer ends the waiting.</summary>
    protected Action When(Func<bool> there, Action then)
    {
        void End() => trackFollower.OnMoved -= Check;
        void Check()
        {
            if (!there()) return;
            End();
            then();
        }
        trackFollower.OnMoved += Check;
        return End;
    }

    // ---- Its speed

    public void SpeedControl(float toSpeed, float duration)
    {
        speedControlTween?.Kill();
        speedControlTween = SpeedTo(goal = toSpeed, duration);
    }

    protected Tween<float> SpeedTo(float speed, float seconds) => trackFollower.Tween(() => trackFollower.Speed, value => trackFollower.Speed = value, speed, seconds);

    /// <summary>At once, whatever it was about to do.</summary>
    protected void Cruise(float speed)
    {
        speedControlTween?.Kill();
        trackFollower.Speed = speed;
    }

    /// <summary>Takes another speed until it is there.</summary>
    protected void CatchUp(float speed, float seconds, Func<bool> there, Action then)
    {
        if (catching == null) cachedSpeed = speedControlTween is { Done: false } ? goal : trackFollower.Speed;         // it may not have slowed down yet
        catching?.Invoke();                             // that one was hit from afar
        SpeedControl(speed, seconds);
        catching = When(there, () =>
        {
            catching = null;
            trackFollower.FacesTravel = true;
            then();
        });
    }

    // ---- Coming to rest

    /// <summary>Seconds until it is so far before a crash, or beside an enemy.</summary>
    protected float SecondsTo(SceneObject? enemy, SceneObject? crashPoint, float before)
    {
        if (trackFollower.Speed <= 0) return 0;
        if (crashPoint != null) return (Vector3.Distance(Position, crashPoint.Position) - before) / trackFollower.Speed;
        return enemy != null ? Vector3.Distance(Position, enemy.Position) / trackFollower.Speed : 1;
    }

    /// <summary>Turns to the enemy for whom it stops, if there is one.</summary>
    protected IEnumerator<Wait> StopEnum(float delay, float duration, SceneObject? enemy = null, Ease braking = Ease.QuadOut)
    {
        yield return delay - .5f;                       // it brakes on the way
        speedControlTween?.Kill();                      // it may still have been hurrying
        if (trackFollower.Speed > 0) yield return SpeedTo(0, duration).With(braking);
        trackFollower.Follows = false;
        MoveEnd.Raise();
        OnRest();
        if (enemy == null) yield break;
        trackFollower.Turns = false;
        Player.Object.Parent = Model;
        Object.TurnTo(Angles.Look((enemy.Position - Position) with { Y = 0 }, Rotation), .1f).Then(OnTurned);
    }

    protected virtual void OnRest() { }
    protected virtual void OnTurned() { }
}
