namespace Brindle.Meta;

/// <summary>All products of a store, in its order, with the variants of their prices and stats that are tried out.</summary>
public sealed class BWK_StoreDataAll : Asset
{
    public List<BWK_StoreData> AllStoreData = [];

    /// <summary>By the products' names. Without any, products are as they stand above.</summary>
    public List<PossibleProductData> possibleProductDatas = [];

    PossibleProductData? PossibleFor(BWK_StoreData product) => possibleProductDatas.Find(possible => possible.ProductName == product.name);

    protected override void Check()
    {
        foreach (var product in AllStoreData)
        {
            if (possibleProductDatas.Count > 0 && PossibleFor(product) == null)
                throw new FormatException($"'{product.name}' isn't in the store's tables: give it a row in each, and run tools/import");
            if (product.TemplateNames.Find(name => name != "" && !Template.Exists(name)) is { } lacking)
                throw new FormatException($"'{product.name}' needs the template '{lacking}', which isn't there");
            if (!product.StatValues.Select(stat => stat.name).SequenceEqual(AllStoreData[0].StatValues.Select(stat => stat.name)))
                throw new FormatException($"'{product.name}' must have the same stats as '{AllStoreData[0].name}', in the same order");
        }
    }

    /// <summary>Takes over one variant. What the player has made of the products stays.</summary>
    public void AssignABTestValue(int index)
    {
        if (possibleProductDatas.Count == 0) return;
        foreach (var product in AllStoreData)
        {
            if (PossibleFor(product) is not { } possible) Log.Error($"{Path} has more products than the possibleProductDatas: '{product.name}' is missing.");
            else if (possible.PossibleProductValuesList.ElementAtOrDefault(index) is { } values) values.CopyTo(product);
            else Log.Error($"{Path}: '{product.name}' has no variant {index}.");
        }
        foreach (var store in Scenes.All<BWK_Store>(inactive: true))
            if (store.storeDataPack == this) store.ProductsChanged();
    }
}

public sealed class PossibleProductData
{
    public string ProductName = "";
    public List<PossibleProductValues> PossibleProductValuesList = [];
}

/// <summary>A variant of a product. Its flags are 0 or 1, as they stand in tables.</summary>
public sealed class PossibleProductValues
{
    public int Bought, Equipped, StoreOnly, RVOnly, CanBuyWithRv, CanUpgradeWithRv;
    public int Price, UnlockLevel, StartingUpgradePrice, StartingLevel, Level, MaxLevel;
    public List<StoreValueData> StatValues = [];

    /// <summary>Gold bars that it costs besides money; -1 leaves other currencies as they are.</summary>
    public int Gold = -1;

    internal void CopyTo(BWK_StoreData product)
    {
        (product.bought, product.equipped) = (Bought != 0, Equipped != 0);
        (product.storeOnly, product.RVOnly) = (StoreOnly != 0, RVOnly != 0);
        (product.canBuyWithRV, product.canUpgradeWithRV) = (CanBuyWithRv != 0, CanUpgradeWithRv != 0);
        (product.Price, product.UnlockLevel) = (Price, UnlockLevel);
        (product.startingUpgradePrice, product.startingLevel, product.maxLevel) = (StartingUpgradePrice, Level, MaxLevel);
        if (Gold >= 0) product.secondaryBuyCurrencies = Gold == 0 ? [] : [new() { currencyName = "Gold", startingPrice = Gold, currentPrice = Gold }];
        product.StatValues = StatValues.ConvertAll(stat => stat.Copy());
        product.Reset();
    }
}
