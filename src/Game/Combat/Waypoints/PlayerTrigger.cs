namespace Brindle.Game;

/// <summary>A place on the player's way: how he stands there, what he sees, whom he has to deal with before he goes on.</summary>
public sealed partial class PlayerTrigger : Component
{
    /// <summary>The weapon that the player changes to here. Without a wish it is the level's first one.</summary>
    public enum ChangeWeaponType { Default, KeepCurrent, Pistols, Rifles, Snipers }

    /// <summary>How the player gets into or out of a vehicle.</summary>
    public enum AnimationType { None, CarEnter, CarExit, JetSkiJump, JetSkiSitting, BikeJump, BikeSitting }

    // ---- Coming and going
    public SceneObject MovePoint;

    /// <summary>On the way to the next one. Above 5 he runs.</summary>
    public int PlayerRunSpeed = 7;
    public float MoveDelay;
    public ChangeWeaponType ChangeWeaponTo;

    // ---- The encounter
    /// <summary>The player stays until all on the waypoint's list are dead.</summary>
    public bool EnemyDeadCheck;
    public EnemyController[] Enemies = [];

    /// <summary>Goes on without asking whether the level is won, and without a delay.</summary>
    public bool MissionCheck;

    // ---- Those who come later: when the alarm is raised, when somebody calls them, or when the player leaves the waypoint before
    public bool ExtraEnemiesSpawn, ShowSpawnOptions, SpawnWhenExitPreviousTrigger;

    /// <summary>They come even if nobody else is here.</summary>
    public bool DisableDeadList;
    public List<EnemySpawnerData> _enemySpawnerDatas = [];

    // ---- Cover
    public bool Cover, Crouch, Left;

    // ---- Kicking in a door
    public bool SlowMotion;
    public float SlowMotionLateEventTime = .5f;
    public string SlowMotionAnimName = "Kick";
    public float SlowMotionAnimEndTime = 1;

    /// <summary>The waypoint itself moves while the player aims.</summary>
    public bool Movement;
    public Animator? MovementAnimation;

    // ---- A take-down with the knife
    public bool Knife;
    public EnemyController? EnemyController;
    public SceneObject? EnemyKnifePosition;

    // ---- A checkpoint
    public bool CheckPoint;
    public Sprite? _checkPointMissionIcon;
    public float _checkPointMissionIconSize = 1;
    public bool goNextPointAfterOffer;

    // ---- Missions and vehicles
    public bool Vehicle, Mission;
    public AnimationType _AnimationNameType;
    public SceneObject? SitingPosition, DoorObject, JetSkiJumpPosition, BikeJumpPosition;
    public float _VehicleStartDelay = 1;

    /// <summary>After so many seconds the mission ends and the player goes on; 0 leaves that to others.</summary>
    public float MissionWaitTime;
    public HostageController? _Hostages;
    public bool Document, MissionDone;
    public string FinishAnimationName = "LookAtBack";
    public float MissionTime = 1, MissionDoneWaitTime = 2;
    public SceneObject? MissionDoneCameraPoint;
    public bool BombVisible;
    public SceneObject? Bomb01, Bomb02;

    // ---- Cameras
    /// <summary>The scope's field of view in degrees.</summary>
    public float ZoomSettings = 20;
    public float LastBulletOffset = 1;

    /// <summary>On the way here: 0 far and high, 1 near and low.</summary>
    public float FollowCameraDistance;
    public float CameraXPosition = .5f;
    public bool _DontChangeViewCameraXPos;
    public float CameraAngle;
    public VirtualCamera CoverCamera, RifleCamera, SniperCamera;
    public VirtualCamera? KnifeCamera;
    public SceneObject CameraPivotPoint;

    /// <summary>Where a rescued hostage waits while the player is here.</summary>
    public SceneObject HostagePoint;
    public LookControl? _lookControl;

    /// <summary>Seen by designers only.</summary>
    public SceneObject? Poser, DirectionIndicator;

    public SimpleAudioEvent? DoorKickSound, DocumentSound;

    // ---- News
    public EventList OnPlayerTriggerEnter, OnPlayerTriggerExit, TransitionCompletedEvent, CheckPointContinuePressedEvent;
    public EventList ZoomInEvent, ZoomOutEvent, KickDoorEvent;
    public EventList MissionStartEvent, MissionCompletedEvent, MissionDoneEvent, MissionDoneLate1Event, MissionDoneLate2Event;

