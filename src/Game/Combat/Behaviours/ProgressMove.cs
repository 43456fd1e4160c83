namespace Brindle.Game;

/// <summary>A step of somebody who runs away.</summary>
public sealed class ProgressMove
{
    /// <summary>Taken when the health is within these percents.</summary>
    public Vector2 MinMax;
    public float RunSpeed = 6;
    public SceneObject MovePoint;

    /// <summary>The player follows.</summary>
    public bool GoNextPointForPlayer;
    public float PlayerMoveDelay = 1;

    /// <summary>It is gone when it gets there, and counts as beaten.</summary>
    public bool KillSelfWhenReachedPoint;

    /// <summary>The waypoint that waits for it from then on.</summary>
    public PlayerTrigger? AddMeDeadListOfPlayerTrigger;

    public float MoveLateTime, ReachLateTime;
    public EventList OnMoveStart = new(), OnMoveStartLateEvent = new(), OnReachedPoint = new(), OnReachedPointLate = new();

    internal bool Completed;
}
