/*
 * Keeps one offer window at a time, with the action its video pays for. SpawnRVOfferScreen
 * replaces the window that is there and stores the new one and its action in offer and onVideo.
 * RVSuccesful runs the action, Close runs the refusal, and both end in OfferUnplaced, so that a
 * chest still waiting for a slot gets its turn.
 */
namespace Brindle.Meta;

// What a video can do: open a chest at once, open another slot for a while, double what was in a chest.
public sealed partial class BWK_ChestSystem
{
    public SceneObject RVOfferScreenParent;
    public Template<ChestOfferView> RVOfferScreenTemplate, SlotOfferTemplate;

    /// <summary>The last offer for a chest that finds no slot. Without one it is an offer like others.</summary>
    public Template<ChestOfferView>? IntervalChestYouWillLoseTemplate;
    public Template<BWK_ChestContentUI> ChestContentTemplate;

    /// <summary>What is offered, for analytics.</summary>
    public EventList<string> RVSuggestEvent;
    public EventList OpenChestRVOfferEvent, UnlockSlotRVOfferEvent;

    /// <summary>
    /// Null lets OfferUnplaced go on. onVideo can be set without a window: GiveRewards does so to
    /// pay a second time.
    /// </summary>
    ChestWindowView? offer;
    Action? onVideo;

    /// <summary>The video that was offered was seen to its end.</summary>
    public void RVSuccesful()
    {
        // Taken out first, since the next call clears it. The window goes before the action runs,
        // so a window that the action spawns stays.
        var what = onVideo;
        DestroySpawnedRVOfferScreen();
        what?.Invoke();
        OfferUnplaced();
    }

    internal void OfferChestOpenRV(BWK_ChestSlot slot)
    {
        var chest = slot.ChestData!;
        Offer(chest, RVOfferScreenTemplate, () =>
        {
            // The slot's chest may have changed since the offer was made.
            if (slot.ChestData == chest) Open(slot.RemoveChest()!);
        }).LockEnd = slot.LockEnd;
    }

    internal void OfferTemporarySlotRV(BWK_ChestSlot slot)
    {
        RVSuggestEvent.Raise("UnlockSlotSuggested");
        UnlockSlotRVOfferEvent.Raise();
        SpawnRVOfferScreen(SlotOfferTemplate, slot.InitTemporarySlot);
    }

    void TellOffer()
    {
        RVSuggestEvent.Raise("OpenChestSuggested");
        OpenChestRVOfferEvent.Raise();
    }

    ChestOfferView Offer(BWK_ChestData chest, Template<ChestOfferView> template, Action what, Action? declined = null)
    {
        TellOffer();
        var screen = SpawnRVOfferScreen(template, what, declined);
        screen.Chest.Sprite = chest.Open;
        screen.Name.Value = chest.chestName;
        chest.ShowRarity(screen.Rarity);
        ShowContents(chest, screen.Rewards, screen.HowMany);
        return screen;
    }

    void ShowContents(BWK_ChestData chest, SceneObject parent, Text howMany)
    {
        // A chest that isn't drawn, such as a Whole one, shows neither a number nor chances.
        howMany.Object.Active = chest.IsDrawn;
        howMany.Value = $"{chest.contentOpenAmount} Of These Rewards";
        foreach (var content in chest.Contents)
        {
            var row = CreateChestContentUI(content, parent);
            if (chest.IsDrawn) row.SetDropChance(chest.DropChance(content));
        }
    }

    internal BWK_ChestContentUI CreateChestContentUI(Content content, SceneObject parent)
    {
        var row = ChestContentTemplate.Make(parent: parent);
        row.SetContent(content.Name, content.Amount, content.Sprite);
        return row;
    }

    T SpawnRVOfferScreen<T>(Template<T> template, Action what, Action? declined = null) where T : ChestWindowView
    {
        DestroySpawnedRVOfferScreen();
        var window = template.Make(parent: RVOfferScreenParent);
        (offer, onVideo) = (window, what);
        window.Close.OnClick += () =>
        {
            DestroySpawnedRVOfferScreen();
            // Must come before OfferUnplaced: for a chest without a slot this takes it off the
            // list, or it would be offered again at once.
            declined?.Invoke();
            OfferUnplaced();
        };
        return window;
    }

    /// <summary>Takes the offer back.</summary>
    public void DestroySpawnedRVOfferScreen()
    {
        // Runs neither action nor refusal, so an unplaced chest stays on its list.
        offer?.Object.Destroy();
        (offer, onVideo) = (null, null);
    }
}
