namespace Brindle.Game;

// Whom it looks and aims at.
public sealed partial class EnemyController
{
    EnemyController? manualTargetEnemyController;
    HostageController? manualTargetHostageController;

    /// <summary>What others aim at.</summary>
    public SceneObject Head => _autoAssigner?.HeadBone ?? Object;

    /// <summary>Of whom it fights, if not the player.</summary>
    public SceneObject? TargetHead => manualTargetEnemyController?.Head ?? manualTargetHostageController?.headBone;

    /// <summary>It fires at the player, or will when it gets to its cover. Others are busy, unaware, or on the run.</summary>
    public bool FightsPlayer => IsThere && manualShootTarget == null && (Get<GoPointAndShot>() is { Enabled: true } || Get<ShotInTwoPoint>() is { Enabled: true });

    /// <summary>It fights the player, and isn't still on its way behind a wall.</summary>
    public bool SeesPlayer => FightsPlayer && Get<GoPointAndShot>() is not { Enabled: true, SeesPlayer: false };

    public void AssignManualTarget(SceneObject? target)
    {
        manualShootTarget = target;
        if (target == null) return;
        manualTargetEnemyController = target.GetBelow<EnemyController>();
        manualTargetHostageController = target.GetBelow<HostageController>();
        _rotateTarget?.SetTarget(target);
        IkAssigner();
        if (Friendly) Get<GoPointAndShot>()?.TakeUpFight();
    }

    /// <summary>Leaves a target that has fallen, for the nearest other one or for the player. False for a friend with nobody left to fight.</summary>
    public bool FindNextTarget()
    {
        var fallen = manualTargetEnemyController is { _isDead: true } || manualTargetHostageController is { _isDead: true };
        if (fallen && !keepShootingDeadTarget || Friendly && manualShootTarget == null)
        {
            ForgetTarget();
            if (findNewManualTarget && NearestEnemy() is { } next) AssignManualTarget(next.Object);
            else TargetSwitch();
        }
        return !Friendly || manualShootTarget != null;
    }

    EnemyController? NearestEnemy() =>
        Roster._allEnemyList.Where(unit => unit != this && unit.IsThere).MinBy(unit => Vector3.Distance(unit.Position, Position));

    void ForgetTarget() => (manualTargetEnemyController, manualTargetHostageController, manualShootTarget) = (null, null, null);

    /// <summary>Back to the player.</summary>
    public void TargetSwitch()
    {
        if (Friendly) return;
        ForgetTarget();
        _rotateTarget?.SetTargetNull();
        _rotateTarget?.SetCamera(Player._mainCamera);
        IkAssigner();
        Get<GoPointAndShot>()?.LookAtTarget();
    }

    public void IkAssigner()
    {
        if (TargetHead is { } head) LookAndAimAt(head);
        else if (!Friendly && Player.CurrentWeaponOnHand is { } weapon) LookAndAimAt(weapon.muzzle);
    }

    void LookAndAimAt(SceneObject target)
    {
        _lookAtIk?.Target = target;
        _aimIk?.Target = target;
    }

    public void IkAssignerManual(SceneObject lookatTarget, SceneObject aimTarget)
    {
        if (TargetHead != null) return;
        _lookAtIk?.Target = lookatTarget;
        _aimIk?.Target = aimTarget;
    }

    void IkAssignerManual(Weapon weapon)
    {
        if (!Friendly && TargetHead == null) IkAssigner();
    }

    // ---- How much of that one sees, in half a second
    const float Turning = .5f;

    public void SetAimIkWeight(float weight) => SetAimIkWeight(weight, Turning);
    public void SetLookAtIkWeight(float weight) => SetLookAtIkWeight(weight, Turning);
    public void SetArmIk(float weight) => _armIk?.Tween(() => _armIk.PositionWeight, value => _armIk.PositionWeight = _armIk.RotationWeight = value, weight, Turning);

    internal void SetAimIkWeight(float weight, float seconds) => _aimIk?.Tween(() => _aimIk.Weight, value => _aimIk.Weight = value, weight, seconds);
    internal void SetLookAtIkWeight(float weight, float seconds) => _lookAtIk?.Tween(() => _lookAtIk.Weight, value => _lookAtIk.Weight = value, weight, seconds);
}
