/*
 * Holds a flat copy of a store record, so that a product's name, level, flags and values can be
 * read in one place. From builds it, and turns the record's parallel lists of stats into one
 * ProductValueData for each stat.
 */
namespace Brindle.Game;

/// <summary>What the game knows of a product that is equipped or offered.</summary>
public sealed class ProductData
{
    public string productName = "", storeType = "";
    public int level, maxLevel, levelProgress;

    /// <summary>Its place in its store, and how many there are.</summary>
    public int productIndex, allProductsCount;
    public Sprite? sprite;
    public bool bought, equipped;
    public List<string> templateNames = [];
    public List<ProductValueData> values = [];

    /// <summary>
    /// The lists in statValues belong together by position: name 0 goes with value 0 and upgrade
    /// amount 0, and too few of either make this throw. Numbers and flags stay as they were at the
    /// call.
    /// </summary>
    public static ProductData From(ProductInfo record) => new()
    {
        productName = record.productInfo.name,
        storeType = record.storeType,
        level = record.levelValues.level,
        maxLevel = record.levelValues.maxLevel,
        levelProgress = record.levelValues.levelProgress,
        productIndex = record.productIndexing.productIndex,
        allProductsCount = record.productIndexing.allProductsCount,
        sprite = record.productInfo.sprite,
        bought = record.productInfo.bought,
        equipped = record.productInfo.equipped,
        templateNames = record.productInfo.templateNames,
        values = [.. record.statValues.valueNames.Select((name, i) => new ProductValueData
        {
            valueName = name, value = record.statValues.values[i], upgradeAmount = record.statValues.upgradeAmounts[i],
        })],
    };
}

public sealed class ProductValueData
{
    public string valueName = "";
    public float value, upgradeAmount;
}
