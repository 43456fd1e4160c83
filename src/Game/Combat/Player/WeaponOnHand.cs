namespace Brindle.Game;

/// <summary>The weapon in the player's own hands.</summary>
public sealed partial class WeaponOnHand : Component
{
    public int Damage;
}
