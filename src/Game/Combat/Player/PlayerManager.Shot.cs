using QuillmoorGames;
namespace Brindle.Game;

// A shot, and what it meets.
public sealed partial class PlayerManager
{
    public Template? DecalEffect, DecalEffectOnGroundPrefab, PlayerBullet, MuzzleEffect2;

    SceneObject? CurrentWeaponTipPoint;

    int Damage => CurrentWeaponOnFPSHand?.Damage ?? 0;

    /// <summary>The gun has fired: the bullet flies where the camera looks.</summary>
    public void Shot()
    {
        if (!IsZoomedIn || isLastBulletFired || Reloading) return;
        Hub.ShowReloadButton(true);
        if (_AutoAlarmAfterFirstShot && !IsAlarmStarted)
        {
            IsAlarmStarted = true;
            GoBodyAndSuprise.TriggerAlarmStartedEvent();
        }
        if (CurrentWeaponTipPoint is { } tip && Pooled(MuzzleEffect2) is { } flash)
        {
            (flash.Position, flash.Rotation) = (tip.Position, tip.Rotation);
            flash.Active = true;
        }
        RayCastForShot(_mainCamera.Position, _mainCamera.Object.Forward);
        CurrentWeaponOnFPSHand?.Shot();
        Vibrator.Vibrate(VibrationType.Medium);
        CheckBulletNumberAndPrintScreen();
    }

    void RayCastForShot(Vector3 from, Vector3 direction)
    {
        _TotalShot++;
        if (Physics.Ray(from, direction, layers: ShootingLayer) is not { } hit)
        {
            _TotalMiss++;
            BulletSpawnAndSetTarget(from + direction * 100);
            return;
        }
        BulletSpawnAndSetTarget(hit.Point);
        if (Resolve(hit, direction)) CheckCompletion();
    }

    /// <summary>False where the hit has its own way to end the level.</summary>
    bool Resolve(in Hit hit, Vector3 direction)
    {
        switch (hit.Tag)
        {
            case "TrainingTarget":
                HitTrainingTarget(hit);
                return false;
            case "EnemyCollider" or "EnemyColliderLeg" when hit.Object.GetAbove<EnemyController>() is { } enemy:
                HitBody(enemy, hit, leg: hit.Tag == "EnemyColliderLeg");
                break;
            case "EnemyHead" when hit.Object.GetAbove<EnemyController>() is { } enemy:
                HitHead(enemy, hit);
                break;
            case "Hostage" when hit.Object.GetAbove<HostageController>() is { } hostage:
                hostage.GetDamage(FindDirection(_mainCamera.Position, hit.Point), hit.Point, hostage._health.Max / 10);
                break;
            case "Camera" when hit.Object.GetAbove<BWK_Health>() is { isDead: false } camera:
                camera.HealthDecrease(10);
                if (camera.isDead) _TotalKills++;
                UpdateKillInfoUI();
                break;
            case "EnemyVehicle" when hit.Object.GetAbove<BWK_Health>() is { } vehicle:
                vehicle.HealthDecrease(Damage);
                UpdateKillInfoUI();
                break;
            case "ExplosiveBarrel" when hit.Object.GetAbove<ExplosiveBarrel>() is { } barrel:
                barrel.OnHit(hit.Point, hit.Normal);
                barrel.Get<BWK_Health>()?.HealthDecrease(BarrelDamage(barrel.Get<BWK_Health>()!.Max));
                break;
            case "BreakableGlass" when hit.Object.GetAbove<BreakableGlass>() is { } glass:
                glass.Break(hit.Point, FindDirection(_mainCamera.Position, hit.Point));
                RayCastForShot(hit.Point + direction * .02f, direction);
                return false;
            default:
                DecalEffectOnGround(hit);
                _TotalMiss++;
                break;
        }
        return true;
    }

    int BarrelDamage(int health) => currentGunType == PlayerGunType.Snipers ? health : health / 3 + 1;

    void HitTrainingTarget(in Hit hit)
    {
        DecalEffectOnGround(hit);
        if (hit.Object.GetAbove<BWK_Health>() is not { isDead: false } target) return;
        target.HealthDecrease(10);
        if (!target.isDead) return;
        _TotalKills++;
        UpdateKillInfoUI();
        if (_TotalKills >= _TotalEnemies) CompleteSoon();
    }

    // ---- Effects

    void DecalEffectOnGround(in Hit hit)
    {
        var turn = Angles.Look(hit.Normal);
        if (Pooled(DecalEffect) is { } dust)
        {
            (dust.Position, dust.Rotation) = (hit.Point, turn);
            dust.Active = true;
        }
        if (Pooled(DecalEffectOnGroundPrefab) is not { } hole) return;
        (hole.Position, hole.Rotation) = (hit.Point, turn);
        hole.Active = true;
        hole.Parent = hit.Object;
    }

    void BulletSpawnAndSetTarget(Vector3 point)
    {
        if (CurrentWeaponTipPoint is not { } tip || Pooled(PlayerBullet) is not { } bullet) return;
        (bullet.Position, bullet.Rotation) = (tip.Position, Angles.Look(point - tip.Position));
        bullet.Active = true;
        bullet.Get<EnemyBullet>()?.MoveBulletTo(point);
    }
}
