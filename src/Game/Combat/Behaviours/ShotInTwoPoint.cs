/*
 * Alternates between a walk and a timed stop. GotoNextPoint clears the firing state and sets the
 * destination; OnFrame notices arrival, eases the unit onto the exact spot and schedules both the
 * shots and the next departure. Shot flips the Target pose while the unit is settled.
 */
namespace Brindle.Game;

/// <summary>Walks between its points in turn and fires from each, crouching.</summary>
public sealed class ShotInTwoPoint : Component
{
    const float Near = .15f, Settling = .2f, FirstShot = .5f;

    public float WalkSpeed = 2, WaitTime = 3, ShotTime = 3;

    EnemyController unit;
    SceneObject? here;
    int destPoint;
    bool settled, ShotNow;

    protected override void OnCreated() => unit = Get<EnemyController>()!;

    protected override void OnStarted()
    {
        unit.IkAssigner();
        GotoNextPoint();
    }

    void GotoNextPoint()
    {
        // Without points, here stays null, and OnFrame then does nothing but watch for death.
        if (unit._autoAssigner?.ShotPoints is not { Length: > 0 } points || unit._isDead) return;
        unit._agent.Stopped = false;
        unit._animator.Set("DangerMove", true);
        unit._animator.Set("CrouchShot", false);
        unit._animator.Set("Target", ShotNow = false);
        // Ends the repeating Shot of the last stop, which would otherwise overlap with that of the
        // next.
        Cancel(Shot);
        unit._agent.Speed = WalkSpeed;
        here = points[destPoint];
        unit._agent.Destination = here.Position;
        destPoint = (destPoint + 1) % points.Length;
        settled = false;
    }

    protected override void OnFrame()
    {
        if (unit._isDead)
        {
            Cancel();
            Enabled = false;
            return;
        }
        if (settled || here == null || unit._agent.Pending || unit._agent.Remaining >= Near) return;
        settled = true;
        // Counted from arrival: .2 seconds to settle and .5 more put the first Shot at .7, and the
        // next would come at 3.7. With a WaitTime of 3 the unit leaves before that, so Target goes
        // on once per stop.
        Call(GotoNextPoint, WaitTime);
        unit.Object.MoveTo(here.Position, Settling);
        unit.Object.TurnTo(here.Rotation, Settling).Then(() =>
        {
            unit._agent.Stopped = true;
            Call(Shot, FirstShot, every: ShotTime);
        });
        unit._animator.Set("DangerMove", false);
        unit._animator.Set("CrouchShot", true);
    }

    void Shot()
    {
        if (settled && !unit.StopCharacterMove) unit._animator.Set("Target", ShotNow = !ShotNow);
    }
}
