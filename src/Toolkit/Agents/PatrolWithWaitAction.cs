namespace Brindle.Toolkit.Agents;

/// <summary>From point to point with a rest at each.</summary>
public sealed class PatrolWithWaitAction : PathAction
{
    const float Reach = 2;                              // how far from where one can walk a point may stand

    /// <summary>The shortest and the longest rest, in seconds.</summary>
    public Vector2 WaitTime;
    public float AgentSpeed = 3.5f;

    /// <summary>Who has no points walks to and fro between his right and his left, never quite as far as before.</summary>
    public bool SidePatrolActive;
    public Vector2 SidePatrolDistLimit;

    protected override void Act(StateController controller, PathAgent agent)
    {
        var points = controller.wayPointList;
        if (points.Count == 0 && SidePatrolActive)
            foreach (var (name, way) in new[] { ("RightPatrolPos", controller.Object.Right), ("LeftPatrolPos", -controller.Object.Right) })
                points.Add(new(name) { Position = controller.Position + way * SideStep });

        var here = points[controller.NextWayPoint];
        ref var rest = ref controller.Timer(this);
        if (rest <= 0 && Paths.Nearest(here.Position, Reach) != null)
            (agent.Destination, agent.Stopped, agent.Speed) = (here.Position, false, AgentSpeed);
        if (!agent.Arrived) return;

        agent.Stopped = true;
        if (rest <= 0) rest = Chance.Between(WaitTime.X, WaitTime.Y);
        rest -= Time.Delta;
        if (rest > 0) return;
        controller.NextWayPoint = (controller.NextWayPoint + 1) % points.Count;
        var next = points[controller.NextWayPoint];
        if (SidePatrolActive && next != here) next.Position = here.Position + Vector3.Normalize(next.Position - here.Position) * SideStep;
    }

    float SideStep => Chance.Between(SidePatrolDistLimit.X, SidePatrolDistLimit.Y);
}
