namespace Brindle;

/// <summary>Worn by the figure above while its object is active: a piece from the wardrobes, or a whole outfit.</summary>
[Short("clothes")]
public sealed class Clothes : Component
{
    public Garment[] Wears = [];
    public Outfit? Outfit;

    /// <summary>Of its own pieces.</summary>
    public Dictionary<string, Paint> Paints = [];

    Figure? figure;

    protected override void OnEnabled() => (figure = Object.GetAbove<Figure>())?.Wear(this, true);
    protected override void OnDisabled() => figure?.Wear(this, false);
}
