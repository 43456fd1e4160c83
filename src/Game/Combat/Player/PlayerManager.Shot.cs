using QuillmoorGames;
namespace Brindle.Game;

// A shot, and what it meets. Hits on people have a file of their own.
public sealed partial class PlayerManager
{
    /// <summary>Where a bullet strikes: by what the surface is made of, and for all others.</summary>
    public Dictionary<string, Template> SurfaceEffects = [];
    public Template? DecalEffect;

    /// <summary>The mark that stays there: on all, and on what has one of its own.</summary>
    public Template? DecalEffectOnGroundPrefab;
    public Dictionary<string, Template> SurfaceMarks = [];

    /// <summary>Raised for what is heard of his bullets, unless they meet somebody: from where to where, and from how many metres.</summary>
    public static EventList<Vector3, Vector3, float> BulletHeard = new();

    public Template? PlayerBullet, MuzzleEffect, MuzzleEffect2, ShellEffect, EnemyVehicleHitVFX;

    const float Range = 400;                            // metres, from which one still sees a splash
    const float PassingBy = 2, Shatter = 4;             // metres from which one hears a bullet, and a pane
    const float Before = .5f, Behind = 1.5f;            // metres from a collider to what is drawn there

    SceneObject? CurrentWeaponTipPoint, spawnedVehicleHitEffect;

    int Damage => (int)((CurrentWeaponOnFPSHand?.Damage ?? 0) * More(skill => skill.Damage));

    /// <summary>The gun has fired: the bullet flies where the camera looks.</summary>
    public void Shot()
    {
        if (!IsZoomedIn || isLastBulletFired || Reloading) return;
        if (Tutorial) Hub.DisableHoldToAimOnTutorial();
        Hub.HearShot();
        if (_AutoAlarmAfterFirstShot && !IsAlarmStarted)
        {
            IsAlarmStarted = true;
            GoBodyAndSuprise.TriggerAlarmStartedEvent();
        }
        if (CurrentWeaponTipPoint is { } tip && !LooksThroughScope) PoolerCenter.Show(MuzzleEffect2, tip.Position, tip.Rotation)?.Parent = tip;
        ThrowShell();
        RayCastForShot(_mainCamera.Position, _mainCamera.Object.Forward);
        CurrentWeaponOnFPSHand?.Shot();
        Vibrator.Vibrate(VibrationType.Medium);
    }

    void RayCastForShot(Vector3 from, Vector3 direction)
    {
        _TotalShot++;
        var met = Physics.Ray(from, direction, layers: ShootingLayer);
        if (Water.Meets(from, met?.Point ?? from + direction * Range) is { } surface)
        {
            BulletSpawnAndSetTarget(surface);
            PoolerCenter.Show(SurfaceEffects.GetValueOrDefault(nameof(Substance.Water)), surface, Angles.Look(Vector3.UnitY));
            met = null;
        }
        if (met is not { } hit)
        {
            BulletHeard.Raise(from, from + direction * Range, PassingBy);
            _TotalMiss++;
            return;
        }
        BulletSpawnAndSetTarget(hit.Point);
        Strike(hit, direction);
    }

    void Strike(in Hit hit, Vector3 direction)
    {
        switch (hit.Tag)
        {
            case "TrainingTarget" or "Camera":
                HitTarget(hit);
                break;
            case "EnemyCollider" or "EnemyColliderLeg" when hit.Object.GetAbove<EnemyController>() is { } enemy:
                HitBody(enemy, hit);
                break;
            case "EnemyHead" when hit.Object.GetAbove<EnemyController>() is { } enemy:
                HitHead(enemy, hit);
                break;
            case "Hostage" when hit.Object.GetAbove<HostageController>() is { } hostage:
                hostage.GetDamage(direction, hit.Point, hostage._health.Max / 10);
                break;
            case "EnemyVehicle" when hit.Object.GetAbove<BWK_Health>() is { } vehicle:
                vehicle.HealthDecrease(Damage);
                if (vehicle.HealthAi <= 0) EnemyVehicleHitEffect(hit.Object);
                break;
            case "ExplosiveBarrel" when hit.Object.GetAbove<ExplosiveBarrel>() is { } barrel:
                HitBarrel(barrel, hit);
                break;
            case "PVPTargetDummy" when hit.Object.GetAbove<IFallingTarget>() is { } dummy:
                HitDummy(dummy, hit);
                break;
            case "BreakableGlass" when hit.Object.GetAbove<BreakableGlass>() is { } glass:
                glass.Break(hit.Point, direction);
                BulletHeard.Raise(hit.Point, hit.Point, Shatter);
                RayCastForShot(hit.Point, direction);
                break;
            default:
                DecalEffectOnGround(hit);
                _TotalMiss++;
                break;
        }
    }

