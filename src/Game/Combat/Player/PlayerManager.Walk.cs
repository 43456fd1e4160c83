namespace Brindle.Game;

// From waypoint to waypoint.
public sealed partial class PlayerManager
{
    const float Settling = .2f, CameraTurn = .5f;
    const float ThroughDoor = 2;                        // times as long as else the view stays behind, or it would back out through the frame
    static readonly string[] covers = ["CoverHRight", "CoverHLeft", "CoverLLeft", "CoverLRight"];

    PlayerTrigger? wayTo;                               // while he walks
    float? cachedSpeed;
    bool put;                                           // by a jump
    bool calledOn;                                      // after the level was lost

    public bool HasNextPoint => Next != null;
    PlayerTrigger? Next => Roster._playerTrigger.ElementAtOrDefault(_playerTriggerIndex);

    /// <summary>From where he aims: at his waypoint, or at the one that he goes to.</summary>
    public Vector3 Outlook => (CurrentPlayerTrigger is { IsPlayerExit: false } here ? here : Next ?? CurrentPlayerTrigger)?.Outlook ?? _mainCamera.Position;

    // ---- Arriving

    /// <summary>After a long frame he may touch the door of a car and its seat at once. The seat is out of the way by then.</summary>
    protected override void OnTriggerBegin(Contact contact)
    {
        if (contact.Other.Object.GetAbove<PlayerTrigger>() is { Running: true, IsPlayerEnter: false } waypoint && waypoint == Next && (waypoint == wayTo || IsCarried)) Arrive(waypoint);
    }

    /// <summary>He gets to the next place without walking there. Else it has to wait until he is done here, however near it is.</summary>
    bool IsCarried => put || CurrentPlayerTrigger is not { IsPlayerExit: false, Mission: false, Vehicle: false };

    /// <summary>A waypoint that can't be reached doesn't end the way: as near as he gets is near enough.</summary>
    void Watch()
    {
        if (wayTo is { IsPlayerEnter: false } waypoint && _agent.Running && _agent.Arrived) Arrive(waypoint);
    }

    void Arrive(PlayerTrigger here)
    {
        (wayTo, cachedSpeed, put) = (null, null, false);            // from here on he has another speed, also if he is still jumping
        PrepareKnife(here);
        Play(TriggerPlaceSound);
        _playerTriggerIndex++;
        CurrentPlayerTrigger = here;
        here.CameraPivotPoint.Active = true;
        if (FpsSway != null) here._lookControl?.OnTurned += FpsSway.Sway;
        here.PlayerEnter();
        HostagePoint = here.HostagePoint;
        if (!here.OpensCheckPoint) Recover();           // its page tells how he is, and heals him; else this comes after it
        TakeWeaponFor(here);
        if (here.Cover) TakeCover(here);
        if (here.SlowMotion) Run(SlowMotionAnim(here));
        if (here.Knife)
        {
            KnifeSelectedEnemyController = here.EnemyController;
            _animator?.Trigger("HoldEnemy");
            SetArmIk(0, false);
        }
        if (here.Mission) StartMission(here);
        Settle(here);
    }

    /// <summary>High covers are named by the side on which the wall is, low ones by the side to which he leans out.</summary>
    void TakeCover(PlayerTrigger here) =>
        _animator?.Set((here.Crouch, here.Left) switch { (true, true) => "CoverLLeft", (true, false) => "CoverLRight", (false, true) => "CoverHRight", _ => "CoverHLeft" }, true);

    /// <summary>In a vehicle he moves with it.</summary>
    void Settle(PlayerTrigger here)
    {
        var moves = here.Vehicle && here._AnimationNameType != PlayerTrigger.AnimationType.JetSkiSitting;
        var move = moves ? Object.MoveLocalTo(here.MovePoint.LocalPosition, Settling) : Object.MoveTo(here.MovePoint.Position, Settling);
        move.Then(here.TransitionCompletedEvent.Raise);
        Object.TurnTo(here.MovePoint.Rotation, Settling);
    }

    // ---- Leaving

    /// <summary>Walks on to the next waypoint.</summary>
    public void GoNextPoint()
    {
        calledOn = Hub.IsLevelFailed;
        if (calledOn || Next is not { } next) return;
        if (CurrentPlayerTrigger is { IsPlayerExit: false } here) here.PlayerExit();
        if (CurrentPlayerTrigger is not { Vehicle: true }) _agent.Enabled = true;
        _agent.Stopped = false;
        LeavePlace();
        if (_cameraBrain.Live != PlayerFollowCamera) PlayerFollowCamera.Object.GetAbove<SoftTurn>()?.From(_mainCamera.Rotation);
        WalkTo(next);
        PlayerFollowCameraRoot.TurnLocalTo(Angles.Turn(next.CameraAngle), CameraTurn);
        next.SetCameraDistance();
        ZoomOutForced();
        if (next.SlowMotion) ForceReload();             // there is no time for it behind a door
    }

    void WalkTo(PlayerTrigger waypoint)
    {
        wayTo = waypoint;
        _agent.Destination = waypoint.MovePoint.Position;
        CallWhoComesTo(waypoint);
    }

    static void CallWhoComesTo(PlayerTrigger waypoint)
    {
        if (waypoint.SpawnWhenExitPreviousTrigger) waypoint.Run(waypoint.ActivateSpawnExtraEnemies());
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
        (wayTo, put) = (null, true);
        CallWhoComesTo(next);
        LeavePlace();
        PlayerFollowCameraRoot.LocalRotation = Angles.Turn(next.CameraAngle);
        Position = position;
        ZoomOutForced();
    }

    void LeavePlace()
    {
        foreach (var cover in covers) _animator?.Set(cover, false);
        _animator?.Trigger("Walk");
        HostagePoint = null;
        KnifeSelectedIndex = 0;
        _cameraBrain.Blend = Hub.CameraZoomTransitionTimeDefault;
        if (CurrentPlayerTrigger is not { } here) return;
        if (here.SlowMotion) _cameraBrain.Blend *= ThroughDoor;
        here.CameraPivotPoint.Active = false;
        if (here.Knife) here.KnifeCamera?.Object.Active = false;
    }

    /// <summary>The camera behind him shakes with his steps.</summary>
    public void ActivateCameraNoise(bool active) => ActivateCameraNoise(active ? BWK_Math.Remap(_agent.Speed, 0, 10, 0, 2) : 0);

    public void ActivateCameraNoise(float gain) =>
        PlayerFollowCamera.Tween(() => PlayerFollowCamera.NoiseFrequency, value => PlayerFollowCamera.NoiseFrequency = value, gain, 1);

    // ---- Things in his way

    public void OnObstacle(bool jump, float agentSpeed)
    {
        cachedSpeed ??= _agent.Speed;
        _agent.Speed = agentSpeed;
        _animator?.Trigger(jump ? "ObstacleJump" : "ObstacleSlide");
    }

    /// <summary>Called at the end of a jump or slide.</summary>
    public void ResetSpeed()
    {
        if (cachedSpeed is { } speed) (_agent.Speed, cachedSpeed) = (speed, null);
    }
}
