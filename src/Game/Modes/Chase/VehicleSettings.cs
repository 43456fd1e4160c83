namespace Brindle.Game;

/// <summary>What a vehicle of a chase is like, who rides on it, and how it is destroyed. It can be hit while it is the player's target.</summary>
public sealed partial class VehicleSettings : Component
{
    // ---- Its body
    /// <summary>Moves, leans and crashes.</summary>
    public SceneObject _VehicleChildAnim;
    public SceneObject? _VehicleCameraTrackPoint;

    // ---- On the track
    public Vector2 motionPositionOffset;
    public Vector3 motionRotationOffset;
    public bool moveLeftRight = true;
    public float leftRightMoveDelayStart, leftRightMoveDistance = 3, leftRightMoveDuration = 3;
    public bool moveUpDown = true, RotateUpDown = true;
    public float UpDownStartDelay = 1, UpDownMoveDistance = 1, UpDownMoveDuration = 1, UpDownRotateAngle = 15;
    public float leanAmount = 15, leanDuration = 1, leanResetDelayDuration = .5f;

    // ---- Those who ride on it
    public List<EnemyController> _VehicleEnemies = [];
    public bool DestroyVehicleAllEnemiesAreDead, _KillAllEnemiesWhenDestroyed;

    /// <summary>The dead fall off, after a moment.</summary>
    public bool UnParentEnemiesWhenDead;
    public float UnParentTime = 1;

    // ---- What can be hit
    public BWK_Health? _health;
    public int HealthMultiplierForVehicle = 2;

    /// <summary>Its colliders, with the tag "EnemyVehicle".</summary>
    public SceneObject? _VehicleDamageSystem;
    public bool _activateOutlineWhenSelected = true;
    public List<Outline> _OutlineObjects = [];

    // ---- What is heard and seen of it
    public AudioSource? _VehicleEngineSoundLoop;
    public SimpleAudioEvent? _VehicleDestroySound, _VehicleCrashSound;
    public SceneObject? _WindEffect, _ExplodeEffect, _CrashOnCrashPointEffect;

    // ---- A crash without its riders
    public bool dieWithCrash = true, useCrashPoint = true;
    public float deathDelay = .7f, crashPointMoveSpeed = 25, CrashPointYOffset;
    public Vector3 ChildLocalRotate = new(0, 90, 0);

    /// <summary>It spins, and throws them off.</summary>
    public bool deathRotate;
    public float rotateDuration = 1, deathRotateDistance = 75;
    public VirtualCamera? cmCam;

    // ---- Its pieces
    public bool addPhysicsAfterDeath, addPhysicsToAnimOject = true;
    public VehicleMoveController.ExplosionForceSettings AnimObjForceSettings = new(), ObjListForceSettings = new();
    public VehicleMoveController.TorqueSettings AnimObjTorqueSettings = new(), ObjListTorqueSettings = new();
    public List<SceneObject> addPhysicsToThese = [];

    public EventList AllEnemiesDead, OneEnemyDead, OnVehicleDestroyedImmediately, OnVehicleDeadStart, OnVehicleDestroyed;

    internal VehicleMoveController _vehicleMoveController;
    internal SceneObject? crashPoint;

    public bool _isVehicleShot { get; private set; }
    public bool _isAllEnemyDead { get; private set; }

    static GManager Hub => GManager.instance;
    static PlayerManager Player => Hub._playerManager;

    /// <summary>Its only rider, if it is a bike.</summary>
    internal EnemyController? Biker => _VehicleEnemies is [var rider] && rider.Get<GoPointAndShot>() is { bikeShooting: true } ? rider : null;

    protected override void OnStarted()
    {
        foreach (var rider in _VehicleEnemies) rider.EnemyDeadEvent += () => RemoveEnemiesWhenDead(rider);
        _health?.Dead += VehicleShot;
        DisableEnemyColliders(false);
        SetVehicleHealth();
    }

    public void SetVehicleHealth()
    {
        if (_health is not { } health) return;
        health.Max = HealthMultiplierForVehicle * Hub.SC_GlobalLevelIndex * 30;
        health.HealthAi = health.Max;
    }

    // ---- The player's target

    public void SelectThisVehicle(bool value)
    {
        _VehicleDamageSystem?.Active = value;
        DisableEnemyColliders(true);
        if (_activateOutlineWhenSelected) SetOutline(value);
        if (value) Biker?._animator.Set("ShootingStart", true);
    }

    public void SetOutline(bool value)
    {
        foreach (var outline in _OutlineObjects) outline.Enabled = value;
    }

    /// <summary>Until the vehicle is the target, nobody hits its riders. True lets them be hit, whatever the name says.</summary>
    public void DisableEnemyColliders(bool value)
    {
        foreach (var rider in _VehicleEnemies)
        {
            rider.SetRagdollOnOff(value);
            rider.SetOutlineDisable(value);
        }
    }

    // ---- Its riders

    public void EnemyShotStart()
    {
        foreach (var rider in _VehicleEnemies)
            if (rider != null && rider.Get<GoPointAndShot>() is { vehicleShooting: true } fight)
            {
                fight.Enabled = true;
                fight.VehicleShotStart();
            }
    }

    void RemoveEnemiesWhenDead(EnemyController rider)
    {
        if (UnParentEnemiesWhenDead) Run(UnParentEnemy(rider));
        _VehicleEnemies.Remove(rider);
        OneEnemyDead.Raise();
        CheckAllEnemyDead();
    }

    IEnumerator<Wait> UnParentEnemy(EnemyController rider)
    {
        yield return UnParentTime;
        if (rider != null) rider.Object.Parent = null;
    }

    void CheckAllEnemyDead()
    {
        if (_VehicleEnemies.Count > 0) return;
        AllEnemiesDead.Raise();
        if (!DestroyVehicleAllEnemiesAreDead) return;
        if (!_isVehicleShot) _vehicleMoveController.Die();
        SelectThisVehicle(false);
        _isAllEnemyDead = true;
    }

    // ---- For content

    public void SetWrapMode(TrackEnd mode) => Object.GetAbove<TrackFollower>()?.AtEnd = mode;
    public void LeanLeft() => _vehicleMoveController.LeanLeft();
    public void LeanRight() => _vehicleMoveController.LeanRight();
}
