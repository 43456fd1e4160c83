namespace Brindle.Meta;

// The chest that is being earned: each step fills it a little more.
public sealed partial class BWK_ChestSystem
{
    public SceneObject IntervalChangeInfoParent;

    /// <summary>Shows how far it is, and goes by itself.</summary>
    public Template<ChestProgressView> IntervalChangeInfoTemplate;
    public Template<ChestEarnedView> IntervalChestReadyTemplate;
    public float chestIntervalFillDuration = 1, chestIntervalFillDelay = 1;

    /// <summary>Each step is shown at once. Otherwise <see cref="InitializeIntervalBasedChest"/> shows the last one.</summary>
    public bool spawnIntervalChangeInfoOnNewInterval = true;

    /// <summary>Who doesn't open a full chest at once keeps it in a slot. Otherwise he loses it.</summary>
    public bool addReadyIntervalChestToSlot = true;
    public EventList IntervalChestReadyEvent;

    /// <summary>A full chest wants one answer at most: a free one opens by itself, and one without a slot waits until the player looks at his chests.</summary>
    public bool asksOnce;

    /// <summary>The rarity of the chest that is being earned, whenever a step is shown.</summary>
    public EventList<string> ChestRarityEvent;

    BWK_ChestData? currentIntervalChest;
    int currentChestIntervalIndex, levelInterval;
    bool toShow;

    bool IsEarned => currentIntervalChest is { } chest && currentChestIntervalIndex >= chest.intervalNeededToOpen;

    void LoadInterval()
    {
        currentIntervalChest = Find(Key("Interval Chest ID"));
        (currentChestIntervalIndex, levelInterval) = (Preferences.GetInt(Key("Chest Interval Index")), Preferences.GetInt(Key("Chest Level Interval Index")));
        toShow = IsEarned;
    }

    /// <summary>How far the player has come; more than before is a step.</summary>
    public void SetChestInterval(int value)
    {
        if (value <= levelInterval) return;
        levelInterval = value;
        IncreaseChestInterval();
    }

    /// <summary>One step, however far the player has come.</summary>
    public void IncreaseChestInterval()
    {
        if (asksOnce) PutEarnedAway();
        if (currentIntervalChest == null) (currentIntervalChest, currentChestIntervalIndex) = (ChooseNext(), 0);
        toShow = true;
        currentChestIntervalIndex++;
        SaveInterval();
        if (spawnIntervalChangeInfoOnNewInterval) InitializeIntervalBasedChest();
    }

    /// <summary>Whether the last step is still to be shown.</summary>
    public void SetIntervalChestAnimReady(bool newValue) => toShow = newValue;

    void SaveInterval()
    {
        Preferences.SetInt(Key("Interval Chest ID"), currentIntervalChest?.chestID ?? -1);
        Preferences.SetInt(Key("Chest Interval Index"), currentChestIntervalIndex);
        Preferences.SetInt(Key("Chest Level Interval Index"), levelInterval);
    }

    public void InitializeIntervalBasedChest()
    {
        if (!toShow || IsOpening || currentIntervalChest is not { } chest) return;
        toShow = false;
        ChestRarityEvent.Raise($"{chest.rarity}");
        if (IsEarned) ShowEarned(chest);
        else SpawnIntervalChangeInfo(chest, IntervalChangeInfoParent);
    }

    /// <summary>On a page that a full chest's window would cover, so that one waits.</summary>
    public void ShowStep(SceneObject page)
    {
        if (!toShow || IsEarned || currentIntervalChest is not { } chest) return;
        toShow = false;
        ChestRarityEvent.Raise($"{chest.rarity}");
        SpawnIntervalChangeInfo(chest, page);
    }

    void SpawnIntervalChangeInfo(BWK_ChestData chest, SceneObject parent)
    {
        var info = IntervalChangeInfoTemplate.Make(parent: parent);
        var (from, to) = ((currentChestIntervalIndex - 1f) / chest.intervalNeededToOpen, (float)currentChestIntervalIndex / chest.intervalNeededToOpen);
        info.Empty.Sprite = info.Full.Sprite = chest.Closed;
        info.Full.Fill = from;
        info.Full.FillTo(to, chestIntervalFillDuration).After(chestIntervalFillDelay).InRealTime();
        info.Share.Value = $"{(int)(from * 100)}%";
        info.Share.CountTo((int)(to * 100), chestIntervalFillDuration, "{0}%").After(chestIntervalFillDelay).InRealTime();
    }

    /// <summary>It is opened now, free or for a video, or put away.</summary>
    void ShowEarned(BWK_ChestData chest)
    {
        if (asksOnce && !chest.intervalRequireRV)
        {
            IntervalChestReadyEvent.Raise();
            Open(Earned(), byItself: true);
            return;
        }
        TellOffer();
        var window = SpawnRVOfferScreen(IntervalChestReadyTemplate, () => Open(Earned(), byItself: asksOnce), () =>
        {
            Earned();
            if (addReadyIntervalChestToSlot) CheckSlotsAndTryToAssign(chest, askToOpenIfNoSlotFound: true);
        });
        window.Empty.Sprite = window.Chest.Sprite = chest.Closed;
        window.Chest.Fill = 1 - 1f / Math.Max(1, chest.intervalNeededToOpen);
        window.Chest.FillTo(1, chestIntervalFillDuration).After(chestIntervalFillDelay).InRealTime();
        window.Name.Value = chest.chestName;
        chest.ShowRarity(window.Rarity);
        ShowContents(chest, window.Rewards, window.HowMany);
        window.Video.Active = chest.intervalRequireRV;
        window.Open.Object.Active = !chest.intervalRequireRV;
        window.Open.OnClick += RVSuccesful;
        window.Skip?.Object.Active = !chest.intervalRequireRV;
        window.Skip?.OnClick += () =>
        {
            Open(Earned(), seen: false);
            OfferUnplaced();
        };
        window.Close.Object.Active = chest.intervalRequireRV;
        IntervalChestReadyEvent.Raise();
    }

    /// <summary>
    /// A full one that has had no turn to show itself goes into a slot, without a lock if it would have opened for nothing. A dot tells of it.
    /// Where there is no slot, such a one stays and opens when it has its turn: it must not cost a video.
    /// </summary>
    public void PutEarnedAway()
    {
        if (!IsEarned || !HasFreeSlot && !currentIntervalChest!.intervalRequireRV) return;
        if (offer is ChestEarnedView) DestroySpawnedRVOfferScreen();            // it asks about this one
        var chest = Earned();
        Preferences.SetInt(NewsKey, 1);
        if (slots.Find(slot => slot.IsFree) is { } free) Assign(chest, free, locked: chest.intervalRequireRV);
        else CheckSlotsAndTryToAssign(chest, askToOpenIfNoSlotFound: true);
    }

    BWK_ChestData Earned()
    {
        var chest = currentIntervalChest!;
        (currentIntervalChest, currentChestIntervalIndex) = (null, 0);
        SaveInterval();
        return chest;
    }
}
