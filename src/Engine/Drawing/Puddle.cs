namespace Brindle;

/// <summary>Rain that is left on level ground, around its object: it mirrors the sky and lamps, and the ground around it is wet.</summary>
[Short("puddle")]
public sealed class Puddle : Component
{
    /// <summary>How far it reaches to each side, with its wet rim. Its outline follows from where it lies.</summary>
    public float Reach = 1.5f;

    /// <summary>Only a stain is left of it.</summary>
    public bool Dry;

    protected override void OnEnabled() => Shown<Puddle>.All.Add(this);
    protected override void OnDisabled() => Shown<Puddle>.All.Remove(this);
}
