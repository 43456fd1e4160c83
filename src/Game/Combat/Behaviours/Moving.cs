namespace Brindle.Game;

/// <summary>Lets somebody's legs go as fast as he does.</summary>
public sealed class Moving : Component
{
    Animator? animator;
    PathAgent agent;

    protected override void OnStarted() => (animator, agent) = (Object.GetBelow<Animator>(), Get<PathAgent>()!);
    protected override void OnFrame() => animator?.Set("Move", agent.Velocity.Length());
}
