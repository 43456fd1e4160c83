namespace Brindle.Meta;

// Selling products: for money, for other currencies with it, and for videos.
public sealed partial class BWK_Store
{
    /// <summary>What the player buys is in use at once.</summary>
    public bool autoEquipBoughtProduct = true;

    /// <summary>Products are sold one after the other.</summary>
    public bool needToBuyPreviousProduct;

    /// <summary>A video pays a part of the price when there isn't enough money: so many percent.</summary>
    public bool productBuyHelp;
    public int productBuyHelpPercent = 70;

    /// <summary>Upgrades cost more of other currencies each time.</summary>
    public bool increaseSecondaryUpgradeCost;
    public int secondaryCurrencyIncreasePercent = 10;

    /// <summary>A purchase changes the player's money by so much.</summary>
    public EventList<int> ProductBought;

    /// <summary>Other currencies were taken from their variables.</summary>
    public EventList SecondaryCurrenciesPaid;
    public EventList NotEnoughMoney;

    /// <summary>With what to tell the player.</summary>
    public EventList<string> NotEnoughSecondaryCurrency;

    /// <summary>Asks for a video by a name. <see cref="BuyRVSuccesful"/> answers once it was watched.</summary>
    public EventList<string> TryWatchRV;
    public EventList ProductBoughtSFX, ProductCantBeBoughtSFX;

    /// <summary>The game's level, which opens products.</summary>
    public int CurrentLevel { get; private set; }

    int? indexOfVideo;                                  // what the video is for, whatever the player looks at meanwhile
    int cachedMoneyToDecrease;                          // the player's part of that price

    public void SetCurrentLevel(int level)
    {
        CurrentLevel = level;
        Refresh();
    }

    internal bool WaitsForLevel(BWK_StoreData product) => !product.bought && CurrentLevel < product.UnlockLevel;

    /// <summary>An earlier one has to be bought first. What money doesn't buy is left out of that.</summary>
    internal bool WaitsForPrevious(int index)
    {
        if (!needToBuyPreviousProduct || storeData[index] is { bought: true } or { IsSpecial: true }) return false;
        var latest = Math.Max(storeData.FindLastIndex(product => product is { bought: true, IsSpecial: false }), 0);
        while (latest + 1 < index && storeData[latest + 1].IsSpecial) latest++;
        return latest + 1 < index;
    }

    bool IsLocked(int index) => storeData[index] is { bought: false } product && (product.locked || WaitsForLevel(product) || WaitsForPrevious(index));

    // ---- Prices

    bool CanAfford(BWK_StoreData product) => Money.Value >= product.Price && Missing(product.secondaryBuyCurrencies) == null;

    /// <summary>What is left to pay when a video pays for a product; null if none does.</summary>
    int? PriceWithVideo(BWK_StoreData product)
    {
        if (!Videos.Offered) return null;
        if (product.RVOnly) return 0;
        if (CanAfford(product)) return null;
        if (product.canBuyWithRV) return 0;
        var ownPart = (int)((100L - productBuyHelpPercent) * product.Price / 100);
        return productBuyHelp && Money.Value >= ownPart ? ownPart : null;
    }

    BWKIntVariables? Purse(SecondaryCurrency price) => Array.Find(SecondaryCurrencies, currency => currency.Name == price.currencyName);

    /// <summary>The first currency of which there isn't enough. Unknown ones cost nothing.</summary>
    internal BWKIntVariables? Missing(SecondaryCurrency[] prices) =>
        prices.Where(price => Purse(price) is { } purse && purse.Value < price.currentPrice).Select(Purse).FirstOrDefault();

    internal void Pay(SecondaryCurrency[] prices)
    {
        foreach (var price in prices) Purse(price)?.IncreaseValue(-price.currentPrice);
        if (prices.Length > 0) SecondaryCurrenciesPaid.Raise();
    }

    // ---- Buying

    public void TryBuyProduct(int index)
    {
        if (storeData.ElementAtOrDefault(index) is not { bought: false } product || IsLocked(index)) return;
        if (product.storeOnly) ProductCantBeBoughtSFX.Raise();
        else if (PriceWithVideo(product) is { } ownPart)
        {
            (indexOfVideo, cachedMoneyToDecrease) = (index, ownPart);
            if (ownPart > 0) Log.Say("RV Help");
            TryWatchRV.Raise(storeType + (ownPart > 0 ? " Store Buy With Help" : " Store Buy"));
        }
        else if (Money.Value < product.Price)
        {
            buttons.ElementAtOrDefault(index)?.NotEnoughMoney.Raise();
            NotEnoughMoney.Raise();
            ProductCantBeBoughtSFX.Raise();
        }
        else if (Missing(product.secondaryBuyCurrencies) is { } missing) NotEnoughSecondaryCurrency.Raise("Not Enough " + missing.Name);
        else
        {
            ProductBought.Raise(-product.Price);
            Pay(product.secondaryBuyCurrencies);
            Buy(index);
            ItemPurchasedAnalytics(false, product.name);
        }
    }

    /// <summary>The video was watched. Without having asked for one, it pays for the product in view.</summary>
    public void BuyRVSuccesful()
    {
        var (index, ownPart) = (indexOfVideo ?? currentSelectedIndex, cachedMoneyToDecrease);
        (indexOfVideo, cachedMoneyToDecrease) = (null, 0);
        if (storeData.ElementAtOrDefault(index) is not { bought: false, storeOnly: false } product) return;
        if (ownPart > 0) ProductBought.Raise(-ownPart);
        Buy(index);
        ItemPurchasedAnalytics(true, product.name);
    }

    void Buy(int index)
    {
        ActivateThisFromIndex(index);
        if (autoEquipBoughtProduct) EquipWithSound(index);
        ProductBoughtSFX.Raise();
    }
}
