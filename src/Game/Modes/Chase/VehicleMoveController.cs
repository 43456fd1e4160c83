namespace Brindle.Game;

/// <summary>
/// Lets a vehicle ride along its track: the player's, which catches up with one enemy after the other, or an enemy's. What it is like
/// stands in the <see cref="VehicleSettings"/> below it.
/// </summary>
public sealed partial class VehicleMoveController : Component, IMount
{
    // ---- The ride
    public TrackFollower trackFollower;
    public bool IsPlayer;
    public float startDelay, moveSpeed = 20;

    /// <summary>An enemy gets to its speed in so many seconds.</summary>
    public float firstSpeedUpTime = 1;

    /// <summary>Enemies that start when all do: with the player, or when they are called. The others are called by themselves.</summary>
    public bool startMoveWithPlayer = true, SideRoadVehicle;

    // ---- Of the player's
    /// <summary>In the order in which they are fought.</summary>
    public VehicleMoveController[] _EnemyVehicleMoveController = [];
    public float moveCloseToFirstEnemyDelay = 2;

    /// <summary>How near it gets to them, and how far short of the last one's crash it stops.</summary>
    public float frontOffset = 12, minStopDistance = 15;

    // ---- Of enemies
    /// <summary>Of the player's: the next one to reach. Of an enemy: the one that follows when it is destroyed.</summary>
    public int SelectedTargetIndex;
    public float moveFrotDelay;

    /// <summary>It is there. Who begins like that swerves from the start.</summary>
    public bool inPlace;

    /// <summary>The player catches up with it.</summary>
    public bool onPlayersFront = true;

    /// <summary>It carries something that can be shot, which is there from the start or when the player has come near.</summary>
    public bool lastVehicle, shootTires;
    public Template? LastEnemyVehiclePrefab;
    public Outline[] VehicleOutlines = [];

    // ---- Where it stops
    public bool stopAtEnd;
    public float stopAtEndPercent = .9f, stopAtEndDuration = .5f;

    // ---- A ride without the player, at the level's start
    public float dummyMoveSpeed = 20, dummyMoveDuration = .5f, stopatBeginingPercent = .196f, dummyslowDownDuration = .5f;

    public EventList OnVanMoveStart, OnVanMoveFrontStart, OnVanMoveFrontEnd, MoveEnd, OnVanDeath;

    /// <summary>Of an enemy.</summary>
    public VehicleMoveController? playerVehicle { get; private set; }
    public VehicleSettings vehicleSettings { get; private set; }
    public SceneObject? CameraTrackPoint => vehicleSettings._VehicleCameraTrackPoint;

    SceneObject? spawnedLastEnemyVehiclePrefab;
    VehicleAutoTargetCam? _PlayerAutoTargetCam;
    Vehicle? vehicle;
    Animator? animator;
    Tween? speedControlTween;
    Action? endStopCheck;

    static GManager Hub => GManager.instance;
    static PlayerManager Player => Hub._playerManager;

    protected override void OnCreated()
    {
        vehicleSettings = Object.GetBelow<VehicleSettings>()!;
        vehicleSettings._vehicleMoveController = this;
        vehicle = Object.GetAbove<Vehicle>();
        _PlayerAutoTargetCam = Object.GetBelow<VehicleAutoTargetCam>();
        animator = Get<Animator>() ?? vehicleSettings._VehicleChildAnim.Get<Animator>();
        if (!lastVehicle && !shootTires) return;
        spawnedLastEnemyVehiclePrefab = LastEnemyVehiclePrefab!.Make(parent: vehicleSettings._VehicleChildAnim);
        spawnedLastEnemyVehiclePrefab.GetBelow<BWK_Health>()!.Dead += LastVehicleDestroyed;
        ShowLastVehicle(shootTires);
    }

    protected override void OnStarted()
    {
        foreach (var enemy in _EnemyVehicleMoveController) enemy.playerVehicle = this;
        (trackFollower.Offset, trackFollower.Turn) = (vehicleSettings.motionPositionOffset, vehicleSettings.motionRotationOffset);
    }

