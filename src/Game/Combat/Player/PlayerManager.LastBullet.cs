namespace Brindle.Game;

// The last bullet of a level is watched on its way.
public sealed partial class PlayerManager
{
    /// <summary>Its second child turns round the bullet and holds a camera.</summary>
    public Template? LastBulletEffect;
    public PlayerPoser? _PlayerPoser;

    /// <summary>How long it flies, and how it gets faster.</summary>
    public float LastBulletEffectSpeedTime = 2;
    public Ease MoveCurve = Ease.CubicIn, RotationCurve = Ease.SineInOut, CameraZCurve = Ease.SineInOut;

    /// <summary>From then on nobody shoots, reloads or is hurt.</summary>
    public bool isLastBulletFired { get; private set; }
    public bool LastBulletMoving { get; set; }
    public Tween? LastBulletMoveTween { get; private set; }

    /// <summary>Of its way; half a second is left then.</summary>
    const float Noticed = .42f;
    const float Spin = 500;                             // degrees a second: slow enough to be seen

    static Layers Solid => Layers.Of("Default", "Props");

    /// <summary>The bullet may pass through another one on its way.</summary>
    IEnumerator<Wait> LastBulletEffectFunc(EnemyController target, Vector3 point, bool head, EnemyController? onTheWay = null)
    {
        isLastBulletFired = LastBulletMoving = true;
        if (head) _TotalHeadShot++;
        foreach (var enemy in Roster._allEnemyList) Freeze(enemy);
        Hub.HoldStill();
        StopFiring();
        yield return Wait.EndOfFrame;

        StepAside(point);
        _cameraBrain.Blend = 0;
        ChangeLayers(true);
        yield return Wait.EndOfFrame;                   // he stands there now, and his gun with him

        var from = CurrentWeaponOnHand?.muzzle.Position ?? _mainCamera.Position;
        Play(SlowMotionBulletSound);
        Run(SlowMuzzleFlash(from, Angles.Look(point - from)));
        var bullet = LastBulletEffect?.Make(from, Angles.Look(point - from)) ?? new SceneObject("Bullet") { Position = from };
        TurnAround(bullet, point, target);
        var noticed = false;
        LastBulletMoveTween = bullet.MoveTo(point, LastBulletEffectSpeedTime).With(MoveCurve).OnStep(OnTheWay).Then(Reach);

        void OnTheWay()
        {
            var flown = Vector3.Distance(from, bullet.Position);
            if (Eye(bullet) is { } eye) LookUp(eye, target, flown / Vector3.Distance(from, point));
            if (onTheWay is { _isDead: false } && flown > Vector3.Distance(from, onTheWay.Head.Position)) FinishByHead(onTheWay);
            if (noticed || flown < Vector3.Distance(from, point) * Noticed) return;
            noticed = true;
            Notice(target, bullet);
        }

        void Reach()
        {
            LastBulletMoving = false;
            foreach (var model in bullet.GetAllBelow<Model>()) model.Enabled = false;
            if (Eye(bullet) is { } eye) WatchFall(eye, target, FindDirection(point, from));
            KillLast(target, point, head);
        }
    }

    /// <summary>Towards the end the camera looks from the bullet to his face, which may have moved meanwhile.</summary>
    static void LookUp(SceneObject eye, EnemyController target, float part)
    {
        eye.LocalRotation = Angles.Turn(180);
        if (part > Noticed) eye.Rotation = Quaternion.Slerp(eye.Rotation, Angles.Look(target.Head.Position - eye.Position), (part - Noticed) / (1 - Noticed));
    }

    /// <summary>In the last moment he sees it coming.</summary>
    static void Notice(EnemyController target, SceneObject bullet)
    {
        target._lookAtIk?.Target = bullet;
        target.SetLookAtIkWeight(1);
        target._animator.Speed = .3f;
        if (Physics.Line(target.Position + Vector3.UnitY * 1.5f, bullet.Position, Solid) == null) target._animator.Trigger("Surprise");       // else he leans out, and it would take him back
    }

