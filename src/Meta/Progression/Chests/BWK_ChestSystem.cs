namespace Brindle.Meta;

/// <summary>
/// Chests: earned step by step, kept in slots until their locks are open, then opened. It knows nothing of the game, which hears what is in them
/// and pays it out.
/// </summary>
public sealed partial class BWK_ChestSystem : Component
{
    /// <summary>Saved state goes by it.</summary>
    public string SystemName = "Chests";

    /// <summary>It begins anew at each start. What was saved before stays as it is, and is there again without this.</summary>
    public bool turnOffSaveLoad;

    /// <summary>All there are.</summary>
    public BWK_AllChestDatas allChestDatas;
    public BWK_ChestDropper chestDropper;

    /// <summary>They come in turn instead of by chance.</summary>
    public bool sequentialChestDropping;

    public SceneObject chestSlotsParent;
    public Template<BWK_ChestSlot> defaultChestSlotTemplate;

    /// <summary>Of those that a video opens for a while. Without one they look like the others.</summary>
    public Template<BWK_ChestSlot>? temporaryChestSlotTemplate;

    /// <summary>Slots that are always there, and those that a video opens for a while.</summary>
    public int maxDefaultSlotsNumber = 3, maxTemporarySlotsNumber = 3, temporarySlotTimerInMinutes = 5;

    /// <summary>Several locks open at once.</summary>
    public bool canOpenMultipleChests = true;

    /// <summary>Chests in slots have no locks, but open only for a video.</summary>
    public bool intervalBased;

    /// <summary>An open chest that nobody fetches is gone after a time. Players will take that badly.</summary>
    public bool destroySlottedIntervalChestAfterTime;
    public int destroySlottedIntervalChestAfterTimeInMinutes = 1440;

    /// <summary>Its slot shows how long it still waits.</summary>
    public bool showIntervalChestTimerCountdown = true;

    /// <summary>Shown while a chest can be opened, or one has come that the player hasn't seen.</summary>
    public SceneObject? NotificationIcon;

    /// <summary>Shows the first chest there is.</summary>
    public Image? Thumbnail;

    public EventList<BWK_ChestData> NoChestSlotsAvailableEvent;

    /// <summary>Somebody wants to begin with a chest while another lock is opening.</summary>
    public EventList<BWK_ChestData> AnotherChestIsOpeningEvent;

    /// <summary>A press started a lock, which takes so many minutes.</summary>
    public EventList<int> CountdownStartedEvent;

    /// <summary>Somebody pressed on a chest whose lock is still opening.</summary>
    public EventList<BWK_ChestData> NotReadyToOpenEvent;

    readonly List<BWK_ChestSlot> slots = [];
    double nextLook;

    public bool isAChestOnCountdown => slots.Exists(slot => slot.chestState == BWK_ChestSlot.ChestState.OnCountdown);
    internal bool IsBusy => !canOpenMultipleChests && isAChestOnCountdown;

    string NewsKey => Key("News");

    internal string Key(string what) => $"{SystemName}{(turnOffSaveLoad ? " unsaved" : "")} {what}";

    /// <summary>The chest that was saved there, if there was one.</summary>
    internal BWK_ChestData? Find(string key) => allChestDatas.ChestDatas.Find(chest => chest.chestID == Preferences.GetInt(key, -1));

    protected override void OnCreated()
    {
        if (Scenes.All<BWK_ChestSystem>(inactive: true).Any(other => other != this && other.SystemName == SystemName)) Log.Error($"{this}: There are more than one BWK_ChestSystem with the same name in the scene!");
        if (turnOffSaveLoad) Preferences.DeleteAll(Key(""));
        for (var i = 0; i < maxDefaultSlotsNumber + maxTemporarySlotsNumber; i++)
        {
            var slot = (i < maxDefaultSlotsNumber ? defaultChestSlotTemplate : temporaryChestSlotTemplate ?? defaultChestSlotTemplate).Make(parent: chestSlotsParent);
            slot.Init(this, i);
            slots.Add(slot);
        }
        if (slots.Max(slot => slot.LockEnd) is { } last && last < Time.Local) StartLocks(last);        // it opened while nobody played
        LoadInterval();
    }

