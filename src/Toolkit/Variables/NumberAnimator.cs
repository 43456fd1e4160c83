using System.Globalization;
namespace Brindle.Toolkit;

/// <summary>Lets the number in a text run to a new one.</summary>
public sealed class NumberAnimator : Component
{
    public Text Text;
    public float duration = .5f;

    /// <summary>How it is written: thousands apart.</summary>
    public string Format = "{0:N0}";

    Tween<int>? running;

    /// <summary>Shows a number at once.</summary>
    public void InitializeValue(int value)
    {
        running?.Kill();
        Text.Value = string.Format(CultureInfo.InvariantCulture, Format, value);
    }

    public void UpdateValue(int value)
    {
        running?.Kill();
        running = Text.CountTo(value, duration, Format).InRealTime();
    }
}
