namespace Brindle.Game;

// How it comes beside the player or before him, and what happens there.
public sealed partial class EnemyVanController
{
    const float FallBackSpeed = 8;                      // how much slower it gets

    bool sideTaken;

    // ---- Beside him

    public void MoveToPlayerSide() => Run(MoveToPlayerSideDelay());

    IEnumerator<Wait> MoveToPlayerSideDelay()
    {
        yield return startDelay;
        startDelay = 0;
        if (dying) yield break;
        var (distance, speed) = CalculateValues(playerVehicle.sideOffset);
        if (moveLeftRight && distance > 0) MoveAside(vanModel.LocalPosition.X + moveFrontDistanceX, 1).Then(TakeSide);
        trackFollower.Speed = speed;
        trackFollower.FacesTravel = speed >= 0;         // it may have to fall back, with its eyes on the road
        yield return 1;
        if (!dying) (trackFollower.Speed, trackFollower.FacesTravel) = (cachedSpeed, true);
    }

    void TakeSide()
    {
        if (dying) return;
        (inPlace, moveLeftRight) = (true, false);
        if (sideTaken) return;
        sideTaken = true;
        StartSplineFollow();
        Run(MoveToPlayerSideDelay());
    }

    /// <summary>How far it is from its place before the player, and the speed that takes it there in a second.</summary>
    (float Distance, float Speed) CalculateValues(float offset)
    {
        cachedSpeed = trackFollower.Speed;
        var player = playerVehicle.trackFollower;
        var distance = (float)((player.Share - trackFollower.Share) * trackFollower.Track.Length) + offset;
        return (distance, distance + player.Speed);
    }

    // ---- Before him

    /// <summary>Lets the player come so near, and fights on the way, so that there is somebody ahead while the one before it still burns.</summary>
    public void FallBack(float distance)
    {
        if (dying || inPlace) return;
        SpeedControl(moveSpeed - FallBackSpeed, 1);
        trackFollower.When(() => Vector3.Distance(playerVehicle.Position, Body.Position) <= distance, () =>
        {
            if (!inPlace && !dying) SpeedControl(moveSpeed, 1);
        });
        if (lastVehicle) return;                        // those in it get out at the end
        LetThemFight();
        OpenDoors();
    }

    public void MoveToPlayerFront()
    {
        if (OnPlayersTrack) Run(MoveToPlayerFrontDelay());
        else trackFollower.When(() => OnPlayersTrack, () => Run(MoveToPlayerFrontDelay()));
    }

    bool OnPlayersTrack => trackFollower.Track == playerVehicle.trackFollower.Track;

    IEnumerator<Wait> MoveToPlayerFrontDelay()
    {
        yield return moveFrotDelay;
        moveFrotDelay = 0;
        OnVanMoveFrontStart.Raise();
        var (distance, speed) = CalculateValues(playerVehicle.frontOffset);
        if (onPLayersFront)
        {
            playerVehicle.CatchEnemy(Body, playerVehicle.frontOffset, TakeFront);
            yield break;
        }
        trackFollower.When(() => Vector3.Distance(playerVehicle.Position, Body.Position) <= playerVehicle.frontOffset, () =>
        {
            (trackFollower.Speed, trackFollower.FacesTravel) = (cachedSpeed, true);
            TakeFront();
        });
        SpeedControl(speed, 1);
        if (distance <= 0 || !moveLeftRight) yield break;
        var side = vanModel.LocalPosition.X;            // round the player
        MoveAside(side + moveFrontDistanceX, 1).Then(() => MoveAside(side, 1));
    }

    /// <summary>Whoever waits for that hears of it also when only a wreck is left to catch up with.</summary>
    void TakeFront()
    {
        speedControlTween?.Kill();
        if (!dying)
        {
            (inPlace, moveLeftRight, sideTaken) = (true, false, true);
            if (lastVehicle) ShowTyres(true);
            StartSplineFollow();
        }
        OnVanMoveFrontEnd.Raise();
    }

    public void SpeedControl(float toSpeed, float duration)
    {
        speedControlTween?.Kill();
        speedControlTween = trackFollower.SpeedTo(toSpeed, duration);
    }

    // ---- The doors

    public void OpenDoors()
    {
        if (!openDoors || doorsOpened) return;
        openDoorsRoutine?.Stop();
        openDoorsRoutine = Run(OpenDoorsDelay());
    }

    IEnumerator<Wait> OpenDoorsDelay()
    {
        yield return openDoorsDelay;
        doorsOpened = true;
        LeftDoor?.TurnLocalTo(Angles.Turn(-leftDoorEndValueZ), openAnimDuration).With(openAnimEase);
        RightDoor?.TurnLocalTo(Angles.Turn(-rightDoorEndValueZ), openAnimDuration).With(openAnimEase);
        yield return openAnimDuration;
        StartEnemyShooting();
    }

    public void StartEnemyShooting()
    {
        foreach (var enemy in Enemies)
            if (enemy != null && !enemy._isDead) enemy.Get<GoPointAndShot>()?.VehicleShotStart();
    }
}
