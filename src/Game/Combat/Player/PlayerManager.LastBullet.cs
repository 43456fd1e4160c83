namespace Brindle.Game;

// The last bullet of a level is watched on its way.
public sealed partial class PlayerManager
{
    /// <summary>Its second child turns round the bullet and holds a camera, its third one is the air behind it.</summary>
    public Template? LastBulletEffect;
    public PlayerPoser? _PlayerPoser;

    /// <summary>How long it flies, and how it gets faster.</summary>
    public float LastBulletEffectSpeedTime = 2;
    public Ease MoveCurve = Ease.CubicIn, RotationCurve = Ease.QuintInOut, CameraZCurve = Ease.SineInOut;

    /// <summary>From then on nobody shoots, reloads or is hurt.</summary>
    public bool isLastBulletFired { get; private set; }
    public bool LastBulletMoving { get; set; }
    public Tween? LastBulletMoveTween { get; private set; }

    /// <summary>The player has watched the fall as long as he wants to.</summary>
    public bool HasSeenIt { get; private set; }

    const float Impatient = .4f;                        // seconds after it has struck: until then a click was meant for its flight
    double struck;

    /// <summary>Of its way; half a second is left then.</summary>
    const float Noticed = .42f;
    const float Joined = .3f;                           // from there on it flies where he looked, if something stands before his muzzle
    const float Wake = .8f;                             // metres of torn air behind it
    const float Spin = 500;                             // degrees a second: slow enough to be seen

    static Layers Solid => Layers.Of("Default", "Props");

    /// <summary>The bullet may pass through another one on its way.</summary>
    IEnumerator<Wait> LastBulletEffectFunc(EnemyController target, Hit hit, bool head, EnemyController? onTheWay = null)
    {
        isLastBulletFired = LastBulletMoving = true;
        var (sight, point, wound) = (_mainCamera.Position, hit.Point, hit.Object.FromWorld(hit.Point));
        if (head) _TotalHeadShot += onTheWay == null ? 1 : 2;
        foreach (var enemy in Roster._allEnemyList) Freeze(enemy);
        Hub.HoldStill();
        StopFiring();
        yield return Wait.EndOfFrame;

        StepAside(point);
        LeanOut(target);
        yield return Wait.EndOfFrame;                   // he stands there now, and his gun with him

        point = hit.Object.ToWorld(wound);
        _cameraBrain.Blend = 0;
        ChangeLayers(true);

        var from = CurrentWeaponOnHand?.muzzle.Position ?? _mainCamera.Position;
        Play(SlowMotionBulletSound);
        Run(SlowMuzzleFlash(from, Angles.Look(point - from)));
        var bullet = LastBulletEffect?.Make(from, Angles.Look(point - from)) ?? new SceneObject("Bullet") { Position = from };
        var noticed = false;
        var line = Physics.Line(from, point, Solid) == null ? from : sight;
        var watch = Accompany(bullet, target, At);
        LastBulletMoveTween = this.Tween(() => 0f, OnTheWay, 1, LastBulletEffectSpeedTime).With(Ease.Linear).Then(Reach);

        Vector3 At(float time)
        {
            var part = Easing.Of(MoveCurve, time);
            return Vector3.Lerp(Vector3.Lerp(from, line, MathF.Min(part / Joined, 1)), point, part);
        }

        void OnTheWay(float time)
        {
            var part = Easing.Of(MoveCurve, time);
            bullet.Position = At(time);
            bullet.Children.FirstOrDefault()?.LocalRotation = Angles.Turn(new Vector3(0, 0, Spin * LastBulletEffectSpeedTime * time));
            watch(time);
            if (bullet.Children.ElementAtOrDefault(2) is { } wake) wake.LocalScale = new(1, 1, Math.Clamp(Vector3.Distance(from, bullet.Position), .01f, Wake));
            if (onTheWay is { _isDead: false } && part * Vector3.Distance(from, point) > Vector3.Distance(from, onTheWay.Head.Position)) FinishByHead(onTheWay);
            if (noticed || part < Noticed) return;
            noticed = true;
            Notice(target, bullet);
        }

        void Reach()
        {
            (LastBulletMoving, struck) = (false, Time.Now);
            foreach (var model in bullet.GetAllBelow<Model>()) model.Enabled = false;
            if (Eye(bullet) is { } eye) WatchFall(eye, target, FindDirection(from, point));
            KillLast(target, point, head);
        }
    }

