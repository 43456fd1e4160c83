namespace Brindle;

/// <summary>Turns a figure's head towards something.</summary>
public sealed class LookSolver : Component
{
    public SceneObject? Target;
    public float Weight = 1;
}
