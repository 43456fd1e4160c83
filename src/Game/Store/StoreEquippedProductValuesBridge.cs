namespace Brindle.Game;

/// <summary>Knows what is equipped from each store.</summary>
public sealed partial class StoreEquippedProductValuesBridge : Component
{
    public List<ProductData> equippedProductDatas { get; } = [];
}
