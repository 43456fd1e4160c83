namespace Brindle.Game;

// How it ends: in a crash, or rolling aside.
public sealed partial class EnemyVanController
{
    const float CrashSpeed = 25, CrashTurn = .75f, CameraDrawsBack = 9;

    /// <summary>Before it begins.</summary>
    public float deathDelay = .5f;

    // ---- It crashes at the first free point that its radar finds; or it rolls aside
    public bool dieWithCrash = true, useCrashPoint = true;
    public SceneObject? _RadarPoint;
    public float m_Radius = 15, m_minDistance = 5;
    public Layers CrashPointLayer;
    public bool DieToLeft;

    // ---- The last van's crash is watched
    public VirtualCamera? cmCam;
    public float CrashCameraZoomOutTime = 4, CameraDeathSwitchTime = 4;

    /// <summary>After that the player looks at the next van.</summary>
    public float CamTurnToNextEnemy = 1.5f;

    public SimpleAudioEvent? AccidentStartSound;
    public SceneObject? AccidentParticle;

    /// <summary>Shown from the first moment: it is done for.</summary>
    public SceneObject? DeathParticle;

    public EventList OnVanDeath, OnVanCrashCamStart, OnVanCrashCamEnd;

    bool IsSearchingCrashPoint, dying;
    float prevCamTime;

    protected override void OnFrame()
    {
        if (IsSearchingCrashPoint) RadarFindCrashPoint();
    }

    void TyresShot()
    {
        Player.ZoomOut();
        ShowTyres(false);
        Die();
    }

    /// <summary>Once, whatever was its end.</summary>
    public void Die()
    {
        if (dying) return;
        dying = true;
        swerveTween?.Kill();
        SetWheelOutline(false);
        Run(DieDelay());
    }

    IEnumerator<Wait> DieDelay()
    {
        DeathParticle?.Active = true;
        yield return deathDelay;
        prevCamTime = Player._cameraBrain.Blend;
        if (lastVehicle || shootTires) WatchCrash();
        if (!dieWithCrash) RollAside();
        else if (useCrashPoint)
        {
            IsSearchingCrashPoint = true;
            endStopCheck?.Invoke();
            animator?.Trigger("Shot");
        }
    }

    void RollAside()
    {
        var way = DieToLeft ? -MathF.Abs(moveFrontDistanceX) : moveFrontDistanceX;
        MoveAside(vanModel.LocalPosition.X + way, moveFrontDuration).OnStep(() => trackFollower.Speed = MathF.Max(trackFollower.Speed - 6 * Time.Delta, 0)).Then(OnDeath);
    }

    // ---- The crash

    void RadarFindCrashPoint()
    {
        if (CrashPoints.Take(_RadarPoint ?? Object, m_Radius, CrashPointLayer, vanModel.Position, m_minDistance) is not { } point) return;
        IsSearchingCrashPoint = false;
        if (lastVehicle) playerVehicle.QueueStop(Body, point);
        GoCrashPointAndCrashThere(point);
    }

    void GoCrashPointAndCrashThere(SceneObject point)
    {
        trackFollower.Follows = false;
        var to = point.Position with { Y = Body.Position.Y };
        vanModel.TurnTo(Angles.Look(to - vanModel.Position) * Angles.Turn(90), CrashTurn).With(Ease.SineInOut);
        vanModel.MoveTo(to, CrashSpeed).BySpeed().With(Ease.Linear).Then(() =>
        {
            OnDeath();
            AccidentParticle?.Active = true;
            readyToSpawnEnemies = true;
        });
    }

    void OnDeath()
    {
        animator?.Trigger("Dead");
        (trackFollower.Speed, trackFollower.Follows) = (0, false);
        OnVanDeath.Raise();
        AccidentStartSound?.Play(Body);
        Run(OnDeathEnum());
        Run(CamDelayTurn());
    }

    // ---- The view

    /// <summary>From its own camera, which draws back.</summary>
    void WatchCrash()
    {
        if (!useCrashPoint && !shootTires) playerVehicle.QueueStop(Body, null);
        Player.ZoomOutForced();
        if (cmCam is not { } camera) return;
        Player._cameraBrain.Blend = 0;
        camera.Object.Active = true;
        OnVanCrashCamStart.Raise();
        Hub.Cutaway = camera.Object;
        camera.Object.MoveLocalTo(camera.Object.LocalPosition + Vector3.Transform(new(0, 0, CameraDrawsBack), camera.Object.LocalRotation), CrashCameraZoomOutTime)
            .With(Ease.SineInOut).Then(CrashWatched);
    }

    void CrashWatched()
    {
        OnVanCrashCamEnd.Raise();
        if (!shootTires) OpenDoors();
        if (SpawnEnemies) Run(SpawnEnemiesFunc());
        else if (spawnEnemiesAtEnd && !IsEnemiesSpawned)
        {
            IsEnemiesSpawned = true;                    // they died in it
            Player._TotalKills += enemySpawnerVehicles.Length;
            Player.UpdateKillInfoUI();
            if (Player._TotalKills >= Player._TotalEnemies) Run(Player.ForceLevelComplete(1));
        }
    }

    IEnumerator<Wait> OnDeathEnum()
    {
        yield return CameraDeathSwitchTime;
        if (cmCam is not { Object.Active: true } camera) yield break;
        camera.Object.Active = false;
        Player._cameraBrain.Blend = prevCamTime;
    }

    IEnumerator<Wait> CamDelayTurn()
    {
        yield return CamTurnToNextEnemy;
        playerVehicle.UpdateTarget();
    }
}
