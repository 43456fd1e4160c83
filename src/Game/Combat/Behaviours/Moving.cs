namespace Brindle.Game;

/// <summary>Lets somebody's legs go as fast as he does.</summary>
public sealed class Moving : Component
{
    protected override void OnFrame() => Object.GetBelow<Animator>()?.Set("Move", Get<PathAgent>()!.Velocity.Length());
}
