namespace Brindle;

/// <summary>Gives its scene the light of an hour and a place.</summary>
[Short("look")]
public sealed class SceneLook : Component
{
    public Surroundings Surroundings;

    protected override void OnEnabled() => Shown<SceneLook>.All.Add(this);
    protected override void OnDisabled() => Shown<SceneLook>.All.Remove(this);
}
