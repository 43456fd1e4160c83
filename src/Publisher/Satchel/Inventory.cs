/*
 * The plain data that Satchel loads from and writes to its hoard, one entry per item id.
 */
namespace QuillmoorGames;

/// <summary>What is saved of a satchel.</summary>
public sealed class InventoryPayload { public List<InventoryEntry> items = []; }

public sealed class InventoryEntry
{
    public string itemId = "";
    public int quantity;

    public override string ToString() => $"item: {itemId}; quantity: {quantity}";
}
