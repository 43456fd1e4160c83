namespace Brindle;

/// <summary>Fades and switches all that stands below its object.</summary>
[Short("group")]
public sealed class CanvasGroup : CanvasPart
{
    public float Alpha = 1;
    public bool Interactable = true;

    /// <summary>Off, the pointer goes through to what lies behind it.</summary>
    public bool Blocks = true;
}
