/*
 * Keeps one entry for each store type, made when that type is first mentioned and then altered in
 * place. Whole records, levels and product info pass through Change, which checks afterwards for
 * the last product; single stat values skip that check.
 */
namespace Brindle.Game;

/// <summary>Knows what is equipped from each store, and tells the hub when that is the store's last product.</summary>
public sealed class StoreEquippedProductValuesBridge : Component
{
    /// <summary>One for each store.</summary>
    public List<ProductData> equippedProductDatas { get; } = [];

    // ---- For stores

    public void EquippedProductData(ProductInfo record) => Change(record.storeType, product => product.Take(record));

    // ---- For content that tells only a part

    public void EquippedProductValues(string storeType, string valueName, float value, float upgradeProgress) =>
        Find(storeType).Set(valueName, value, upgradeProgress);

    /// <summary>
    /// While the last product is equipped, each call here tells the hub again, with the new levels.
    /// </summary>
    public void EquippedProductLevel(string storeType, int level, int maxLevel, int levelProgress) =>
        Change(storeType, product => (product.level, product.maxLevel, product.levelProgress) = (level, maxLevel, levelProgress));

    public void EquippedProductInfo(string storeType, string name, List<string> templateNames, (int index, int count) productIndexing) =>
        Change(storeType, product => (product.productName, product.templateNames, (product.productIndex, product.allProductsCount)) = (name, templateNames, productIndexing));

    /// <summary>
    /// Never gives null: partial news may come before a full record, and then fills an entry whose
    /// other fields are still empty or 0.
    /// </summary>
    ProductData Find(string storeType)
    {
        var known = equippedProductDatas.Find(product => product.storeType == storeType);
        if (known == null) equippedProductDatas.Add(known = new() { storeType = storeType });
        return known;
    }

    void Change(string storeType, Action<ProductData> change)
    {
        var product = Find(storeType);
        change(product);
        CheckMaxLevelReaced(product);
    }

    static void CheckMaxLevelReaced(ProductData product)
    {
        // A count of 0 means the indexing isn't known yet; without that test, index 0 would pass
        // as last. Of 5 products, index 3 returns here and index 4 goes on.
        if (product.allProductsCount == 0 || product.productIndex < product.allProductsCount - 1) return;
        var hub = GManager.instance;
        hub.LastProductEquipped(product.storeType, product.productName, product.level, product.maxLevel);
    }
}
