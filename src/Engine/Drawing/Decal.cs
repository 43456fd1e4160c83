namespace Brindle;

public enum Mark { Hole, Crack, Stain, Scorch, Splash }

/// <summary>A mark on the surface ahead of its object, which looks into it: a bullet hole, a stain.</summary>
public sealed class Decal : Component
{
    public Mark Picture;
    public float Size = .1f;
    public Color Color = Color.White;

    /// <summary>From so many metres on it grows with the distance, so that one still sees where a shot went.</summary>
    public float Afar = float.PositiveInfinity;

    /// <summary>For how long it is seen: it fades out towards the end. And how long it takes to spread.</summary>
    public float Seconds = float.PositiveInfinity, Spreads;

    const float Fading = 4;

    double began;

    internal float Strength => Math.Clamp((Seconds - Age) / MathF.Min(Fading, Seconds / 2), 0, 1);
    internal float Grown => Age < Spreads ? 1 - MathF.Pow(1 - Age / Spreads, 2) * .75f : 1;
    float Age => (float)(Time.Now - began);

    protected override void OnEnabled()
    {
        began = Time.Now;
        Shown<Decal>.All.Add(this);
    }

    protected override void OnDisabled() => Shown<Decal>.All.Remove(this);
}
