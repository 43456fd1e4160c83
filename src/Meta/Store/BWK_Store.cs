namespace Brindle.Meta;

/// <summary>
/// Sells, equips and upgrades the products of one kind. It knows nothing of the game: money, videos, sounds and whoever uses its
/// products hear of it by events. What its screen shows always follows from the state of the products.
/// </summary>
public sealed partial class BWK_Store : Component
{
    // ---- What it sells, and for what
    /// <summary>Spawners and saved state go by it.</summary>
    public string storeType = "";
    public BWK_StoreDataAll storeDataPack;
    public BWKIntVariables Money;

    /// <summary>Prices name them as their assets are called.</summary>
    public BWKIntVariables[] SecondaryCurrencies = [];
    public List<SecondaryCurrencyImages> secondaryCurrencyImages = [];

    // ---- When it begins
    /// <summary>Waits until somebody calls <see cref="OnInitialized"/>, as spawners do.</summary>
    public bool initializeStoreFromOutside = true;

    /// <summary>Its stats are shown even before that.</summary>
    public bool loadOnAwake;
    public bool spawnEquippedProductOnStart = true;

    // ---- Its companions
    public BWK_StoreProductShowcase? productShowcase;
    public BWK_StoreProductStats? productStats;
    public BWK_StoreProductUpgrade? productUpgrade;

    /// <summary>Models are asked for by name and arrive later.</summary>
    public bool spawnByAddress = true;

    /// <summary>Where the showcase's camera and the product before it stand, turned in degrees.</summary>
    public Vector3 ShowCaseCamPos, ShowCaseCamRot, ShowCaseParentPos, ShowCaseParentRot;

    /// <summary>With the index of the product.</summary>
    public EventList<int> ProductEquipped, ProductSelected;

    /// <summary>Also after each upgrade of it.</summary>
    public EventList<ProductInfo> EquippedProductInfo;
    public EventList ProductEquippedSFX, ProductSelectedSFX;

    public int currentEquippedIndex { get; private set; }

    /// <summary>The one in view.</summary>
    public int currentSelectedIndex { get; private set; }

    /// <summary>Whoever makes models of the equipped product.</summary>
    public List<BWK_StoreProductSpawner> productSpawners { get; } = [];

    internal BWK_StoreData Equipped => storeData[currentEquippedIndex];
    internal BWK_StoreData Selected => storeData[currentSelectedIndex];

    bool initialized;

    protected override void OnCreated()
    {
        if (loadOnAwake && storeData.Count > 0) productStats?.Select(Selected, this);
    }

    protected override void OnStarted()
    {
        if (!initializeStoreFromOutside) Initiliaze();
    }

    public void OnInitialized()
    {
        if (initializeStoreFromOutside) Initiliaze();
    }

    /// <summary>Tells designers of a currency without a picture.</summary>
    public void CheckSecondaryCurrencies()
    {
        if (secondaryCurrencyImages.Count != SecondaryCurrencies.Length) Log.Error($"{this}: Secondary Currencies and Images count should be the same");
    }

    /// <summary>Opens the store, and hands over what is equipped once more whenever somebody new may want it.</summary>
    public void Initiliaze()
    {
        if (storeData.Count == 0) return;
        Load();
        CheckSecondaryCurrencies();
        CreateStoreProduct();
        initialized = true;
        if (spawnEquippedProductOnStart) HandOver();
        Refresh();
    }

    /// <summary>Designers' values have replaced those of its products, which mustn't touch what the player has.</summary>
    internal void ProductsChanged()
    {
        if (!initialized)
        {
            if (storeValuesLoaded) Load();
            return;
        }
        Initiliaze();
        TellUpgrade(Equipped);                          // what is in his hands already counts anew, too
    }

    // ---- Equipping

    /// <summary>Also products that aren't owned: they may be lent.</summary>
    public void EquipCurrentUsingProduct(int index)
    {
        if (storeData.ElementAtOrDefault(index) is not { } chosen) return;
        foreach (var product in storeData) product.equipped = product == chosen;
        currentEquippedIndex = index;
        Save();
        HandOver();
        Select(index);
    }

    void EquipWithSound(int index)
    {
        EquipCurrentUsingProduct(index);
        ProductEquippedSFX.Raise();
    }

    void HandOver()
    {
        foreach (var spawner in LivingSpawners) spawner.SpawnProduct(Equipped, this);
        ProductEquipped.Raise(currentEquippedIndex);
        EquippedProductInfo.Raise(Info(currentEquippedIndex));
    }

    /// <summary>Its stats have changed.</summary>
    internal void TellUpgrade(BWK_StoreData product)
    {
        if (product == Equipped)
        {
            foreach (var spawner in LivingSpawners) spawner.TellStats(product);
            EquippedProductInfo.Raise(Info(currentEquippedIndex));
        }
        Refresh();
    }

    BWK_StoreProductSpawner[] LivingSpawners
    {
        get
        {
            productSpawners.RemoveAll(spawner => spawner == null);
            return [.. productSpawners];
        }
    }

    /// <summary>Answers the upgrade panel's wish for a video.</summary>
    public void UgradeRVSuccesful() => productUpgrade?.RVSuccesful();

    // ---- Looking at products

    public void Select(int index)
    {
        currentSelectedIndex = index;
        ProductSelected.Raise(index);
        Refresh();
    }

    /// <summary>Back to the equipped one.</summary>
    public void ClearSelectedProduct() => Select(currentEquippedIndex);

    public void SetProductShowcaseVisibility(bool visible) => productShowcase?.Object.Active = visible;
}
