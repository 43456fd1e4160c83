namespace Brindle.Game;

/// <summary>Runs to its cover, takes up a pose there, and fires and rests by turns until it dies.</summary>
public sealed partial class GoPointAndShot : Component
{
    const float FirstShot = .5f, AimWeight = .8f, Memory = 1;

    public EnemyController.HandGrabType _FireGunType = EnemyController.HandGrabType.Rifle;
    public float Speed = 3.5f;

    /// <summary>How long it fires, and rests.</summary>
    public float ShotTime = 5;

    /// <summary>In which it raises its weapon and its eyes, and turns round.</summary>
    public float HeadTurnTime = .5f, _rotateSpeed = .2f;

    // ---- How it stands there
    public bool LeftCover, RightCover, Standing, Crouch;

    /// <summary>It rides: the vehicle tells it when to fire.</summary>
    public bool vehicleShooting, bikeShooting;

    /// <summary>Goes to and fro between two points instead.</summary>
    public bool ShotInTwoPoint;

    public EventList ReachedDestinationEvent;

    sealed class Firing { public bool Now; }
    static readonly PerRun<Firing> firing = new(() => new());

    /// <summary>Whether somebody fires just now. One flag for all.</summary>
    public static bool IsEnemyShooting { get => firing.Value.Now; set => firing.Value.Now = value; }

    /// <summary>It stands where it fights from, or has the player in sight on its way there, or had until a moment ago.</summary>
    public bool SeesPlayer => ReachedDestination || Time.Now < seen + Memory;

    EnemyController unit;
    double seen = double.NegativeInfinity;
    bool ReachedDestination, ShotNow, RotateToPlayer;

    static GManager Hub => GManager.instance;

    SceneObject? GoPoint => unit._autoAssigner?.CoverPoint;

    protected override void OnCreated() => unit = Get<EnemyController>()!;

    protected override void OnStarted()
    {
        if (Get<Decisions>() is { } decisions) decisions.Enabled = false;
        unit._health.Dead += EnemyDead;
        unit.IkAssigner();
    }

    /// <summary>Switched on again, it goes to its cover anew, which may be another one by then.</summary>
    protected override void OnDisabled()
    {
        Cancel(Shot);
        unit._animator.Set("Target", ShotNow = false);
        (ReachedDestination, RotateToPlayer, openPlace) = (false, false, null);
        if (!bikeShooting) unit._rotateTarget?.Enabled = false;         // from now on it looks where it goes
    }

    protected override void OnFrame()
    {
        if (unit._isDead)
        {
            Enabled = false;
            return;
        }
        if (!Hub.IsLevelStarted) return;                // the player is still in the menu
        if (!ReachedDestination && Physics.Line(unit.Head.Position, Hub._playerManager.Outlook, unit._HitEffectMask) == null) seen = Time.Now;
        if (!bikeShooting)
        {
            if (Hub._playerManager.isLastBulletFired) RotateToPlayer = false;
            if (unit._rotateTarget is { } turning && turning.Enabled != RotateToPlayer) turning.Enabled = RotateToPlayer;
        }
        if (unit.StopCharacterMove)
        {
            step?.Kill();
            return;
        }
        if (ShotInTwoPoint)
        {
            SwitchOff<Patrol>();
            Get<ShotInTwoPoint>()!.Enabled = true;
            Enabled = false;
        }
        else if (ReachedDestination)
        {
            SwitchOff<Patrol>();
            EndLull();
        }
        else Go();
    }

    void SwitchOff<T>() where T : Component
    {
        if (Get<T>() is { Enabled: true } other) other.Enabled = false;
    }

    void Go()
    {
        var agent = unit._agent;
        if (Place is { } place) agent.Destination = place;
        agent.Stopped = false;
        agent.Speed = Speed;
        unit._animator.Set("NoGunWalk", false);
        if (unit._handGrabType != _FireGunType)
        {
            unit._handGrabType = _FireGunType;
            unit.SetHandGrab();
        }
        if (vehicleShooting || Place == null || agent.Arrived) Arrive();
    }

    void Arrive()
    {
        var animator = unit._animator;
        if (LeftCover) animator.Set("CoverHLeft", true);
        if (RightCover) animator.Set("CoverHRight", true);
        if (Standing) animator.Set("StandShot", true);
        if (Crouch) animator.Set(vehicleShooting ? "CrouchIdleVan" : "CrouchShot", true);
        unit.KnifeIcon?.Active = false;
        ReachedDestination = true;
        if (!unit.Friendly || unit.manualShootTarget != null) TakeUpFight();
        ReachedDestinationEvent.Raise();
    }

    /// <summary>Once it is there. A friend may have had nobody to fight until now.</summary>
    public void TakeUpFight()
    {
        if (!ReachedDestination || RotateToPlayer || bikeShooting) return;
        unit.SetLookAtIkWeight(1, HeadTurnTime);
        unit.SetAimIkWeight(AimWeight, HeadTurnTime);
        TakePlace();
        LookAtTarget();
    }

    /// <summary>Turns to whom it fights, and begins to fire.</summary>
    public void LookAtTarget()
    {
        if (!ReachedDestination || unit._isDead) return;
        var target = unit.manualShootTarget != null ? unit.manualShootTarget.Position : Hub._playerManager.Position;
        unit.Object.TurnTo(Angles.Look((target - unit.Position) with { Y = 0 }, unit.Rotation), _rotateSpeed).Then(() =>
        {
            if (!ReachedDestination) return;
            unit._agent.Stopped = true;
            if (!vehicleShooting) StartFiring();
            RotateToPlayer = true;
        });
    }

    public void VehicleShotStart()
    {
        unit._animator.Set("CrouchShotVan", true);
        StartFiring();
    }

    void StartFiring()
    {
        Cancel(Shot);
        if (!unit._isDead) Call(Shot, FirstShot, every: ShotTime);
    }

    public void Shot()
    {
        if (unit.StopCharacterMove) return;
        if (!unit.FindNextTarget())
        {
            unit._animator.Set("Target", ShotNow = false);          // until somebody comes
            return;
        }
        if (!ShotNow && unit._agent.Stopped)            // the player may have gone on
        {
            if (LeaveCover()) return;
            TakePlace();
        }
        ShotNow = !ShotNow;
        unit._animator.Set("Target", ShotNow);
        IsEnemyShooting = true;
        Hub.LoseStealthStar();
    }

    void EnemyDead()
    {
        IsEnemyShooting = false;
        Cancel(Shot);
        RotateToPlayer = false;
    }

    /// <summary>For content that wakes it.</summary>
    public void AlarmTest()
    {
        SwitchOff<Patrol>();
        Enabled = true;
    }
}
