namespace Brindle.Game;

// Leaning out to aim, and back into cover.
public sealed partial class PlayerManager
{
    const float ScopeFade = .2f, SightLength = 100;
    static readonly Color onTarget = new(1, 0, 0);

    /// <summary>How long the aim stays after the trigger was let go.</summary>
    public float ZoomOutDelayTime = .3f;

    bool isEnemyInSight;

    public bool IsZoomedIn { get; private set; }

    /// <summary>The aim or fire button is held.</summary>
    public bool Pressing { get; set; }

    /// <summary>He can't leave the aim.</summary>
    public bool ZoomInputDisable { get; private set; }

    VirtualCamera? CurrentFpsCamera;

    bool LooksThroughScope => currentGunType == PlayerGunType.Snipers || CurrentPlayerTrigger is { ChangeWeaponTo: PlayerTrigger.ChangeWeaponType.Snipers };
    bool InCover => CurrentPlayerTrigger is { } here && (here.Cover || here.Knife || here.Vehicle);

    public void SetPressing(bool pressing) => Pressing = pressing;
    public void SetZoomInputDisable(bool disabled) => ZoomInputDisable = disabled;

    public void AssignCurrentFpsCamFunc(VirtualCamera camera)
    {
        CurrentFpsCamera = camera;
        AssignCurrentFpsCam.Raise(camera);
    }

    public void ZoomIn()
    {
        if (IsZoomedIn || _health.isDead || CurrentPlayerTrigger is not { IsPlayerExit: false } here || Hub.IsInCheckPoint) return;
        IsZoomedIn = true;
        here.ZoomInFunc();
        _cameraBrain.Blend = Hub.CameraZoomTransitionTime;
        SetTimerStarter(true);
        Call(nameof(BreathStartFunc), Hub.CoverTime);
        Play(BreathStartSound);
        _animator?.Set("Target", true);
        if (InCover) Screens._FocusButtonGO.Object.Active = false;
        Screens._playerHealthBarRoot.Active = true;
        SetFPSStatusFunc(true);
        _mainCamera.Sees = ZoomLayer;
        Screens.WhiteDot.Object.Active = false;
        Screens.TargetImage.Object.Active = true;
        ShowCounters(false);
        Screens.ZoomOutButton.Active = !IsSlowMotionActive;
        Screens.TargetImage.Color = Screens.TargetImage.Color with { A = LooksThroughScope ? 0 : 1 };
        if (LooksThroughScope) Play(SniperScope);
        FadeScope(LooksThroughScope ? Screens.FocusSniperColor.A : Screens.FocusColor.A);
    }

    void FadeScope(float alpha)
    {
        if (LooksThroughScope) Screens.FocusSniperImage.Object.Active = true;
        (LooksThroughScope ? Screens.FocusSniperImage : Screens.FocusImage).FadeTo(alpha, ScopeFade);
    }

    void ShowCounters(bool shown)
    {
        Screens.TopStarsRoot.Active = shown && Hub.StarSystemOn;
        Screens.TimerRoot.Active = shown && Hub.TimerOn;
        Screens.KillNumberRoot.Active = shown && !Hub.hideKillNumbers;
    }

    void BreathStartFunc()
    {
        if (!isLastBulletFired) Play(BreathSound);
    }

    public void SetFPSStatusFunc(bool aiming)
    {
        FpsHandsRoot.Active = aiming && !LooksThroughScope;
        SetFPSStatus.Raise(aiming);
    }

    public void ZoomOutDelay()
    {
        if (!ZoomInputDisable) Call(nameof(ZoomOut), ZoomOutDelayTime);
    }

    public void CancelZoomOut()
    {
        if (!ZoomInputDisable) Cancel(nameof(ZoomOut));
    }

    public void ZoomOut()
    {
        if (!LeaveAim()) return;
        if (InCover && !_health.isDead) Screens._FocusButtonGO.Object.Active = true;
        Screens.WhiteDot.Object.Active = true;
        if (!Tutorial) ShowCounters(true);
        else Hub.DisableHoldToAimOnTutorial();
    }

    /// <summary>He is called away: there is nothing to aim at until he gets somewhere.</summary>
    public void ZoomOutForced()
    {
        if (!LeaveAim()) return;
        Screens._FocusButtonGO.Object.Active = false;
        Screens.WhiteDot.Object.Active = false;
        ShowCounters(true);
    }

    bool LeaveAim()
    {
        if (!IsZoomedIn || LastBulletMoving) return false;
        IsZoomedIn = false;
        Cancel(nameof(ZoomOut));
        Cancel(nameof(BreathStartFunc));
        CurrentPlayerTrigger?.ZoomOutFunc();
        _animator?.Set("Target", false);
        ShotStart(false);
        currentlyAutoFiring = false;
        Screens.ZoomOutButton.Active = false;
        Screens.TargetImage.Object.Active = false;
        Screens._playerHealthBarRoot.Active = false;
        SetFPSStatusFunc(false);
        FadeScope(Screens.NormalColor.A);
        SetTimerStarter(false);
        ChangeLayers(true);
        return true;
    }

    public void ChangeLayers(bool gameplay) => _mainCamera.Sees = gameplay ? GamePlayLayer : ZoomLayer;

    /// <summary>The crosshair tells what a shot would meet.</summary>
    void RayCastRedDotAndAutoFire()
    {
        var seen = Physics.Ray(_mainCamera.Position, _mainCamera.Object.Forward, SightLength, RedDotLayer);
        var target = seen is { Tag: "EnemyCollider" or "EnemyHead" or "EnemyColliderLeg" or "EnemyVehicle" or "ExplosiveBarrel" or "PVPTargetDummy" or "TrainingTarget" }
            && seen.Value.Object.GetAbove<EnemyController>() is not { _isDead: true };
        EnemyInSight(target);
        AutoFire(target);
    }

    void EnemyInSight(bool target)
    {
        if (isEnemyInSight == target) return;
        isEnemyInSight = target;
        Paint(target ? onTarget : Color.White);
        if (!Hub.autoZoomIn || CurrentPlayerTrigger is not { } here) return;
        foreach (var camera in (ReadOnlySpan<VirtualCamera>)[here.CoverCamera, here.RifleCamera])
        {
            var view = camera;
            view.Tween(() => view.FieldOfView, value => view.FieldOfView = value, target ? 50 : 60, .5f);
        }
    }

    static void Paint(Color color)
    {
        Screens.TargetImageDot.Color = color;
        Screens.WhiteDot.Color = color;
    }
}
