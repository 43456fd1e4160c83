namespace Brindle;

/// <summary>Beams of light from the middle, as behind a reward.</summary>
public sealed class Rays : Element
{
    public int Count = 12;
}
