namespace Brindle.Game;

/// <summary>What all vehicles of a chase do on their tracks.</summary>
static class Driving
{
    public static Tween<float> SpeedTo(this TrackFollower follower, float speed, float seconds) =>
        follower.Tween(() => follower.Speed, value => follower.Speed = value, speed, seconds);

    /// <summary>Calls back after the first step on which something is true. The answer ends the waiting.</summary>
    public static Action When(this TrackFollower follower, Func<bool> there, Action then)
    {
        void End() => follower.OnMoved -= Check;
        void Check()
        {
            if (!there()) return;
            End();
            then();
        }
        follower.OnMoved += Check;
        return End;
    }

    /// <summary>Seconds until a vehicle comes to rest so far before a crash, or beside an enemy.</summary>
    public static float SecondsToStop(this TrackFollower follower, Vector3 from, SceneObject? enemy, SceneObject? crashPoint, float before)
    {
        if (follower.Speed <= 0) return 0;
        if (crashPoint != null) return (Vector3.Distance(from, crashPoint.Position) - before) / follower.Speed;
        return enemy != null ? Vector3.Distance(from, enemy.Position) / follower.Speed : 1;
    }

    /// <summary>The view lets go of one target while it takes up the next one.</summary>
    public static void HandOver(this AimConstraint view, int next, SceneObject target, float followDuration, float unfollowDuration, float unfollowDelay)
    {
        while (view.Sources.Count <= next) view.Sources.Add(new() { Weight = 0 });
        view.Sources[next].Target = target;
        view.Fade(view.Sources[next], 1, followDuration).From(0);
        if (next > 0) view.Fade(view.Sources[next - 1], 0, unfollowDuration).After(unfollowDelay);
    }
}
