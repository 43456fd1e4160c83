namespace Brindle.Meta;

/// <summary>Upgrades the product that the player uses, step by step: each one improves its stats and makes the next one dearer.</summary>
public sealed class BWK_StoreProductUpgrade : Component
{
    const float BarSeconds = .5f, EmptySeconds = .15f;

    public BWK_Store store;
    public BWKIntVariables Money;

    /// <summary>Each step is a level; otherwise it takes several.</summary>
    public bool levelUpInstantly;
    public int upgradeTimesPerLevel = 5;

    /// <summary>By how much of its first price a step is dearer than the one before.</summary>
    public int upgradeCostIncreasePercent = 10;

    // ---- What it shows
    public Text? nextLevelText, upgradeCostText;
    public List<Text> nextLevelOnlyNumberText = [];
    public Slider? upgradeBar;

    /// <summary>From the first level to the last.</summary>
    public Slider? minMaxLevelSlider;
    public Text? minLevelText, maxLevelText, currentLevelText;

    /// <summary>For stores without a shared button.</summary>
    public Button? upgradeButton;

    /// <summary>Places the showcase's camera and stand as the store wants them, whenever it is shown.</summary>
    public bool _UpdateShowCaseCamera, _UpdateShowCaseParentPos;

    /// <summary>A step changes the player's money by so much.</summary>
    public EventList<int> ProductUpgraded;
    public EventList ProductUpgradedEvent, NotEnoughMoney;
    public EventList<string> ProductUpgradedByName;

    /// <summary>Asks for a video by a name. The store's UgradeRVSuccesful answers once it was watched.</summary>
    public EventList<string> TryWatchRV;

    BWK_StoreData? productOfVideo;
    Tween? barMoves, levelMoves;

    /// <summary>Whoever opens the store sees what he uses.</summary>
    protected override void OnEnabled()
    {
        store.ClearSelectedProduct();
        if (_UpdateShowCaseCamera) store.productShowcase?.UpdateCameraPosition(store);
        if (_UpdateShowCaseParentPos) store.productShowcase?.UpdateParentPosition(store);
        Run(ScrollToTile());
    }

    IEnumerator<Wait> ScrollToTile()
    {
        yield return Wait.EndOfFrame;                   // when all places are found
        if (store.buttons.ElementAtOrDefault(store.currentSelectedIndex)?.Object is { } tile) tile.GetAbove<Scroll>()?.Show(tile);
    }

    protected override void OnStarted() => upgradeButton?.OnClick += () => TryUpgrade(store.Selected);

    // ---- Prices

    internal bool CanAfford(BWK_StoreData product) => Money.Value >= product.currentUpgradePrice && store.Missing(product.secondaryUpgradeCurrencies) == null;

    internal bool IsDoneByVideo(BWK_StoreData product) => Videos.Offered && product.canUpgradeWithRV && !CanAfford(product);

    /// <summary>A round sum; the last step has none after it.</summary>
    void RaisePrice(BWK_StoreData product)
    {
        var growth = product.startingUpgradePrice * upgradeCostIncreasePercent / 100;
        product.currentUpgradePrice = product.AtMaxLevel ? 0 : product.currentUpgradePrice + (growth + 4) / 5 * 5;
    }

    // ---- Steps

    public void TryUpgrade(BWK_StoreData product)
    {
        if (product != store.Equipped || product != store.Selected || product.AtMaxLevel) return;
        if (CanAfford(product))
        {
            ProductUpgraded.Raise(-product.currentUpgradePrice);
            store.Pay(product.secondaryUpgradeCurrencies);
            if (store.increaseSecondaryUpgradeCost)
                foreach (var price in product.secondaryUpgradeCurrencies)
                    price.currentPrice += 5 * (product.level + product.currentUpgradeProgress * store.secondaryCurrencyIncreasePercent / 500);
            Upgrade(product);
            store.ItemUpgradedAnalytics(false, product.name);
        }
        else if (IsDoneByVideo(product))
        {
            Log.Say("Upgrade Try Watch RV");
            productOfVideo = product;
            TryWatchRV.Raise(store.storeType + " Store Upgrade");
        }
        else
        {
            Log.Say("not enough money");
            NotEnoughMoney.Raise();
        }
    }

