namespace Brindle;

/// <summary>Worn by the figure above while its object is active.</summary>
[Short("clothes")]
public sealed class Clothes : Component
{
    public Outfit Outfit;
}
