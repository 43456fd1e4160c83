namespace Brindle.Meta;

// Its screen: a row of tiles, and one button for whatever can be done with the product in view.
public sealed partial class BWK_Store
{
    // ---- Tiles
    public Template<BWK_StoreButton> storeButtonTemplate;
    public SceneObject storeButtonParent;
    public float storeButtonScale = 1;

    /// <summary>Products that the player doesn't own are only shadows.</summary>
    public bool blackLockedImages = true;

    /// <summary>What their pictures are tinted with: those he doesn't own, and those he does.</summary>
    public Color[] lockUnlockColors = [Color.Black, Color.White];

    /// <summary>How a price in another currency looks: an icon and a text.</summary>
    public Template? secondatyCurrencyTemplate;

    /// <summary>The player has come far enough for a product: its name, index and picture.</summary>
    public EventList<string, int, Sprite?> ProductJustUnlockedByLevel;

    // ---- The shared button. Without it, tiles have buttons of their own.
    public Button? centralInteractionButton;
    public Sprite? centralButtonBuySprite, centralButtonEquipSprite, centralButtonUpgradeSprite, centralButtonMaxSprite, centralButtonLockSprite;

    /// <summary>In place of those: a video or a ticket pays, or the player can't pay at all.</summary>
    public Sprite? centralButtonVideoSprite, centralButtonTooDearSprite;

    /// <summary>What it says; one of them at a time.</summary>
    public SceneObject? buyText, equipText, equippedText, upgradeText, maxText, lockImage, StoreOnlyImage;

    /// <summary>Instead of the plain lock, while the player isn't far enough: from which level it is sold.</summary>
    public SceneObject? UnlockLevelImage;
    public Text? UnlockLevelText;

    /// <summary>A video pays.</summary>
    public SceneObject? RVImage;

    public Text? productPriceText;

    /// <summary>Stands before the price where a video would do as well.</summary>
    public SceneObject? OrText;
    public SceneObject? secondaryCurrencyLayout;

    /// <summary>What the price is in. If upgrades cost the same, the first one serves for both.</summary>
    public SceneObject? BuyResourceImage, UpgradeResourceImage;
    public bool differentBuyAndUpgradeResources = true;

    const double Pause = .4;                            // seconds: a double click on "Buy" doesn't pay for an upgrade as well
    (int Index, double Until) justTaken = (-1, 0);

    public List<BWK_StoreButton> buttons { get; } = [];
    public bool IsStoreProductSpawned => buttons.Count > 0;

    /// <summary>Once.</summary>
    public void CreateStoreProduct()
    {
        if (IsStoreProductSpawned) return;
        for (var index = 0; index < storeData.Count; index++)
        {
            var tile = storeButtonTemplate.Make(parent: storeButtonParent);
            tile.Object.LocalScale = new(storeButtonScale);
            tile.OnInitialized(this, index);
            buttons.Add(tile);
        }
        centralInteractionButton?.OnClick += PressCentralButton;
        FindNextNotBoughtData();
    }

    void PressCentralButton()
    {
        var index = currentSelectedIndex;
        if (index == justTaken.Index && Time.Real < justTaken.Until) return;
        var before = currentEquippedIndex;
        Interact(index);
        if (currentEquippedIndex != before) justTaken = (index, Time.Real + Pause);
    }

    /// <summary>Does what the button says: buys, equips or upgrades.</summary>
    internal void Interact(int index)
    {
        var product = storeData[index];
        if (product is { bought: true, equipped: false }) EquipWithSound(index);
        else if (product.bought) productUpgrade?.TryUpgrade(product);
        else if (!autoBuyWhenMoneyIsAvailable) TryBuyProduct(index);
    }

    /// <summary>Brings all that is shown in step with the products.</summary>
    internal void Refresh()
    {
        if (!initialized) return;
        foreach (var tile in buttons) tile.Refresh();
        productShowcase?.SpawnShowcaseProduct(Selected, this);
        productStats?.Select(Selected, this);
        productUpgrade?.Select(Selected);
        if (centralInteractionButton != null) ShowCentralButton(centralInteractionButton);
    }

    void ShowCentralButton(Button button)
    {
        var product = Selected;
        UnlockLevelText?.Value = $"{product.UnlockLevel}";
        var (caption, look) = product switch
        {
            { bought: false } when WaitsForLevel(product) => (UnlockLevelImage ?? lockImage, centralButtonLockSprite),
            { bought: false } when autoBuyWhenMoneyIsAvailable || IsLocked(currentSelectedIndex) => (lockImage, centralButtonLockSprite),
            { bought: false, storeOnly: true } => (StoreOnlyImage, centralButtonLockSprite),
            { bought: false } => (buyText, centralButtonBuySprite),
            { equipped: false } => (equipText, centralButtonEquipSprite),
            _ when productUpgrade == null => (equippedText, centralButtonMaxSprite),
            { AtMaxLevel: true } => (maxText, centralButtonMaxSprite),
            _ => (upgradeText, centralButtonUpgradeSprite),
        };
        var (buys, upgrades) = (caption == buyText, caption == upgradeText);
        var withVideo = buys ? PriceWithVideo(product) : upgrades && productUpgrade!.IsDoneByVideo(product) ? product.currentUpgradePrice : null;
        if (withVideo != null) look = centralButtonVideoSprite ?? look;
        else if (buys && !CanAfford(product) || upgrades && !productUpgrade!.CanAfford(product)) look = centralButtonTooDearSprite ?? look;
        foreach (var one in (ReadOnlySpan<SceneObject?>)[buyText, equipText, equippedText, upgradeText, maxText, lockImage, UnlockLevelImage, StoreOnlyImage]) one?.Active = one == caption;
        if (look != null && button.Get<Image>() is { } image) image.Sprite = look;
        button.Interactable = buys || upgrades || caption == equipText || caption == StoreOnlyImage;
        ShowPrice(product, buys, upgrades, withVideo);
    }

    void ShowPrice(BWK_StoreData product, bool buys, bool upgrades, int? withVideo)
    {
        var (price, others) = buys ? (product.Price, product.secondaryBuyCurrencies) : upgrades ? (product.currentUpgradePrice, product.secondaryUpgradeCurrencies) : (0, []);
        if (withVideo is { } rest) (price, others) = (rest, []);
        RVImage?.Active = withVideo != null;
        OrText?.Active = upgrades && withVideo > 0;
        productPriceText?.Value = $"{price}";
        productPriceText?.Object.Active = price > 0;
        BuyResourceImage?.Active = price > 0 && (buys || !differentBuyAndUpgradeResources);
        UpgradeResourceImage?.Active = price > 0 && upgrades && differentBuyAndUpgradeResources;
        if (secondaryCurrencyLayout != null) ShowPrices(secondaryCurrencyLayout, others);
    }

    /// <summary>Prices in other currencies, in a row.</summary>
    internal void ShowPrices(SceneObject row, SecondaryCurrency[] prices)
    {
        row.Active = prices.Length > 0;
        while (row.Children.Count < prices.Length) secondatyCurrencyTemplate!.Make(parent: row);
        foreach (var (i, entry) in row.Children.Index())
        {
            entry.Active = i < prices.Length;
            if (!entry.Active) continue;
            entry.GetBelow<Image>(inactive: true)?.Sprite = secondaryCurrencyImages.Find(image => image.currencyName == prices[i].currencyName)?.currencyImage;
            entry.GetBelow<Text>(inactive: true)?.Value = $"{prices[i].currentPrice}";
        }
    }
}
