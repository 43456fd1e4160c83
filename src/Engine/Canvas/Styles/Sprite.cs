namespace Brindle;

/// <summary>A picture for the canvas: an icon made of shapes, or a model seen by a camera of its own.</summary>
public sealed class Sprite : Asset
{
    /// <summary>From back to front.</summary>
    public List<string> Layers = [];
    public ModelAsset? Model;

    /// <summary>From where a model is seen, in degrees.</summary>
    public float Turn = 24, Above = 9;

    /// <summary>As it was drawn, in units.</summary>
    public Vector2 Size = new(64, 64);
}
