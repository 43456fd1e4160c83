namespace Brindle;

/// <summary>Something that is on or off. While it is on, its look has its variant "on".</summary>
[Short("toggle")]
public sealed class Toggle : Control
{
    /// <summary>Shown while it is on, and while it is off.</summary>
    public SceneObject? OnMark, OffMark;

    /// <summary>Slides from one end to the other.</summary>
    public SceneObject? Knob;
    public EventList<bool> OnChanged;

    const float Speed = 18;

    bool on;
    public bool On
    {
        get => on;
        set
        {
            if (on == value) return;
            on = value;
            Mark();
            OnChanged.Raise(on);
        }
    }

    /// <summary>How far the knob has come.</summary>
    internal float Way { get; private set; }

    protected override void OnCreated()
    {
        Mark();
        Way = on ? 1 : 0;
    }

    void Mark()
    {
        if (OnMark != null) OnMark.Active = on;
        if (OffMark != null) OffMark.Active = !on;
    }

    internal override void Show()
    {
        Way = Near(Way, on, Speed);
        if (Knob?.Place is { } knob) knob.Along = Way;
    }

    internal override void Release(bool over)
    {
        if (over) On = !On;
    }
}