    /// <summary>The video was watched: a free step for the product that it was asked for.</summary>
    public void RVSuccesful()
    {
        var product = productOfVideo ?? store.Selected;
        productOfVideo = null;
        if (product.AtMaxLevel) return;
        Upgrade(product);
        store.ItemUpgradedAnalytics(true, product.name);
    }

    public void UpgradeCurrentSelected() => Upgrade(store.Selected);

    void Upgrade(BWK_StoreData product)
    {
        if (product.AtMaxLevel) return;
        foreach (var stat in product.StatValues) stat.currentValue += stat.upgradeAmount;
        var newLevel = levelUpInstantly || ++product.currentUpgradeProgress >= upgradeTimesPerLevel;
        if (newLevel) (product.level, product.currentUpgradeProgress) = (product.level + 1, 0);
        RaisePrice(product);
        Finish(product, newLevel);
    }

    void Finish(BWK_StoreData product, bool newLevel)
    {
        store.Save();
        ProductUpgradedEvent.Raise();
        ProductUpgradedByName.Raise(product.name);
        store.TellUpgrade(product);
        if (newLevel && !product.AtMaxLevel) ShowFullBar();
    }

    // ---- Gifts

    /// <summary>Improves one stat of the product in view: by an amount, or for 0 as a step does. Its level and the price of its next step stay.</summary>
    public void UpgradeCurrentSelectedSingleValue(string name, bool ignoreMax, int amount)
    {
        var product = store.Selected;
        if (product.StatValues.Find(stat => stat.name == name) is not { } stat || !ignoreMax && stat.currentValue >= Highest(product, stat)) return;
        stat.currentValue += amount != 0 ? amount : stat.upgradeAmount;
        Finish(product, newLevel: false);
    }

    /// <summary>What upgrades can make of a stat.</summary>
    internal float Highest(BWK_StoreData product, StoreValueData stat) =>
        stat.startingValue + (product.maxLevel - product.startingLevel) * (levelUpInstantly ? 1 : upgradeTimesPerLevel) * stat.upgradeAmount;

    public void SetLevel(int level)
    {
        var product = store.Selected;
        product.level = Math.Clamp(level, product.startingLevel, product.maxLevel);
        RaisePrice(product);
        Finish(product, newLevel: false);
    }

    // ---- Looks

    /// <summary>Shows how far a product has come.</summary>
    internal void Select(BWK_StoreData product)
    {
        var (last, next) = (product.AtMaxLevel, product.level + 1);
        nextLevelText?.Value = last ? "MAX" : $"LVL {next}";
        upgradeCostText?.Value = last ? "MAX" : $"{product.currentUpgradePrice}";
        foreach (var text in nextLevelOnlyNumberText) text.Value = last ? "M" : $"{next}";
        minLevelText?.Value = $"{product.startingLevel}";
        maxLevelText?.Value = $"{product.maxLevel}";
        currentLevelText?.Value = $"{product.level}";
        upgradeButton?.Object.Active = product == store.Equipped;

        var progress = last ? 0 : product.currentUpgradeProgress / (float)upgradeTimesPerLevel;
        Move(upgradeBar, ref barMoves, last ? 1 : progress);
        var levels = product.maxLevel - product.startingLevel;
        Move(minMaxLevelSlider, ref levelMoves, levels > 0 ? (product.level - product.startingLevel + progress) / levels : 1);
    }

    static void Move(Slider? slider, ref Tween? moves, float share)
    {
        moves?.Kill();
        moves = slider?.SlideTo(share, BarSeconds);
    }

    /// <summary>A new level: the bar fills up before it begins anew.</summary>
    void ShowFullBar()
    {
        if (upgradeBar is not { } bar) return;
        barMoves?.Kill();
        barMoves = bar.SlideTo(1, BarSeconds).Then(() => barMoves = bar.SlideTo(0, EmptySeconds).After(levelUpInstantly ? BarSeconds : EmptySeconds));
    }
}
