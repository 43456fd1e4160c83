namespace Brindle.Toolkit;

/// <summary>Lets a second bar follow the first.</summary>
public sealed class BWK_HealthAnim : Component
{
    public Slider Bar01, Bar02;

    /// <summary>The share of the way that it goes in a second.</summary>
    public float BarSpeed;

    /// <summary>Seconds that <see cref="DelayBar"/> holds it, in real time.</summary>
    public float BarDelay;

    double heldUntil;

    protected override void OnFrame()
    {
        if (Time.Real >= heldUntil) Bar02.Value = float.Lerp(Bar02.Value, Bar01.Value, Math.Clamp(Time.Delta * BarSpeed, 0, 1));
    }

    public void DelayBar() => heldUntil = Time.Real + BarDelay;
}
