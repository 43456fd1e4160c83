namespace Brindle.Game;

// Waypoints where he does something else than fight.
public sealed partial class PlayerManager
{
    const int RideTrack = 4;

    void StartMission(PlayerTrigger here)
    {
        switch (here._AnimationNameType)
        {
            case PlayerTrigger.AnimationType.CarExit: _animator?.Trigger("ExitCar"); break;
            case PlayerTrigger.AnimationType.JetSkiJump: JumpOn("JetSkiJump", here.JetSkiJumpPosition); break;
            case PlayerTrigger.AnimationType.BikeJump: JumpOn("BikeJump", here.BikeJumpPosition); break;
        }
        Run(MissionEnd(here));
        if (here._Hostages is not { } hostage) return;
        hostage.HostageRescue();
        Play(HostageRescueVoice);
        here.MissionStartEvent.Raise();
    }

    void JumpOn(string clip, SceneObject? seat)
    {
        _agent.Enabled = false;
        _animator?.Trigger(clip);
        if (seat != null)
        {
            Object.JumpTo(seat.Position, 1, .5f);
            Object.TurnTo(seat.Rotation, .5f);
        }
        Hub._musicManager.PlayMusic(RideTrack);
    }

    IEnumerator<Wait> MissionEnd(PlayerTrigger here)
    {
        if (here.MissionWaitTime == 0) yield break;
        yield return here.MissionWaitTime;
        if (CurrentPlayerTrigger == here && !here.MissionDone && !here.Vehicle)
        {
            if (!here.IsPlayerExit) here.PlayerExit();
            GoNextPoint();
        }
        here.MissionCompletedEvent.Raise();
    }
}
