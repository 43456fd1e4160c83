namespace Brindle.Game;

// Without its riders it looks for a place to crash, goes there and falls to pieces.
public sealed partial class VehicleMoveController
{
    /// <summary>How parts fly apart.</summary>
    public sealed class ExplosionForceSettings
    {
        public float force, radius, upwardsModifier;
    }

    public sealed class TorqueSettings
    {
        public float multipliar;
        public Push forceMode;
    }

    const float CrashTurn = .3f;

    // ---- The radar that finds a place
    public SceneObject? _RadarPoint;
    public float m_Radius = 15, m_minDistance = 5;
    public Layers CrashPointLayer;
    public SceneObject? AccidentParticle;

    public bool IsReachedCrashPoint { get; private set; }

    bool IsSearchingCrashPoint, dying;
    float? prevCamTime;
    Tween? deathRotateTween;

    protected override void OnFrame()
    {
        if (IsSearchingCrashPoint) RadarFindCrashPoint();
    }

    void LastVehicleDestroyed()
    {
        EndSwerve();
        ShowLastVehicle(false);
        Player.ZoomOut();
        Die();
        spawnedLastEnemyVehiclePrefab?.Destroy();
    }

    /// <summary>Once, whatever was its end.</summary>
    public void Die()
    {
        if (dying) return;
        dying = true;
        trackFollower.OnEnd = new();                    // it gets nowhere any more
        Run(DieDelay());
    }

    IEnumerator<Wait> DieDelay()
    {
        yield return vehicleSettings.deathDelay;
        EndSwerve();
        StopMoveUpDownLoop();
        prevCamTime = Player._cameraBrain.Blend;
        if (!vehicleSettings.dieWithCrash || !vehicleSettings.useCrashPoint) yield break;
        IsSearchingCrashPoint = true;
        endStopCheck?.Invoke();
        vehicleSettings.OnVehicleDeadStart.Raise();
        animator?.Trigger("Shot");
        if (!vehicleSettings.deathRotate) yield break;
        Spin(Ease.QuadIn);
        ThrowRiders();
    }

    void Spin(Ease ease)
    {
        var model = vehicleSettings._VehicleChildAnim;
        deathRotateTween = model.TurnLocalTo(model.LocalRotation * Angles.Turn(vehicleSettings.deathRotateDistance), vehicleSettings.rotateDuration).With(ease).Then(() => Spin(Ease.Linear));
    }

    void ThrowRiders()
    {
        foreach (var rider in vehicleSettings._VehicleEnemies)
        {
            rider.Object.Parent = null;
            rider.SetRagdollOnOff(true);
            rider.RagdollForce(PlayerManager.FindDirection(vehicleSettings._VehicleChildAnim.Position, rider.Position));
        }
    }

    // ---- The crash

    void RadarFindCrashPoint()
    {
        var model = vehicleSettings._VehicleChildAnim;
        if (CrashPoints.Take(_RadarPoint ?? Object, m_Radius, CrashPointLayer, model.Position, m_minDistance) is not { } point) return;
        IsSearchingCrashPoint = false;
        vehicleSettings.crashPoint = point;
        if (lastVehicle) playerVehicle?.QueueStop(model.Children.FirstOrDefault() ?? model, point);
        GoCrashPointAndCrashThere();
    }

    public void GoCrashPointAndCrashThere()
    {
        if (vehicleSettings.crashPoint is not { } point) return;
        var model = vehicleSettings._VehicleChildAnim;
        var to = point.Position + Vector3.UnitY * vehicleSettings.CrashPointYOffset;
        trackFollower.Follows = false;
        if (deathRotateTween is not { Done: false })
            model.TurnTo(Angles.Look(point.Position - model.Position) * Angles.Turn(vehicleSettings.ChildLocalRotate), CrashTurn).With(Ease.Linear);
        model.MoveTo(to, vehicleSettings.crashPointMoveSpeed).BySpeed().With(Ease.Linear).Then(() =>
        {
            MovePlayerToNextTargetAndSwitchCamera();
            DeadOnCrashPoint();
            IsReachedCrashPoint = true;
            AccidentParticle?.Active = true;
        });
    }

    public void DeadOnCrashPoint()
    {
        animator?.Trigger("Dead");
        trackFollower.Follows = false;
        OnVanDeath.Raise();
        vehicleSettings._VehicleEngineSoundLoop?.Stop();
        vehicleSettings.CrashOnCrashPoint();
        deathRotateTween?.Kill();
        if (vehicleSettings.addPhysicsAfterDeath) FallToPieces();
        vehicleSettings.DestroyVehicle();
    }

    void FallToPieces()
    {
        var centre = vehicleSettings._VehicleChildAnim.Position;
        if (vehicleSettings.addPhysicsToAnimOject) Throw(vehicleSettings._VehicleChildAnim, centre, vehicleSettings.AnimObjForceSettings, vehicleSettings.AnimObjTorqueSettings);
        foreach (var part in vehicleSettings.addPhysicsToThese)
        {
            part.Parent = null;
            Throw(part, centre, vehicleSettings.ObjListForceSettings, vehicleSettings.ObjListTorqueSettings);
        }
    }

    static void Throw(SceneObject item, Vector3 centre, ExplosionForceSettings force, TorqueSettings torque)
    {
        static float Some() => -Chance.Source.Next(2);
        var body = item.Get<Body>() ?? item.Add<Body>();
        body.Explode(force.force, centre, force.radius, force.upwardsModifier);
        body.Twist(new Vector3(Some(), Some(), Some()) * torque.multipliar, torque.forceMode);
    }
}