    /// <summary>Locks start and open while nobody looks at them. That shows within a second, and costs the fights nothing.</summary>
    protected override void OnFrame()
    {
        if (Time.Real >= nextLook) Look();
    }

    protected override void OnFocus(bool focused)
    {
        foreach (var slot in slots)
            if (focused) slot.ReadTimes();
    }

    void Look()
    {
        nextLook = Time.Real + 1;
        foreach (var slot in slots)
            if (slot.Expiry < Time.Local) slot.RemoveChest();
        StartLocks(Time.Local);
        ShowSlots();
        ChestsOpenCloseThumbnail();
        NotificationIcon?.Active = !intervalBased && (Preferences.Has(NewsKey) || slots.Exists(slot => slot.chestState == BWK_ChestSlot.ChestState.ReadyToOpen));
    }

    /// <summary>Forgets what is in the slots, from the next start on.</summary>
    public void DeleteSaveFiles()
    {
        for (var i = 0; i < maxDefaultSlotsNumber + maxTemporarySlotsNumber; i++) DeleteSaveWithIndex(i);
    }

    public void DeleteSaveWithIndex(int slotIndex)
    {
        foreach (var what in (string[])["chestDataID", "chestScheduledTime", "slotScheduledTime"]) Preferences.Delete(Key($"Chest Slots {slotIndex} {what}"));
    }

    /// <summary>Those that wait begin one after the other, the first one then.</summary>
    void StartLocks(DateTime from)
    {
        foreach (var slot in slots)
            if (slot.chestState == BWK_ChestSlot.ChestState.Idle && !IsBusy)
            {
                slot.StartChestCountdown(from);
                if (!canOpenMultipleChests) from = slot.LockEnd!.Value;
            }
    }

    /// <summary>Another chest for the player.</summary>
    public void DropAChest() => CheckSlotsAndTryToAssign(ChooseNext(), askToOpenIfNoSlotFound: true);

    BWK_ChestData ChooseNext()
    {
        var before = Preferences.GetInt(Key("_SequentialChestIndex"));
        Preferences.SetInt(Key("_SequentialChestIndex"), before + 1);
        return sequentialChestDropping ? chestDropper.RequestSequentialIntervalChest(before) : chestDropper.RequestWeightedChest();
    }

    internal bool HasFreeSlot => slots.Exists(slot => slot.IsFree);

    /// <summary>Puts it into the first free slot.</summary>
    public bool CheckSlotsAndTryToAssign(BWK_ChestData chest, bool askToOpenIfNoSlotFound)
    {
        if (slots.Find(slot => slot.IsFree) is { } free)
        {
            AssignChestToSlot(chest, free.slotIndex);
            return true;
        }
        if (askToOpenIfNoSlotFound)
        {
            NoChestSlotsAvailableEvent.Raise(chest);
            AddUnplaced(chest);
        }
        return false;
    }

    /// <summary>Puts it there, whatever was there before.</summary>
    public void AssignChestToSlot(BWK_ChestData chest, int slotIndex) => Assign(chest, slots[slotIndex], locked: true);

    void Assign(BWK_ChestData chest, BWK_ChestSlot slot, bool locked)
    {
        slot.Put(chest, locked);
        StartLocks(Time.Local);
        ShowSlotting(slot);
    }

    /// <summary>Opens one of the other slots for a while, without a video.</summary>
    public void InitTemporarySlot(int slotIndex) => slots[slotIndex].InitTemporarySlot();

    /// <summary>Takes it away unopened, if it is there.</summary>
    public void RemoveChestFromSlot(BWK_ChestData chest, int slotIndex)
    {
        if (slots.ElementAtOrDefault(slotIndex) is { } slot && slot.ChestData == chest) slot.RemoveChest();
    }
}
