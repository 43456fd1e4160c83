namespace Brindle.Toolkit.Agents;

/// <summary>From point to point with a rest at each.</summary>
public sealed class PatrolWithWaitAction : PathAction
{
    const float Reach = 2;                              // how far from where one can walk a point may stand

    /// <summary>The shortest and the longest rest, in seconds.</summary>
    public Vector2 WaitTime;
    public float AgentSpeed = 3.5f;

    /// <summary>Who has no points walks to and fro between his right and his left, so far and always a little differently.</summary>
    public bool SidePatrolActive;
    public Vector2 SidePatrolDistLimit;

    protected override void Act(StateController controller, PathAgent agent)
    {
        var points = controller.wayPointList;
        if (points.Count == 0 && SidePatrolActive)
            for (var i = 0; i < 2; i++) points.Add(new(i == 0 ? "RightPatrolPos" : "LeftPatrolPos") { Position = Aside(controller, i) });

        var next = points[controller.NextWayPoint];
        ref var rest = ref controller.Timer(this);
        if (rest <= 0 && Paths.Nearest(next.Position, Reach) != null)
            (agent.Destination, agent.Stopped, agent.Speed) = (next.Position, false, AgentSpeed);
        if (!agent.Arrived) return;

        agent.Stopped = true;
        if (rest <= 0) rest = Chance.Between(WaitTime.X, WaitTime.Y);
        rest -= Time.Delta;
        if (rest > 0) return;
        if (SidePatrolActive && controller.NextWayPoint < 2) points[1 - controller.NextWayPoint].Position = Aside(controller, 1 - controller.NextWayPoint);
        controller.NextWayPoint = (controller.NextWayPoint + 1) % points.Count;
    }

    Vector3 Aside(StateController controller, int side) =>
        controller.Object.ToWorld(Vector3.UnitX * Chance.Between(SidePatrolDistLimit.X, SidePatrolDistLimit.Y) * (side == 0 ? 1 : -1));
}
