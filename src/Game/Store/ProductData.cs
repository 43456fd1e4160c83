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
}

public sealed class ProductValueData
{
    public string valueName = "";
    public float value, upgradeAmount;
}
