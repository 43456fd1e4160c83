namespace Brindle.Game;

/// <summary>Improves a stat of whatever is in view in a store, for those who pay rewards.</summary>
public sealed class StoreUpgradeProductBridge : Component
{
    /// <summary>With the name of the stat, whether its limit is ignored, and the amount.</summary>
    public EventList<string, bool, int> PistolUpgradeEvent, RifleUpgradeEvent, SniperUpgradeEvent, CharacterUpgradeEvent, SkinUpgradeEvent, ArmorUpgradeEvent;

    public void Upgrade(string storeType, string valueName, bool ignoreMaxLevelValue, int amount) => (storeType switch
    {
        "Pistols" => PistolUpgradeEvent,
        "Rifles" => RifleUpgradeEvent,
        "Snipers" => SniperUpgradeEvent,
        "Character" => CharacterUpgradeEvent,
        "Skins" => SkinUpgradeEvent,
        "Armors" => ArmorUpgradeEvent,
        _ => null,
    })?.Raise(valueName, ignoreMaxLevelValue, amount);
}
