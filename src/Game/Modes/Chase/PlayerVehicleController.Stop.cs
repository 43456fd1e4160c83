namespace Brindle.Game;

// How the ride ends.
public sealed partial class PlayerVehicleController
{
    const float Braking = .5f, DoorOpen = 60;

    /// <summary>The last van knows where it crashes, or dies without that.</summary>
    public void QueueStop(SceneObject? enemy, SceneObject? crashPoint)
    {
        aimConstraint.Tween(() => aimConstraint.Weight, value => aimConstraint.Weight = value, 0, cameraUnfollowDuration);
        Run(StopEnum(trackFollower.SecondsToStop(Position, enemy, crashPoint, minStopDistance), enemy));
    }

    /// <summary>Rests after so many seconds, and turns to the enemy if there is one.</summary>
    IEnumerator<Wait> StopEnum(float delay, SceneObject? enemy = null)
    {
        yield return delay - Braking;
        speedControlTween?.Kill();                      // it may still have been hurrying
        var speed = trackFollower.Speed;
        for (var time = 0f; time < Braking && trackFollower.Speed > 0; time += Time.Delta)
        {
            trackFollower.Speed = speed * (1 - time / Braking);
            yield return Wait.Frame;
        }
        (trackFollower.Speed, trackFollower.Follows) = (0, false);
        MoveEnd.Raise();
        SoundEngine(false);
        WindParticle?.Active = false;
        if (enemy == null) yield break;
        trackFollower.Turns = false;
        Hub._playerManager.Object.Parent = vehicleModel;
        Object.TurnTo(Angles.Look((enemy.Position - Position) with { Y = 0 }, Rotation), .1f).Then(ExitFromCar);
    }

    /// <summary>Brakes so that it rests at a share of its track.</summary>
    IEnumerator<Wait> SlowDownAndStop(float speed, float stopTime, float stopPercent, Action? callBack = null)
    {
        var braking = speed / stopTime;
        yield return Wait.Until(() => trackFollower.Share >= stopPercent - speed * speed / (2 * braking * trackFollower.Track.Length));
        while (trackFollower.Speed > 0 && trackFollower.Share < stopPercent)
        {
            trackFollower.Speed = MathF.Max(trackFollower.Speed - (float)Time.Step * braking, 0);
            yield return Wait.Step;
        }
        trackFollower.Speed = 0;
        Run(StopEnum(0));
        callBack?.Invoke();
    }

    void StopAtEnd()
    {
        const double early = .3;
        trackFollower.AtEnd = TrackEnd.Stop;
        trackFollower.When(() => trackFollower.Share >= stopAtEndPercent - early, () =>
        {
            Log.Say($"Car Stop Started At {trackFollower.Share}");
            Run(SlowDownAndStop(moveSpeed, 1, stopAtEndPercent, () => MoveEnd.Once(ExitFromCar)));
        });
    }

    /// <summary>The player gets out and on to the next waypoint. Without one he stays where he is.</summary>
    public void ExitFromCar()
    {
        var player = Hub._playerManager;
        Door?.TurnLocalTo(Angles.Turn(DoorOpen), .5f).With(Ease.QuadInOut);
        if (!player.HasNextPoint) return;
        ExitTrigger?.Object.GetBelow<Collider>()?.Enabled = true;
        player.Object.Parent = null;
        player._agent.Enabled = false;
        player._animator?.Trigger("ExitCar");
        player._armIK?.Enabled = true;
        player.GoNextPointForceTeleport();
        player._animator?.TakeBack("Walk");
    }
}
