namespace Brindle;

/// <summary>Draws a line around all that is shown on its object and below.</summary>
public sealed class Outline : Component
{
    public Color Color = Color.Parse("#fa5c33");
    public float Width = 2;

    protected override void OnEnabled() => Shown<Outline>.All.Add(this);
    protected override void OnDisabled() => Shown<Outline>.All.Remove(this);
}
