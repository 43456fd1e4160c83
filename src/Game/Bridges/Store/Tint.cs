namespace Brindle.Game;

/// <summary>A colour that products tell as three stats, from 0 to 1.</summary>
struct Tint()
{
    public Color Color { get; private set; } = Color.White;

    /// <summary>False for all other stats.</summary>
    public bool Take(string stat, float value)
    {
        switch (stat)
        {
            case "ColorR": Color = Color with { R = value }; return true;
            case "ColorG": Color = Color with { G = value }; return true;
            case "ColorB": Color = Color with { B = value }; return true;
            default: return false;
        }
    }
}
