namespace Brindle.Meta;

/// <summary>Makes the models of whatever is equipped from a store, and tells its stats. Who uses the product listens to it.</summary>
public sealed class BWK_StoreProductSpawner : Component
{
    /// <summary>The store that it serves.</summary>
    public string storeType = "";

    /// <summary>Waits until somebody calls <see cref="SwitchStoreSelect"/>.</summary>
    public bool DontSpawnInAwake;

    /// <summary>One for each model, in their order.</summary>
    public SceneObject[] spawnParents = [];

    /// <summary>Asks for a model by its name, to be put below its parent. <see cref="AddressSpawned"/> answers.</summary>
    public EventList<string, bool, SceneObject> Spawn;

    /// <summary>All models are there.</summary>
    public EventList<List<SceneObject>> ProductSpawned;

    /// <summary>For each stat its name, first and present value, and what a step adds.</summary>
    public EventList<string, float, float, float> ProductValues;

    /// <summary>Level, last level, and steps towards the next one.</summary>
    public EventList<int, int, int> ProductLevel;

    /// <summary>Of products that wear no models of their own: the name, and those of the models.</summary>
    public EventList<string, List<string>> GetProductNameAndProductData;

    public BWK_StoreData? currentProduct { get; private set; }

    /// <summary>What the store gave last. Something else may have been lent since, which isn't taken away for the same product again.</summary>
    BWK_StoreData? handedOver;

    /// <summary>In the order of the product's models; null for those on their way.</summary>
    readonly List<SceneObject?> currentProductsGO = [];

    protected override void OnCreated()
    {
        if (!DontSpawnInAwake) SwitchStoreSelect(storeType);
    }

    protected override void OnDestroyed() => Clear();

    /// <summary>Joins a store, which then hands over what is equipped.</summary>
    public void SwitchStoreSelect(string type)
    {
        foreach (var store in Scenes.All<BWK_Store>())
        {
            if (store.storeType != type) continue;
            Follow(store);
            store.OnInitialized();
        }
    }

    void Follow(BWK_Store store)
    {
        storeType = store.storeType;
        if (!store.productSpawners.Contains(this)) store.productSpawners.Add(this);
    }

    internal void SpawnProduct(BWK_StoreData product, BWK_Store store)
    {
        if (store.storeType != storeType || product == handedOver) return;
        handedOver = product;
        Begin(product);
        if (store.spawnByAddress)
        {
            AskForModels(product);
            return;
        }
        foreach (var (i, model) in product.productDatas.Index())
            if (model.productTemplate?.Make(parent: spawnParents[i]) is { } item) Take(i, item);
        GetProductNameAndProductData.Raise(product.name, product.TemplateNames);
        Finish();
    }

    /// <summary>Makes whatever product has a model of that name, and serves its store from now on.</summary>
    public void SpawnProduct(List<string> modelNames)
    {
        foreach (var store in Scenes.All<BWK_Store>())
        {
            if (store.storeData.Find(product => product.TemplateNames.Intersect(modelNames).Any()) is not { } found) continue;
            Follow(store);
            handedOver = store.Equipped;
            Begin(found);
            AskForModels(found);
            return;
        }
        Log.Error($"{this}: no store has a model '{string.Join(", ", modelNames)}'.");
    }

    void Begin(BWK_StoreData product)
    {
        Clear();
        currentProduct = product;
        currentProductsGO.AddRange(product.productDatas.Select(_ => (SceneObject?)null));
    }

    void Clear()
    {
        foreach (var item in currentProductsGO)
            if (item != null) item.Destroy();
        currentProductsGO.Clear();
    }

    void AskForModels(BWK_StoreData product)
    {
        foreach (var (i, model) in product.productDatas.Index()) Spawn.Raise(model.productTemplateName, true, spawnParents[i]);
    }

    /// <summary>Another product may have been equipped since it was asked for.</summary>
    public void AddressSpawned(SceneObject item)
    {
        var awaited = currentProduct?.productDatas.FindIndex(model => model.IsMadeFromIt(item)) ?? -1;
        if (awaited < 0 || currentProductsGO[awaited] != null)
        {
            item.Destroy();
            return;
        }
        Take(awaited, item);
        if (!currentProductsGO.Contains(null)) Finish();
    }

    void Take(int index, SceneObject item)
    {
        currentProduct!.productDatas[index].Place(item);
        currentProductsGO[index] = item;
    }

    void Finish()
    {
        if (currentProductsGO.OfType<SceneObject>().ToList() is { Count: > 0 } models) ProductSpawned.Raise(models);
        TellStats(currentProduct!);
    }

    internal void TellStats(BWK_StoreData product)
    {
        if (product != currentProduct) return;
        foreach (var stat in product.StatValues) ProductValues.Raise(stat.name, stat.startingValue, stat.currentValue, stat.upgradeAmount);
        ProductLevel.Raise(product.level, product.maxLevel, product.currentUpgradeProgress);
    }

    public void ChangeSpawnParent(int index, SceneObject parent)
    {
        if (currentProductsGO.ElementAtOrDefault(index) is not { } item) return;
        item.StandBelow(parent);
        (item.LocalPosition, item.LocalRotation) = (default, Quaternion.Identity);
    }
}
