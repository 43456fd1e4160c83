namespace Brindle.Game;

/// <summary>A note for designers.</summary>
public sealed class DeveloperDescription : Component
{
    public string description = "";
}
