/*
 * Keeps a slider, its label, its saved number and its listeners in step: SetupSetting restores the
 * number, and later changes reach Take through OnChanged.
 */
namespace Brindle.Toolkit;

/// <summary>A setting between two values.</summary>
public sealed class SliderSetting : Setting
{
    /// <summary>Whole, with one digit, with two, or in percent.</summary>
    public enum ToStringFormat { N0, F1, F, P0 }

    public Slider slider;
    public Vector2 minMax = new(0, 100);
    public bool wholeNumbers = true;
    public float floatValue;

    public Text? valueText;
    public ToStringFormat toStringFormat;

    public EventList<float> FloatEvent;
    public EventList<float, string> FloatAndStringEvent;

    /// <summary>With the nearest whole number.</summary>
    public EventList<int> IntEvent;
    public EventList<int, string> IntAndStringEvent;

    internal override void SetupSetting()
    {
        (slider.Min, slider.Max, slider.Whole) = (minMax.X, minMax.Y, wholeNumbers);
        // Set after the range, so the saved number meets this setting's own limits; Take then gets
        // what the slider holds.
        slider.Value = Preferences.GetFloat(SaveLoadKey, floatValue);
        Take(slider.Value);
        slider.OnChanged += Take;
    }

    /// <inheritdoc cref="ButtonSetting.SetValue"/>
    public void SetValue(float value) => slider.Value = value;

    void Take(float value)
    {
        floatValue = value;
        // The enum's names are themselves the format strings, so renaming one changes the label.
        // P0 multiplies by 100, hence the division: 75 becomes 0.75 and shows as 75 percent.
        if (valueText != null) valueText.Value = (toStringFormat == ToStringFormat.P0 ? value / 100 : value).ToString(toStringFormat.ToString());
        Preferences.SetFloat(SaveLoadKey, value);
        FloatEvent.Raise(value);
        FloatAndStringEvent.Raise(value, optionalParameter);
        // Halves go to the even number: 2.5 gives 2, 3.5 gives 4.
        IntEvent.Raise((int)MathF.Round(value));
        IntAndStringEvent.Raise((int)MathF.Round(value), optionalParameter);
    }
}
