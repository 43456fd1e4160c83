namespace Brindle.Game;

// The player's catches up with one enemy after the other.
public sealed partial class VehicleMoveController
{
    /// <summary>In the order in which they are fought.</summary>
    public VehicleMoveController[] _EnemyVehicleMoveController = [];
    public float moveCloseToFirstEnemyDelay = 2;

    /// <summary>How near it gets to them, and how far short of the last one's crash it stops.</summary>
    public float frontOffset = 12, minStopDistance = 15;

    /// <summary>Whoever was hit from afar isn't waited for.</summary>
    VehicleMoveController? Next => _EnemyVehicleMoveController.Skip(SelectedTargetIndex).FirstOrDefault(enemy => !enemy.IsLost);

    bool IsLost => dying || vehicleSettings._isVehicleShot;

    public void StartAllAssignedVehicle()
    {
        foreach (var enemy in _EnemyVehicleMoveController) enemy.PlayerMoveStarted();
    }

    public void MoveStartForAllEnemyVehicle()
    {
        foreach (var enemy in _EnemyVehicleMoveController)
            if (!enemy.SideRoadVehicle) enemy.StartMoveAsManuelCall();
    }

    /// <summary>Hurries until it is that near to the next enemy, and makes it the target.</summary>
    void CatchEnemy(float offset, Action callBack, float TargetSpeed)
    {
        if (Next == null) return;                       // nobody is left to hurry after
        CatchUp(2 * TargetSpeed, 5, () => Next is { } enemy && Vector3.Distance(enemy.Position, Model.Position) <= offset, () =>
        {
            var caught = Next!;
            caught.vehicleSettings.SelectThisVehicle(true);
            SelectedTargetIndex = _EnemyVehicleMoveController.IndexOf(caught) + 1;
            Log.Say($"Distance Reached. SelectedTargetIndex increase: {SelectedTargetIndex}");
            Cruise(cachedSpeed);
            OnVanMoveFrontEnd.Raise();
            callBack();
        });
    }

    /// <summary>Short of where the last enemy crashes.</summary>
    public void QueueStop(SceneObject? enemy, SceneObject? crashPoint) => Run(StopEnum(SecondsTo(enemy, crashPoint, minStopDistance), 1, enemy));
}