    /// <summary>The camera draws back, low enough to see the place behind him, or higher and to a side if his cover hides him; it keeps its eye on who falls.</summary>
    static void WatchFall(SceneObject eye, EnemyController target, Vector3 back)
    {
        var (ground, chest) = (target.Position + Vector3.UnitY * .3f, target.Position + Vector3.UnitY);
        var places = from aside in new[] { 0f, 40, -40, 80, -80, 125, -125 } from rise in new[] { -.12f, .5f } select Retreat(aside, rise);
        var to = places.FirstOrDefault(place => Vector3.Distance(place, eye.Position) > 1.2f && Physics.Line(place, ground, Solid) == null && Physics.Line(place, chest, Solid) == null, Retreat(0, .5f));
        var from = eye.Rotation;
        var turn = 0f;
        eye.MoveTo(to, 3).With(Ease.CubicOut).OnStep(() => eye.Rotation = Quaternion.Slerp(from, Angles.Look(target.Head.Position - eye.Position), turn = MathF.Min(turn + Time.Delta * 4, 1)));

        Vector3 Retreat(float aside, float rise)
        {
            var way = Vector3.Transform(Vector3.Normalize(back with { Y = 0 }), Angles.Turn(aside)) + Vector3.UnitY * rise;
            var length = way.Length() * 3;
            return eye.Position + Vector3.Normalize(way) * (Physics.Ray(eye.Position, way, length, Solid)?.Distance - .3f ?? length);
        }
    }

    static void Freeze(EnemyController enemy)
    {
        enemy.StopCharacterMove = true;
        enemy._animator.Speed = 0;
        enemy._agent.Enabled = false;
        enemy._healthBar?.Active = false;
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

    static SceneObject? Eye(SceneObject bullet) => bullet.Children.ElementAtOrDefault(1)?.Children.FirstOrDefault();

    /// <summary>The camera first looks back at him, then ahead, on the side from which the target is seen, comes nearer, and falls back before the bullet strikes.</summary>
    void TurnAround(SceneObject bullet, Vector3 point, EnemyController target)
    {
        if (Eye(bullet) is not { } eye) return;
        Vector3 behind = new(0, .16f, -1.25f), late = Vector3.Lerp(bullet.Position, point, .7f);
        var around = new[] { -175f, 175, -160, 160 }.FirstOrDefault(turn => Physics.Line(late + Vector3.Transform(behind, bullet.Rotation * Angles.Turn(turn)), target.Head.Position, Solid) == null, -175);
        var metal = bullet.Children[0];
        this.Tween(() => 0f, spin => metal.LocalRotation = Angles.Turn(new Vector3(0, 0, spin)), Spin * LastBulletEffectSpeedTime, LastBulletEffectSpeedTime).With(Ease.Linear);
        eye.Parent!.TurnLocalTo(Angles.Turn(around), LastBulletEffectSpeedTime * .75f).With(RotationCurve);
        eye.MoveLocalTo(new(0, .06f, -.4f), LastBulletEffectSpeedTime * .7f).With(CameraZCurve)
            .Then(() => eye.MoveLocalTo(behind, LastBulletEffectSpeedTime * .26f).With(Ease.QuadIn));          // or it would end within the target's arms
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
        Run(LevelCompleteAfterLastBullet());
        if (target._isDead) return;                     // a barrel that burnt already was quicker
        _TotalKills++;
        UpdateKillInfoUI();
        CountForQuests(head);
        if (head) FinishByHead(target);
        else target.Finish(FindDirection(_mainCamera.Position, point), point);
    }

    /// <summary>Nothing else leads on from here, so the level ends whatever its roster says.</summary>
    IEnumerator<Wait> LevelCompleteAfterLastBullet()
    {
        yield return Roster.AfterLastBulletCompleteLevel ? Roster._AfterLastBulletCompleteLevelDelay : 1.5f;
        Hub.LevelCompleted();
    }
}
