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

    /// <summary>The rarity of the chest that is being earned, whenever a step is shown.</summary>
    public EventList<string> ChestRarityEvent;

    BWK_ChestData? currentIntervalChest;
    int currentChestIntervalIndex, levelInterval;
    bool toShow;

    void LoadInterval()
    {
        currentIntervalChest = Find(Key("Interval Chest ID"));
        (currentChestIntervalIndex, levelInterval) = (Preferences.GetInt(Key("Chest Interval Index")), Preferences.GetInt(Key("Chest Level Interval Index")));
        toShow = currentIntervalChest is { } chest && currentChestIntervalIndex >= chest.intervalNeededToOpen;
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
        if (currentChestIntervalIndex >= chest.intervalNeededToOpen) ShowEarned(chest);
        else SpawnIntervalChangeInfo(chest, IntervalChangeInfoParent);
    }

    /// <summary>On a page that a full chest's window would cover, so that one waits.</summary>
    public void ShowStep(SceneObject page)
    {
        if (!toShow || currentIntervalChest is not { } chest || currentChestIntervalIndex >= chest.intervalNeededToOpen) return;
        toShow = false;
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
        TellOffer();
        var window = SpawnRVOfferScreen(IntervalChestReadyTemplate, () => Open(Earned()), () =>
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

    BWK_ChestData Earned()
    {
        var chest = currentIntervalChest!;
        (currentIntervalChest, currentChestIntervalIndex) = (null, 0);
        SaveInterval();
        return chest;
    }
}
