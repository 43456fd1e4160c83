namespace Brindle.Game;

/// <summary>On the way to a store: what the player uses from it, and what would be better.</summary>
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
        Words.Value = store.storeData[store.currentEquippedIndex].Called + (Compares && store.BetterOnOffer is { } better ? $" · <color=amber>better: {better.Called}</color>" : "");
    }

    internal static BWK_Store? Find(string type) => Scenes.All<BWK_Store>(inactive: true).Find(store => store.storeType == type);
}
