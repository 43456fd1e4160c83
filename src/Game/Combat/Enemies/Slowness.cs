namespace Brindle.Game;

/// <summary>Makes somebody slow for a while: his legs, his gestures, and his fall.</summary>
sealed class Slowness(PathAgent agent, Animator animator, Ragdoll? ragdoll)
{
    const float Gestures = .25f, Drag = 8, UsualTurnDrag = .05f;

    float? speed;                                       // that he had before

    public void Begin()
    {
        speed ??= agent.Speed;
        (agent.Speed, animator.Speed) = (speed.Value * GManager.instance.SlowMotionMultiplier, Gestures);
        HoldFall();
    }

    public void End()
    {
        if (speed is not { } before) return;            // he came later
        (agent.Speed, speed, animator.Speed) = (before, null, 1);
        SetDrag(0, UsualTurnDrag);
    }

    /// <summary>Called for who falls meanwhile.</summary>
    public void HoldFall()
    {
        if (speed != null) SetDrag(Drag, Drag);
    }

    void SetDrag(float drag, float turnDrag)
    {
        foreach (var body in ragdoll?.Bodies ?? []) (body.Drag, body.AngularDrag) = (drag, turnDrag);
    }
}
