namespace Brindle.Game;

/// <summary>Offers a better gun or armour for the rest of the level at checkpoints.</summary>
public sealed class TemporaryGunOffer : Component
{
    public PlayerManager.PlayerGunType offeredGunType { get; private set; }
    public ProductData? productData { get; private set; }

    public void SetLevelNumber(int level) { }
    public void IncreaseInterval() { }
    public void GetNextProductData(ProductInfo record, bool available) { }
    public void GetProductDataByName(ProductInfo record) { }
}
