namespace QuillmoorGames;

/// <summary>Something that a player can own.</summary>
public class Item : Asset
{
    public string id, title;
    public bool consumable;

    /// <summary>0 is without end.</summary>
    public int maxQuantity;

    public virtual int MaxQuantity => maxQuantity;
}
