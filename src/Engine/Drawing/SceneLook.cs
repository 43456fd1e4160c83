namespace Brindle;

/// <summary>Gives its scene the light of an hour and a place.</summary>
[Short("look")]
public sealed class SceneLook : Component
{
    public Surroundings Surroundings;
}
