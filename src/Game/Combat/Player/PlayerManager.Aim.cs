namespace Brindle.Game;

// Leaning out to aim, and back into cover.
public sealed partial class PlayerManager
{
    const float SightLength = 100;

    /// <summary>Metres that his head is ahead of the camera. With less one sees his hands, as he does; with more one sees him.</summary>
    const float TooNear = 1.3f;
    static readonly Color onTarget = new(1, 0, 0);

    /// <summary>How long the aim stays after the trigger was let go.</summary>
    public float ZoomOutDelayTime = .3f;

    readonly List<Tween> autoZoomTweens = [];
    bool isEnemyInSight;
    Routine? change;                                    // of what the camera sees

    public bool IsZoomedIn { get; private set; }

    /// <summary>The aim or fire button is held.</summary>
    public bool Pressing { get; set; }

    /// <summary>Letting the trigger go doesn't end the aim.</summary>
    public bool ZoomInputDisable { get; private set; }
    public VirtualCamera? CurrentFpsCamera { get; private set; }

    public bool LooksThroughScope => currentGunType == PlayerGunType.Snipers || CurrentPlayerTrigger is { ChangeWeaponTo: PlayerTrigger.ChangeWeaponType.Snipers };

    /// <summary>The HUD offers it, and the mouse does it, exactly while this is so.</summary>
    public bool MayAim => Hub.InFight && !IsDead && (!allBeaten || HasSomethingToSee) && !isLastBulletFired && CurrentPlayerTrigger is { IsPlayerExit: false, OffersAim: true }
        && !Hub.MatchHoldsStill;                     // a match that hasn't begun, or is over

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
        if (IsZoomedIn || !MayAim || CurrentPlayerTrigger is not { } here) return;
        IsZoomedIn = true;
        LookOverSights(here);
        _cameraBrain.Blend = Hub.CameraZoomTransitionTime;
        SetTimerStarter(true);
        Call(BreathStartFunc, CoverTime);
        Play(BreathStartSound);
        _animator?.Set("Target", true);
        SetFPSStatusFunc(true);
    }

    /// <summary>Each kind of weapon has a view of its own.</summary>
    void LookOverSights(PlayerTrigger here)
    {
        here.ZoomInFunc();
        ChangeOnTheWay(LooksThroughScope ? ZoomLayer & ~Layers.Of(FpsHandPos.Layer) : ZoomLayer, near: true);
        Screens.TargetImage.Color = Screens.TargetImage.Color with { A = LooksThroughScope ? 0 : 1 };
        if (LooksThroughScope) Play(SniperScope);
    }

    void BreathStartFunc()
    {
        if (!isLastBulletFired) Play(BreathSound);
    }

    // ---- Back

    public void ZoomOutDelay()
    {
        if (!ZoomInputDisable) Call(ZoomOut, ZoomOutDelayTime);
    }

    /// <summary>The same for routines; who presses again by then goes on aiming.</summary>
    public IEnumerator<Wait> ZoomOutDelayCor()
    {
        yield return ZoomOutDelayTime;
        if (!Pressing) ZoomOut();
    }

    public void CancelZoomOut()
    {
        if (!ZoomInputDisable) Cancel(ZoomOut);
    }

    /// <summary>Nothing takes his eyes off the last bullet.</summary>
    public void ZoomOut()
    {
        if (!IsZoomedIn || LastBulletMoving) return;
        IsZoomedIn = false;
        knowsCover |= GoPointAndShot.IsEnemyShooting;
        if (Screens._attentionText.Active && TheyLook && !IsDead && TimesCovered < Learned) TimesCovered++;
        Cancel(ZoomOut);
        Cancel(BreathStartFunc);
        CurrentPlayerTrigger?.ZoomOutFunc();
        _animator?.Set("Target", false);
        StopFiring();
        SetFPSStatusFunc(false);
        ClearAim();
        ChangeOnTheWay(GamePlayLayer, near: false);
        if (Tutorial) Hub.DisableHoldToAimOnTutorial();
    }

    public void ZoomOutForced() => ZoomOut();

    /// <summary>The camera flies between his eyes and its place behind him.</summary>
    void ChangeOnTheWay(Layers sees, bool near)
    {
        change?.Stop();
        change = Run(Change());

        IEnumerator<Wait> Change()
        {
            yield return Wait.EndOfFrame;               // if he goes on at once, it flies more slowly
            var (head, there) = (_shootingPoints[^1], Time.Now + _cameraBrain.Blend);
            yield return Wait.Until(() => Time.Now >= there || -_mainCamera.Object.FromWorld(head.Position).Z < TooNear == near);
            _mainCamera.Sees = sees;
        }
    }

    /// <summary>As it is while he isn't aiming.</summary>
    void ClearAim()
    {
        SetTimerStarter(false);
        PaintDots(Color.White);
    }

    public void ChangeLayers(bool gameplay)
    {
        change?.Stop();
        _mainCamera.Sees = gameplay ? GamePlayLayer : ZoomLayer;
    }

    // ---- What is ahead

    /// <summary>The crosshair tells what a shot would meet.</summary>
    void RayCastRedDotAndAutoFire()
    {
        var seen = Physics.Ray(_mainCamera.Position, _mainCamera.Object.Forward, SightLength, RedDotLayer);
        var target = seen is { Tag: "EnemyCollider" or "EnemyHead" or "EnemyColliderLeg" or "EnemyVehicle" or "ExplosiveBarrel" or "PVPTargetDummy" or "TrainingTarget" }
            && seen.Value.Object.GetAbove<EnemyController>() is not ({ _isDead: true } or { Friendly: true });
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
            autoZoomTweens.Add(camera.Tween(() => camera.Wider, value => camera.Wider = value, target ? -camera.FieldOfView / 6 : 0, .5f));
    }

    static void PaintDots(Color color) => Screens.TargetImageDot.Color = Screens.WhiteDot.Color = color;
}