    static GManager Hub => GManager.instance;

    public PlayerManager _PlayerManager => Hub._playerManager;
    public bool IsPlayerEnter { get; private set; }
    public bool IsPlayerExit { get; private set; }

    /// <summary>A screen opens here, if checkpoints are part of the game.</summary>
    public bool OpensCheckPoint => CheckPoint && Hub.CheckPointSystemOn;

    /// <summary>Until that screen is left.</summary>
    public bool IsCheckPointAhead { get; private set; }

    /// <summary>He can fight from here.</summary>
    public bool OffersAim => !IsCheckPointAhead && !HoldsEnemy && (Cover || Vehicle || CheckPoint || Knife && Lives(EnemyController!) || SlowMotion && _PlayerManager.ZoomInputDisable);

    protected override void OnEnabled()
    {
        Listen(GoBodyAndSuprise.AlarmStartedEvent, AlarmStarted);
        Listen(GManager.OnLevelCompleted, CleanDocumentsWhenLevelCompleteOrFail);
        Listen(GManager.OnLevelFailed, CleanDocuments);
    }

    protected override void OnStarted()
    {
        DirectionIndicator?.Active = false;
        Poser?.Active = false;
        var side = Left ? -CameraXPosition : CameraXPosition;
        if (!_DontChangeViewCameraXPos) MoveAside(CoverCamera.Object, side);
        MoveAside(RifleCamera.Object, side);
        MoveAside(SniperCamera.Object, side);
        MoveAside(HostagePoint, Left ? .95f : -.95f);
        if (BombVisible)
        {
            Bomb01?.Active = false;
            Bomb02?.Active = false;
        }
        CheckEnemiesDeadRegister();
    }

    static void MoveAside(SceneObject item, float x) => item.LocalPosition = item.LocalPosition with { X = x };

    /// <summary>The player has come.</summary>
    public void PlayerEnter()
    {
        IsCheckPointAhead = OpensCheckPoint;
        if (IsCheckPointAhead)
        {
            Run(CheckPointDelay());
            Hub.CheckPointReached();
        }
        var player = _PlayerManager;
        player.ActivateCameraNoise(false);
        IsPlayerEnter = true;
        OnPlayerTriggerEnter.Raise();
        player._animator?.Set("RunFast", PlayerRunSpeed > 5);
        player._agent.Speed = PlayerRunSpeed * player.Swiftness;
        player.AssignCurrentFpsCamFunc(ChangeWeaponTo == ChangeWeaponType.Snipers ? SniperCamera : RifleCamera);
        if (Cover || SlowMotion || Vehicle) CoverCamera.Object.Active = true;
        var tooLate = Knife && !Lives(EnemyController!);
        Knife &= !tooLate;
        if (Knife) SetUpKnife();
        if (SlowMotion) Run(KickDoor());
        if (Mission && Document) ShowDocument();
        if (Mission && MissionDone) FinishMission();
        if (player.IsAlarmStarted && ExtraEnemiesSpawn) Run(ActivateSpawnExtraEnemies());
        SwitchOff();
        Waits |= tooLate || goNextPointAfterOffer && !OpensCheckPoint;
    }

    /// <summary>Nobody comes here any more.</summary>
    public void SwitchOff() => Object.GetBelow<Collider>()?.Enabled = false;

    public void PlayerExit()
    {
        IsPlayerExit = true;
        if (ExtraEnemiesSpawn) NobodyCalls();           // he may have gone on with the knife
        _knifeTimer?.Kill();
        Hub._uiManager.KnifeTimerImage.Fill = 0;
        OnPlayerTriggerExit.Raise();
        _PlayerManager.ActivateCameraNoise(true);
    }

    IEnumerator<Wait> CheckPointDelay()
    {
        yield return .5f;
        yield return Wait.Until(() => Hub.InFight);     // he may have to be revived first
        Hub.CheckPointLeftEvent.Once(() =>
        {
            IsCheckPointAhead = false;
            _PlayerManager.Recover();                   // who wasn't healed there
            CheckPointContinuePressedEvent.Raise();
            if (goNextPointAfterOffer) _PlayerManager.GoNextPoint();
        });
        Hub.CheckPointStart(_checkPointMissionIcon);
    }
}
