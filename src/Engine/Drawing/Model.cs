namespace Brindle;

/// <summary>Shows a mesh where its object stands.</summary>
[Short("model")]
public sealed class Model : Component
{
    public ModelAsset Asset;
    public Color Tint = Color.White;

    /// <summary>Light of its own, added to what falls on it.</summary>
    public Color Glow = Color.Black;
    public bool Shadow = true;
}