    /// <summary>What a click does meanwhile: the bullet flies faster, and once it has struck, the page comes. False if it is too late for the one and too early for the other.</summary>
    public bool HurryOn()
    {
        if (LastBulletMoving) LastBulletMoveTween?.Pace += .25f;
        else if (Time.Now < struck + Impatient) return false;
        else HasSeenIt = true;
        return true;
    }

    /// <summary>In the last moment he sees it coming.</summary>
    static void Notice(EnemyController target, SceneObject bullet)
    {
        target._lookAtIk?.Target = bullet;
        target.SetLookAtIkWeight(1);
        target._animator.Speed = .3f;
        if (Physics.Line(target.Position + Vector3.UnitY * 1.5f, bullet.Position, Solid) == null) target._animator.Trigger("Surprise");       // else he leans out, and it would take him back
    }

    static void Freeze(EnemyController enemy)
    {
        enemy.StopCharacterMove = true;
        enemy._animator.Speed = 0;
        enemy._agent.Enabled = false;
        enemy._healthBar?.Active = false;
    }

    /// <summary>Whoever was about to duck is seen all the way, instead of his crate.</summary>
    static void LeanOut(EnemyController target)
    {
        var pose = target._animator.State switch { "crouch" or "rise" => "rise", "cover left" or "lean left" => "lean left", "cover right" or "lean right" => "lean right", _ => null };
        if (pose == null) return;
        target._animator.Set("Target", true);
        target._animator.Play(pose, 0);
    }

    /// <summary>He leans out of his cover, farther than he does to aim, so that one sees him; but no farther than the bullet has a free way.</summary>
    void StepAside(Vector3 point)
    {
        if (_PlayerPoser is not { } poser) return;
        var (left, crouches, most) = CurrentPlayerTrigger is { } here ? (here.Left, here.Crouch, here.LastBulletOffset) : (false, false, 0);
        var aside = Object.Right * (left ? -most : most);
        var offset = most * new[] { 1, .7f, .4f }.FirstOrDefault(share => Physics.Line(Position + aside * share + Vector3.UnitY * 1.4f, point, Solid) == null);
        Action<Vector3, float> pose = (left, crouches) switch
        {
            (true, true) => poser.SetLeftCrouchPose,
            (true, false) => poser.SetLeftPose,
            (false, true) => poser.SetRightCrouchPose,
            _ => poser.SetRightPose,
        };
        pose(point, offset);
        foreach (var reload in (ReadOnlySpan<string>)["ReloadPistol", "ReloadRifle"]) _animator?.TakeBack(reload);
        _animator?.Play("free", 0);                     // seen from his own eyes he was done with that sooner
    }

    IEnumerator<Wait> SlowMuzzleFlash(Vector3 at, Quaternion turn)
    {
        if (PoolerCenter.Show(MuzzleEffect2, at, turn)?.GetAllBelow<Particles>() is not { } flash) yield break;
        foreach (var particles in flash) particles.Speed = .05f;
        yield return 3;
        foreach (var particles in flash) particles.Speed = 1;
    }

    void KillLast(EnemyController target, Vector3 point, bool head)
    {
        target._animator.Speed = 1;
        foreach (var enemy in Roster._allEnemyList)
            if (enemy != target) enemy.GiveUp();
        Run(ForceLevelComplete(Roster.AfterLastBulletCompleteLevel ? Roster._AfterLastBulletCompleteLevelDelay : 1.5f));      // nothing else leads on from here
        if (head) FinishByHead(target);
        else target.Finish(FindDirection(_mainCamera.Position, point), point, this);
    }
}
