namespace Brindle.Game;

/// <summary>A gun in the player's hands: its magazine, its pace, and its reload.</summary>
public sealed class BWK_FpsGun : Component
{
    /// <summary>How it kicks.</summary>
    public enum FpsGunShotType { PistolMid, PistolHard, AutoMid, AutoHard }

    const float Raising = .3f;                          // seconds until the hand is at the magazine

    public int MagazineCount = 12;
    public FpsGunShotType fpsGunShotType;
    public bool CanFireByItself;

    /// <summary>Seconds between two shots.</summary>
    public float BulletShotRate = .12f;
    public float ReloadSeconds = 1.7f;
    public SceneObject TipTransform;
    public float CameraShakeIntensity = .6f, CameraShakeTime = .12f;

    /// <summary>2 is twice as fast.</summary>
    public float reloadSpeedMultipliar { get; set; } = 1;
    public bool autoShooting { get; set; }
    public int CurrentBulletCount { get; private set; }
    public bool isReloading => reload is { Done: false };

    BWK_FpsManager? hands;
    Routine? reload;
    bool held;
    double ready;                                       // when the next shot may follow

    bool Kicks => fpsGunShotType is FpsGunShotType.PistolHard or FpsGunShotType.AutoHard;

    protected override void OnStarted()
    {
        hands = Object.GetAbove<BWK_FpsManager>();
        if (hands == null)
        {
            Log.Error("You need to assign BWK_FpsManager to parent object.");
            return;
        }
        CurrentBulletCount = MagazineCount;
        hands.Take(this);
        Tell();
    }

    void Tell() => hands!.InitEvent.Raise(fpsGunShotType is FpsGunShotType.AutoMid or FpsGunShotType.AutoHard ? 2 : 1, TipTransform, CurrentBulletCount, MagazineCount);

    public void SetMagazine(int capacity)
    {
        MagazineCount = CurrentBulletCount = capacity;
        if (hands != null) Tell();
    }

    /// <summary>The trigger is pulled or let go. A single shot follows each pull, automatic fire goes on until it is let go.</summary>
    public void Shot(bool isShot)
    {
        held = isShot && autoShooting;
        if (isShot && Time.Now >= ready) Fire();
    }

    protected override void OnFrame()
    {
        if (held && autoShooting && Time.Now >= ready) Fire();
    }

    void Fire()
    {
        if (hands == null || isReloading) return;
        if (CurrentBulletCount > 0)
        {
            ready = Math.Max(ready + BulletShotRate, Time.Now + BulletShotRate - Time.Delta);
            CurrentBulletCount--;
            hands.animator.Trigger(Kicks ? "PistolHard" : "PistolMid");
            hands.ShotReturn.Raise(true);
            hands.ShotReturnInfos.Raise(CurrentBulletCount);
            hands.CamShake?.ShakeCamera(CameraShakeIntensity, CameraShakeTime);
        }
        if (CurrentBulletCount == 0) Reload();
    }

    public void Reload()
    {
        if (hands == null || isReloading || CurrentBulletCount == MagazineCount) return;
        reload = hands.Run(Reloading(hands));
    }

    IEnumerator<Wait> Reloading(BWK_FpsManager hands)
    {
        hands.OnReloadStart.Raise(true);
        hands.animator.Set("ReloadSpeed", reloadSpeedMultipliar);
        hands.animator.Set("Reload", true);
        yield return Raising;
        hands.animator.Set("Reload", false);
        yield return MathF.Max(ReloadSeconds / reloadSpeedMultipliar - Raising, 0);
        Fill(hands);
    }

    /// <summary>Another gun is wanted: the reload is over at once.</summary>
    public void ForceCompleteReload()
    {
        if (!isReloading || hands == null) return;
        reload!.Stop();
        hands.animator.Set("Reload", false);
        reload = hands.Run(Completing(hands));
    }

    IEnumerator<Wait> Completing(BWK_FpsManager hands)
    {
        yield return hands.forceReloadDelayDuration;
        Fill(hands);
    }

    void Fill(BWK_FpsManager hands)
    {
        CurrentBulletCount = MagazineCount;
        reload?.Stop();
        hands.OnReloadEnd.Raise(false);
        hands.ShotReturnInfos.Raise(CurrentBulletCount);
    }
}
