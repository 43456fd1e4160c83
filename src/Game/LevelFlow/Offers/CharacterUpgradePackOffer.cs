namespace Brindle.Game;

/// <summary>Offers a pack of lasting upgrades at checkpoints.</summary>
public sealed class CharacterUpgradePackOffer : Component
{
    public void SetLevelNumber(int level) { }
}
