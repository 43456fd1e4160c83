namespace Brindle.Game;

// How the ride ends.
public sealed partial class PlayerVehicleController
{
    const float Braking = .5f, DoorOpen = 60;

    /// <summary>The last van knows where it crashes, or dies without that.</summary>
    public void QueueStop(SceneObject? enemy, SceneObject? crashPoint)
    {
        aimConstraint.Tween(() => aimConstraint.Weight, value => aimConstraint.Weight = value, 0, cameraUnfollowDuration);
        Run(StopEnum(SecondsTo(enemy, crashPoint, minStopDistance), Braking, enemy, Ease.Linear));
    }

    protected override void OnRest() => Sound(false);
    protected override void OnTurned() => ExitFromCar();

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
        Run(StopEnum(0, Braking));
        callBack?.Invoke();
    }

    void StopAtEnd()
    {
        const double early = .3;
        trackFollower.AtEnd = TrackEnd.Stop;
        When(() => trackFollower.Share >= stopAtEndPercent - early, () =>
        {
            Log.Say($"Car Stop Started At {trackFollower.Share}");
            Run(SlowDownAndStop(moveSpeed, 1, stopAtEndPercent, () => MoveEnd.Once(ExitFromCar)));
        });
    }

    /// <summary>The player gets out and on to the next waypoint. Without one he stays where he is.</summary>
    public void ExitFromCar()
    {
        Door?.TurnLocalTo(Angles.Turn(DoorOpen), .5f).With(Ease.QuadInOut);
        if (!Player.HasNextPoint) return;
        ExitTrigger?.Object.GetBelow<Collider>()?.Enabled = true;
        Player.Object.Parent = null;
        Player._agent.Enabled = false;
        Player._animator?.Trigger("ExitCar");
        Player._armIK?.Enabled = true;
        Player.GoNextPointForceTeleport();
        Player._animator?.TakeBack("Walk");
    }
}
