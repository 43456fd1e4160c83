namespace Brindle.Meta;

/// <summary>Chooses which chest comes next.</summary>
public sealed class BWK_ChestDropper : Component
{
    public BWK_ChestDropGroup chestDropGroup;

    /// <summary>Names, amounts and pictures of what was in a chest that needed no slot.</summary>
    public EventList<List<string>, List<int>, List<Sprite>> OnOpenEvent;

    /// <summary>How often there was nothing to choose by, so that the first chest came.</summary>
    public int defaulted { get; private set; }

    List<BWK_ChestData> Chests => chestDropGroup.PossibleChests;
    BWK_ChestSystem System => Get<BWK_ChestSystem>()!;

    /// <summary>For designers: each drops a chest into the first free slot.</summary>
    public void DropChestWithName(string name) => Drop(Chests.Find(chest => chest.chestName == name), $"'{name}'");
    public void DropChestWithID(int id) => Drop(Chests.Find(chest => chest.chestID == id), $"with ID {id}");
    public void DropChestWithIndex(int index) => Drop(Chests.ElementAtOrDefault(index), $"{index}");
    public void DropSequentialChest(int currentIndex) => Drop(RequestSequentialIntervalChest(currentIndex), "");
    public void DropRandomChest() => Drop(RequestIntervalChest(), "");
    public void DropWeightedChest() => Drop(RequestWeightedChest(), "");

    void Drop(BWK_ChestData? chest, string which)
    {
        if (chest != null) System.CheckSlotsAndTryToAssign(chest, askToOpenIfNoSlotFound: true);
        else Log.Error($"{this} has no chest {which}.");
    }

    /// <summary>Opens one at once, without a slot. Whoever hears it pays it out.</summary>
    public void OpenRandomChest()
    {
        var (names, amounts, sprites) = Content.Bundle([.. RequestWeightedChest().Contents]);
        OnOpenEvent.Raise(names, amounts, sprites);
    }

    /// <summary>By how often its rarity comes.</summary>
    public BWK_ChestData RequestWeightedChest()
    {
        var weights = Chests.ConvertAll(chest => System.allChestDatas.bwkChestsManager?.GetRarityWeight(chest.rarity) ?? 1);
        if (weights.Sum() > 0) return Chests[Pick(weights)];
        Log.Error($"{this}: Failed to get a weighted chest after. Returning the first chest in the list.");
        defaulted++;
        return Chests[0];
    }

    /// <summary>All equally likely.</summary>
    public BWK_ChestData RequestIntervalChest() => Chance.Pick(Chests);

    /// <summary>One after the other, and then from the beginning.</summary>
    public BWK_ChestData RequestSequentialIntervalChest(int currentIndex) => Chests[Math.Max(currentIndex, 0) % Chests.Count];

    /// <summary>What there isn't stays unchanged.</summary>
    public void ChangeChestContents(int chestID, List<string> names, List<int> amounts, List<Sprite> sprites) => Chests.Find(chest => chest.chestID == chestID)?.ChangeChestContents(names, amounts, sprites);
    public void ChangeChestStateSprites(int index, List<Sprite> sprites) => Chests.ElementAtOrDefault(index)?.ChangeChestStateSprites(sprites);
    public void ChangeChestTimer(int index, int minutes) => Chests.ElementAtOrDefault(index)?.ChangeChestTimer(minutes);

    /// <summary>Tells how often each comes among a thousand.</summary>
    public void Test_DropChances()
    {
        defaulted = 0;
        var drops = Enumerable.Range(0, 1000).Select(_ => RequestWeightedChest()).CountBy(chest => chest).OrderBy(pair => pair.Key.chestID).ToArray();
        Log.Tell(string.Concat(drops.Select(pair => $"Chest: {pair.Key.chestID} Dropped: {pair.Value} times\n")) + $"Defaulted: {defaulted}");
    }

    internal static int Pick(List<float> weights)
    {
        var left = Chance.Between(0, weights.Sum());
        var index = weights.FindIndex(weight => (left -= weight) < 0);
        return index < 0 ? 0 : index;
    }
}

/// <summary>The chests that may come, in the order in which they do where they come in turn.</summary>
public sealed class BWK_ChestDropGroup : Asset
{
    public List<BWK_ChestData> PossibleChests = [];
}
