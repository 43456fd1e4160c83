namespace Brindle.Game;

// Bullets, reloads and automatic fire. The gun itself keeps the magazine; here is what follows from it.
public sealed partial class PlayerManager
{
    const string FireModeKey = "AutoFireSelected";
    static readonly Color few = new(1, .36f, .29f);

    public float BaseReloadSpeed = 1.7f, ReloadSpeedMultipliar = 1;

    /// <summary>From the moment a target is in sight until automatic fire begins, and what such bullets are worth.</summary>
    public float AutoFireStartDelayTime = .4f, autoFireDamageDebuff = .3f;

    readonly List<Action> OnRelaodEndAction = [];
    bool currentlyAutoFiring;
    Tween? reloadRing;

    public int CurrentBulletNumber { get; private set; }
    public bool Reloading { get; private set; }
    public bool IsAutoFire { get; private set; }

    // ---- The gun tells

    public void GetGunInfo(int gunType, SceneObject muzzle, int bullets, int magazine)
    {
        CurrentWeaponTipPoint = muzzle;
        CurrentWeaponOnFPSHand?.MaxBulletNumber = magazine;
        GetBulletInfo(bullets);
    }

    public void GetBulletInfo(int bullets)
    {
        CurrentBulletNumber = bullets;
        CheckBulletNumberAndPrintScreen();
    }

    public void CheckBulletNumberAndPrintScreen()
    {
        var text = Screens.ReloadText;
        text.Value = $"{CurrentBulletNumber}";
        var scarce = CurrentBulletNumber <= Math.Max((CurrentWeaponOnFPSHand?.MaxBulletNumber ?? 0) / 4, 1);
        text.Color = scarce ? few : Color.White;
        if (scarce) text.Object.ScaleTo(new(1.3f), .1f).With(Ease.BackOut).Then(() => text.Object.ScaleTo(Vector3.One, .1f).With(Ease.BackOut));
    }

    // ---- Fire

    public void ShotStart(bool shot) => ShotEvent.Raise(shot);

    /// <summary>The gun tells whether it can fire by itself; the player chose whether it shall.</summary>
    public void IsGunAuto(bool automatic) => Hub.SetGunAutoFire(automatic && Preferences.GetInt(FireModeKey, 1) == 1);

    public void SetGunAuto(bool automatic)
    {
        SetGunAutoEvent.Raise(automatic);
        IsAutoFire = automatic;
        if (CurrentWeaponOnFPSHand is { } weapon) weapon.Damage = automatic ? Math.Max((int)(weapon.defaultDamage * autoFireDamageDebuff), 1) : weapon.defaultDamage;
    }

    void AutoFire(bool target)
    {
        if (!IsAutoFire || !IsZoomedIn) return;
        if (target && !currentlyAutoFiring)
        {
            currentlyAutoFiring = true;
            Call(nameof(PullTrigger), AutoFireStartDelayTime);
        }
        else if (!target && currentlyAutoFiring)
        {
            currentlyAutoFiring = false;
            Cancel(nameof(PullTrigger));
            if (!Pressing) ShotStart(false);
        }
    }

    void PullTrigger() => ShotStart(true);

    // ---- Reload

    public void ForceReload()
    {
        if (!Reloading && CurrentBulletNumber != CurrentWeaponOnFPSHand?.MaxBulletNumber) ForceReloadEvent.Raise();
    }

    public void ReloadStart(bool started)
    {
        if (isLastBulletFired) return;
        Hub.ShowReloadButton(false);
        Reloading = true;
        Play(ReloadSound);
        SetReloadSpeedMultipliarEvent.Raise(ReloadSpeedMultipliar);
        _animator?.Set("ReloadSpeedMultipliar", ReloadSpeedMultipliar);
        _animator?.Trigger(currentGunType == PlayerGunType.Pistols ? "ReloadPistol" : "ReloadRifle");
        Screens.ReloadImage.Object.Active = true;
        reloadRing?.Kill();
        reloadRing = Screens.ReloadImageBar.FillTo(1, BaseReloadSpeed / ReloadSpeedMultipliar).From(0).With(Ease.Linear);
    }

    public void ReloadEnd(bool started)
    {
        Reloading = currentlyAutoFiring = false;
        reloadRing?.Kill();
        Screens.ReloadImageBar.Fill = 0;
        Screens.ReloadImage.Object.Active = false;
        var waiting = OnRelaodEndAction.ToArray();
        OnRelaodEndAction.Clear();
        foreach (var action in waiting) action();
    }

    /// <summary>Once, at the end of the next reload.</summary>
    public void DoSomethingAfterReloadEnd(Action action) => OnRelaodEndAction.Add(action);

    public void SetArmIk(float weight, bool animated)
    {
        if (_armIK is not { } arm) return;
        if (!animated) arm.PositionWeight = arm.RotationWeight = weight;
        else arm.Tween(() => arm.PositionWeight, value => arm.PositionWeight = arm.RotationWeight = value, weight, .5f);
    }
}
