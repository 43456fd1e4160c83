namespace Brindle.Toolkit;

/// <summary>Switches all that hurts or can be hurt on its object and below.</summary>
public sealed class BWK_WeaponSelectCenter : Component
{
    public List<BWK_WeaponSelect> _WeaponSelects = [];
    public List<BWK_Damageble> _Damagable = [];

    /// <summary>Finds nothing by itself at the start.</summary>
    public bool IgnoreInStart;

    protected override void OnStarted()
    {
        if (IgnoreInStart) return;
        FindWeaponSelectManuel();
        FindDamagerSelectManuel();
    }

    public void FindWeaponSelectManuel() => _WeaponSelects = [.. _WeaponSelects.Union(Object.GetAllBelow<BWK_WeaponSelect>())];
    public void FindDamagerSelectManuel() => _Damagable = [.. _Damagable.Union(Object.GetAllBelow<BWK_Damageble>())];

    public void WeaponsCanGiveDamageOrNot(bool can) => _WeaponSelects.ForEach(weapon => weapon.CanGiveDamage = can);
    public void DamagebleCanGiveDamageOrNot(bool can) => _Damagable.ForEach(unit => unit.CanGetDamage = can);
}
