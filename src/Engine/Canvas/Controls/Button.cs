namespace Brindle;

/// <summary>Something to press. The looks on its object and below follow it with their hover, press and off variants.</summary>
[Short("button")]
public sealed class Button : Control
{
    /// <summary>A key that presses it as well, while nothing covers it. A mouse button does so while the pointer is captured.</summary>
    public Key Key;

    /// <summary>Another one that does the same, as where there is only one way on.</summary>
    public Key Or;

    /// <summary>It takes money and stays where it is: a double click counts once.</summary>
    public bool Costs;

    /// <summary>Pressed and released over it.</summary>
    public EventList OnClick;
    public EventList OnPress, OnRelease;

    /// <summary>The pointer came or went.</summary>
    public EventList OnEnter, OnLeave;

    /// <summary>As if it was pressed and released, if it can be pressed now. A window that was closed in this frame no longer answers: nothing is bought twice.</summary>
    public void Click()
    {
        if (Interactable && Object.ActiveInScene && !Life.Now.IsDoomed(Object)) OnClick.Raise();
    }

    internal override void Enter() => OnEnter.Raise();
    internal override void Leave() => OnLeave.Raise();
    internal override void Press(Vector2 point) => OnPress.Raise();

    internal override void Release(bool over)
    {
        OnRelease.Raise();
        if (over) Click();
    }
}
