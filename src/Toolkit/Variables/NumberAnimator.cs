using System.Globalization;
namespace Brindle.Toolkit;

/// <summary>Lets the number in a text run to a new one, in real time.</summary>
public sealed class NumberAnimator : Component
{
    public Text Text;
    public float duration = .5f;

    /// <summary>How it is written: thousands apart.</summary>
    public string Format = "{0:N0}";

    int from, to;
    float t;
    bool animate;

    /// <summary>In place of the format, for whoever wants more than that.</summary>
    public Func<int, string>? textFormatter { get; set; }

    /// <summary>What is shown now.</summary>
    public int Value { get; private set; }

    /// <summary>Takes over the number that was drawn.</summary>
    protected override void OnCreated()
    {
        if (int.TryParse(Text.Value, NumberStyles.Number, CultureInfo.InvariantCulture, out var drawn)) Value = drawn;
    }

    protected override void OnFrame() => Tick(Time.RealDelta);

    /// <summary>Shows a number at once.</summary>
    public void InitializeValue(int value)
    {
        animate = false;
        Show(value);
    }

    public void UpdateValue(int value) => (from, to, t, animate) = (Value, value, 0, true);

    public void Tick(float deltaTime)
    {
        if (!animate) return;
        animate = t < 1;
        Show(animate ? (int)Math.Round(from + ((double)to - from) * t) : to);
        t += deltaTime / duration;
    }

    void Show(int value)
    {
        Value = value;
        Text.Value = textFormatter?.Invoke(value) ?? string.Format(CultureInfo.InvariantCulture, Format, value);
    }
}
