namespace Brindle.Game;

// One enemy after the other comes before the player.
public sealed partial class VehicleMoveController
{
    /// <summary>After it is destroyed the player turns to the next one.</summary>
    public bool MoveCameraNextTargetAfterDead = true;
    public float CameraDeathSwitchDelay = 4;

    // ---- Of an enemy

    public void MoveToPlayerFront()
    {
        if (OnPlayersTrack) Run(MoveToPlayerFrontDelay());
        else trackFollower.When(() => OnPlayersTrack, () => Run(MoveToPlayerFrontDelay()));
    }

    bool OnPlayersTrack => trackFollower.Track == playerVehicle?.trackFollower.Track;

    IEnumerator<Wait> MoveToPlayerFrontDelay()
    {
        yield return moveFrotDelay;
        moveFrotDelay = 0;
        if (dying) yield break;
        OnVanMoveFrontStart.Raise();
        if (onPlayersFront) playerVehicle!.CatchEnemy(playerVehicle.frontOffset, TakeFront, trackFollower.Speed);
    }

    void TakeFront()
    {
        inPlace = true;
        vehicleSettings.moveLeftRight = false;
        if (lastVehicle) ShowLastVehicle(true);
        OnVanMoveFrontEnd.Raise();
    }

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
        if (player._PlayerAutoTargetCam is { } view) view.Run(view.CamDelayTurn());
        if (player._EnemyVehicleMoveController.ElementAtOrDefault(SelectedTargetIndex) is { } next) (next.IsLost ? player.Next : next)?.MoveToPlayerFront();
    }

    IEnumerator<Wait> ReleaseCamera()
    {
        yield return CameraDeathSwitchDelay;
        vehicleSettings.cmCam?.Object.Active = false;
        if (prevCamTime is { } blend) Player._cameraBrain.Blend = blend;
        Hub.Cutaway = null;
    }

    // ---- Of the player

    Action? catching;                                   // ends it
    float cachedSpeed;                                  // before he hurried

    /// <summary>Hurries until it is that near to the next enemy, and makes it the target.</summary>
    void CatchEnemy(float offset, Action callBack, float TargetSpeed)
    {
        if (Next == null) return;                       // nobody is left to hurry after
        if (catching == null) cachedSpeed = trackFollower.Speed;
        catching?.Invoke();
        SpeedControl(2 * TargetSpeed, 5);
        catching = trackFollower.When(() => Next is { } enemy && Vector3.Distance(enemy.Position, vehicleSettings._VehicleChildAnim.Position) <= offset, () =>
        {
            speedControlTween?.Kill();
            catching = null;
            var caught = Next!;
            caught.vehicleSettings.SelectThisVehicle(true);
            SelectedTargetIndex = _EnemyVehicleMoveController.IndexOf(caught) + 1;
            Log.Say($"Distance Reached. SelectedTargetIndex increase: {SelectedTargetIndex}");
            (trackFollower.Speed, trackFollower.FacesTravel) = (cachedSpeed, true);
            OnVanMoveFrontEnd.Raise();
            callBack();
        });
    }

    /// <summary>Whoever was hit from afar isn't waited for.</summary>
    VehicleMoveController? Next => _EnemyVehicleMoveController.Skip(SelectedTargetIndex).FirstOrDefault(enemy => !enemy.IsLost);

    bool IsLost => dying || vehicleSettings._isVehicleShot;
}
