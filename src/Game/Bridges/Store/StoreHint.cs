namespace Brindle.Game;

/// <summary>On the way to a store: what would be better than what the player uses from it, or else that.</summary>
public sealed class StoreHint : Component
{
    public string StoreType = "";
    public Text Words;

    /// <summary>Off where nothing is better than the rest.</summary>
    public bool Compares = true;

    protected override void OnEnabled() => Show();

    public void Show()
    {
        if (Find(StoreType) is not { } store) return;
        Words.Value = Compares && store.BetterOnOffer is { } better ? Better(better) : store.storeData[store.currentEquippedIndex].Called;
    }

    /// <summary>What is called better is what he sees first there, not what he has.</summary>
    public void PointOut()
    {
        if (Compares && Find(StoreType) is { BetterOnOffer: { } better } store) store.Select(store.storeData.IndexOf(better));
    }

    internal static string Better(BWK_StoreData product) => $"<color=amber>Better: {product.Called}</color>";

    /// <summary>What players read instead of the name by which the game knows a product.</summary>
    internal static string Called(string type, string product) => Find(type)?.storeData.Find(one => one.name == product)?.Called ?? product;

    internal static BWK_Store? Find(string type) => Scenes.All<BWK_Store>(inactive: true).Find(store => store.storeType == type);
}
