namespace Brindle.Meta;

// Chests for which there was no slot. Each is offered until the player has answered, also over a restart. He can put that off until he looks at his
// chests, or another one comes. With asksOnce only the former asks him.
public sealed partial class BWK_ChestSystem
{
    readonly List<BWK_ChestData> unplaced = [];

    bool putOff;

    string UnplacedKey => Key("Offered");

    void LoadUnplaced()
    {
        foreach (var number in Preferences.GetText(UnplacedKey, $"{Preferences.GetInt(UnplacedKey, -1)}").Split(' '))
            if (allChestDatas.ChestDatas.Find(chest => $"{chest.chestID}" == number) is { } chest) unplaced.Add(chest);
        putOff = asksOnce;
        OfferUnplaced();
    }

    void AddUnplaced(BWK_ChestData chest)
    {
        unplaced.Add(chest);
        putOff = asksOnce;
        if (asksOnce) Preferences.SetInt(NewsKey, 1);
        SaveUnplaced();
        OfferUnplaced();
    }

    BWK_ChestData TakeUnplaced()
    {
        var chest = unplaced[0];
        unplaced.RemoveAt(0);
        SaveUnplaced();
        return chest;
    }

    void SaveUnplaced()
    {
        if (unplaced.Count == 0) Preferences.Delete(UnplacedKey);
        else Preferences.SetText(UnplacedKey, string.Join(' ', unplaced.Select(chest => chest.chestID)));
    }

    /// <summary>When nothing else is on the screen, the next one gets a slot that is free by now. Without one the player can open it for a video, and gets all that is in it, or lose it.</summary>
    void OfferUnplaced()
    {
        if (offer != null || IsOpening) return;
        while (unplaced.Count > 0 && slots.Find(slot => slot.IsFree) is { } free) AssignChestToSlot(TakeUnplaced(), free.slotIndex);
        if (unplaced.Count == 0 || putOff || asksOnce && slots.Exists(slot => slot.chestState == BWK_ChestSlot.ChestState.ReadyToOpen)) return;         // he can make room himself
        var window = Offer(unplaced[0].Whole(), IntervalChestYouWillLoseTemplate ?? RVOfferScreenTemplate, () => Open(TakeUnplaced().Whole()), () => TakeUnplaced());
        window.Later?.OnClick += () =>
        {
            putOff = true;
            DestroySpawnedRVOfferScreen();
        };
    }
}
