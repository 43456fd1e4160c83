namespace Brindle.Game;

/// <summary>
/// An enemy van: it rides its own track, takes its place beside or ahead of the player, opens its doors so that those inside can fire,
/// and crashes when they are dead.
/// </summary>
public sealed partial class EnemyVanController : EnemyVehicle
{
    // ---- The ride
    /// <summary>Moves sideways on the track; its first child is the body that crashes.</summary>
    public SceneObject vanModel;

    /// <summary>The middle of what the player looks at.</summary>
    public SceneObject? AimPoint;
    public bool startWithPlayer = true;
    public bool moveLeftRight = true;
    public float leftRightMoveDistance = 3, leftRightMoveDuration = 3;

    // ---- Its place near the player
    /// <summary>The player catches up with it; otherwise it drives up to him.</summary>
    public bool onPLayersFront = true;
    public float moveFrontDistanceX = 5, moveFrontDuration = 1;

    // ---- Those inside
    /// <summary>It drives empty.</summary>
    public bool deleteEnemiesInside;
    public bool openDoors = true;
    public float openDoorsDelay = 1, openAnimDuration = 1;
    public Ease openAnimEase = Ease.QuadOut;
    public SceneObject? LeftDoor, RightDoor;

    /// <summary>How far they open, in degrees outwards.</summary>
    public float leftDoorEndValueZ = 120, rightDoorEndValueZ = -120;

    /// <summary>Of the tyres that can be shot.</summary>
    public Outline[] _WheelOutlines = [];

    public List<EnemyController> Enemies { get; private set; } = [];
    public bool doorsOpened { get; private set; }
    public bool IsVehicleReachToEnd { get; private set; }

    /// <summary>What the player is to shoot at.</summary>
    public SceneObject Target => spawnedLastEnemyVehiclePrefab is { } last && last != null && last.Children.Count > 0 ? last.Children[0] : Middle;
    public SceneObject Middle => AimPoint ?? Body;

    readonly List<Boned> hidden = [];
    PlayerVehicleController playerVehicle;
    Routine? openDoorsRoutine;

    protected override ChaseVehicle Pursuer => playerVehicle;
    protected override SceneObject Model => vanModel;
    protected override Outline[] Outlines => _WheelOutlines;
    protected override float Side { get => vanModel.LocalPosition.X; set => vanModel.LocalPosition = vanModel.LocalPosition with { X = value }; }

    protected override void OnStarted()
    {
        playerVehicle = Scenes.First<PlayerVehicleController>()!;
        Enemies = Object.GetAllBelow<EnemyController>();
        if (deleteEnemiesInside) DeleteEnemies();
        if (Passengers > 0) Hub._enemyLevelManager.Awaited += Passengers;
        foreach (var enemy in Enemies) hidden.AddRange(enemy.Object.GetAllBelow<Boned>().Where(part => part.Enabled));
        ShowEnemies(inPlace && !openDoors);
        base.OnStarted();
    }

    void DeleteEnemies()
    {
        foreach (var enemy in Enemies)
        {
            Hub._enemyLevelManager.RemoveEnemy(enemy);
            enemy.Object.Destroy();
        }
        Enemies.Clear();
    }

    /// <summary>Nobody sees or hits them before they fight.</summary>
    void ShowEnemies(bool shown)
    {
        foreach (var enemy in Enemies)
            if (enemy != null && !enemy._isDead) enemy.SetRagdollOnOff(shown);
        foreach (var part in hidden)
            if (part != null) part.Enabled = shown;
    }

    public void SetWheelOutline(bool value) => SetOutlines(value);

    // ---- Setting off

    /// <summary>The player gets into his car.</summary>
    public void PlayerMoveStarted()
    {
        if (startWithPlayer) StartMoveAsManuelCall();
    }

    public override void StartSplineFollow()
    {
        base.StartSplineFollow();
        if (inPlace && !lastVehicle) OpenDoors();
    }

    protected override void OnRides()
    {
        if (!inPlace || dying) return;
        Swerve(leftRightMoveDistance, leftRightMoveDuration);
        LetThemFight();
        if (!openDoors) Call(StartEnemyShooting, after: 0);        // once they have begun
    }

    void LetThemFight()
    {
        ShowEnemies(true);
        foreach (var enemy in Enemies)
            if (enemy != null && !enemy._isDead) enemy.Get<GoPointAndShot>()?.Enabled = true;
    }

    // ---- The doors

    public void OpenDoors()
    {
        if (!openDoors || doorsOpened) return;
        openDoorsRoutine?.Stop();
        openDoorsRoutine = Run(OpenDoorsDelay());
    }

    IEnumerator<Wait> OpenDoorsDelay()
    {
        yield return openDoorsDelay;
        doorsOpened = true;
        LeftDoor?.TurnLocalTo(Angles.Turn(-leftDoorEndValueZ), openAnimDuration).With(openAnimEase);
        RightDoor?.TurnLocalTo(Angles.Turn(-rightDoorEndValueZ), openAnimDuration).With(openAnimEase);
        yield return openAnimDuration;
        StartEnemyShooting();
    }

    public void StartEnemyShooting()
    {
        foreach (var enemy in Enemies)
            if (enemy != null && !enemy._isDead) enemy.Get<GoPointAndShot>()?.VehicleShotStart();
    }
}
