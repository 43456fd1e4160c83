/*
 * Steers an agent that walks on the navigation mesh: chasing, patrolling, standing still, and
 * setting its turning, speed and use. Actions derived from PathAction go through its sealed Act,
 * which passes on only an agent that is fit to walk. The last three derive from Action directly,
 * skip that check and need navMeshAgent to be set. What an action sets stays on the agent for
 * those that follow.
 */
namespace Brindle.Toolkit.Agents;

/// <summary>An action of those who can walk, and stand where they can.</summary>
public abstract class PathAction : Action
{
    public sealed override void Act(StateController controller)
    {
        // If the agent is missing, not running or off the ground, the action does nothing this
        // time.
        if (controller.navMeshAgent is { Running: true, OnGround: true } agent) Act(controller, agent);
    }

    protected abstract void Act(StateController controller, PathAgent agent);
}

public sealed class ChaseAction : PathAction
{
    public float ChaseSpeed = 2;

    /// <summary>
    /// The destination is set at every call, so the chase follows a player who moves.
    /// </summary>
    protected override void Act(StateController controller, PathAgent agent) =>
        (agent.Destination, agent.Stopped, agent.Speed) = (controller.PlayerCenterPosition!.Position, false, ChaseSpeed);
}

public sealed class IdleAction : PathAction
{
    /// <summary>
    /// Destination and speed stay as they are. ChaseAction and PatrolAction clear Stopped
    /// themselves when they act.
    /// </summary>
    protected override void Act(StateController controller, PathAgent agent) => agent.Stopped = true;
}

public sealed class NavMeshIsStop : PathAction
{
    public bool IsStopTrue;

    protected override void Act(StateController controller, PathAgent agent) => agent.Stopped = IsStopTrue;
}

/// <summary>From point to point without a rest.</summary>
public sealed class PatrolAction : PathAction
{
    protected override void Act(StateController controller, PathAgent agent)
    {
        // The list needs at least one point. No speed is set here, so the agent patrols at the one
        // it already has.
        var points = controller.wayPointList;
        (agent.Destination, agent.Stopped) = (points[controller.NextWayPoint].Position, false);
        // With three points the index goes 0, 1, 2 and back to 0. The new point becomes the
        // destination at the next call.
        if (agent.Arrived) controller.NextWayPoint = (controller.NextWayPoint + 1) % points.Count;
    }
}

public sealed class NavmeshRotationAction : Action
{
    public bool NavRotate;

    public override void Act(StateController controller) => controller.navMeshAgent!.Turns = NavRotate;
}

public sealed class NavMeshSpeedAction : Action
{
    public float NavSpeed;

    public override void Act(StateController controller) => controller.navMeshAgent!.Speed = NavSpeed;
}

public sealed class NavOnOffAction : Action
{
    public bool NavigationAgent;

    public override void Act(StateController controller) => controller.navMeshAgent!.Enabled = NavigationAgent;
}
