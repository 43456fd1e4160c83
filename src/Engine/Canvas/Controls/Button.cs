namespace Brindle;

/// <summary>Something to press. The looks on its object and below follow it with their hover, press and off variants.</summary>
[Short("button")]
public sealed class Button : Component
{
    public bool Interactable = true;

    /// <summary>A key that presses it as well, while nothing covers it. A mouse button does so while the pointer is captured.</summary>
    public Key Key;

    /// <summary>Pressed and released over it.</summary>
    public EventList OnClick;
    public EventList OnPress, OnRelease;

    /// <summary>The pointer came or went.</summary>
    public EventList OnEnter, OnLeave;

    public bool Hovered { get; internal set; }
    public bool Held { get; internal set; }

    /// <summary>As if it was pressed and released, if it can be pressed now.</summary>
    public void Click()
    {
        if (Interactable && Object.ActiveInScene) OnClick.Raise();
    }
}
