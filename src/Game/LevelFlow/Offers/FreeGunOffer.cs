namespace Brindle.Game;

/// <summary>Stands on the button that gives a rifle for a video.</summary>
public sealed class FreeGunOffer : Component
{
    public void FreeGunInRV()
    {
        var stores = GManager.instance._storeOnlyPrdouctUnlockBridge;
        stores.UnlockAProduct("Rifles", "M4 CQBR", true);
        stores.EquipAProduct("Rifles", "M4 CQBR");
    }
}
