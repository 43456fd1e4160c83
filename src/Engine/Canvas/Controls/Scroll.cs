namespace Brindle;

/// <summary>Shows a part of something larger, which the wheel and dragging move.</summary>
[Short("scroll")]
public sealed class Scroll : Component
{
    public Place Content;
    public bool Sideways;

    /// <summary>1 shows the top (or the left end), 0 the bottom.</summary>
    public float At { get; set; } = 1;

    /// <summary>Moves as little as it takes to show something in it.</summary>
    public void Show(SceneObject item) { }
}
