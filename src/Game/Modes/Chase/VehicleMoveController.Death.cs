/*
 * Takes an enemy from its death to its wreck. DieDelay waits, ends the swerve and the bobbing and,
 * if it is to crash, searches for a place; CrashAt takes the place and sends the model there. On
 * arrival the player is handed on to the next enemy, then DeadOnCrashPoint ends the ride, lets
 * parts fly and destroys the vehicle. The spin and the camera's old blend are kept in fields from
 * the first steps for the last ones.
 */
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

    /// <summary>After it is destroyed the player turns to the next one.</summary>
    public bool MoveCameraNextTargetAfterDead = true;
    public float CameraDeathSwitchDelay = 4;

    public bool IsReachedCrashPoint { get; private set; }

    /// <summary>
    /// The camera's blend from when it died; while this is null, ReleaseCamera leaves the blend
    /// alone.
    /// </summary>
    float? prevCamTime;
    Tween? deathRotateTween;

    protected override IEnumerator<Wait> DieDelay()
    {
        yield return vehicleSettings.deathDelay;
        EndSwerve();
        StopMoveUpDownLoop();
        prevCamTime = Player._cameraBrain.Blend;
        // Both switches are needed: with either one off this ends here, before the search, the
        // spin and the throwing of riders.
        if (!vehicleSettings.dieWithCrash || !vehicleSettings.useCrashPoint) yield break;
        SearchCrashPoint();
        vehicleSettings.OnVehicleDeadStart.Raise();
        if (!vehicleSettings.deathRotate) yield break;
        Spin(Ease.QuadIn);
        ThrowRiders();
    }

    /// <summary>
    /// Each round starts from the rotation reached and calls the next: the first speeds up, the
    /// later ones turn evenly. The field holds the round that is running, so that DeadOnCrashPoint
    /// can kill it.
    /// </summary>
    void Spin(Ease ease) => deathRotateTween =
        Model.TurnLocalTo(Model.LocalRotation * Angles.Turn(vehicleSettings.deathRotateDistance), vehicleSettings.rotateDuration).With(ease).Then(() => Spin(Ease.Linear));

    void ThrowRiders()
    {
        foreach (var rider in vehicleSettings._VehicleEnemies)
        {
            rider.Object.Parent = null;
            rider.SetRagdollOnOff(true);
            rider.RagdollForce(PlayerManager.FindDirection(Model.Position, rider.Position));
        }
    }

    // ---- The crash

    protected override void CrashAt(SceneObject point)
    {
        vehicleSettings.crashPoint = point;
        if (lastVehicle) playerVehicle?.QueueStop(Body, point);
        GoCrashPointAndCrashThere();
    }

    public void GoCrashPointAndCrashThere()
    {
        if (vehicleSettings.crashPoint is not { } point) return;
        var to = point.Position + Vector3.UnitY * vehicleSettings.CrashPointYOffset;
        // Only when no spin is running, for both would set the model's rotation.
        if (deathRotateTween is not { Done: false })
            Model.TurnTo(Angles.Look(point.Position - Model.Position) * Angles.Turn(vehicleSettings.ChildLocalRotate), CrashTurn).With(Ease.Linear);
        // BySpeed makes the second value a speed: 60 metres at 30 a second take 2 seconds.
        Model.MoveTo(to, vehicleSettings.crashPointMoveSpeed).BySpeed().With(Ease.Linear).Then(() =>
        {
            // Has to come before IsReachedCrashPoint is set: it returns at once when that is true,
            // and the next enemy would not be called.
            MovePlayerToNextTargetAndSwitchCamera();
            DeadOnCrashPoint();
            IsReachedCrashPoint = true;
            AccidentParticle?.Active = true;
        });
    }

    public void DeadOnCrashPoint()
    {
        EndRide();
        vehicleSettings._VehicleEngineSoundLoop?.Stop();
        vehicleSettings.CrashOnCrashPoint();
        // The spin ends before physics takes the model over, or both would turn it.
        deathRotateTween?.Kill();
        if (vehicleSettings.addPhysicsAfterDeath) FallToPieces();
        vehicleSettings.DestroyVehicle();
    }

    void FallToPieces()
    {
        var centre = Model.Position;
        if (vehicleSettings.addPhysicsToAnimOject) Throw(Model, centre, vehicleSettings.AnimObjForceSettings, vehicleSettings.AnimObjTorqueSettings);
        foreach (var part in vehicleSettings.addPhysicsToThese)
        {
            part.Parent = null;
            Throw(part, centre, vehicleSettings.ObjListForceSettings, vehicleSettings.ObjListTorqueSettings);
        }
    }

    static void Throw(SceneObject item, Vector3 centre, ExplosionForceSettings force, TorqueSettings torque)
    {
        // Next(2) gives 0 or 1, so this is 0 or -1: with a multipliar of 50 the twist may be (-50,
        // 0, -50).
        static float Some() => -Chance.Source.Next(2);
        var body = item.Get<Body>() ?? item.Add<Body>();
        body.Explode(force.force, centre, force.radius, force.upwardsModifier);
        body.Twist(new Vector3(Some(), Some(), Some()) * torque.multipliar, torque.forceMode);
    }

    // ---- The player turns to the next one

    /// <summary>When it is destroyed.</summary>
    public void MovePlayerToNextTargetAndSwitchCamera()
    {
        if (!MoveCameraNextTargetAfterDead || IsReachedCrashPoint) return;
        Run(ReleaseCamera());
        if (playerVehicle is not { } player)
        {
            Log.Error("Player Vehicle is Null!!!");
            return;
        }
        if (player.Object.GetBelow<VehicleAutoTargetCam>() is { } view) view.Run(view.CamDelayTurn());
        // SelectedTargetIndex is here the follower's place in the player's list; past its end
        // nobody is called. A follower that is lost already gives way to player.Next, which is
        // null when nobody is left.
        if (player._EnemyVehicleMoveController.ElementAtOrDefault(SelectedTargetIndex) is { } next) (next.IsLost ? player.Next : next)?.MoveToPlayerFront();
    }

    IEnumerator<Wait> ReleaseCamera()
    {
        yield return CameraDeathSwitchDelay;
        vehicleSettings.cmCam?.Object.Active = false;
        if (prevCamTime is { } blend) Player._cameraBrain.Blend = blend;
        if (Hub.Cutaway == vehicleSettings._ExplodeEffect) Hub.Cutaway = null;          // the next one's end may be watched already
    }
}
