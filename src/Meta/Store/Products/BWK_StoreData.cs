namespace Brindle.Meta;

/// <summary>A product: how it is sold, and what the player has made of it. All who sell, show or use it share this record.</summary>
public sealed class BWK_StoreData : Asset
{
    /// <summary>Its saved state goes by it.</summary>
    public string name = "";

    /// <summary>The player's, from the start if content says so.</summary>
    public bool bought, equipped;

    // ---- How it is sold
    /// <summary>Never sold: somebody has to give it away.</summary>
    public bool storeOnly;

    /// <summary>Only for watching a video.</summary>
    public bool RVOnly;

    /// <summary>A video helps out when there isn't enough money.</summary>
    public bool canBuyWithRV, canUpgradeWithRV;

    /// <summary>Shown, but not for sale yet.</summary>
    public bool locked;
    public int Price = 50;

    /// <summary>The level of the game from which it is sold; 0 is always.</summary>
    public int UnlockLevel;

    /// <summary>What it costs besides money.</summary>
    public SecondaryCurrency[] secondaryBuyCurrencies = [], secondaryUpgradeCurrencies = [];

    // ---- How it grows
    public int startingLevel = 1, maxLevel = 10;
    public int startingUpgradePrice = 100;
    public List<StoreValueData> StatValues = [];

    // ---- How it looks
    /// <summary>What players call it, if not by its name.</summary>
    public string CalledName = "";
    public string Called => CalledName == "" ? name : CalledName;

    /// <summary>A word about it, where its store has room for that.</summary>
    public string Description = "";
    public Sprite? productImage;
    public bool ShowInPreview = true;

    /// <summary>Which of its models the showcase shows.</summary>
    public int productShowcaseIndex;
    public List<StoreProductData> productDatas = [];

    // ---- What the player has made of it
    public int level { get; set; } = 1;

    /// <summary>Steps done towards the next level.</summary>
    public int currentUpgradeProgress { get; set; }
    public int currentUpgradePrice { get; set; } = 100;

    /// <summary>The player was too new for it when it was shown last.</summary>
    public bool lockedByLevel { get; internal set; }

    public bool AtMaxLevel => level >= maxLevel;

    /// <summary>Money alone doesn't buy it.</summary>
    internal bool IsSpecial => storeOnly || RVOnly;

    protected override void OnRead() => Reset();

    /// <summary>As on the first day.</summary>
    internal void Reset()
    {
        (level, currentUpgradeProgress, currentUpgradePrice) = (startingLevel, 0, startingUpgradePrice);
        foreach (var stat in StatValues) stat.currentValue = stat.startingValue;
        foreach (var price in secondaryUpgradeCurrencies) price.currentPrice = price.startingPrice;
    }

    internal bool IsAsDesigned => !bought && (level, currentUpgradeProgress, currentUpgradePrice) == (startingLevel, 0, startingUpgradePrice)
        && StatValues.TrueForAll(stat => stat.currentValue == stat.startingValue) && Array.TrueForAll(secondaryUpgradeCurrencies, price => price.currentPrice == price.startingPrice);

    public List<string> TemplateNames => productDatas.ConvertAll(model => model.productTemplateName);
}
