namespace QuillmoorGames;

/// <summary>Something that a player can own.</summary>
public class Item : Asset
{
    public string id, title;
    public bool consumable;

    /// <summary>0 is without end.</summary>
    public int maxQuantity;

    public virtual int MaxQuantity => maxQuantity;

    /// <summary>For items that don't come from content.</summary>
    public static Item Create(string id, string title, int maxQuantity) => new() { id = id, title = title, maxQuantity = maxQuantity };

    public override string ToString() => $"Item id: {id}\nTitle: {title}\nMaxQuantity: {MaxQuantity}";
}
