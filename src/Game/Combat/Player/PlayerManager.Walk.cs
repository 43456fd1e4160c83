namespace Brindle.Game;

// From waypoint to waypoint.
public sealed partial class PlayerManager
{
    const float Settling = .2f, CameraTurn = .5f;
    static readonly string[] covers = ["CoverHRight", "CoverHLeft", "CoverLLeft", "CoverLRight"];

    float? cachedSpeed;

    PlayerTrigger? Next => _playerTriggerIndex < Roster._playerTrigger.Length ? Roster._playerTrigger[_playerTriggerIndex] : null;

    protected override void OnTriggerBegin(Contact contact)
    {
        if (contact.Other.Object.Tag == "PlayerTrigger" && contact.Other.Object.GetAbove<PlayerTrigger>() is { IsPlayerEnter: false } waypoint) Arrive(waypoint);
    }

    void Arrive(PlayerTrigger here)
    {
        PrepareKnife(here);
        Play(TriggerPlaceSound);
        _playerTriggerIndex++;
        CurrentPlayerTrigger = here;
        here.CameraPivotPoint.Active = true;
        here.PlayerEnter();
        HostagePoint = here.HostagePoint;
        TakeWeaponFor(here);
        if (here.Cover)
        {
            if (!here.CheckPoint) ShowAimButton();
            _animator?.Set((here.Crouch, here.Left) switch { (true, true) => "CoverLLeft", (true, false) => "CoverLRight", (false, true) => "CoverHRight", _ => "CoverHLeft" }, true);
        }
        if (here.SlowMotion) Run(SlowMotionAnim(here));
        if (here.Knife)
        {
            _animator?.Trigger("HoldEnemy");
            SetArmIk(0, false);
        }
        if (here.Mission) StartMission(here);
        if (here.Vehicle) ShowAimButton();
        Object.MoveTo(here.MovePoint.Position, Settling).Then(() => here.TransitionCompletedEvent.Raise());
        Object.TurnTo(here.MovePoint.Rotation, Settling);
    }

    static void ShowAimButton()
    {
        Screens.WhiteDot.Object.Active = true;
        Screens._FocusButtonGO.Object.Active = true;
    }

    /// <summary>Walks on to the next waypoint.</summary>
    public void GoNextPoint()
    {
        if (Next is not { } next) return;
        _agent.Enabled = CurrentPlayerTrigger is not { Vehicle: true };
        _agent.Stopped = false;
        if (next.SpawnWhenExitPreviousTrigger) next.Run(next.ActivateSpawnExtraEnemies());
        LeavePlace();
        _agent.Destination = next.MovePoint.Position;
        Screens.ZoomOutButton.Active = false;
        PlayerFollowCameraRoot.TurnLocalTo(Angles.Turn(next.CameraAngle), CameraTurn);
        next.SetCameraDistance();
        if (IsZoomedIn) ZoomOutForced();
    }

    public void GoNextPointForceTeleport()
    {
        if (Next is not { } next) return;
        Jump(next, next.MovePoint.Position);
        next.SetCameraDistance();
    }

    /// <summary>Puts him at a checkpoint, in the middle of the fight.</summary>
    public void ForceToCheckPoint(Vector3 position)
    {
        if (Next is not { } next) return;
        IsAlarmStarted = true;
        GoBodyAndSuprise.TriggerAlarmStartedEvent();
        Jump(next, position);
    }

    void Jump(PlayerTrigger next, Vector3 position)
    {
        _agent.Enabled = false;
        LeavePlace();
        PlayerFollowCameraRoot.LocalRotation = Angles.Turn(next.CameraAngle);
        Position = position;
        if (IsZoomedIn) ZoomOutForced();
    }

    void LeavePlace()
    {
        foreach (var cover in covers) _animator?.Set(cover, false);
        _animator?.Trigger("Walk");
        HostagePoint = null;
        KnifeSelectedIndex = 0;
        _cameraBrain.Blend = Hub.CameraZoomTransitionTimeDefault;
        Screens.WhiteDot.Object.Active = false;
        Screens._FocusButtonGO.Object.Active = false;
        if (CurrentPlayerTrigger is not { } here) return;
        here.CameraPivotPoint.Active = false;
        here.CoverCamera.Object.Active = false;
        if (!here.Knife) return;
        here.KnifeCamera?.Object.Active = false;
        Screens.KnifeButton.Object.Active = false;
    }

    public void ActivateCameraNoise(bool active) => ActivateCameraNoise(active ? BWK_Math.Remap(_agent.Speed, 0, 10, 0, 2) : 0);

    public void ActivateCameraNoise(float gain) =>
        PlayerFollowCamera.Tween(() => PlayerFollowCamera.NoiseAmplitude, value => PlayerFollowCamera.NoiseAmplitude = value, gain * .5f, 1);

    // ---- Things in his way

    public void OnObstacle(bool jump, float agentSpeed)
    {
        cachedSpeed ??= _agent.Speed;
        _agent.Speed = agentSpeed;
        _animator?.Trigger(jump ? "ObstacleJump" : "ObstacleSlide");
    }

    /// <summary>Called by the clip at the end of a jump or slide.</summary>
    public void ResetSpeed()
    {
        if (cachedSpeed is { } speed) (_agent.Speed, cachedSpeed) = (speed, null);
    }
}
