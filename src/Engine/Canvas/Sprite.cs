namespace Brindle;

/// <summary>A picture for the canvas: an icon made of shapes, or a model seen by a camera of its own.</summary>
public sealed class Sprite : Asset;