    void ShowLastVehicle(bool shown)
    {
        if (spawnedLastEnemyVehiclePrefab is { } last && last != null) last.Active = shown;
        SetVehicleOutline(shown);
    }

    public void SetVehicleOutline(bool value)
    {
        foreach (var outline in VehicleOutlines) outline.Enabled = value;
    }

    // ---- Setting off

    public void StartSplineFollow()
    {
        animator?.Trigger("StartMove");
        Run(StartSplineFollowDelay());
        vehicleSettings._VehicleEngineSoundLoop?.Play();
        vehicleSettings._WindEffect?.Active = true;
    }

    IEnumerator<Wait> StartSplineFollowDelay()
    {
        yield return startDelay;
        startDelay = 0;
        if (_EnemyVehicleMoveController.Length > 0) Run(CallFirstEnemy());
        vehicleSettings.EnemyShotStart();
        (trackFollower.Speed, trackFollower.Follows) = (moveSpeed, true);
        if (inPlace && vehicleSettings.moveLeftRight) Run(Swerve());
        Run(Bob());
        if (!stopAtEnd) yield break;
        trackFollower.AtEnd = TrackEnd.Stop;
        endStopCheck = trackFollower.When(() => trackFollower.Share >= stopAtEndPercent, StopAtEnd);
    }

    IEnumerator<Wait> CallFirstEnemy()
    {
        yield return moveCloseToFirstEnemyDelay;
        _EnemyVehicleMoveController[0].MoveToPlayerFront();
    }

    public void PlayerMoveStarted()
    {
        if (startMoveWithPlayer) StartMoveAsManuelCall();
    }

    public void StartMoveAsManuelCall()
    {
        StartSplineFollow();
        trackFollower.Speed = 0;
        trackFollower.SpeedTo(moveSpeed, firstSpeedUpTime);
        OnVanMoveStart.Raise();
    }

    public void StartAllAssignedVehicle()
    {
        foreach (var enemy in _EnemyVehicleMoveController) enemy.PlayerMoveStarted();
    }

    public void MoveStartForAllEnemyVehicle()
    {
        foreach (var enemy in _EnemyVehicleMoveController)
            if (!enemy.SideRoadVehicle) enemy.StartMoveAsManuelCall();
    }

    public void DummyStartMove()
    {
        trackFollower.When(() => trackFollower.Share >= stopatBeginingPercent, () => Run(StopEnum(0, dummyslowDownDuration)));
        SpeedControl(dummyMoveSpeed, dummyMoveDuration);
        trackFollower.Follows = true;
    }

    // ---- Stopping

    public void StopVehicle() => trackFollower.Follows = false;

    /// <summary>Short of where the last enemy crashes.</summary>
    public void QueueStop(SceneObject? enemy, SceneObject? crashPoint) =>
        Run(StopEnum(trackFollower.SecondsToStop(Position, enemy, crashPoint, minStopDistance), 1, enemy));

    void StopAtEnd()
    {
        animator?.Trigger("Stop");
        EndSwerve();
        ShowLastVehicle(false);
        Run(StopEnum(0, stopAtEndDuration));
    }

    IEnumerator<Wait> StopEnum(float delay, float duration, SceneObject? enemy = null)
    {
        yield return delay - .5f;
        speedControlTween?.Kill();
        yield return trackFollower.SpeedTo(0, duration);
        trackFollower.Follows = false;
        MoveEnd.Raise();
        vehicleSettings._VehicleEngineSoundLoop?.Stop();
        vehicleSettings._WindEffect?.Active = false;
        if (enemy == null) yield break;
        trackFollower.Turns = false;
        Player.Object.Parent = vehicleSettings._VehicleChildAnim;
        Object.TurnTo(Angles.Look((enemy.Position - Position) with { Y = 0 }, Rotation), .1f);
    }

    void SpeedControl(float toSpeed, float duration)
    {
        speedControlTween?.Kill();
        speedControlTween = trackFollower.SpeedTo(toSpeed, duration);
    }
}
