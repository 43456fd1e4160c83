namespace Brindle.Game;

/// <summary>On the way to a store: what the player uses from it, or what he could have instead.</summary>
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
        Words.Value = Compares && Better(store) is { } better ? better : store.storeData[store.currentEquippedIndex].name;
    }

    internal static BWK_Store? Find(string type) => Scenes.All<BWK_Store>(inactive: true).Find(store => store.storeType == type);

    internal static string? Better(BWK_Store store) => store.BetterWithinReach switch
    {
        null => null,
        { bought: true } product => $"<color=amber>{product.name} is yours</color>",
        var product => $"<color=amber>{product.name} ${product.Price}</color>",                   // he has the gold as well
    };
}
