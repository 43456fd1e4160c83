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

    public static ProductData From(ProductInfo record)
    {
        var data = new ProductData { storeType = record.storeType };
        data.Take(record);
        return data;
    }

    /// <summary>Stats that the record doesn't name stay as they were.</summary>
    internal void Take(ProductInfo record)
    {
        (productName, templateNames, sprite, bought, equipped) = record.productInfo;
        (level, maxLevel, levelProgress) = record.levelValues;
        (productIndex, allProductsCount) = record.productIndexing;
        var stats = record.statValues;
        for (var i = 0; i < stats.valueNames.Count; i++) Set(stats.valueNames[i], stats.values[i], stats.upgradeAmounts[i]);
    }

    internal void Set(string valueName, float value, float upgradeAmount)
    {
        var stat = values.Find(known => known.valueName == valueName);
        if (stat == null) values.Add(stat = new() { valueName = valueName });
        (stat.value, stat.upgradeAmount) = (value, upgradeAmount);
    }
}

public sealed class ProductValueData
{
    public string valueName = "";
    public float value, upgradeAmount;
}
