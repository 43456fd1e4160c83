namespace Brindle.Game;

// The last bullet of a level is watched on its way.
public sealed partial class PlayerManager
{
    public Template? LastBulletEffect;
    public float LastBulletEffectSpeedTime = 2;

    public bool isLastBulletFired { get; set; }
    public bool LastBulletMoving { get; set; }
    public Tween? LastBulletMoveTween { get; private set; }

    public IEnumerator<Wait> LastBulletEffectFunc(EnemyController target, Vector3 point, bool head)
    {
        if (isLastBulletFired) yield break;
        isLastBulletFired = LastBulletMoving = true;
        target.StopCharacterMove = true;
        target._animator.Speed = 0;
        target._agent.Enabled = false;
        Hub.TimerPause();
        ShotStart(false);
        yield return Wait.EndOfFrame;

        Screens.IndicatorRoot.Active = false;
        Screens.KillCamRoot.Active = true;
        Screens.GameplayScreen.Active = false;
        FpsHandsRoot.Active = false;
        Pose(point);
        _cameraBrain.Blend = 0;
        _mainCamera.Sees = GamePlayLayer;
        yield return Wait.EndOfFrame;

        var from = CurrentWeaponOnHand?.muzzle.Position ?? _mainCamera.Position;
        Play(SlowMotionBulletSound);
        var bullet = LastBulletEffect?.Make(from, Angles.Look(point - from)) ?? new SceneObject("Bullet") { Position = from };
        FlyAlong(bullet);
        LastBulletMoveTween = bullet.MoveTo(point, LastBulletEffectSpeedTime).With(Ease.CubicIn).Then(() => ReachLast(target, point, head, bullet));
    }

    /// <summary>He stands beside his cover, as if he had fired from there.</summary>
    void Pose(Vector3 point)
    {
        var left = CurrentPlayerTrigger is { Left: true };
        var aside = (CurrentPlayerTrigger?.LastBulletOffset ?? 1) * (left ? -1 : 1);
        _agent.Enabled = false;
        Position += Object.Right * aside;
        Object.LookAt(point with { Y = Position.Y });
        _animator?.Play(left ? "lean left" : "lean right", 0);
    }

    /// <summary>The camera turns round the bullet and comes nearer. Its second child turns and holds the camera.</summary>
    void FlyAlong(SceneObject bullet)
    {
        if (bullet.Children.ElementAtOrDefault(1) is not { } turning) return;
        turning.TurnLocalTo(Angles.Turn(175), LastBulletEffectSpeedTime * .75f).With(Ease.SineInOut);
        turning.Children.FirstOrDefault()?.MoveLocalTo(new(0, .06f, .4f), LastBulletEffectSpeedTime * .7f).With(Ease.SineInOut);
    }

    void ReachLast(EnemyController target, Vector3 point, bool head, SceneObject bullet)
    {
        foreach (var model in bullet.GetAllBelow<Model>()) model.Enabled = false;
        bullet.Children.ElementAtOrDefault(1)?.Children.FirstOrDefault()?.MoveLocalTo(new(0, .3f, 3), 3);
        LastBulletMoving = false;
        target._animator.Speed = 1;
        target.Finish(FindDirection(_mainCamera.Position, point), point);
        if (head)
        {
            target.HeadShotEffect();
            Play(headShotSound);
        }
        Hub.IncreaseDailyQuest("Kill");
        _LastKilledEnemy = target;
        _TotalKills++;
        UpdateKillInfoUI();
        Run(LevelCompleteAfterLastBullet());
    }

    /// <summary>Nothing else ends such a level, so it ends whatever the roster says; that only sets the time.</summary>
    IEnumerator<Wait> LevelCompleteAfterLastBullet()
    {
        yield return Roster.AfterLastBulletCompleteLevel ? Roster._AfterLastBulletCompleteLevelDelay : 1.5f;
        Hub.LevelCompleted();
    }
}
