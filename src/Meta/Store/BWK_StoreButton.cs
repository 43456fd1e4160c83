namespace Brindle.Meta;

/// <summary>The tile of a product. What it shows follows from the product.</summary>
public sealed class BWK_StoreButton : Component
{
    /// <summary>The tile itself: it brings its product into view.</summary>
    public Button selfButton;

    /// <summary>Buys and equips, in stores without a shared button for that.</summary>
    public Button? buySelectButton;
    public Image productImage;
    public List<Text> nameText = [], priceText = [], UnlockLevelText = [];

    // ---- Marks
    public SceneObject? selectedImage;
    public List<SceneObject> equippedImage = [], lockImage = [], unlockedNotificationPip = [];

    /// <summary>How it can be had; one of them at a time.</summary>
    public List<SceneObject> priceTabGOImage = [], RVOnlyImage = [], storeOnlyImage = [], UnlockLevelImage = [], buyPrevTab = [];
    public SceneObject? secondatryPriceTabGO;
    public SceneObject? buyText, equipText, equippedText;

    /// <summary>The player tried to buy this one. The store has such an event for all.</summary>
    public EventList NotEnoughMoney;

    BWK_Store store;
    int storeIndex;
    bool isNew;

    public BWK_StoreData product => store.storeData[storeIndex];

    internal void OnInitialized(BWK_Store store, int index)
    {
        (this.store, storeIndex) = (store, index);
        Object.Name = product.name + " Button";
        selfButton.OnClick += () =>
        {
            store.Select(index);
            store.ProductSelectedSFX.Raise();
        };
        buySelectButton?.Object.Active = store.centralInteractionButton == null;
        buySelectButton?.OnClick += () => store.Interact(index);
    }

    // ---- For more buttons in its template
    public void TryBuyProduct() => store.TryBuyProduct(storeIndex);
    public void EquipCurrentProduct() => store.EquipProductFromOutside(product.name);

    internal void Refresh()
    {
        var (owned, waits) = (product.bought, store.WaitsForLevel(product));
        productImage.Sprite = product.productImage;
        productImage.Color = store.lockUnlockColors[owned || !store.blackLockedImages ? 1 : 0];
        Write(nameText, product.Called);
        Write(priceText, $"{product.Price}");
        Write(UnlockLevelText, $"{product.UnlockLevel}");

        Show(lockImage, !owned);
        Show(equippedImage, product.equipped);
        selectedImage?.Active = store.Selected == product;
        buyText?.Active = !owned;
        equipText?.Active = owned && !product.equipped;
        equippedText?.Active = product.equipped;
        NoticeLevel(waits);

        var way = waits ? UnlockLevelImage : product.storeOnly ? storeOnlyImage : product.RVOnly && Videos.Offered ? RVOnlyImage : store.WaitsForPrevious(storeIndex) ? buyPrevTab : priceTabGOImage;
        foreach (var marks in (ReadOnlySpan<List<SceneObject>>)[priceTabGOImage, RVOnlyImage, storeOnlyImage, UnlockLevelImage, buyPrevTab]) Show(marks, !owned && marks == way);
        if (secondatryPriceTabGO != null) store.ShowPrices(secondatryPriceTabGO, !owned && way == priceTabGOImage ? product.secondaryBuyCurrencies : []);
    }

    /// <summary>The player has come far enough for it: that is new until he has looked at it.</summary>
    void NoticeLevel(bool waits)
    {
        var opened = product.lockedByLevel && !waits && !product.bought;
        product.lockedByLevel = waits && store.CurrentLevel > 0;         // 0: not known yet
        isNew = (isNew || opened) && store.Selected != product;
        Show(unlockedNotificationPip, isNew);
        if (opened) store.ProductJustUnlockedByLevel.Raise(product.name, storeIndex, product.productImage);
    }

    static void Show(List<SceneObject> marks, bool shown)
    {
        foreach (var mark in marks) mark.Active = shown;
    }

    static void Write(List<Text> texts, string value)
    {
        foreach (var text in texts) text.Value = value;
    }
}
