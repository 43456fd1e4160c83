namespace Brindle.Game;

// Bullets, reloads and automatic fire. The gun itself keeps the magazine; here is what follows from it.
public sealed partial class PlayerManager
{
    static readonly Color few = new(1, .36f, .29f);

    /// <summary>His own practice; weapons are quicker or slower themselves.</summary>
    public float ReloadSpeedMultipliar = 1;

    /// <summary>For who holds the button since he raised the gun: from the moment a target is in sight until it fires. And what such bullets are worth.</summary>
    public float AutoFireStartDelayTime = .4f, autoFireDamageDebuff = .3f;

    readonly List<Action> OnRelaodEndAction = [];
    bool OutOfAmmoOnce;
    Tween? reloadRing, pulse;

    public int CurrentBulletNumber { get; private set; }
    public bool Reloading { get; private set; }
    public bool IsAutoFire { get; private set; }

    /// <summary>He holds the button, and a target is in sight.</summary>
    public bool currentlyAutoFiring { get; private set; }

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
        pulse?.Kill();
        text.Object.LocalScale = Vector3.One;
        if (scarce) pulse = text.Object.ScaleTo(new(1.3f), .1f).With(Ease.BackOut).Repeat(2, Loops.BackAndForth);
    }

    // ---- Fire

    /// <summary>The trigger is pulled, or let go.</summary>
    public void ShotStart(bool shot) => ShotEvent.Raise(shot);

    public void StopFiring()
    {
        currentlyAutoFiring = false;
        Cancel(PullTrigger);
        ShotStart(false);
    }

    /// <summary>What the player chose for rifles.</summary>
    static bool WantsBursts
    {
        get => Preferences.GetInt("AutoFireSelected", 1) == 1;
        set => Preferences.SetInt("AutoFireSelected", value ? 1 : 0);
    }

    /// <summary>The gun tells whether it can go on firing.</summary>
    public void IsGunAuto(bool able) => SetGunAuto(able && WantsBursts && !BeginsWithSingleShots);

    public void ChooseFireMode(bool automatic)
    {
        if (CurrentWeaponOnFPSHand == null) return;
        BeginsWithSingleShots = false;
        if (currentGunType == PlayerGunType.Rifles) WantsBursts = automatic;
        SetGunAuto(automatic);
    }

    public void SetGunAuto(bool automatic)
    {
        if (automatic != IsAutoFire) StopFiring();
        SetGunAutoEvent.Raise(automatic);
        IsAutoFire = automatic;
        WeighBullets();
    }

    /// <summary>Again after whatever changes the weapon or how it fires.</summary>
    void WeighBullets()
    {
        if (CurrentWeaponOnFPSHand is { } weapon) weapon.Damage = IsAutoFire ? (int)(weapon.defaultDamage * autoFireDamageDebuff) : weapon.defaultDamage;
    }

    void AutoFire(bool target)
    {
        target &= Pressing;
        if (!IsAutoFire || !IsZoomedIn || target == currentlyAutoFiring) return;
        currentlyAutoFiring = target;
        if (target) Call(PullTrigger, AutoFireStartDelayTime);
        else Cancel(PullTrigger);
    }

    void PullTrigger() => ShotStart(true);

    // ---- Reload

    public void ForceReload()
    {
        if (!Reloading && CurrentBulletNumber != CurrentWeaponOnFPSHand?.MaxBulletNumber) ForceReloadEvent.Raise();
    }

    public void ReloadStart(float seconds)
    {
        if (isLastBulletFired) return;
        SetArmIk(0, true);
        Reloading = true;
        Play(ReloadSound);
        var speed = ReloadSpeedMultipliar * (CurrentWeaponOnFPSHand?.ReloadSpeed ?? 1) * More(skill => skill.ReloadSpeed);
        SetReloadSpeedMultipliarEvent.Raise(speed);
        _animator?.Set("ReloadSpeedMultipliar", speed);
        _animator?.Trigger(currentGunType == PlayerGunType.Pistols ? "ReloadPistol" : "ReloadRifle");
        reloadRing?.Kill();
        reloadRing = Screens.ReloadImageBar.FillTo(1, seconds / speed).From(0).With(Ease.Linear);
    }

    public void ReloadEnd()
    {
        if (!Reloading) return;
        Reloading = false;
        reloadRing?.Kill();
        Screens.ReloadImageBar.Fill = 0;
        SetArmIk(1, true);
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

    // ---- For levels with few bullets

    public void OutOfAmmo()
    {
        if (OutOfAmmoOnce) return;
        OutOfAmmoOnce = true;
        Hub.SendMessageTitle("Out Of Ammo", false, 1);
        Run(FailForAmmo());
    }

    static IEnumerator<Wait> FailForAmmo()
    {
        yield return 2;
        Hub.LevelFailed("Out Of Ammo");
    }
}
