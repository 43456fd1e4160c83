namespace Brindle;

/// <summary>Turns the chest and the weapon of the figure near it towards something, while it is in a state that aims.</summary>
public sealed class AimSolver : Component
{
    public SceneObject? Target;
    public float Weight = 1;

    Figure? figure;

    protected override void OnEnabled() => (figure = Figure.Near(this))?.Aiming = this;

    protected override void OnDisabled()
    {
        if (figure?.Aiming == this) figure.Aiming = null;
    }
}
