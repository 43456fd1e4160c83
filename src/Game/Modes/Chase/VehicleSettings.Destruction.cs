namespace Brindle.Game;

// Shot to pieces.
public sealed partial class VehicleSettings
{
    const float BodyMass = 5, Kept = .75f, Aside = 6, Tumble = 90;     // the share of its speed that it keeps; metres a second out of the player's way; degrees a second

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

    readonly List<Collider> fallen = [];                // of its riders, who would hold back its body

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
            rider.Finish(Vector3.UnitY, rider.Position, Player);
            fallen.AddRange(rider.Object.GetAllBelow<Collider>());
        }
        Player.CheckCompletion(delay: 1);
    }

    void ExplodeEffect()
    {
        if (!ExplodeForceVehicleMesh || _VehicleMeshForExplode is not { } mesh) return;
        mesh.GetBelow<Collider>(inactive: true)?.Enabled = true;
        var body = mesh.Add<Body>(body => body.Mass = BodyMass);
        foreach (var part in mesh.GetAllBelow<Collider>())
            foreach (var limb in fallen)
                if (limb != null) Physics.Ignore(part, limb);
        var follower = _vehicleMoveController.trackFollower;
        body.Velocity = follower.Object.Forward * (follower.Speed * Kept) + follower.Object.Right * (Chance.Of(.5f) ? Aside : -Aside);
        body.AngularVelocity = new(Chance.Between(-Tumble, Tumble), 0, Chance.Between(-Tumble, Tumble));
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
        _VehicleEngineSoundLoop?.Stop();
        foreach (var wind in _WindEffect?.GetAllBelow<Particles>() ?? []) wind.Stop();      // what is in the air comes down
    }

    public void CrashOnCrashPoint()
    {
        _CrashOnCrashPointEffect?.Active = true;
        _VehicleCrashSound?.Play(Object);
    }
}
