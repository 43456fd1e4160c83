namespace Brindle;

/// <summary>Something that is on or off. While it is on, its look has its variant "on".</summary>
[Short("toggle")]
public sealed class Toggle : Control
{
    /// <summary>Whether it is on until somebody sets it.</summary>
    public bool Initial;

    /// <summary>Shown while it is on, and while it is off.</summary>
    public SceneObject? OnMark, OffMark;

    /// <summary>Slides from one end to the other.</summary>
    public SceneObject? Knob;
    public EventList<bool> OnChanged;
    public EventList OnPress;

    const float Speed = 18;

    bool? set;
    public bool On
    {
        get => set ?? Initial;
        set
        {
            if (On == value) return;
            set = value;
            Mark();
            OnChanged.Raise(value);
        }
    }

    /// <summary>How far the knob has come.</summary>
    internal float Way { get; private set; }

    protected override void OnCreated()
    {
        Mark();
        Way = On ? 1 : 0;
    }

    void Mark()
    {
        if (OnMark != null) OnMark.Active = On;
        if (OffMark != null) OffMark.Active = !On;
    }

    internal override void Show()
    {
        Way = Near(Way, On, Speed);
        if (Knob?.Place is { } knob) knob.Along = Way;
    }

    internal override void Press(Vector2 point) => OnPress.Raise();

    internal override void Release(bool over)
    {
        if (over) On = !On;
    }
}
