namespace Brindle.Meta;

/// <summary>Shows how many of an item the player has.</summary>
public sealed class ItemCounter : Component
{
    public BWK_Inventory Inventory;
    public string Item = "";
    public Text Text;

    protected override void OnEnabled()
    {
        Listen(BWK_Inventory.ItemAdded, Show);
        Listen(BWK_Inventory.ItemRemoved, Show);
        Show(Item, 0);
    }

    void Show(string item, int change) => Text.Value = $"{Inventory.GetQuantity(Item)}";
}
