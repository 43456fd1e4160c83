/*
 * Keeps a cycle going between GotoNextPoint, which sets the destination, and OnFrame, which
 * notices arrival and schedules the next GotoNextPoint after WaitTime. Enabling starts the cycle;
 * disabling cancels the scheduled call, so it can't redirect the agent afterwards. The waiting
 * flag keeps one arrival from scheduling twice.
 */
namespace Brindle.Game;

/// <summary>Walks from point to point, again and again, and waits at each.</summary>
public sealed class Patrol : Component
{
    const float Near = .5f, Settling = 1;

    /// <summary>Looks where the point looks.</summary>
    public bool RotateToPoints = true;
    public float WaitTime = 3;

    /// <summary>Those of the person's <see cref="AutoAssigner"/>, if it has one.</summary>
    public SceneObject[] points = [];

    PathAgent agent;
    BWK_Health? health;
    /// <summary>
    /// One ahead of the point being walked to, since GotoNextPoint advances it at once.
    /// </summary>
    int destPoint;
    bool waiting;

    protected override void OnCreated()
    {
        (agent, health) = (Get<PathAgent>()!, Get<BWK_Health>());
        if (Object.GetAbove<AutoAssigner>() is { patrolPoints.Length: > 0 } rig) points = rig.patrolPoints;
    }

    protected override void OnEnabled() => GotoNextPoint();
    protected override void OnDisabled() => Cancel(GotoNextPoint);

    public void GotoNextPoint()
    {
        if (points.Length == 0) return;
        agent.Stopped = false;
        agent.Destination = points[destPoint].Position;
        waiting = false;
        destPoint = (destPoint + 1) % points.Length;
    }

    protected override void OnFrame()
    {
        // Comes before the waiting test, so that death during a wait also switches the patrol off
        // and cancels the next leg.
        if (health is { isDead: true })
        {
            Enabled = false;
            return;
        }
        if (points.Length == 0 || waiting || agent.Pending || agent.Remaining >= Near || !agent.Arrived) return;
        waiting = true;
        if (RotateToPoints)
        {
            // The point reached is the one before destPoint: 2 gives 1, and 0 of 3 wraps to 2.
            Object.TurnTo(points[GetMinusDestPoint()].Rotation, Settling);
            agent.Stopped = true;
        }
        Call(GotoNextPoint, WaitTime);
    }

    /// <summary>The point it has come to.</summary>
    public int GetMinusDestPoint() => (destPoint == 0 ? points.Length : destPoint) - 1;

    public void PatrolEnabled()
    {
        if (Get<Decisions>() is not { AlarmActive: true }) Enabled = true;
    }
}
