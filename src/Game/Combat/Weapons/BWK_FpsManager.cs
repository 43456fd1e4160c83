namespace Brindle.Game;

/// <summary>The player's hands with whatever gun they hold. Requests come in as operations, news go out as events.</summary>
[Order(-10)]
public sealed class BWK_FpsManager : Component
{
    public Animator animator;
    public BWK_CameraShake? CamShake;

    /// <summary>Guns are put below it.</summary>
    public SceneObject SpawnPoint;

    /// <summary>After a reload that was cut short, until the gun is ready.</summary>
    public float forceReloadDelayDuration = .2f;

    // ---- News
    public EventList<bool> OnFpsActiveEvent, OnReloadStart, OnReloadEnd;

    /// <summary>One shot was fired.</summary>
    public EventList<bool> ShotReturn;

    /// <summary>How many bullets are left.</summary>
    public EventList<int> ShotReturnInfos;

    /// <summary>The gun's kind, its muzzle, its bullets and the size of its magazine.</summary>
    public EventList<int, SceneObject, int, int> InitEvent;
    public EventList<bool> isAutoShootInfoEvent;

    readonly List<Action<BWK_FpsGun>> whenFPSGunAssigned = [];

    public BWK_FpsGun? bwk_FpsGun { get; private set; }

    public void Shot(bool isShot) => bwk_FpsGun?.Shot(isShot);
    public void Reload() => bwk_FpsGun?.Reload();
    public void ForceCompleteReload() => bwk_FpsGun?.ForceCompleteReload();
    public void SetVCam(VirtualCamera camera) => CamShake?.SetVCam(camera);

    public void FpsAnimActive(bool active)
    {
        animator.Set("Active", active);
        OnFpsActiveEvent.Raise(active);
    }

    // ---- Settings, which may come before the gun

    public void SetMagazineCapacity(int capacity) => With(gun => gun.SetMagazine(capacity));
    public void SetReloadAnimationSpeedMultipliar(float speed) => With(gun => gun.reloadSpeedMultipliar = speed);
    public void SetAutoShooting(bool automatic) => With(gun => gun.autoShooting = automatic);
    public void RequestAutoShootInfo() => With(gun => isAutoShootInfoEvent.Raise(gun.CanFireByItself));

    void With(Action<BWK_FpsGun> setting)
    {
        if (bwk_FpsGun != null) setting(bwk_FpsGun);
        else whenFPSGunAssigned.Add(setting);
    }

    internal void Take(BWK_FpsGun gun)
    {
        bwk_FpsGun = gun;
        foreach (var setting in whenFPSGunAssigned.ToArray()) setting(gun);
        whenFPSGunAssigned.Clear();
    }
}
