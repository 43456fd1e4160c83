namespace Brindle.Toolkit;

/// <summary>One picture of the <see cref="SoftwareCursor"/>.</summary>
public sealed class CursorPicture
{
    public Sprite cursorTexture;

    /// <summary>Where its tip is, in units to the right of the picture's middle and down.</summary>
    public Vector2 hotSpot;
}
