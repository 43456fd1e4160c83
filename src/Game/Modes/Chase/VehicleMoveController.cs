namespace Brindle.Game;

/// <summary>
/// Lets a bike, a boat or a jet ski ride along its track: the player's, which catches up with one enemy after the other, or an enemy's.
/// What it is like stands in the <see cref="VehicleSettings"/> below it.
/// </summary>
public sealed partial class VehicleMoveController : EnemyVehicle, IMount
{
    public bool IsPlayer;

    /// <summary>Of the player's: the next one to reach. Of an enemy: the one that follows when it is destroyed.</summary>
    public int SelectedTargetIndex;

    // ---- Of enemies
    /// <summary>Enemies that start when all do: with the player, or when they are called. The others are called by themselves.</summary>
    public bool startMoveWithPlayer = true, SideRoadVehicle;

    /// <summary>The player catches up with it.</summary>
    public bool onPlayersFront = true;

    /// <summary>Of what can be shot on the last one.</summary>
    public Outline[] VehicleOutlines = [];

    /// <summary>Of an enemy.</summary>
    public VehicleMoveController? playerVehicle { get; private set; }
    public VehicleSettings vehicleSettings { get; private set; }
    public SceneObject? CameraTrackPoint => vehicleSettings._VehicleCameraTrackPoint;

    protected override ChaseVehicle? Pursuer => playerVehicle;
    protected override SceneObject Model => vehicleSettings._VehicleChildAnim;
    protected override Outline[] Outlines => VehicleOutlines;
    protected override float Side { get => trackFollower.Offset.X; set => trackFollower.Offset = trackFollower.Offset with { X = value }; }

    protected override void OnCreated()
    {
        vehicleSettings = Object.GetBelow<VehicleSettings>()!;
        vehicleSettings._vehicleMoveController = this;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        foreach (var enemy in _EnemyVehicleMoveController) enemy.playerVehicle = this;
        (trackFollower.Offset, trackFollower.Turn) = (vehicleSettings.motionPositionOffset, vehicleSettings.motionRotationOffset);
    }

    public void SetVehicleOutline(bool value) => SetOutlines(value);

    // ---- Setting off

    public void PlayerMoveStarted()
    {
        if (startMoveWithPlayer) StartMoveAsManuelCall();
    }

    public override void StartSplineFollow()
    {
        base.StartSplineFollow();
        Sound(true);
    }

    void Sound(bool on)
    {
        if (on) vehicleSettings._VehicleEngineSoundLoop?.Play();
        else vehicleSettings._VehicleEngineSoundLoop?.Stop();
        vehicleSettings._WindEffect?.Active = on;
    }

    protected override void OnRides()
    {
        if (_EnemyVehicleMoveController is [var first, ..]) Call(first.MoveToPlayerFront, moveCloseToFirstEnemyDelay);
        vehicleSettings.EnemyShotStart();
        if (inPlace && vehicleSettings.moveLeftRight) Call(Swerve, vehicleSettings.leftRightMoveDelayStart);
        Run(Bob());
    }

    public void StopVehicle() => trackFollower.Follows = false;
    protected override void OnRest() => Sound(false);

    // ---- An enemy's place before the player

    protected override void Meet()
    {
        if (onPlayersFront && !dying) playerVehicle!.CatchEnemy(playerVehicle.frontOffset, TakeFront, trackFollower.Speed);
    }

    protected override void OnInPlace() => vehicleSettings.moveLeftRight = false;
}
