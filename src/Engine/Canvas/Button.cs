namespace Brindle;

/// <summary>Something to press. A look with hover, press and off variants on the same object follows it.</summary>
[Short("button")]
public sealed class Button : Component
{
    public bool Interactable = true;

    /// <summary>A key that presses it as well.</summary>
    public Key Key;

    public EventList OnClick, OnPress, OnRelease;

    public bool Hovered { get; internal set; }
    public bool Held { get; internal set; }

    /// <summary>As if it was pressed and released, if it can be pressed now.</summary>
    public void Click()
    {
        if (Interactable && Object.ActiveInScene) OnClick.Raise();
    }
}
