namespace Brindle.Game;

/// <summary>
/// The marksman of a level: he goes from waypoint to waypoint, aims, fires, is hurt and counts what he has done. Each of these has a
/// file of its own.
/// </summary>
public sealed partial class PlayerManager : Component
{
    /// <summary>Named like the stores.</summary>
    public enum PlayerGunType { Pistols, Rifles, Snipers }

    // ---- News for all who live in the level
    public static EventList SlowMotionStartEvent = new(), SlowMotionFinishEvent = new(), DoorKickEvent = new(), PlayerWeaponAssignEvent = new();
    public static EventList<Weapon> WeaponOnHandChanged = new();

    // ---- The level
    /// <summary>The weapon at the level's start.</summary>
    public PlayerGunType _playerGunStartType;
    public SceneObject? StartPoint;

    /// <summary>How long he shows himself before he goes.</summary>
    public float _PlayerMoveStartDelay;
    public MissionSettings _missionSettings;

    /// <summary>His first shot raises the alarm.</summary>
    public bool _AutoAlarmAfterFirstShot;

    /// <summary>A shot through one head can reach another.</summary>
    public bool MultiKill;

    /// <summary>The level ends with a view of its last bullet.</summary>
    public bool LastBulletEffectActive;

    // ---- His parts
    public PathAgent _agent;
    public BWK_Health _health;
    public Animator? _animator;

    /// <summary>What enemies' bullets fly to.</summary>
    public SceneObject[] _shootingPoints = [];
    public SceneObject? Knife, Rifle;
    public ArmSolver? _armIK;
    public BWK_PoolerManagerCenter PoolerCenter;

    // ---- Cameras
    public Camera _mainCamera;
    public CameraRig _cameraBrain;
    public VirtualCamera PlayerFollowCamera;
    public SceneObject PlayerFollowCameraRoot;

    /// <summary>What is seen while he walks and while he aims; what shots hit, and what turns the crosshair red.</summary>
    public Layers GamePlayLayer = Layers.All, ZoomLayer = Layers.All, ShootingLayer = Layers.All, RedDotLayer = Layers.All;

    public SceneObject FpsHandsRoot;

    // ---- Sounds
    public SimpleAudioEvent? HostageRescueVoice, SlowMotionStartSound, SlowMotionBulletSound, BreathSound, BreathStartSound, TriggerPlaceSound, ReloadSound;
    public SimpleAudioEvent? headShotSound, DamageSound, SniperScope;

    // ---- News for his hands and for content
    public EventList<bool> ShotEvent, SetFPSStatus, SetGunAutoEvent;
    public EventList<VirtualCamera> AssignCurrentFpsCam;
    public EventList<float> SetReloadSpeedMultipliarEvent;
    public EventList ForceReloadEvent, ForceCompleteReloadEvent, RequestAutoShootingInfoEvent;
    public EventList PlayerGetDamage, PlayerDead, PlayerDeadLate2;

    // ---- Where he is
    public PlayerTrigger? CurrentPlayerTrigger { get; private set; }

    /// <summary>Where rescued hostages wait for him; none while he walks.</summary>
    public SceneObject? HostagePoint { get; private set; }

    /// <summary>The waypoint that he goes to next.</summary>
    public int _playerTriggerIndex { get; set; }

    static GManager Hub => GManager.instance;
    static UIManager Screens => Hub._uiManager;
    static EnemyLevelManager Roster => Hub._enemyLevelManager;

    protected override void OnCreated()
    {
        Hub._playerManager = this;
        Hub.AwakeNewLevelByPlayer();
    }

    protected override void OnEnabled()
    {
        GManager.OnLevelStart += StartLevel;
        GoBodyAndSuprise.AlarmStartedEvent += AlarmStarted;
        AlarmDetector.AlarmEvent += AlarmStarted;
    }

    protected override void OnDisabled()
    {
        GManager.OnLevelStart -= StartLevel;
        GoBodyAndSuprise.AlarmStartedEvent -= AlarmStarted;
        AlarmDetector.AlarmEvent -= AlarmStarted;
    }

    protected override void OnStarted()
    {
        currentGunType = _playerGunStartType;
        GoPointAndShot.IsEnemyShooting = false;
        Hub.SlowMotionMultiplier = 1;
        Hub.IncreaseDailyQuest("LoginDaily");
        CountEnemies();
        _health.Dead += PlayerDeadFunc;
        Hub.StartNewLevelByPlayer();
        ShowHealth();
        KillInfoUI();
        _mainCamera.Sees = Hub.UILayer;
        FpsHandsRoot.Active = false;
        Paint(Color.White);
    }

    void ShowHealth()
    {
        (_health.Bar01, _health.Bar02) = (Screens._playerHealthBar02, Screens._playerHealthBar01);
        _health.initForBar();
        _health.Bar01.Value = _health.Bar02.Value = _health.HealthAi;
    }

    void StartLevel() => Run(StartLevelFunc());

    IEnumerator<Wait> StartLevelFunc()
    {
        yield return Wait.EndOfFrame;
        SwitchBetweenEquippedGuns(currentGunType);
        _agent.Stopped = true;
        if (StartPoint != null) (Position, Rotation) = (StartPoint.Position, StartPoint.Rotation);
        _animator?.Trigger($"IdleStartPose{(int)currentGunType}");
        yield return Wait.RealSeconds(_PlayerMoveStartDelay);
        _mainCamera.Sees = GamePlayLayer;
        _animator?.Trigger("ExitIdleStartPose");
        ActivateCameraNoise(true);
        _agent.Enabled = CurrentPlayerTrigger is not { Vehicle: true };
        _agent.Stopped = !_agent.Enabled;
        if (Next is { } first) _agent.Destination = first.MovePoint.Position;
    }

    protected override void OnFrame()
    {
        _animator?.Set("Move", BWK_Math.Remap(1 - MathF.Exp(-Time.Delta * 12), 0, 1, _animator["Move"], _agent.Velocity.Length()));
        DamageTimer();
        RayCastRedDotAndAutoFire();
    }

    /// <summary>From one point to another, with a length of one.</summary>
    public static Vector3 FindDirection(Vector3 from, Vector3 to) => Vector3.Distance(from, to) <= 1e-5f ? default : Vector3.Normalize(to - from);

    void Play(SimpleAudioEvent? sound) => sound?.Play(Object);

    SceneObject? Pooled(Template? effect) => effect == null ? null : PoolerCenter.Pooler?.GetPooledObject(effect);

    // ---- Called by his clips
    public void Bomb01Active() => CurrentPlayerTrigger?.Bomb01?.Active = true;
    public void Bomb02Active() => CurrentPlayerTrigger?.Bomb02?.Active = true;
    public void RifleDisableEnable(bool shown) => Rifle?.Active = shown;
}
