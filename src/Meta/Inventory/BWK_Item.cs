namespace Brindle.Meta;

/// <summary>Something countable that players collect. Its key in the database is its name.</summary>
public sealed class BWK_Item : Asset
{
    /// <summary>A number that belongs to the item, as it is now and within which limits.</summary>
    public sealed class Values
    {
        public float startingValue, maxValue;
        public Sprite? Sprite;

        float? current;

        /// <summary>The starting value until somebody sets another, and never above the limit.</summary>
        public float CurrentValue { get => Math.Min(current ?? startingValue, maxValue); set => current = value; }
    }

    public Sprite? Icon;
    public string Name = "", Description = "";

    /// <summary>How many a player can have; 0 is as many as he likes.</summary>
    public int MaxQuantity;
    public Dictionary<string, Values> Stats = [];

    /// <summary>"1 Medal", "3 Medals".</summary>
    public string Count(int amount) => $"{amount} {Name}{(amount == 1 ? "" : "s")}";
}
