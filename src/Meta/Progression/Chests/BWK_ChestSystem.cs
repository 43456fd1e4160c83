namespace Brindle.Meta;

/// <summary>
/// Chests: earned step by step, kept in slots until their locks are open, then opened. It knows nothing of the game, which hears what is in them
/// and pays it out.
/// </summary>
public sealed partial class BWK_ChestSystem : Component
{
    /// <summary>Saved state goes by it.</summary>
    public string SystemName = "Chests";

    /// <summary>Its slots are empty at each start.</summary>
    public bool turnOffSaveLoad;

    /// <summary>All there are.</summary>
    public BWK_AllChestDatas allChestDatas;
    public BWK_ChestDropper chestDropper;

    public SceneObject chestSlotsParent;
    public Template<BWK_ChestSlot> defaultChestSlotTemplate;

    /// <summary>Shows how a new chest gets into its slot.</summary>
    public Template<BWK_ChestSlottingAnimControl>? slottingTemplate;

    /// <summary>Slots that are always there, and those that a video opens for a while.</summary>
    public int maxDefaultSlotsNumber = 3, maxTemporarySlotsNumber = 1, temporarySlotTimerInMinutes = 60;

    /// <summary>Several locks open at once.</summary>
    public bool canOpenMultipleChests;

    /// <summary>Shown while a chest can be opened.</summary>
    public SceneObject? NotificationIcon;

    /// <summary>Shows the first chest there is.</summary>
    public Image? Thumbnail;

    /// <summary>For an animation elsewhere: a chest's picture, from where it comes, and its slot, in which it is already.</summary>
    public EventList<Sprite, SceneObject, SceneObject> StartExternalSlottingAnim;
    public EventList AnotherChestIsOpeningEvent, NoChestSlotsAvailableEvent;

    /// <summary>A press started a lock, which takes so many minutes.</summary>
    public EventList<int> CountdownStartedEvent;

    /// <summary>Somebody pressed on a chest whose lock is still opening.</summary>
    public EventList<BWK_ChestData> NotReadyToOpenEvent;

    const float SlotPause = .08f;                       // they unfold one after the other

    readonly List<BWK_ChestSlot> slots = [];
    double nextLook;

    internal bool IsBusy => !canOpenMultipleChests && slots.Exists(slot => slot.chestState == BWK_ChestSlot.ChestState.OnCountdown);

    string Key(string what) => $"{SystemName} {what}";

    /// <summary>The chest that was saved there, if there was one.</summary>
    internal BWK_ChestData? Find(string key) => allChestDatas.ChestDatas.Find(chest => chest.chestID == Preferences.GetInt(key, -1));

    protected override void OnCreated()
    {
        if (Scenes.All<BWK_ChestSystem>(inactive: true).Any(other => other != this && other.SystemName == SystemName)) Log.Error($"{this}: there are two chest systems named '{SystemName}', which share what is saved.");
        if (turnOffSaveLoad) DeleteSaveFiles();
        for (var i = 0; i < maxDefaultSlotsNumber + maxTemporarySlotsNumber; i++)
        {
            var slot = defaultChestSlotTemplate.Make(parent: chestSlotsParent);
            slot.Init(this, i);
            if (slot.Get<Entrance>() is { } unfold) (unfold.From, unfold.Delay) = (chestSlotsParent, i * SlotPause);
            slots.Add(slot);
        }
        if (slots.Max(slot => slot.LockEnd) is { } last && last < Time.Local) StartLocks(last);        // it opened while nobody played
        LoadInterval();
    }

    /// <summary>Locks start and open while nobody looks at them. That shows within a second, and costs the fights nothing.</summary>
    protected override void OnFrame()
    {
        if (Time.Real < nextLook) return;
        nextLook = Time.Real + 1;
        StartLocks(Time.Local);
        var locked = 0;                                 // of those that a video opens, only the next one is shown
        foreach (var slot in slots) slot.Object.Active = slot.isActive || slot.ChestData != null || locked++ == 0;
        var first = slots.Find(slot => slot.ChestData != null)?.ChestData;
        Thumbnail?.Object.Active = first != null;
        if (first != null) Thumbnail?.Sprite = first.chestStateSprites[0];
        NotificationIcon?.Active = slots.Exists(slot => slot.chestState == BWK_ChestSlot.ChestState.ReadyToOpen);
    }

    /// <summary>Forgets what is in the slots, from the next start on.</summary>
    public void DeleteSaveFiles()
    {
        for (var i = 0; i < maxDefaultSlotsNumber + maxTemporarySlotsNumber; i++)
            foreach (var what in (string[])["chestDataID", "chestScheduledTime", "slotScheduledTime"]) Preferences.Delete(Key($"Chest Slots {i} {what}"));
    }

    /// <summary>Those that wait begin one after the other, the first one then.</summary>
    void StartLocks(DateTime from)
    {
        foreach (var slot in slots)
            if (slot.chestState == BWK_ChestSlot.ChestState.Idle && !IsBusy)
            {
                slot.StartLock(from);
                if (!canOpenMultipleChests) from = slot.LockEnd!.Value;
            }
    }

    /// <summary>Another chest for the player.</summary>
    public void DropAChest() => DropChest(ChooseNext());

    BWK_ChestData ChooseNext()
    {
        var before = Preferences.GetInt(Key("_SequentialChestIndex"));
        Preferences.SetInt(Key("_SequentialChestIndex"), before + 1);
        return chestDropper.Choose(before);
    }

    /// <summary>Without a free slot it is opened now, for a video, or lost.</summary>
    internal void DropChest(BWK_ChestData chest)
    {
        if (slots.Find(slot => slot.IsFree) is { } free)
        {
            free.Put(chest);
            StartLocks(Time.Local);
            StartExternalSlottingAnim.Raise(chest.chestStateSprites[0], RVOfferScreenParent, free.Object);
            slottingTemplate?.Make(parent: RVOfferScreenParent).Init(slots.Where(slot => slot.isActive || slot.ChestData != null), free, RVOfferScreenParent);
            return;
        }
        NoChestSlotsAvailableEvent.Raise();
        Offer(chest, () => Open(chest));
        Preferences.SetInt(OfferedKey, chest.chestID);          // until he has answered
    }
}
