namespace Brindle;

/// <summary>Turns a figure's chest and weapon towards something.</summary>
public sealed class AimSolver : Component
{
    public SceneObject? Target;
    public float Weight = 1;
}
