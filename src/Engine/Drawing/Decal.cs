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

    protected override void OnEnabled() => Shown<Decal>.All.Add(this);
    protected override void OnDisabled() => Shown<Decal>.All.Remove(this);
}
