namespace Brindle;

/// <summary>A picture on whatever lies behind it: a bullet hole, a stain.</summary>
public sealed class Decal : Component
{
    public string Picture = "hole";
    public float Size = .1f;
    public Color Color = Color.White;

    protected override void OnEnabled() => Shown<Decal>.All.Add(this);
    protected override void OnDisabled() => Shown<Decal>.All.Remove(this);
}
