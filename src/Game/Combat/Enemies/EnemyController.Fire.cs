/*
 * Turns a call from a firing clip into a shot with two halves. Fire checks whether it may shoot,
 * counts the magazine and rolls the chance, then hurts at once, through ShootAt for a chosen
 * target or directly for the player. Tracer shows the shot at the end of the frame and reads what
 * Fire left in canHitManualTarget and strays, so these must be set before it runs.
 */
namespace Brindle.Game;

// Clips of firing call Fire. Whether the player can be hurt is his affair; what others take is a matter of chance.
public sealed partial class EnemyController
{
    const float HeadMiddle = .14f;                      // above its bone

    float _DamageMultipliarOnManualTarget;
    bool canHitManualTarget, firstShot = true, strays, reloading;

    /// <summary>Shots since the last reload.</summary>
    public int CurrentBullet { get; private set; }

    SceneObject Muzzle => (_enemyWeapon == _autoAssigner?.Pistol ? _autoAssigner?.PistolTip : _autoAssigner?.RifleTip) ?? Object;

    /// <summary>-1 gives back its own.</summary>
    public void SetManualTargetDamageMultipliar(float factor) => _DamageMultipliarOnManualTarget = factor == -1 ? damageMultipliarOnManualTarget : factor;

    public void Fire()
    {
        if (!Hub.InFight || _isDead || reloading || StopCharacterMove || Player.TheyAreSurprised) return;
        // A friend needs a target, and one without an EnemyController is fired at only with
        // keepShootingDeadTarget.
        if (Friendly && (!canShoot || manualShootTarget == null || manualTargetEnemyController == null && !keepShootingDeadTarget)) return;
        ReloadGun();
        Hub.HearShot();
        // Next(100) gives 0 to 99, so a HitChance of 25 succeeds on 0 to 24. The first shot skips
        // the roll.
        canHitManualTarget = firstShot || HitChance > Chance.Source.Next(100);
        (firstShot, strays) = (false, !Player._canShootable);
        BulletSpawnAndSetTarget();

        if (manualTargetEnemyController is { } enemy)
        {
            // The branch is taken even when these tests fail, so a shot withheld from this target
            // doesn't turn on the player.
            if (enemy != null && !Player.LastBulletMoving && (!enemy._isDead || keepShootingDeadTarget)) ShootAt(enemy.Head, (way, at, damage) => enemy.GetDamage(way, at, damage));
        }
        else if (manualTargetHostageController is { } hostage)
        {
            if (hostage != null && (!hostage._isDead || keepShootingDeadTarget)) ShootAt(hostage.headBone, hostage.GetDamage);
        }
        else if (!Friendly && Physics.Line(Muzzle.Position, Player._mainCamera.Position, _HitEffectMask) == null) Player.GetDamageFromEnemy(Object, _damage);
    }

    void ShootAt(SceneObject head, Action<Vector3, Vector3, int> hurt)
    {
        var way = head.ToWorld(new(0, HeadMiddle, 0)) - Muzzle.Position;
        // The ray ends at the aimed point, and must meet something on ManualTargetHitMask before
        // damage is passed on. The cast drops fractions: .1 of 25 is 2.
        if (canHitManualTarget && Physics.Ray(Muzzle.Position, way, way.Length(), ManualTargetHitMask) is { } hit)
            hurt(Vector3.Normalize(way), hit.Point, (int)(_DamageMultipliarOnManualTarget * _damage));
    }

    void ReloadGun()
    {
        // With a limit of 12 the twelfth call resets the count and sets reloading, but Fire has
        // passed its check by then, so that shot still goes off; later ones wait for Reloaded.
        if (++CurrentBullet < MaxBulletForEnemy) return;
        CurrentBullet = 0;
        reloading = true;
        _animator.Trigger("Reload");
        Call(Reloaded, reloadTime);
    }

    void Reloaded() => reloading = false;

    /// <summary>A shot for show: it hurts nobody.</summary>
    public void BulletSpawnAndSetTarget() => Run(Tracer());

    /// <summary>What is seen and heard of a shot, once everybody stands where this frame puts them.</summary>
    IEnumerator<Wait> Tracer()
    {
        yield return Wait.EndOfFrame;
        if (Friendly && manualShootTarget == null) yield break;
        FindNextTarget();
        var from = Muzzle.Position;
        var part = Chance.Pick(Player._shootingPoints);
        var aim = strays ? BWK_Math.RandomPointInCircle(part, .6f, 0, 360) : part.Position;
        if (TargetHead is { } head)
        {
            if (head == null || Player.LastBulletMoving) yield break;
            aim = canHitManualTarget ? BWK_Math.RandomPointInCircle(head, .25f, 0, 360) : BWK_Math.RandomPointInCircle(head, 1, 20, 360);
        }
        else if (Physics.Line(from, Player._mainCamera.Position, _HitEffectMask) != null) yield break;

        FireSound?.Play(Object);
        Show(MuzzleEffectForGun, from, Muzzle.Rotation)?.Parent = Muzzle;
        var way = Vector3.Normalize(aim - from);
        var hit = Physics.Ray(from, way, 200, _HitEffectMask);
        if (hit is { } there) Player.MarkOn(there, way, EnemyShotEffect);
        // The way has length 1, so a bullet that meets nothing within 200 flies 60 from the
        // muzzle.
        Show(EnemyBullet, from, Angles.Look(way))?.Get<EnemyBullet>()?.MoveBulletTo(hit?.Point ?? from + way * 60);
    }
}