    /// <summary>It counts like a kill when it breaks.</summary>
    void HitTarget(in Hit hit)
    {
        DecalEffectOnGround(hit);
        if (hit.Object.GetAbove<BWK_Health>() is not { isDead: false } target) return;
        target.HealthDecrease(10);
        HitMarked.Raise(target.isDead);
        if (!target.isDead) return;
        _TotalKills++;
        if (Tutorial && _TotalKills >= _TotalEnemies) CompleteSoon();
    }

    void HitDummy(IFallingTarget dummy, in Hit hit)
    {
        dummy.HealthDecreased(Damage);
        HitMarked.Raise(dummy.fell);
        if (dummy.fell && dummy.IsHead(hit.Object)) CountHeadShot();
    }

    void HitBarrel(ExplosiveBarrel barrel, in Hit hit)
    {
        if (barrel.Get<BWK_Health>() is { } health) health.HealthDecrease(currentGunType == PlayerGunType.Snipers ? health.Max : health.Max / 3);
        barrel.OnHit(hit.Point, hit.Normal);
    }

    // ---- Effects

    /// <summary>Out of the port of the gun that one sees. On a vehicle it flies along.</summary>
    void ThrowShell()
    {
        if (LooksThroughScope || CurrentWeaponOnFPSHand?.Object.GetBelow<InHand>() is not { } gun) return;
        var shell = PoolerCenter.Show(ShellEffect, _mainCamera.FromHands(gun.Object.ToWorld(gun.Weapon.Port)), gun.Rotation);
        shell?.Parent = CurrentPlayerTrigger is { Vehicle: true } seat ? seat.Object : null;
        shell?.LocalScale = Vector3.One * _mainCamera.HandsShare * (currentGunType == PlayerGunType.Pistols ? .75f : .9f);
    }

    /// <summary>What flies off something when a bullet strikes it.</summary>
    Template? EffectOn(Substance substance) => SurfaceEffects.GetValueOrDefault($"{substance}") ?? DecalEffect;

    void DecalEffectOnGround(in Hit hit)
    {
        MarkOn(hit, Vector3.Normalize(hit.Point - _mainCamera.Position));
        BulletHeard.Raise(_mainCamera.Position, hit.Point, PassingBy);
    }

    /// <summary>Where a bullet strikes what is drawn of something, it leaves a mark that goes along with it.</summary>
    internal void MarkOn(in Hit hit, Vector3 way, Template? otherwise = null)
    {
        var struck = Struck.Meet(hit.Object, hit.Point - way * Before, hit.Point + way * Behind) ?? new(hit.Object, hit.Point, hit.Normal, Matter.Of(hit.Object));
        var turn = Angles.Look(struck.Normal);
        PoolerCenter.Show(EffectOn(struck.Substance) ?? otherwise, struck.Point, turn);
        PoolerCenter.Show(SurfaceMarks.GetValueOrDefault($"{struck.Substance}") ?? DecalEffectOnGroundPrefab, struck.Point, turn)?.Parent = struck.Object;
    }

    /// <summary>A flash for show, wherever content wants one.</summary>
    public void MuzzleEffectOnTheGun(Vector3 point, Vector3 normal) => PoolerCenter.Show(MuzzleEffect, point, Angles.Look(normal));

    void BulletSpawnAndSetTarget(Vector3 point)
    {
        if (CurrentWeaponTipPoint is { } tip) PoolerCenter.Show(PlayerBullet, tip.Position, Angles.Look(point - tip.Position))?.Get<EnemyBullet>()?.MoveBulletTo(point);
    }

    /// <summary>On a vehicle that is done for. There is one at a time.</summary>
    void EnemyVehicleHitEffect(SceneObject vehicle)
    {
        if (EnemyVehicleHitVFX == null) return;
        if (spawnedVehicleHitEffect is { } last && last != null) ShrinkAway(last, 0, .5f);
        spawnedVehicleHitEffect = EnemyVehicleHitVFX.Make(parent: vehicle);
        ShrinkAway(spawnedVehicleHitEffect, 5, 1);

        static void ShrinkAway(SceneObject effect, float after, float seconds) => effect.ScaleTo(Vector3.Zero, seconds).After(after).Then(() => effect.Destroy());
    }
}
