namespace Brindle.Game;

// How it comes beside the player or before him.
public sealed partial class EnemyVanController
{
    const float FallBackSpeed = 8;                      // how much slower it gets

    bool sideTaken;

    /// <summary>How far it is from its place before the player, and the speed that takes it there in a second.</summary>
    (float Distance, float Speed) CalculateValues(float offset)
    {
        var player = playerVehicle.trackFollower;
        var distance = (float)((player.Share - trackFollower.Share) * trackFollower.Track.Length) + offset;
        return (distance, distance + player.Speed);
    }

    // ---- Beside him

    public void MoveToPlayerSide() => Run(MoveToPlayerSideDelay());

    IEnumerator<Wait> MoveToPlayerSideDelay()
    {
        yield return startDelay;
        startDelay = 0;
        if (dying) yield break;
        var (distance, speed) = CalculateValues(playerVehicle.sideOffset);
        if (moveLeftRight && distance > 0) MoveAside(Side + moveFrontDistanceX, 1).Then(TakeSide);
        trackFollower.Speed = speed;
        trackFollower.FacesTravel = speed >= 0;         // it may have to fall back, with its eyes on the road
        yield return 1;
        if (!dying) (trackFollower.Speed, trackFollower.FacesTravel) = (moveSpeed, true);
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

    // ---- Before him

    /// <summary>Lets the player come so near, and fights on the way, so that there is somebody ahead while the one before it still burns.</summary>
    public void FallBack(float distance)
    {
        if (dying || inPlace) return;
        SpeedControl(moveSpeed - FallBackSpeed, 1);
        When(() => DistanceToPlayer <= distance, () =>
        {
            if (!inPlace && !dying) SpeedControl(moveSpeed, 1);
        });
        if (lastVehicle) return;                        // those in it get out at the end
        LetThemFight();
        OpenDoors();
    }

    float DistanceToPlayer => Vector3.Distance(playerVehicle.Position, Body.Position);

    protected override void Meet()
    {
        if (onPLayersFront)
        {
            playerVehicle.CatchEnemy(Body, playerVehicle.frontOffset, TakeFront);
            return;
        }
        var (distance, speed) = CalculateValues(playerVehicle.frontOffset);
        CatchUp(speed, 1, () => DistanceToPlayer <= playerVehicle.frontOffset, () =>
        {
            Cruise(moveSpeed);
            TakeFront();
        });
        if (distance <= 0 || !moveLeftRight) return;
        var side = Side;                                // round the player
        MoveAside(side + moveFrontDistanceX, 1).Then(() => MoveAside(side, 1));
    }

    protected override void OnInPlace()
    {
        (moveLeftRight, sideTaken) = (false, true);
        StartSplineFollow();
    }
}
