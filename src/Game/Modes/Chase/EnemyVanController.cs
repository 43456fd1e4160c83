namespace Brindle.Game;

/// <summary>
/// An enemy van: it rides its own track, takes its place beside or ahead of the player, opens its doors so that those inside can fire,
/// and crashes when they are dead.
/// </summary>
public sealed partial class EnemyVanController : Component
{
    // ---- The ride
    public TrackFollower trackFollower;

    /// <summary>Moves sideways on the track; its first child is the body that crashes.</summary>
    public SceneObject vanModel;

    /// <summary>The middle of what the player looks at.</summary>
    public SceneObject? AimPoint;
    public bool startWithPlayer = true;

    /// <summary>Before the first ride, and before it first comes to the player's front.</summary>
    public float startDelay, moveFrotDelay;
    public float moveSpeed = 20, firstSpeedUpTime = 1;
    public bool moveLeftRight = true;
    public float leftRightMoveDistance = 3, leftRightMoveDuration = 3;

    // ---- Its place near the player
    /// <summary>It is there, and fires.</summary>
    public bool inPlace;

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

    // ---- The last van of a chase has tyres that can be shot
    public bool lastVehicle;

    /// <summary>They can be shot from the start, wherever it drives.</summary>
    public bool shootTires;
    public Template? LastEnemyVehiclePrefab;
    public Outline[] _WheelOutlines = [];

    // ---- Its end
    public bool stopAtEnd;
    public float stopAtEndPercent = .9f, stopAtEndDuration = .5f;

    // ---- A ride without the player, at the level's start
    public float dummyMoveSpeed = 20, dummyMoveDuration = .5f, stopatBeginingPercent = .196f, dummyslowDownDuration = .5f;

    public EventList OnVanMoveStart, OnVanMoveFrontStart, OnVanMoveFrontEnd, MoveEnd;

    public List<EnemyController> Enemies { get; private set; } = [];
    public bool doorsOpened { get; private set; }
    public bool IsVehicleReachToEnd { get; private set; }

    /// <summary>What moves, crashes and is looked at.</summary>
    public SceneObject Body => vanModel.Children[0];

    /// <summary>What the player is to shoot at.</summary>
    public SceneObject Target => spawnedLastEnemyVehiclePrefab is { } last && last != null && last.Children.Count > 0 ? last.Children[0] : Middle;
    public SceneObject Middle => AimPoint ?? Body;

    readonly List<Boned> hidden = [];
    SceneObject? spawnedLastEnemyVehiclePrefab;
    PlayerVehicleController playerVehicle;
    Vehicle? vehicle;
    Animator? animator;
    Routine? openDoorsRoutine;
    Tween? speedControlTween, swerveTween;
    Action? endStopCheck;
    float cachedSpeed;
    bool riding;

    static GManager Hub => GManager.instance;
    static PlayerManager Player => Hub._playerManager;

    protected override void OnStarted()
    {
        playerVehicle = Scenes.First<PlayerVehicleController>()!;
        vehicle = Object.GetAbove<Vehicle>();
        animator = vanModel.Get<Animator>();
        Enemies = Object.GetAllBelow<EnemyController>();
        if (deleteEnemiesInside) DeleteEnemies();
        if (Passengers > 0) Hub._enemyLevelManager.Awaited += Passengers;
        foreach (var enemy in Enemies) hidden.AddRange(enemy.Object.GetAllBelow<Boned>().Where(part => part.Enabled));
        ShowEnemies(inPlace && !openDoors);
        if (lastVehicle || shootTires) AddTyres();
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

    void AddTyres()
    {
        var tyres = spawnedLastEnemyVehiclePrefab = LastEnemyVehiclePrefab!.Make(parent: Body);
        tyres.GetBelow<BWK_Health>()!.Dead += TyresShot;
        ShowTyres(shootTires);
    }

    void ShowTyres(bool shown)
    {
        if (spawnedLastEnemyVehiclePrefab is { } tyres && tyres != null) tyres.Active = shown;
        SetWheelOutline(shown);
    }

    public void SetWheelOutline(bool value)
    {
        foreach (var outline in _WheelOutlines) outline.Enabled = value;
    }

    // ---- Setting off

    /// <summary>The player gets into his car.</summary>
    public void PlayerMoveStarted()
    {
        if (!startWithPlayer) return;
        StartSplineFollow();
        trackFollower.Speed = 0;
        trackFollower.SpeedTo(moveSpeed, firstSpeedUpTime);
        OnVanMoveStart.Raise();
    }

    public void StartSplineFollow()
    {
        animator?.Trigger("StartMove");
        Run(StartSplineFollowDelay());
        if (inPlace && !lastVehicle) OpenDoors();
    }

    IEnumerator<Wait> StartSplineFollowDelay()
    {
        yield return startDelay;
        startDelay = 0;
        if (dying) yield break;
        (trackFollower.Speed, trackFollower.Follows) = (moveSpeed, true);
        if (inPlace)
        {
            if (swerveTween is not { Done: false }) Swerve();
            LetThemFight();
            yield return Wait.Frame;
            if (!openDoors) StartEnemyShooting();
        }
        if (!stopAtEnd || riding) yield break;
        riding = true;
        trackFollower.AtEnd = TrackEnd.Stop;
        endStopCheck = trackFollower.When(() => trackFollower.Share >= stopAtEndPercent, StopAtTheEndPercent);
    }

    void LetThemFight()
    {
        ShowEnemies(true);
        foreach (var enemy in Enemies)
            if (enemy != null && !enemy._isDead) enemy.Get<GoPointAndShot>()?.Enabled = true;
    }

    /// <summary>To the left, and then from side to side for ever.</summary>
    void Swerve() => SwerveTo(-leftRightMoveDistance).Then(() => SwerveTo(leftRightMoveDistance).Repeat(how: Loops.BackAndForth));

    Tween<Vector3> SwerveTo(float side)
    {
        var tween = MoveAside(side, leftRightMoveDuration);
        swerveTween = tween;
        vehicle?.swerveTween = tween;
        return tween;
    }

    Tween<Vector3> MoveAside(float to, float seconds) => vanModel.MoveLocalTo(vanModel.LocalPosition with { X = to }, seconds).With(Ease.SineInOut);

    public void DummyStartMove()
    {
        trackFollower.When(() => trackFollower.Share >= stopatBeginingPercent, () => Run(StopEnum(0, dummyslowDownDuration)));
        SpeedControl(dummyMoveSpeed, dummyMoveDuration);
        trackFollower.Follows = true;
    }
}
