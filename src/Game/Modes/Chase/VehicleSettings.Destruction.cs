namespace Brindle.Game;

// Shot to pieces.
public sealed partial class VehicleSettings
{
    const float BodyMass = 5;

    /// <summary>It goes up in flames at once.</summary>
    public bool _destroyImmediately;

    /// <summary>Its body is blown up, with so much force.</summary>
    public bool ExplodeForceVehicleMesh;
    public SceneObject? _VehicleMeshForExplode;
    public float _ExplodeForce = 10;

    /// <summary>The body stays behind after a moment.</summary>
    public bool AfterExplosionMakeNull;
    public float AfterExplosionMakeNullParentDelay = 1;

    /// <summary>Then the vehicle stops, and if there was anything to wait for, the body goes.</summary>
    public float AfterExplosionDestroyObject;

    void VehicleShot()
    {
        if (_health!.HealthAi > 0 || _isAllEnemyDead) return;
        _isVehicleShot = true;
        if (_KillAllEnemiesWhenDestroyed) KillRiders();
        if (_destroyImmediately)
        {
            OnVehicleDestroyedImmediately.Raise();
            _ExplodeEffect?.Active = true;
        }
        ExplodeEffect();
        _vehicleMoveController.MovePlayerToNextTargetAndSwitchCamera();
        OnVehicleDestroyed.Raise();
        SelectThisVehicle(false);
        _VehicleDestroySound?.Play(Object);
    }

    void KillRiders()
    {
        foreach (var rider in _VehicleEnemies.ToArray())
        {
            rider.Finish(Vector3.UnitY, rider.Position);
            Player.CountKill(rider);
        }
        if (Player._TotalKills >= Player._TotalEnemies) Run(Player.ForceLevelComplete(1));
    }

    void ExplodeEffect()
    {
        if (!ExplodeForceVehicleMesh || _VehicleMeshForExplode is not { } mesh) return;
        mesh.GetBelow<Collider>(inactive: true)?.Enabled = true;
        var body = mesh.Add<Body>(body => body.Mass = BodyMass);
        body.Add(Vector3.UnitY * _ExplodeForce, Push.Impulse);
        if (AfterExplosionMakeNull) Run(MakeNullParentDelay(mesh));
        DestroyVehicle();
        _ExplodeEffect?.Active = true;
        Hub.Cutaway = _ExplodeEffect;
    }

    IEnumerator<Wait> MakeNullParentDelay(SceneObject mesh)
    {
        yield return AfterExplosionMakeNullParentDelay;
        if (mesh != null) mesh.Parent = null;
    }

    /// <summary>Takes what is left of it out of the chase.</summary>
    public void DestroyVehicle()
    {
        if (AfterExplosionDestroyObject > 0) _VehicleMeshForExplode?.Destroy(AfterExplosionDestroyObject);
        Run(StopVehicle());
    }

    IEnumerator<Wait> StopVehicle()
    {
        if (AfterExplosionDestroyObject > 0) yield return AfterExplosionDestroyObject;
        _vehicleMoveController.StopVehicle();
    }

    public void CrashOnCrashPoint()
    {
        _CrashOnCrashPointEffect?.Active = true;
        _VehicleCrashSound?.Play(Object);
    }
}
