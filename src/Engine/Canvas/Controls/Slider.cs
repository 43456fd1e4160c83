namespace Brindle;

/// <summary>A value between two others, shown by a bar and moved by a knob, if it has them. Without a knob the player can't move it.</summary>
[Short("slider")]
public sealed class Slider : Control
{
    public float Min;
    public float Max = 1;
    public bool Whole;

    /// <summary>Its value until somebody sets another.</summary>
    public float Initial;

    /// <summary>One that is as wide as the value is large, and one that stands where it ends.</summary>
    public SceneObject? Bar, Knob;

    /// <summary>Also when it is set from code.</summary>
    public EventList<float> OnChanged;

    /// <summary>The player takes hold of it.</summary>
    public EventList OnPress;

    float? set;
    public float Value
    {
        get => Within(set ?? Initial);
        set
        {
            var now = Within(value);
            if (now == Value || !float.IsFinite(now)) return;
            set = now;
            OnChanged.Raise(now);
        }
    }

    float Within(float value) => Math.Clamp(Whole ? MathF.Round(value) : value, Min, MathF.Max(Min, Max));

    /// <summary>From 0 to 1.</summary>
    public float Share => Max > Min ? (Value - Min) / (Max - Min) : 0;

    public Tween<float> SlideTo(float to, float seconds) => Tween(() => Value, now => Value = now, to, seconds);

    internal override bool Responds => Knob != null;

    internal override void Show()
    {
        if (Bar?.Place is { } bar) bar.Part = Share;
        if (Knob?.Place is { } knob) knob.Along = Share;
    }

    internal override void Press(Vector2 point)
    {
        OnPress.Raise();
        Drag(point);
    }

    internal override void Drag(Vector2 point)
    {
        if (Knob == null) return;
        var (place, knob) = (Object.Place!, Knob.Place!.Room.X);
        Value = Min + (Max - Min) * Math.Clamp((point.X - place.Low.X - knob / 2) / MathF.Max(place.Room.X - knob, 1), 0, 1);
    }

    internal override bool Turn(int steps)
    {
        if (Knob == null) return false;
        Value += steps * (Whole ? 1 : (Max - Min) / 20);
        return true;
    }
}
