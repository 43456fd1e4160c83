namespace Brindle.Game;

/// <summary>A gun in the player's hands: its magazine, its pace and its reload. How it is reloaded is a clip of the hands, which also says how long that takes.</summary>
public sealed class BWK_FpsGun : Component
{
    /// <summary>How it kicks. The last two can fire by themselves.</summary>
    public enum FpsGunShotType { PistolMid, PistolHard, AutoMid, AutoHard }

    const float Patience = .3f;                         // seconds that a pull of the trigger waits for a bolt

    public FpsGunShotType fpsGunShotType;
    public int MagazineCount = 12;

    /// <summary>For whoever asks the gun; what its bullets do here is told by <see cref="WeaponOnHand"/>.</summary>
    public int _Damage = 30;

    /// <summary>Seconds between two shots of automatic fire.</summary>
    public float BulletShotRate = .3f;

    /// <summary>Seconds in which a bolt is worked after a single shot.</summary>
    public float BoltTime;

    /// <summary>Where bullets leave it.</summary>
    public SceneObject TipTransform;

    /// <summary>How a shot shakes the camera, in degrees and seconds.</summary>
    public float CameraShakeIntensity = 1, CameraShakeTime = .2f;

    BWK_FpsManager? hands;
    Routine? reload;
    bool held, pulled;
    double ready;                                       // for the next shot

    /// <summary>2 is twice as fast.</summary>
    public float reloadSpeedMultipliar { get; set; } = 1;
    public bool autoShooting { get; set; }
    public int CurrentBulletCount { get; private set; }
    public bool isReloading => reload is { Done: false };
    public bool IsAutomatic => fpsGunShotType >= FpsGunShotType.AutoMid;

    bool KicksHard => fpsGunShotType is FpsGunShotType.PistolHard or FpsGunShotType.AutoHard;

    protected override void OnStarted()
    {
        if (Get<InHand>() is { } look) TipTransform.LocalPosition = look.Weapon.Muzzle;
        hands = Object.GetAbove<BWK_FpsManager>();
        if (hands == null)
        {
            Log.Error("You need to assign BWK_FpsManager to parent object.");
            return;
        }
        CurrentBulletCount = MagazineCount;
        hands.Take(this);
        TellWhatItIs();
    }

    internal void TellWhatItIs() => hands?.InitEvent.Raise(IsAutomatic ? 2 : 1, TipTransform, CurrentBulletCount, MagazineCount);

    internal void SetMagazineCapacity(int bullets)
    {
        MagazineCount = CurrentBulletCount = bullets;
        TellWhatItIs();
    }

    // ---- Fire

    /// <summary>The trigger is pulled or let go. Each pull is a shot; automatic fire goes on until it is let go, and after a reload.</summary>
    public void Shot(bool isShot)
    {
        held = isShot;
        if (isShot) pulled = !isReloading && ready - Time.Now < Patience;
        FireIfWanted();
    }

    /// <summary>Nobody aims any more: what was still to be fired isn't.</summary>
    internal void Rest() => held = pulled = false;

    protected override void OnFrame() => FireIfWanted();

    /// <summary>In the frame that is nearest to the right time.</summary>
    void FireIfWanted()
    {
        if ((autoShooting ? held : pulled) && !isReloading && ready < Time.Now + Time.Delta / 2) Fire(hands);
    }

    void Fire(BWK_FpsManager? hands)
    {
        pulled = false;
        if (hands == null) return;
        if (CurrentBulletCount > 0)
        {
            var pause = autoShooting ? BulletShotRate : BoltTime;
            ready = ready > Time.Now - Time.Delta ? ready + pause : Time.Now + pause;               // keeps the beat at any frame rate
            hands.animator.Trigger(KicksHard ? "PistolHard" : "PistolMid");
            hands.ShotReturn.Raise(true);
            CurrentBulletCount--;
            hands.CamShake?.ShakeCamera(CameraShakeIntensity, CameraShakeTime);
        }
        if (CurrentBulletCount <= 0) Reload();
        hands.ShotReturnInfos.Raise(CurrentBulletCount);
    }

    // ---- Reload

    public void Reload()
    {
        if (hands != null && !isReloading) reload = Run(Reloading(hands));
    }

    IEnumerator<Wait> Reloading(BWK_FpsManager hands)
    {
        var seconds = hands.animator.SecondsOf("reload", until: hands.reloadInvokeAfterAnim ? null : "Loaded");
        hands.OnReloadStart.Raise(seconds);             // its answer may be another speed
        hands.animator.Set("ReloadSpeed", reloadSpeedMultipliar);
        hands.animator.Set("Reload", true);
        yield return seconds / reloadSpeedMultipliar;
        hands.animator.Set("Reload", false);
        Fill(hands);
    }

    /// <summary>Cuts a reload short, as when another gun is wanted.</summary>
    public void ForceCompleteReload()
    {
        if (!isReloading || hands == null) return;
        reload!.Stop();
        reload = Run(Completing(hands));
    }

    IEnumerator<Wait> Completing(BWK_FpsManager hands)
    {
        hands.animator.Set("Reload", false);
        var back = hands.forceReloadMoveDuration / (hands.forceReloadUseTimeScaleMultipliar ? reloadSpeedMultipliar : 1);
        hands.animator.Play("idle", back);
        yield return hands.forceReloadInvokeAfterAnim ? MathF.Max(back, hands.forceReloadDelayDuration) : hands.forceReloadDelayDuration;
        Fill(hands);
    }

    /// <summary>At once, whatever it was doing.</summary>
    public void Refill()
    {
        if (hands == null) return;
        hands.animator.Set("Reload", false);
        Fill(hands);
    }

    void Fill(BWK_FpsManager hands)
    {
        CurrentBulletCount = MagazineCount;
        reload?.Stop();                                 // over for those who are told now
        hands.ShotReturnInfos.Raise(CurrentBulletCount);
        hands.OnReloadEnd.Raise();
    }
}
