namespace Brindle;

/// <summary>Something that is on or off.</summary>
[Short("toggle")]
public sealed class Toggle : Component
{
    public bool Interactable = true;

    /// <summary>Shown while it is on, and while it is off.</summary>
    public SceneObject? OnMark, OffMark;
    public EventList<bool> OnChanged;

    bool on;
    public bool On
    {
        get => on;
        set
        {
            if (on == value) return;
            on = value;
            OnChanged.Raise(on);
        }
    }
}
