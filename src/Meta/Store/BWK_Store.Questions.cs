namespace Brindle.Meta;

// What others ask about its products. The answers are events.
public sealed partial class BWK_Store
{
    /// <summary>The next product not owned is looked for only after the equipped one.</summary>
    public bool notBoughtBetterThanEquipped;

    /// <summary>Its picture, name and index, and whether there is one at all.</summary>
    public EventList<Sprite?, string, int, bool> NextNotBoughtData;
    public EventList<ProductInfo, bool> NextNotBoughtProductInfo;
    public EventList<ProductInfo> AnyProductInfo;

    public void FindNextNotBoughtData()
    {
        if (storeData.Count == 0) return;
        var next = ReturnNextNotboughtProduct();
        NextNotBoughtData.Raise(storeData[next].productImage, storeData[next].name, next, next != 0);
    }

    public void FindNextNotBoughtDataTemplateName()
    {
        if (storeData.Count == 0) return;
        var next = ReturnNextNotboughtProduct();
        NextNotBoughtProductInfo.Raise(Info(next), next != 0);
    }

    /// <summary>Unknown names get no answer.</summary>
    public void GetInfoAboutAProduct(string name)
    {
        if (Find(name) is { } index) AnyProductInfo.Raise(Info(index));
    }

    /// <summary>0 if there is none: that one is the player's from the start.</summary>
    public int ReturnNextNotboughtProduct() =>
        Math.Max(storeData.FindIndex(notBoughtBetterThanEquipped ? currentEquippedIndex + 1 : 0, product => !product.bought && !product.storeOnly), 0);

    /// <summary>What would serve the player better than what he uses: his already, or within his means.</summary>
    public BWK_StoreData? BetterWithinReach => FindBetter(product => !product.IsSpecial && CanAfford(product));

    /// <summary>The same, with what a video brings.</summary>
    public BWK_StoreData? BetterOnOffer => FindBetter(product => !product.storeOnly && (CanAfford(product) || PriceWithVideo(product) != null));

    BWK_StoreData? FindBetter(Func<BWK_StoreData, bool> comes) => storeData
        .Where((product, index) => product.bought || !IsLocked(index) && comes(product))
        .Where(product => product.StatValues[0].currentValue > Equipped.StatValues[0].currentValue)
        .MaxBy(product => (product.bought, product.StatValues[0].currentValue));

    /// <summary>He uses the best there is, and can pay for its next step.</summary>
    public bool BestCanBeUpgraded => productUpgrade is { } upgrade && Equipped is { AtMaxLevel: false } own && upgrade.CanAfford(own)
        && storeData.TrueForAll(product => product.StatValues[0].currentValue <= own.StatValues[0].currentValue);

    ProductInfo Info(int index)
    {
        var product = storeData[index];
        var stats = product.StatValues;
        return new(storeType,
            (product.name, product.TemplateNames, product.productImage, product.bought, product.equipped),
            (stats.ConvertAll(stat => stat.name), stats.ConvertAll(stat => stat.currentValue), stats.ConvertAll(stat => stat.upgradeAmount)),
            (product.level, product.maxLevel, product.currentUpgradeProgress),
            (index, storeData.Count));
    }
}
