namespace Brindle.Game;

// How it ends: in a crash, which has a file of its own, or moving aside.
public sealed partial class EnemyVanController
{
    const float CameraDrawsBack = 9;

    /// <summary>Before it begins.</summary>
    public float deathDelay = .5f;

    /// <summary>After two thirds of it, whoever is checked with <see cref="CheckMidAnim"/> leaves its track.</summary>
    public float deathDuration = 1;

    /// <summary>It crashes at a free point; or it moves aside and stops.</summary>
    public bool dieWithCrash = true, useCrashPoint = true;
    public bool DieToLeft;

    // ---- The last van's crash is watched
    public VirtualCamera? cmCam;
    public float CrashCameraZoomOutTime = 4, CameraDeathSwitchTime = 4;

    /// <summary>After that the player looks at the next van.</summary>
    public float CamTurnToNextEnemy = 1.5f;

    /// <summary>Shown from the first moment: it is done for.</summary>
    public SceneObject? DeathParticle;

    public EventList OnVanCrashCamStart, OnVanCrashCamEnd;

    float passingTime;

    protected override IEnumerator<Wait> DieDelay()
    {
        EndSwerve();
        SetWheelOutline(false);
        DeathParticle?.Active = true;
        yield return deathDelay;
        if (lastVehicle || shootTires) WatchCrash();
        else LetOut();
        if (!dieWithCrash) RollAside();
        else if (useCrashPoint) SearchCrashPoint();
    }

    /// <summary>To be called in each frame of an animation.</summary>
    public void CheckMidAnim()
    {
        passingTime += Time.Delta;
        if (passingTime > deathDuration / 1.5f) trackFollower.Follows = false;
    }

    void RollAside()
    {
        var way = DieToLeft ? -MathF.Abs(moveFrontDistanceX) : moveFrontDistanceX;
        MoveAside(Side + way, moveFrontDuration).OnStep(() => trackFollower.Speed = MathF.Max(trackFollower.Speed - 6 * Time.Delta, 0)).Then(OnDeath);
    }

    void OnDeath()
    {
        EndRide();
        readyToSpawnEnemies = true;
        AccidentStartSound?.Play(Body);
        Call(EndWatching, CameraDeathSwitchTime);
        Call(playerVehicle.UpdateTarget, CamTurnToNextEnemy);
    }

    // ---- The view

    /// <summary>From its own camera, which draws back.</summary>
    void WatchCrash()
    {
        if (!useCrashPoint && !shootTires) playerVehicle.QueueStop(Body, null);
        Player.ZoomOutForced();
        if (cmCam is not { } camera)
        {
            Call(CrashWatched, CrashCameraZoomOutTime);
            return;
        }
        Hub.SwitchCam(camera.Object, true, 0);
        OnVanCrashCamStart.Raise();
        Hub.Cutaway = camera.Object;
        camera.Object.MoveLocalTo(camera.Object.LocalPosition + Vector3.Transform(new(0, 0, CameraDrawsBack), camera.Object.LocalRotation), CrashCameraZoomOutTime)
            .With(Ease.SineInOut).Then(CrashWatched);
    }

    void CrashWatched()
    {
        OnVanCrashCamEnd.Raise();
        if (!shootTires) OpenDoors();
        LetOut();
    }

    /// <summary>At once, or the view would fly back through the wreck.</summary>
    void EndWatching()
    {
        if (cmCam is { Object.Active: true } camera) Hub.SwitchCam(camera.Object, false, 0);
    }
}
