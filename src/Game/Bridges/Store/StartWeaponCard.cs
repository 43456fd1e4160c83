namespace Brindle.Game;

/// <summary>Shows the weapon with which the level will begin, and whether there is a better one to be had.</summary>
public sealed class StartWeaponCard : Component
{
    public Image Picture;
    public Text Name, Level;

    /// <summary>The way to its store, and the sign that there is one.</summary>
    public Button Press;
    public SceneObject Arrow;

    protected override void OnEnabled()
    {
        Show();
        Run(FindWay());
    }

    IEnumerator<Wait> FindWay()
    {
        yield return Wait.Frames(2);                    // until the menu knows what is open
        if (GManager.Current is { } hub) Press.Interactable = Arrow.Active = !hub.charMenuButton.isLocked;
    }

    public void Show()
    {
        if (GManager.Current is not { HasPlayer: true } hub) return;
        if (hub._storeEquippedProductValuesBridge.equippedProductDatas.Find(product => product.storeType == $"{hub.FirstWeapon}") is not { } weapon) return;
        (Picture.Sprite, Name.Value, Level.Value) = (weapon.sprite, StoreHint.Called(weapon.storeType, weapon.productName), $"LVL {weapon.level}");
        if (TemporaryGunOffer.LentInPlaceOf(weapon) is { } lent) (Picture.Sprite, Name.Value, Level.Value) = (lent.productImage, lent.Called, "<color=teal>On loan</color>");
        else if (StoreHint.Find(weapon.storeType) is { BetterOnOffer: { } better }) Level.Value = StoreHint.Better(better);
    }
}
