namespace Brindle.Meta;

/// <summary>Lets others set a stat of all products of a store.</summary>
public sealed class BWK_StoreProductValuesConfig : Component
{
    public BWK_Store[] Stores = [];

    /// <summary>One value per product, in the store's order, for the field "value", "startingValue" or "upgradeAmount".</summary>
    public void ChangeValues(List<float> newValues, string valueName, string valueKind, string storeType)
    {
        if (Array.FindLast(Stores, store => store.storeType == storeType) is not { } store) return;
        foreach (var (product, value) in store.storeData.Zip(newValues))
            foreach (var stat in product.StatValues)
                if (stat.name == valueName) Set(stat, valueKind, value);
        store.Save();
    }

    static void Set(StoreValueData stat, string kind, float value)
    {
        switch (kind)
        {
            case "value": stat.currentValue = value; break;
            case "startingValue": stat.startingValue = value; break;
            case "upgradeAmount": stat.upgradeAmount = value; break;
        }
    }
}
