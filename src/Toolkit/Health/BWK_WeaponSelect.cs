namespace Brindle.Toolkit;

/// <summary>Makes its object hurt what it hits: a blade, a falling rock.</summary>
public sealed class BWK_WeaponSelect : Component
{
    public BWK_Weapon Weapon;
    public bool CanGiveDamage = true;

    public void SetCanGiveDamage(bool can) => CanGiveDamage = can;
}
