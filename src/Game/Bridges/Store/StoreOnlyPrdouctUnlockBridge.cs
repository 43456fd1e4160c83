namespace Brindle.Game;

/// <summary>Unlocks and equips products for whoever gives them away: a store's type leads to what content has wired for it.</summary>
public sealed class StoreOnlyPrdouctUnlockBridge : Component
{
    /// <summary>With the name of the product, and whether that is heard.</summary>
    public EventList<string, bool> PistolUnlockEvent, RifleUnlockEvent, SniperUnlockEvent, SkinUnlockEvent, ArmorUnlockEvent;

    /// <summary>With the name of the product.</summary>
    public EventList<string> PistolEquipEvent, RifleEquipEvent, SniperEquipEvent, SkinEquipEvent, ArmorEquipEvent;

    public void UnlockAProduct(string storeType, string productName, bool playSound) => (storeType switch
    {
        "Pistols" => PistolUnlockEvent,
        "Rifles" => RifleUnlockEvent,
        "Snipers" => SniperUnlockEvent,
        "Skins" => SkinUnlockEvent,
        "Armors" => ArmorUnlockEvent,
        _ => null,
    })?.Raise(productName, playSound);

    public void EquipAProduct(string storeType, string productName) => (storeType switch
    {
        "Pistols" => PistolEquipEvent,
        "Rifles" => RifleEquipEvent,
        "Snipers" => SniperEquipEvent,
        "Skins" => SkinEquipEvent,
        "Armors" => ArmorEquipEvent,
        _ => null,
    })?.Raise(productName);
}
