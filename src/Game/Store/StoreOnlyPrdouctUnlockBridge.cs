namespace Brindle.Game;

/// <summary>Unlocks and equips products for whoever gives them away.</summary>
public sealed partial class StoreOnlyPrdouctUnlockBridge : Component
{
    public void UnlockAProduct(string storeType, string productName, bool playSound) { }
    public void EquipAProduct(string storeType, string productName) { }
}
