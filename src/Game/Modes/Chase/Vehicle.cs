namespace Brindle.Game;

/// <summary>The root of a vehicle. It can choose its body by its kind, and knows its swerve, so that others can end it.</summary>
public sealed class Vehicle : Component
{
    public VehicleMeshHelper.VehicleType vehicleType;
    public List<VehicleMeshHelper> vehicleMeshes = [];
    public bool randomizeAtStart;

    public SceneObject? spawnedMesh { get; private set; }
    public Tween? swerveTween { get; set; }

    protected override void OnStarted()
    {
        if (randomizeAtStart) SpawnRandomizedVehicleMesh();
    }

    public void TypeChanged() => SpawnRandomizedVehicleMesh();

    /// <summary>Takes the first body of its kind. Without one it stays as it is.</summary>
    public void SpawnRandomizedVehicleMesh()
    {
        if (vehicleMeshes.Find(mesh => mesh.vehicleType == vehicleType)?.Prefab is not { } body) return;
        spawnedMesh?.Destroy();
        spawnedMesh = body.Make(parent: Object);
    }

    /// <summary>Everything on a track stands still: the last bullet flies.</summary>
    public static void StopAll()
    {
        foreach (var follower in Scenes.All<TrackFollower>())
        {
            follower.Follows = false;
            follower.Object.GetAbove<Vehicle>()?.swerveTween?.Kill();
        }
    }
}

/// <summary>The body of one kind of vehicle.</summary>
public sealed class VehicleMeshHelper
{
    public enum VehicleType { PlayerCar, PlayerJetski, PlayerChopper, EnemyCar, EnemyJetski, EnemyChopper, EnemySmallBot, EnemyBike, PlayerBike }

    public VehicleType vehicleType;
    public Template? Prefab;
}
