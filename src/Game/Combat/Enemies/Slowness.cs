namespace Brindle.Game;

/// <summary>Makes somebody slow for a while: his legs, his gestures, and his fall.</summary>
sealed class Slowness(PathAgent agent, Animator animator, Ragdoll? ragdoll)
{
    const float Gestures = .25f, Drag = 8, UsualTurnDrag = .05f;

    bool slow;

    public void Begin()
    {
        slow = true;
        (agent.Pace, animator.Speed) = (GManager.instance.SlowMotionMultiplier, Gestures);
        HoldFall();
    }

    public void End()
    {
        if (!slow) return;
        (slow, agent.Pace, animator.Speed) = (false, 1, 1);
        SetDrag(0, UsualTurnDrag);
    }

    /// <summary>Called for who falls meanwhile.</summary>
    public void HoldFall()
    {
        if (slow) SetDrag(Drag, Drag);
    }

    void SetDrag(float drag, float turnDrag)
    {
        foreach (var body in ragdoll?.Bodies ?? []) (body.Drag, body.AngularDrag) = (drag, turnDrag);
    }
}
