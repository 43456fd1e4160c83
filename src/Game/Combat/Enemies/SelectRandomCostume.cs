/*
 * Activates one costume picked by chance and deactivates the others, while an empty list leaves
 * everything as is.
 */
namespace Brindle.Game;

/// <summary>Shows one of several costumes.</summary>
public sealed class SelectRandomCostume : Component
{
    public List<SceneObject> costumes = [];

    public void SelectRandom()
    {
        if (costumes.Count == 0) return;
        var chosen = Chance.Pick(costumes);
        foreach (var costume in costumes) costume.Active = costume == chosen;
    }
}
