/*
 * Starts the aim constraint with one source, the first enemy's track point, and goes on by one
 * enemy at each UpdateTarget. The enemies are those of the VehicleMoveController above it; without
 * one there are none. A destroyed enemy runs CamDelayTurn here, which waits and then calls
 * UpdateTarget.
 */
namespace Brindle.Game;

/// <summary>Keeps the player's view on one enemy vehicle after the other.</summary>
public sealed class VehicleAutoTargetCam : Component
{
    public AimConstraint aimConstraint;
    public float cameraFollowDuration = 1, cameraUnfollowDuration = 1, cameraFollowDelay = .5f;

    /// <summary>Seconds before it turns.</summary>
    public float CamTurnToNextEnemy = .5f;

    public int CamIndex { get; private set; }
    public SceneObject? CurrentCamTarget { get; private set; }

    VehicleMoveController[] Vehicles => Object.GetAbove<VehicleMoveController>()?._EnemyVehicleMoveController ?? [];

    protected override void OnStarted()
    {
        if (Vehicles.Length == 0) return;
        CurrentCamTarget = Vehicles[CamIndex].CameraTrackPoint;
        aimConstraint.Sources = [new() { Target = CurrentCamTarget }];
    }

    public IEnumerator<Wait> CamDelayTurn()
    {
        yield return CamTurnToNextEnemy;
        UpdateTarget();
    }

    public void UpdateTarget()
    {
        Log.Say("Camera Switched 2 !!!");
        // CamIndex goes up even when this returns: an enemy without a track point is passed over,
        // and the view stays where it was until the next call.
        if (++CamIndex >= Vehicles.Length || Vehicles[CamIndex].CameraTrackPoint is not { } target) return;
        CurrentCamTarget = target;
        aimConstraint.HandOver(CamIndex, target, cameraFollowDuration, cameraUnfollowDuration, cameraFollowDelay);
    }
}
