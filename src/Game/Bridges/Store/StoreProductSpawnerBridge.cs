namespace Brindle.Game;

/// <summary>Takes what the stores hand over to the player: weapons into his hands, and whatever products make of him.</summary>
public sealed class StoreProductSpawnerBridge : Component
{
    /// <summary>Asks the weapons' spawner to hang a model elsewhere: its number, and the new parent.</summary>
    public EventList<int, SceneObject> ChanegFPSHandsParentEvent;

    /// <summary>Asks it for other weapons than the equipped ones, by the names of their models.</summary>
    public EventList<List<string>> SpawnProductMidGameEvent;

    /// <summary>None for characters that are only looked at.</summary>
    public PlayerManager? playerManager { get; set; }

    public void SpawnProductMidGame(List<string> addressNames) => SpawnProductMidGameEvent.Raise(addressNames);

    // ---- Weapons

    /// <summary>The weapon as others see it, and as the player does.</summary>
    public void WeaponSpawned(List<SceneObject> currentProductsGO)
    {
        if (currentProductsGO is not [var seen, var held]) return;
        ChangeLayerToShowcase(currentProductsGO);
        if (playerManager is not { } player) return;
        ChangeFPSHandsParent();
        player.Rifle = seen;
        player.WeaponChanged(seen.Get<Weapon>()!);
        player.AssignFPSHands(held);
    }

    /// <summary>His weapon is seen by whoever sees him, as in the stores.</summary>
    public void ChangeLayerToShowcase(List<SceneObject> currentProductsGO) => currentProductsGO[0].SetLayer(Object.Layer);

    /// <summary>What he holds follows his view.</summary>
    public void ChangeFPSHandsParent()
    {
        if (playerManager is { } player) ChanegFPSHandsParentEvent.Raise(1, player.FpsHandPos);
    }

    public void AssignWeaponValues(string name, float startingValue, float value, float upgradeAmount)
    {
        if (playerManager is not { CurrentWeaponOnFPSHand: { } weapon } player) return;
        switch (name)
        {
            case "Damage":
                weapon.Damage = weapon.defaultDamage = (int)MathF.Ceiling(value);
                player.PlayerWeaponDamageAssigned();
                break;
            case "Reload Speed": weapon.ReloadSpeed = value / 100; break;
            case "Magazine Capacity": weapon.SetMagazineCapacity((int)value); break;
        }
    }

    public void AssignWeaponLevel(int level, int maxLevel, int levelProgress)
    {
        if (playerManager is { CurrentWeaponOnFPSHand: { } weapon }) (weapon.WeaponLevel, weapon.WeaponMaxLevel, weapon.WeaponLevelProgress) = (level, maxLevel, levelProgress);
    }

    // ---- What he is made of

    /// <summary>Health grows by percents of what it was at first.</summary>
    public void AssignCharacterStats(string name, float startingValue, float value, float upgradeAmount)
    {
        if (playerManager is not { } player) return;
        switch (name)
        {
            case "Health": SetMostHealth(player._health, (int)MathF.Ceiling(startingValue + (value - startingValue) / 100 * startingValue)); break;
            case "Reload Speed": player.ReloadSpeedMultipliar = 1 + value / 100; break;
            case "Armor": player.armor = MathF.Max(value, player.lentArmor); break;
            case "Shield": player.shield = value; break;
        }
    }

    /// <summary>More of it also heals. All values are told after each upgrade, of whatever: that doesn't.</summary>
    static void SetMostHealth(BWK_Health health, int most)
    {
        if (most == health.Max) return;
        health.Max = most;
        health.HealthAi = most;
        health.SetBars();
    }
}
