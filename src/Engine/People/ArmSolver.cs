namespace Brindle;

/// <summary>
/// Brings a hand of the figure near it to something: its palm to the place, its fingers along the target's -y. Hands find the grips
/// of the weapon they hold by themselves, so a target on that weapon changes nothing. Without one, only the elbow is lifted.
/// </summary>
public sealed class ArmSolver : Component
{
    public bool Left;
    public SceneObject? Target;
    public float PositionWeight = 1, RotationWeight = 1;

    /// <summary>Lifts the elbow, in degrees, as far as <see cref="PositionWeight"/> says.</summary>
    public float Swivel;

    Figure? figure;

    protected override void OnEnabled()
    {
        figure = Figure.Near(this);
        if (figure != null) Arm = this;
    }

    protected override void OnDisabled()
    {
        if (figure != null && Arm == this) Arm = null;
    }

    ArmSolver? Arm
    {
        get => Left ? figure!.LeftArm : figure!.RightArm;
        set
        {
            if (Left) figure!.LeftArm = value; else figure!.RightArm = value;
        }
    }
}
