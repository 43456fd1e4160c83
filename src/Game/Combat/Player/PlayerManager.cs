namespace Brindle.Game;

/// <summary>
/// The marksman of a level: he goes from waypoint to waypoint, aims, fires, is hurt and counts what he has done. Each of these has a
/// file of its own. His hands are a module that he talks to by events; see <see cref="BWK_FpsManager"/>.
/// </summary>
public sealed partial class PlayerManager : Component
{
    /// <summary>Named like the stores.</summary>
    public enum PlayerGunType { Pistols, Rifles, Snipers }

    /// <summary>How far the elbow of the arm with the weapon is lifted, in degrees.</summary>
    public sealed class ArmIKShoulderAngle
    {
        public PlayerGunType gunType;
        public float armIKSwivelOffset, IdleStartPoseArmSwivelOffset;
    }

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

    /// <summary>In quiet levels his rifle fires single shots until the player wants more, whatever he chose before.</summary>
    public bool BeginsWithSingleShots;

    /// <summary>A shot through one head can reach another.</summary>
    public bool MultiKill;

    /// <summary>The level ends with a view of its last bullet.</summary>
    public bool LastBulletEffectActive;

    // ---- His body, as others see it
    public PathAgent _agent;
    public BWK_Health _health;
    public Animator? _animator;

    /// <summary>Seconds by which his legs lag behind his speed.</summary>
    public float smoothTime = .1f;

    /// <summary>What enemies' bullets fly to.</summary>
    public SceneObject[] _shootingPoints = [];
    public SceneObject? Knife, Rifle;
    public ArmSolver? _armIK;
    public List<ArmIKShoulderAngle> ArmIKShoulderAngles = [];
    public BWK_PoolerManagerCenter PoolerCenter;

    // ---- His hands, as he sees them
    /// <summary>Weapons are put below it.</summary>
    public SceneObject FpsHandPos;

    /// <summary>Sways as he looks around.</summary>
    public WeaponSway? FpsSway;

    /// <summary>Whoever dresses him repaints the gloves of the one and the sleeves of the other.</summary>
    public Figure? FpsHandRenderer, FpsArmRenderer;

    // ---- Cameras
    public Camera _mainCamera;
    public CameraRig _cameraBrain;
    public VirtualCamera PlayerFollowCamera;
    public SceneObject PlayerFollowCameraRoot;

    /// <summary>What is seen while he walks and while he aims; what shots hit, and what turns the crosshair red.</summary>
    public Layers GamePlayLayer = Layers.All, ZoomLayer = Layers.All, ShootingLayer = Layers.All, RedDotLayer = Layers.All;

    // ---- Sounds
    public SimpleAudioEvent? HostageRescueVoice, SlowMotionStartSound, SlowMotionBulletSound, BreathSound, BreathStartSound, TriggerPlaceSound, ReloadSound;
    public SimpleAudioEvent? headShotSound, DamageSound, NearMissSound, SniperScope;

    // ---- News for his hands and for content
    public EventList<bool> ShotEvent, SetFPSStatus, SetGunAutoEvent;
    public EventList<VirtualCamera> AssignCurrentFpsCam;
    public EventList<float> SetReloadSpeedMultipliarEvent;
    public EventList ForceReloadEvent, ForceCompleteReloadEvent, RefillEvent, RequestAutoShootingInfoEvent;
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
        Listen(GManager.OnLevelStart, StartLevel);
        Listen(AlarmDetector.AlarmEvent, AlarmStarted);
    }

    protected override void OnStarted()
    {
        currentGunType = _playerGunStartType;
        GoPointAndShot.IsEnemyShooting = false;         // the last level may have been left in the middle of a fight
        SlowMotionFinish();
        Time.Scale = 1;
        Hub.IncreaseDailyQuest("LoginDaily");
        CountEnemies();
        _health.Dead += PlayerDeadFunc;
        Hub.StartNewLevelByPlayer();
        ShowHealth();
        _mainCamera.Sees = Hub.UILayer;
        ClearAim();
    }

    void ShowHealth()
    {
        (_health.Bar01, _health.Bar02) = (Screens._playerHealthBar02, Screens._playerHealthBar01);
        _health.initForBar();
    }

    void StartLevel() => Run(StartLevelFunc());

    IEnumerator<Wait> StartLevelFunc()
    {
        RecallSkills();
        yield return Wait.EndOfFrame;
        SwitchBetweenEquippedGuns(currentGunType);
        var elbow = ArmIKShoulderAngles.Find(angle => angle.gunType == currentGunType) ?? new();
        _armIK?.Swivel = elbow.IdleStartPoseArmSwivelOffset;
        _agent.Stopped = true;
        if (StartPoint != null) (Position, Rotation) = (StartPoint.Position, StartPoint.Rotation);
        _animator?.Trigger($"IdleStartPose{(int)currentGunType}");
        yield return Wait.RealSeconds(_PlayerMoveStartDelay);

        if (_armIK is { } arm) arm.Tween(() => arm.Swivel, value => arm.Swivel = value, elbow.armIKSwivelOffset, .5f);
        _animator?.Trigger("ExitIdleStartPose");
        ActivateCameraNoise(true);
        _agent.Enabled = CurrentPlayerTrigger is not { Vehicle: true };
        _agent.Stopped = !_agent.Enabled;
        if (Next is { } first) WalkTo(first);
    }

    protected override void OnFrame()
    {
        if (_animator is { } body) body.Set("Move", float.Lerp(body["Move"], _agent.Velocity.Length(), 1 - MathF.Exp(-Time.Delta / smoothTime)));
        Watch();
        if (!MayAim && !isLastBulletFired && !Hub.IsLevelCompleted) ZoomOut();
        DamageTimer();
        RayCastRedDotAndAutoFire();
    }

    /// <summary>From one point to another, with a length of one.</summary>
    public static Vector3 FindDirection(Vector3 from, Vector3 to) => Vector3.Distance(from, to) <= 1e-5f ? default : Vector3.Normalize(to - from);

    void Play(SimpleAudioEvent? sound) => sound?.Play(Object);

    // ---- Called by his clips
    public void Bomb01Active() => CurrentPlayerTrigger?.Bomb01?.Active = true;
    public void Bomb02Active() => CurrentPlayerTrigger?.Bomb02?.Active = true;
    public void RifleDisableEnable(bool shown) => Rifle?.Active = shown;
}
