namespace Brindle;

/// <summary>A level surface of water with waves, as high as its object stands.</summary>
[Short("water")]
public sealed class Water : Component
{
    /// <summary>Along x and z, around its object.</summary>
    public Vector2 Size = new(100, 100);
    public Color Color = Color.Parse("#1f4a55");

    protected override void OnEnabled() => Shown<Water>.All.Add(this);
    protected override void OnDisabled() => Shown<Water>.All.Remove(this);
}
