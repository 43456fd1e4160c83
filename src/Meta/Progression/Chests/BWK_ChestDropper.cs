namespace Brindle.Meta;

/// <summary>Chooses which chest comes next.</summary>
public sealed class BWK_ChestDropper : Component
{
    public BWK_ChestData[] PossibleChests;

    /// <summary>How likely those of a rarity are, from <see cref="Rarity.Common"/> on.</summary>
    public float[] RarityDropWeights = [5, 3, 2, 1, .5f];

    /// <summary>One after the other instead.</summary>
    public bool sequentialChestDropping;

    /// <summary>For designers: drops a chest into the first free slot.</summary>
    public void DropChestWithName(string name)
    {
        if (Array.Find(PossibleChests, chest => chest.chestName == name) is { } chest) Get<BWK_ChestSystem>()!.DropChest(chest);
        else Log.Error($"{this} has no chest '{name}'.");
    }

    /// <summary>So many were chosen before.</summary>
    public BWK_ChestData Choose(int before) =>
        PossibleChests[sequentialChestDropping ? before % PossibleChests.Length : Pick([.. PossibleChests.Select(chest => RarityDropWeights[(int)chest.rarity])])];

    internal static int Pick(List<float> weights)
    {
        var left = Chance.Between(0, weights.Sum());
        var index = weights.FindIndex(weight => (left -= weight) < 0);
        return index < 0 ? 0 : index;
    }
}
