namespace Brindle;

/// <summary>Worn by the figure above while its object is active.</summary>
[Short("clothes")]
public sealed class Clothes : Component
{
    public Outfit Outfit;

    Figure? figure;

    protected override void OnEnabled() => (figure = Object.GetAbove<Figure>())?.Wear(this, true);
    protected override void OnDisabled() => figure?.Wear(this, false);
}
