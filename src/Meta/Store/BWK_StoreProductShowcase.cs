namespace Brindle.Meta;

/// <summary>A stage for the product in view, with a camera of its own.</summary>
public sealed class BWK_StoreProductShowcase : Component
{
    const float CameraSeconds = .5f;

    /// <summary>On a layer that only the camera sees, which models are put on, too.</summary>
    public SceneObject storeShowcaseSpawnParent;
    public Camera storeShowcaseCamera;

    /// <summary>Asks for a model by its name, to be put below its parent. <see cref="AddressSpawned"/> answers.</summary>
    public EventList<string, bool, SceneObject> Spawn;

    /// <summary>The product's name and those of its models, for whoever shows it without a model of its own.</summary>
    public EventList<string, List<string>> GetProductNameAndProductData;

    public BWK_StoreData? currentProduct { get; private set; }
    BWK_Store store;
    SceneObject? shown;

    StoreProductData? Model => currentProduct?.productDatas.ElementAtOrDefault(currentProduct.productShowcaseIndex);

    internal void SpawnShowcaseProduct(BWK_StoreData product, BWK_Store store)
    {
        if (product == currentProduct) return;
        (currentProduct, this.store) = (product, store);
        shown?.Destroy();
        shown = null;
        if (!product.ShowInPreview) return;
        if (Model is { } model)
        {
            if (store.spawnByAddress) Spawn.Raise(model.productTemplateName, true, storeShowcaseSpawnParent);
            else if (model.productTemplate?.Make(parent: storeShowcaseSpawnParent) is { } item) Show(item);
        }
        GetProductNameAndProductData.Raise(product.name, product.TemplateNames);
    }

    /// <summary>The player may have gone on to another product meanwhile.</summary>
    public void AddressSpawned(SceneObject item)
    {
        if (shown == null && Model is { } model && model.IsMadeFromIt(item)) Show(item);
        else item.Destroy();
    }

    void Show(SceneObject item)
    {
        shown = item;
        (item.LocalPosition, item.LocalRotation) = (-Middle(item), Quaternion.Identity);
        item.SetLayer(storeShowcaseSpawnParent.Layer);
        foreach (var spawner in item.GetAllBelow<BWK_StoreProductSpawner>(inactive: true)) spawner.SpawnProduct(currentProduct!, store);
    }

    /// <summary>Weapons begin at their grips, but turn about their middle.</summary>
    static Vector3 Middle(SceneObject item) => item.Get<InHand>() is { Meshes: [{ Bounds: var (low, high) }, ..] } ? (low + high) / 2 : default;

    internal void UpdateCameraPosition(BWK_Store store)
    {
        storeShowcaseCamera.Object.MoveLocalTo(store.ShowCaseCamPos, CameraSeconds).With(Ease.SineInOut);
        storeShowcaseCamera.Object.TurnLocalTo(Angles.Turn(store.ShowCaseCamRot), CameraSeconds).With(Ease.SineInOut);
    }

    internal void UpdateParentPosition(BWK_Store store) =>
        (storeShowcaseSpawnParent.LocalPosition, storeShowcaseSpawnParent.LocalRotation) = (store.ShowCaseParentPos, Angles.Turn(store.ShowCaseParentRot));
}
