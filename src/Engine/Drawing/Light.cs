namespace Brindle;

/// <summary>A lamp; with a sun, the scene's look sets the light that comes from afar.</summary>
public sealed class Light : Component
{
    public Color Color = Color.White;
    public float Strength = 1, Reach = 8;

    /// <summary>How wide the air around it shines, in metres.</summary>
    public float Halo;

    protected override void OnEnabled() => Shown<Light>.All.Add(this);
    protected override void OnDisabled() => Shown<Light>.All.Remove(this);
}
