namespace Brindle.Game;

// Leaning out to aim, and back into cover.
public sealed partial class PlayerManager
{
    const float ScopeFade = .2f, SightLength = 100;
    static readonly Color onTarget = new(1, 0, 0);

    /// <summary>How long the aim stays after the trigger was let go.</summary>
    public float ZoomOutDelayTime = .3f;

    readonly List<Tween> autoZoomTweens = [];
    bool isEnemyInSight;

    public bool IsZoomedIn { get; private set; }

    /// <summary>The aim or fire button is held.</summary>
    public bool Pressing { get; set; }

    /// <summary>Letting the trigger go doesn't end the aim.</summary>
    public bool ZoomInputDisable { get; private set; }
    public VirtualCamera? CurrentFpsCamera { get; private set; }

    bool LooksThroughScope => currentGunType == PlayerGunType.Snipers || CurrentPlayerTrigger is { ChangeWeaponTo: PlayerTrigger.ChangeWeaponType.Snipers };
    bool MayAimAgain => CurrentPlayerTrigger is { Cover: true } or { Knife: true } or { Vehicle: true };

    public void SetPressing(bool pressing) => Pressing = pressing;
    public void SetZoomInputDisable(bool disabled) => ZoomInputDisable = disabled;

    public void AssignCurrentFpsCamFunc(VirtualCamera camera)
    {
        CurrentFpsCamera = camera;
        AssignCurrentFpsCam.Raise(camera);
    }

    public void SetFPSStatusFunc(bool aiming) => SetFPSStatus.Raise(aiming);

    // ---- Out

    public void ZoomIn()
    {
        if (IsZoomedIn || _health.isDead || CurrentPlayerTrigger is not { IsPlayerExit: false } here || Hub.IsInCheckPoint) return;
        IsZoomedIn = true;
        here.ZoomInFunc();
        _cameraBrain.Blend = Hub.CameraZoomTransitionTime;
        SetTimerStarter(true);
        Call(nameof(BreathStartFunc), CoverTime);
        Play(BreathStartSound);
        _animator?.Set("Target", true);
        if (MayAimAgain) Screens._FocusButtonGO.Object.Active = false;
        Screens._playerHealthBarRoot.Active = true;
        SetFPSStatusFunc(true);
        _mainCamera.Sees = LooksThroughScope ? ZoomLayer & ~Layers.Of(FpsHandPos.Layer) : ZoomLayer;
        Screens.WhiteDot.Object.Active = false;
        Screens.TargetImage.Object.Active = true;
        ShowCounters(false);
        Screens.ZoomOutButton.Active = !IsSlowMotionActive;
        Screens.TargetImage.Color = Screens.TargetImage.Color with { A = LooksThroughScope ? 0 : 1 };
        if (LooksThroughScope)
        {
            Play(SniperScope);
            Screens.FocusSniperImage.Object.Active = true;
        }
        (LooksThroughScope ? Screens.FocusSniperImage : Screens.FocusImage).FadeTo((LooksThroughScope ? Screens.FocusSniperColor : Screens.FocusColor).A, ScopeFade);
    }

    void BreathStartFunc()
    {
        if (!isLastBulletFired) Play(BreathSound);
    }

    static void ShowCounters(bool shown)
    {
        Screens.TopStarsRoot.Active = shown && Hub.HasStars;
        Screens.TimerRoot.Active = shown && Hub.HasClock;
        Screens.KillNumberRoot.Active = shown && !Hub.hideKillNumbers;
    }

    // ---- Back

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
        if (MayAimAgain) Screens._FocusButtonGO.Object.Active = true;
        Screens.WhiteDot.Object.Active = true;
        if (Tutorial) Hub.DisableHoldToAimOnTutorial();
        else ShowCounters(true);
    }

    /// <summary>He is called away: there is nothing to aim at until he gets somewhere.</summary>
    public void ZoomOutForced()
    {
        if (!LeaveAim()) return;
        Screens._FocusButtonGO.Object.Active = false;
        Screens.WhiteDot.Object.Active = false;
        if (!Tutorial) ShowCounters(true);
    }

    bool LeaveAim()
    {
        if (!IsZoomedIn || LastBulletMoving) return false;
        IsZoomedIn = false;
        Cancel(nameof(ZoomOut));
        Cancel(nameof(BreathStartFunc));
        CurrentPlayerTrigger?.ZoomOutFunc();
        _animator?.Set("Target", false);
        StopFiring();
        Screens.ZoomOutButton.Active = false;
        Screens._playerHealthBarRoot.Active = false;
        SetFPSStatusFunc(false);
        foreach (var scope in (ReadOnlySpan<Image>)[Screens.FocusSniperImage, Screens.FocusImage]) scope.FadeTo(Screens.NormalColor.A, ScopeFade);
        ClearAim();
        ChangeLayers(true);
        return true;
    }

    /// <summary>As it is while he isn't aiming.</summary>
    void ClearAim()
    {
        Screens.TargetImage.Object.Active = false;
        SetTimerStarter(false);
        PaintDots(Color.White);
    }

    public void ChangeLayers(bool gameplay) => _mainCamera.Sees = gameplay ? GamePlayLayer : ZoomLayer;

    // ---- What is ahead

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
        PaintDots(target ? onTarget : Color.White);
        if (!Hub.autoZoomIn || CurrentPlayerTrigger is not { } here) return;
        foreach (var tween in autoZoomTweens) tween.Kill();
        autoZoomTweens.Clear();
        foreach (var camera in (VirtualCamera[])[here.CoverCamera, here.RifleCamera])
            autoZoomTweens.Add(camera.Tween(() => camera.FieldOfView, value => camera.FieldOfView = value, target ? 50 : 60, .5f));
    }

    static void PaintDots(Color color) => Screens.TargetImageDot.Color = Screens.WhiteDot.Color = color;
}
