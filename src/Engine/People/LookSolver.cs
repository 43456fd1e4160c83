namespace Brindle;

/// <summary>Turns the head of the figure near it towards something.</summary>
public sealed class LookSolver : Component
{
    public SceneObject? Target;
    public float Weight = 1;

    Figure? figure;

    protected override void OnEnabled() => (figure = Figure.Near(this))?.Looking = this;

    protected override void OnDisabled()
    {
        if (figure?.Looking == this) figure.Looking = null;
    }
}
