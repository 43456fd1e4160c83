namespace Brindle;

/// <summary>Brings a hand to something.</summary>
public sealed class ArmSolver : Component
{
    public bool Left;
    public SceneObject? Target;
    public float PositionWeight = 1, RotationWeight = 1;

    /// <summary>Lifts the elbow, in degrees.</summary>
    public float Swivel;
}
