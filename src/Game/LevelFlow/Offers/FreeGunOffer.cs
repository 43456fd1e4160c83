/*
 * Gives a rifle for good in return for a rewarded video. ShowWay decides whether the button is
 * seen, Offer opens the window behind it, and a video that succeeds runs FreeGunInRV, which
 * unlocks and equips the rifle.
 */
namespace Brindle.Game;

/// <summary>Before a mission that needs a rifle: one for a video, until the player has it or uses a better one.</summary>
public sealed class FreeGunOffer : Component
{
    const string Store = "Rifles", Rifle = "M4 CQBR";

    /// <summary>The button that leads to <see cref="Offer"/>.</summary>
    public SceneObject Way;
    public Template<WeaponOfferView> Window;
    public EventList TakenEvent;

    static GManager Hub => GManager.instance;

    protected override void OnEnabled() => ShowWay();

    /// <summary>
    /// All of it must hold, and a missing store or product hides the button. The first stat has to
    /// be strictly higher than the equipped weapon's: 41 against 40 shows it, 40 against 40
    /// doesn't.
    /// </summary>
    void ShowWay() => Way.Active = Videos.Offered && GManager.Current is { HasPlayer: true, _playerManager._playerGunStartType: PlayerManager.PlayerGunType.Rifles }
        && StoreHint.Find(Store) is { } store && store.storeData.Find(product => product.name == Rifle) is { bought: false } rifle
        && rifle.StatValues[0].currentValue > store.storeData[store.currentEquippedIndex].StatValues[0].currentValue;

    public void Offer()
    {
        var window = Window.Make(parent: Hub._uiManager.UnderLoadingScreenPoint);
        window.OfferVideo("FreeRifle", () =>
        {
            FreeGunInRV();
            window.ShowTaken();
            window.Congratulate();
        });
        window.Decline.OnClick += () => window.Object.Destroy();
        window.Continue.OnClick += () => window.Object.Destroy();
    }

    public void FreeGunInRV()
    {
        var stores = Hub._storeOnlyPrdouctUnlockBridge;
        stores.UnlockAProduct(Store, Rifle, true);
        stores.EquipAProduct(Store, Rifle);
        // Checked again because unlocking and equipping change what the button depends on.
        ShowWay();
        TakenEvent.Raise();
    }
}
