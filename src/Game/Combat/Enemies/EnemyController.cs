namespace Brindle.Game;

/// <summary>
/// Someone with a weapon: an enemy, or a friend. It knows its strength, takes damage, fires when its clips say so, and dies. What it
/// does is up to the behaviours beside it.
/// </summary>
public sealed partial class EnemyController : Component, IGivesHealth
{
    public enum HandGrabType { Default, Pistol, Rifle, FreeHand }
    public enum StartAnimationType { None, Sitting, Talking }

    // ---- Whom it fights, if not the player
    public SceneObject? manualShootTarget;
    public float damageMultipliarOnManualTarget = .1f;
    public Layers ManualTargetHitMask = Layers.All;
    public bool keepShootingDeadTarget, findNewManualTarget;

    /// <summary>For friends: whether they fire at all.</summary>
    public bool canShoot = true;

    /// <summary>In percent, at such a target.</summary>
    public float HitChance = 25;

    // ---- What kind of person it is
    /// <summary>Those that aren't counted don't have to die.</summary>
    public bool addThisToEnemyLevelManager = true;
    public bool Friendly, failOnDeath, isBoss;

    /// <summary>A boss stands so many hits of the player's weapon.</summary>
    public int BossMultiplier = 10;
    public bool _dieOnceHeadShot;
    public float HeadShotMultiplier = 2;
    public StartAnimationType _startAnimationType;
    public HandGrabType _handGrabType;

    // ---- Its weapon
    public float MaxBulletForEnemy = 12;
    public float reloadTime = 2;
    public Layers _HitEffectMask = Layers.All;

    // ---- Its end
    public float RagdollForceDirection = 160;
    public float DestroyTimeAfterDead = 15;

    // ---- Marks above it
    public SceneObject? KnifeIcon, _healthBar, AttentionImage, IndicatorObject;
    public Text? EnemyLevelText;

    /// <summary>Whether the HUD can show where it is, and does so from the start; with a mark in sight, and with an arrow beyond.</summary>
    public bool Indicator, IndicatorActiveInStart, IndicatorIcon = true, IndicatorArrow;
    public IndicatorTarget? IndicatorTarget;

    // ---- Effects
    public BWK_PoolerManagerCenter PoolerCenter;
    public Template? EnemyBullet, EnemyShotEffect, MuzzleEffectForGun, BloodEffect, BloodDecal, _HeadShotEffect;
    public Layers BloodDecalLayer = Layers.All;
    public SimpleAudioEvent? GetDamageSound, FireSound, DeadSound;

    // ---- News
    public EventList GetDamageEvent, EnemyDeadEvent, KnifeSelectedEvent, KilledByKnifeEvent;

    // ---- Its parts
    public BWK_Health _health { get; private set; }
    public Animator _animator { get; private set; }
    public PathAgent _agent { get; private set; }
    public AutoAssigner? _autoAssigner { get; private set; }
    public BWK_RotateTarget? _rotateTarget { get; private set; }
    public Ragdoll? Ragdoll { get; private set; }
    public LookSolver? _lookAtIk { get; private set; }
    public AimSolver? _aimIk { get; private set; }
    public ArmSolver? _armIk { get; private set; }
    public Outline? _outline { get; private set; }

    // ---- State
    public int EnemyLevel { get; private set; }

    /// <summary>Of each of its shots.</summary>
    public int _damage { get; set; } = 10;
    public bool _isDead { get; private set; }

    /// <summary>Alive, and not one who only comes later.</summary>
    public bool IsThere => !_isDead && Object.ActiveInScene;

    /// <summary>Nothing hurts it just now.</summary>
    public bool IsDisabledDamage { get; private set; }

    /// <summary>It is being watched by the camera of the last bullet.</summary>
    public bool StopCharacterMove { get; set; }

    /// <summary>Its fall is to be slowed down for a moment.</summary>
    public bool hitPause { get; set; }

    float defaultOutlineWidth;
    Slowness slowness;

    static GManager Hub => GManager.instance;
    static PlayerManager Player => Hub._playerManager;
    static EnemyLevelManager Roster => Hub._enemyLevelManager;

    protected override void OnCreated()
    {
        (_health, _animator, _agent) = (Get<BWK_Health>()!, Object.GetBelow<Animator>()!, Get<PathAgent>()!);
        (_lookAtIk, _aimIk, Ragdoll) = (Object.GetBelow<LookSolver>(), Object.GetBelow<AimSolver>(), Object.GetBelow<Ragdoll>());
        _armIk = Object.GetBelow<ArmSolver>();
        slowness = new(_agent, _animator, Ragdoll);
        _rotateTarget = Get<BWK_RotateTarget>();
        _autoAssigner = Object.GetAbove<AutoAssigner>();
        _outline = Object.GetBelow<Outline>(inactive: true);
        defaultOutlineWidth = _outline?.Width ?? 0;
        _DamageMultipliarOnManualTarget = damageMultipliarOnManualTarget;
        if (addThisToEnemyLevelManager && !Friendly) Roster.AddEnemy(this);
    }

    protected override void OnEnabled()
    {
        Listen(PlayerManager.SlowMotionStartEvent, slowness.Begin);
        Listen(PlayerManager.SlowMotionFinishEvent, slowness.End);
        Listen(PlayerManager.PlayerWeaponAssignEvent, SetBossHealth);
        Listen(PlayerManager.WeaponOnHandChanged, IkAssignerManual);
        Listen(GManager.OnLevelStart, SetHealthAndDamage);
    }

    protected override void OnStarted()
    {
        if (manualShootTarget != null) AssignManualTarget(manualShootTarget);
        if (IndicatorActiveInStart) SetIndicatorStatus(true);
        FindActiveMask();
        if (isBoss) (_health.Bar01, _health.Bar02, _healthBar) = (Hub._uiManager.BossHealthBar01, Hub._uiManager.BossHealthBar02, null);
        if (Hub.isChapterInfoAssigned) SetHealthAndDamage();
        StartAnimations();
        if (Friendly)
        {
            _outline?.Color = Color.White;
            Roster.AddFriendly(this);
            if (manualShootTarget == null) _rotateTarget?.Enabled = false;
        }
        if (Player.IsSlowMotionActive) slowness.Begin();
        _animator.Set("FireRifleOffset", Chance.Between(0, 1));
        SetHandGrab();
    }

    protected override void OnFrame()
    {
        if (!StopCharacterMove && !_isDead) _animator.Set("Move", _agent.Velocity.Length());
    }

    public void SetDisableDamage(bool disabled) => IsDisabledDamage = disabled;
    public void SetOutlineWidth(float width) => _outline?.Width = width > -1 ? width : defaultOutlineWidth;

    /// <summary>True shows it, whatever the name says.</summary>
    public void SetOutlineDisable(bool shown) => _outline?.Enabled = shown;

    public void SetIndicatorStatus(bool shown)
    {
        if (!Indicator) return;
        if (IndicatorTarget is { } target) (target.Box, target.Arrow) = (IndicatorIcon, IndicatorArrow);
        IndicatorObject?.Active = shown;
    }

    /// <summary>An arrow shows the way to him while he is out of sight. False if the HUD tells already where he is.</summary>
    public bool PointAt()
    {
        if (IndicatorObject is not { Active: false } || IndicatorTarget is not { } target) return false;
        SetIndicatorStatus(true);
        (target.Box, target.Arrow) = (false, true);
        return true;
    }
}
