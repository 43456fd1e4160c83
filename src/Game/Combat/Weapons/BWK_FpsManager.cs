namespace Brindle.Game;

/// <summary>
/// The player's own hands with whatever gun they hold. Requests come in as operations, news go out as events; it knows nothing of
/// what is shot at.
/// </summary>
[Order(-10)]
public sealed class BWK_FpsManager : Component
{
    public Animator animator;
    public BWK_CameraShake? CamShake;

    /// <summary>A gun that is handed over is put below it.</summary>
    public SceneObject SpawnPoint;

    /// <summary>A gun is ready only at the end of its reload's clip, not already when that calls "Loaded".</summary>
    public bool reloadInvokeAfterAnim;

    /// <summary>Of a reload that is cut short: seconds until the gun is ready, and in which the hands go back to it.</summary>
    public float forceReloadDelayDuration = .2f, forceReloadMoveDuration = .3f;

    /// <summary>It is ready only when the hands are back; they are as quick as with a whole reload.</summary>
    public bool forceReloadInvokeAfterAnim, forceReloadUseTimeScaleMultipliar;

    // ---- News
    public EventList<bool> OnFpsActiveEvent;

    /// <summary>With the seconds that it takes at a speed of 1.</summary>
    public EventList<float> OnReloadStart;
    public EventList OnReloadEnd;

    /// <summary>One shot was fired.</summary>
    public EventList<bool> ShotReturn;

    /// <summary>How many bullets are left.</summary>
    public EventList<int> ShotReturnInfos;

    /// <summary>1 for a gun that fires single shots and 2 for an automatic one, its muzzle, its bullets and the size of its magazine.</summary>
    public EventList<int, SceneObject, int, int> InitEvent;

    /// <summary>Whether the gun can go on firing.</summary>
    public EventList<bool> isAutoShootInfoEvent;

    readonly List<Action<BWK_FpsGun>> whenFPSGunAssigned = [];

    public BWK_FpsGun? bwk_FpsGun { get; private set; }

    public void Shot(bool isShot) => bwk_FpsGun?.Shot(isShot);
    public void Reload() => bwk_FpsGun?.Reload();
    public void Refill() => bwk_FpsGun?.Refill();
    public void ForceCompleteReload() => bwk_FpsGun?.ForceCompleteReload();
    public void SetVCam(VirtualCamera? camera) => CamShake?.SetVCam(camera);

    public void FpsAnimActive(bool active)
    {
        animator.Set("Active", active);
        if (!active) bwk_FpsGun?.Rest();
        OnFpsActiveEvent.Raise(active);
    }

    public void GetSpawnGun(SceneObject gun) => gun.StandBelow(SpawnPoint);

    // ---- Settings, which may come before the gun does

    public void SetGunDamage(int damage) => WhenReady(gun => gun._Damage = damage);
    public void SetMagazineCapacity(int bullets) => WhenReady(gun => gun.SetMagazineCapacity(bullets));
    public void SetReloadAnimationSpeedMultipliar(float speed) => WhenReady(gun => gun.reloadSpeedMultipliar = speed);
    public void SetAutoShooting(bool automatic) => WhenReady(gun => gun.autoShooting = automatic && gun.IsAutomatic);
    public void RequestAutoShootInfo() => WhenReady(gun => isAutoShootInfoEvent.Raise(gun.IsAutomatic));

    /// <summary>What the gun told when it came, once more.</summary>
    public void RequestGunInfo() => WhenReady(gun => gun.TellWhatItIs());

    void WhenReady(Action<BWK_FpsGun> setting)
    {
        if (bwk_FpsGun != null) setting(bwk_FpsGun);
        else whenFPSGunAssigned.Add(setting);
    }

    internal void Take(BWK_FpsGun gun)
    {
        bwk_FpsGun = gun;
        animator.Set("Reload", false);                  // of the one before, if that was going on
        foreach (var setting in whenFPSGunAssigned) setting(gun);
        whenFPSGunAssigned.Clear();
    }
}
