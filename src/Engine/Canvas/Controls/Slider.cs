namespace Brindle;

/// <summary>A value between two others, shown by a bar and moved by a knob, if it has them.</summary>
[Short("slider")]
public sealed class Slider : Component
{
    public float Min;
    public float Max = 1;
    public bool Whole;
    public bool Interactable = true;
    public SceneObject? Bar, Knob;

    /// <summary>Also when it is set from code.</summary>
    public EventList<float> OnChanged;

    float value;
    public float Value
    {
        get => value;
        set
        {
            var now = Math.Clamp(Whole ? MathF.Round(value) : value, Min, MathF.Max(Min, Max));
            if (now == this.value) return;
            this.value = now;
            OnChanged.Raise(now);
        }
    }

    public Tween<float> SlideTo(float to, float seconds) => Tween(() => Value, now => Value = now, to, seconds);
}
