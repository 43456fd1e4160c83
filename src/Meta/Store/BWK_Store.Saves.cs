namespace Brindle.Meta;

// What the player has, in the preferences. Products are found by their names.
public sealed partial class BWK_Store
{
    bool storeValuesLoaded;

    /// <summary>All there are, in the order of their tiles, as the player has them: also whoever gives something away before the store is open finds them so.</summary>
    public List<BWK_StoreData> storeData
    {
        get
        {
            if (!storeValuesLoaded) Load();
            return storeDataPack.AllStoreData;
        }
    }

    string Key(BWK_StoreData product, string what) => $"{storeType} Store {product.name} {what}: ";
    string Key(BWK_StoreData product, SecondaryCurrency currency) => Key(product, $"Secondary Upgrade {currency.currencyName} Price");

    /// <summary>What was never saved stays as designed.</summary>
    public void Load()
    {
        storeValuesLoaded = true;
        foreach (var product in storeData)
        {
            product.bought = Saved("Bought", product.bought ? 1 : 0) == 1;
            product.equipped = Saved("Equipped", product.equipped ? 1 : 0) == 1;
            var untouched = Saved("Upgrade Progress", 0) == 0 && Saved("Level", product.level) == product.startingLevel;          // all that older saves tell
            if (!product.bought && Saved("As Designed", untouched ? 1 : 0) == 1) continue;          // it wasn't his, nor was anything made of it: it is as designed today
            product.level = Saved("Level", product.level);
            product.maxLevel = Saved("Max Level", product.maxLevel);
            product.currentUpgradeProgress = Saved("Upgrade Progress", product.currentUpgradeProgress);
            product.currentUpgradePrice = Saved("Upgrade Price", product.currentUpgradePrice);
            foreach (var stat in product.StatValues) stat.currentValue = Preferences.GetFloat(Key(product, stat.name), stat.currentValue);
            foreach (var currency in product.secondaryUpgradeCurrencies) currency.currentPrice = Preferences.GetInt(Key(product, currency), currency.currentPrice);

            int Saved(string what, int otherwise) => Preferences.GetInt(Key(product, what), otherwise);
        }
        FindEquipped();
    }

    /// <summary>Products may have gone since the last time, the equipped one among them.</summary>
    void FindEquipped()
    {
        if (storeData.Count == 0) return;
        var equipped = storeData.FindLastIndex(product => product.equipped);
        currentEquippedIndex = equipped >= 0 ? equipped : Math.Max(storeData.FindIndex(product => product.bought), 0);
        Equipped.equipped = true;
        if (!initialized) currentSelectedIndex = currentEquippedIndex;
    }

    public void Save()
    {
        foreach (var product in storeData)
        {
            Save("Bought", product.bought ? 1 : 0);
            Save("Equipped", product.equipped ? 1 : 0);
            Save("Level", product.level);
            Save("Max Level", product.maxLevel);
            Save("Upgrade Progress", product.currentUpgradeProgress);
            Save("Upgrade Price", product.currentUpgradePrice);
            Save("As Designed", product.IsAsDesigned ? 1 : 0);
            foreach (var stat in product.StatValues) Preferences.SetFloat(Key(product, stat.name), stat.currentValue);
            foreach (var currency in product.secondaryUpgradeCurrencies) Preferences.SetInt(Key(product, currency), currency.currentPrice);

            void Save(string what, int value) => Preferences.SetInt(Key(product, what), value);
        }
    }

    /// <summary>For developers: everything as on the first day, with the first product owned.</summary>
    public void RemoveAllSaveFiles()
    {
        foreach (var (i, product) in storeData.Index())
        {
            product.bought = product.equipped = i == 0;
            product.Reset();
        }
        Save();
        ProductsChanged();
        if (initialized) ClearSelectedProduct();
    }
}
