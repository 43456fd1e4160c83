namespace Brindle.Meta;

/// <summary>Chooses which chest comes next.</summary>
public sealed class BWK_ChestDropper : Component
{
    public BWK_ChestData[] PossibleChests;

    /// <summary>How likely those of a rarity are, from <see cref="Rarity.Common"/> on.</summary>
    public float[] RarityDropWeights = [5, 3, 2, 1, .5f];

    /// <summary>One after the other instead.</summary>
    public bool sequentialChestDropping;

    /// <summary>Names, amounts and pictures of what was in a chest that needed no slot.</summary>
    public EventList<List<string>, List<int>, List<Sprite>> OnOpenEvent;

    /// <summary>For designers: each drops a chest into the first free slot.</summary>
    public void DropChestWithName(string name) => Drop(Array.Find(PossibleChests, chest => chest.chestName == name), $"'{name}'");
    public void DropChestWithID(int id) => Drop(Array.Find(PossibleChests, chest => chest.chestID == id), $"with ID {id}");
    public void DropChestWithIndex(int index) => Drop(PossibleChests.ElementAtOrDefault(index), $"{index}");
    public void DropSequentialChest(int currentIndex) => DropChestWithIndex(currentIndex % PossibleChests.Length);
    public void DropRandomChest() => DropChestWithIndex((int)Chance.Between(0, PossibleChests.Length - .001f));
    public void DropWeightedChest() => Drop(RequestWeightedChest(), "");

    void Drop(BWK_ChestData? chest, string which)
    {
        if (chest != null) Get<BWK_ChestSystem>()!.DropChest(chest);
        else Log.Error($"{this} has no chest {which}.");
    }

    /// <summary>Opens one at once, without a slot. Whoever hears it pays it out.</summary>
    public void OpenRandomChest()
    {
        var (names, amounts, sprites) = Content.Bundle([.. RequestWeightedChest().Contents]);
        OnOpenEvent.Raise(names, amounts, sprites);
    }

    public BWK_ChestData RequestWeightedChest() => PossibleChests[Pick([.. PossibleChests.Select(chest => RarityDropWeights[(int)chest.rarity])])];

    /// <summary>What there isn't stays unchanged.</summary>
    public void ChangeChestContents(int chestID, List<string> names, List<int> amounts, List<Sprite> sprites) => Array.Find(PossibleChests, chest => chest.chestID == chestID)?.ChangeChestContents(names, amounts, sprites);
    public void ChangeChestStateSprites(int index, List<Sprite> sprites) => PossibleChests.ElementAtOrDefault(index)?.ChangeChestStateSprites(sprites);
    public void ChangeChestTimer(int index, int minutes) => PossibleChests.ElementAtOrDefault(index)?.ChangeChestTimer(minutes);

    /// <summary>Tells how often each comes among a thousand.</summary>
    public void Test_DropChances() =>
        Log.Tell(string.Join("\n", Enumerable.Range(0, 1000).Select(_ => RequestWeightedChest()).CountBy(chest => chest).OrderBy(pair => pair.Key.chestID).Select(pair => $"Chest: {pair.Key.chestID} Dropped: {pair.Value} times")));

    /// <summary>So many were chosen before.</summary>
    public BWK_ChestData Choose(int before) =>
        sequentialChestDropping ? PossibleChests[before % PossibleChests.Length] : RequestWeightedChest();

    internal static int Pick(List<float> weights)
    {
        var left = Chance.Between(0, weights.Sum());
        var index = weights.FindIndex(weight => (left -= weight) < 0);
        return index < 0 ? 0 : index;
    }
}
