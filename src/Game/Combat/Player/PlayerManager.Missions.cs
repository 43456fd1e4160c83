/*
 * Plays out the special action of a waypoint once he reaches it. Arrive calls StartMission after
 * raising the waypoint index and before Settle moves him into place. The waypoint's animation type
 * picks the steps, which tweens and coroutines finish over time. MissionEnd runs beside them and
 * may send him on through GoNextPoint.
 */
namespace Brindle.Game;

// Waypoints where he does something else than fight: he gets into a vehicle or out of it, or frees somebody.
public sealed partial class PlayerManager
{
    const int RideTrack = 4;
    const float SitDown = .5f;

    void StartMission(PlayerTrigger here)
    {
        switch (here._AnimationNameType)
        {
            case PlayerTrigger.AnimationType.CarEnter:
                EnterCar(here);
                break;
            case PlayerTrigger.AnimationType.CarExit:
                _animator?.Trigger("ExitCar");
                _armIK?.Enabled = true;
                break;
            case PlayerTrigger.AnimationType.JetSkiJump:
                Board("JetSkiJump", here.JetSkiJumpPosition);
                if (here.JetSkiJumpPosition is { } ski) Object.JumpTo(ski.Position, 1, SitDown);
                Hub.ChangeLevelMusic(RideTrack);
                break;
            case PlayerTrigger.AnimationType.BikeJump:
                Board("BikeJump", here.BikeJumpPosition);
                if (here.BikeJumpPosition is { } bike) Object.MoveTo(bike.Position, .6f).Then(() => bike.Active = true);
                Hub.ChangeLevelMusic(RideTrack);
                break;
            case PlayerTrigger.AnimationType.JetSkiSitting:
                _animator?.Trigger("JetSkiSitting");
                Run(Ride(here, parentFirst: false));
                break;
            case PlayerTrigger.AnimationType.BikeSitting:
                _animator?.Trigger("BikeSitting");
                Run(Ride(here, parentFirst: true));
                break;
        }
        // Comes before the hostage check, so that a mission without a hostage also ends.
        Run(MissionEnd(here));
        if (here._Hostages is not { } hostage || hostage == null) return;
        hostage.HostageRescue();
        Play(HostageRescueVoice);
        here.MissionStartEvent.Raise();
    }

    void Board(string clip, SceneObject? seat, float after = 0)
    {
        // The agent would pull against the tweens that carry him. GoNextPoint enables it again,
        // unless he is leaving a vehicle waypoint.
        _agent.Enabled = false;
        _armIK?.Enabled = false;
        _animator?.Trigger(clip);
        if (seat != null) Object.TurnTo(seat.Rotation, SitDown).After(after);
    }

    /// <summary>Its waypoint is the next one, and out of the way until he sits.</summary>
    void EnterCar(PlayerTrigger here)
    {
        // The index is already raised, so this is the waypoint in the car, not the one at its
        // door.
        var inside = Next;
        var car = inside?.Object.GetAbove<ICar>();
        inside?.Object.Active = false;
        Board("EnterCar", here.SitingPosition, after: 1);
        here.DoorObject?.TurnLocalTo(Angles.Turn(50), .8f).After(.4f).Repeat(2, Loops.BackAndForth);
        car?.EnterCarStarted();
        // Starts at 1 s, when the .2 s move of Settle is over, and ends at 1.5 s together with the
        // turn from Board.
        if (here.SitingPosition is { } seat) Object.MoveTo(seat.Position, SitDown).After(1).Then(() =>
        {
            Object.Parent = here.Object.Parent;
            _animator?.Trigger("Driving");
            inside?.Object.Active = true;
            car?.EnterCarFinished();
        });
    }

    /// <summary>
    /// Settle moves him in local space on a bike, so he needs its parent at once; on a jet ski it
    /// uses world space, and the parent can wait for the delay.
    /// </summary>
    IEnumerator<Wait> Ride(PlayerTrigger here, bool parentFirst)
    {
        if (parentFirst) Object.Parent = here.Object.Parent;
        yield return here._VehicleStartDelay;
        Object.Parent = here.Object.Parent;
        here.Object.GetAbove<IMount>()?.StartSplineFollow();
    }

    IEnumerator<Wait> MissionEnd(PlayerTrigger here)
    {
        // Zero means no timed end: he isn't sent on from here, and MissionCompletedEvent stays
        // silent.
        if (here.MissionWaitTime == 0) yield break;
        yield return here.MissionWaitTime;
        yield return Wait.Until(() => !here.IsCheckPointAhead);
        // He may have left during the waits, and a second call would walk him on from the wrong
        // place. The event follows either way.
        if (CurrentPlayerTrigger == here && !here.MissionDone && !here.Vehicle) GoNextPoint();
        here.MissionCompletedEvent.Raise();
    }
}
