namespace Brindle.Meta;

/// <summary>A place for a chest. It shows the chest, and until when its lock takes.</summary>
public sealed class BWK_ChestSlot : Component
{
    public enum ChestState { Empty, Idle, OnCountdown, ReadyToOpen }

    public Button Press;
    public Image chestImage;

    /// <summary>Time left, with a bar for it.</summary>
    public SceneObject slotCountDownGO;
    public Text countdownText;
    public Slider countdownBar;

    /// <summary>What a press does: starts the lock, opens the chest, or asks for a video.</summary>
    public SceneObject StartHint, OpenHint, rvImage;

    /// <summary>How long the lock would take.</summary>
    public Text StartTime;

    /// <summary>How long an open one still waits, where chests don't wait for ever.</summary>
    public Text? ExpiryText;

    /// <summary>Of a time that is nearly over: of a slot that closes again, or of a chest that goes.</summary>
    public Color Ending = new(1, 0, 0);
    const float LastShare = .2f;

    BWK_ChestSystem system;
    Color usual;
    int shown;
    ChestState before;

    /// <summary>Its place in the row.</summary>
    public int slotIndex { get; private set; }
    public BWK_ChestData? ChestData { get; private set; }
    public bool isOccupied => ChestData != null;

    /// <summary>When the lock is open. None: nobody has started it.</summary>
    DateTime? chestScheduledTime;

    /// <summary>Until when a slot serves that was opened by a video.</summary>
    DateTime? slotScheduledTime;

    /// <summary>It is always there; the others are opened by a video for a while, and as long as there are none.</summary>
    public bool isDefaultSlot => slotIndex < system.maxDefaultSlotsNumber;
    public bool isActive => isDefaultSlot || !Videos.Offered || slotScheduledTime > Time.Local;
    public bool IsFree => isActive && ChestData == null;

    /// <summary>A video opens it, once the others are full.</summary>
    bool IsOffered => !isActive && !isOccupied && !system.HasFreeSlot;

    public ChestState chestState =>
        ChestData == null ? ChestState.Empty
        : chestScheduledTime == null && ChestData.timerInMinutes > 0 ? ChestState.Idle
        : chestScheduledTime > Time.Local ? ChestState.OnCountdown
        : ChestState.ReadyToOpen;

    internal void Init(BWK_ChestSystem system, int index)
    {
        (this.system, slotIndex) = (system, index);
        usual = countdownText.Color;
        Press.OnClick += ButtonClicked;
        ChestData = system.Find(Key("chestDataID"));
        ReadTimes();
    }

    internal void ReadTimes()
    {
        chestScheduledTime = Saved("chestScheduledTime", ChestData?.timerInMinutes ?? 0);
        slotScheduledTime = Saved("slotScheduledTime", system.temporarySlotTimerInMinutes);
    }

    string Key(string what) => system.Key($"Chest Slots {slotIndex} {what}");
    DateTime? Saved(string what, int minutes) => SavedTime.End(Key(what), TimeSpan.FromMinutes(minutes), Time.Local);

    void Save()
    {
        Keep("chestScheduledTime", chestScheduledTime);
        Keep("slotScheduledTime", slotScheduledTime);
        if (ChestData == null) Preferences.Delete(Key("chestDataID"));
        else Preferences.SetInt(Key("chestDataID"), ChestData.chestID);
        Refresh();
    }

    void Keep(string what, DateTime? time)
    {
        if (time == null) Preferences.Delete(Key(what));
        else SavedTime.Write(Key(what), time.Value);
    }

    internal void Put(BWK_ChestData chest, bool locked)
    {
        (ChestData, chestScheduledTime) = (chest, locked && chest.timerInMinutes > 0 && !system.intervalBased ? null : Time.Local);
        Save();
    }

    internal BWK_ChestData? RemoveChest()
    {
        var chest = ChestData;
        (ChestData, chestScheduledTime) = (null, null);
        Save();
        return chest;
    }

    /// <summary>A video was seen for it.</summary>
    internal void InitTemporarySlot()
    {
        slotScheduledTime = Time.Local.AddMinutes(system.temporarySlotTimerInMinutes);
        Save();
    }

    /// <summary>When its lock opens, or has opened.</summary>
    internal DateTime? LockEnd => chestScheduledTime;

    /// <summary>When it goes, if it is open and nobody wants it.</summary>
    internal DateTime? Expiry => system.destroySlottedIntervalChestAfterTime && chestState == ChestState.ReadyToOpen ? chestScheduledTime?.AddMinutes(system.destroySlottedIntervalChestAfterTimeInMinutes) : null;

    internal void StartChestCountdown(DateTime from)
    {
        chestScheduledTime = from.AddMinutes(ChestData!.timerInMinutes);
        Save();
    }

    void ButtonClicked()
    {
        if (system.IsOpening) return;
        switch (chestState)
        {
            case ChestState.Empty when IsOffered: system.OfferTemporarySlotRV(this); break;
            case ChestState.Idle when system.IsBusy:
                system.AnotherChestIsOpeningEvent.Raise(ChestData!);
                system.OfferChestOpenRV(this);
                break;
            case ChestState.Idle:
                StartChestCountdown(Time.Local);
                system.CountdownStartedEvent.Raise(ChestData!.timerInMinutes);
                break;
            case ChestState.OnCountdown:
                system.NotReadyToOpenEvent.Raise(ChestData!);
                system.OfferChestOpenRV(this);
                break;
            case ChestState.ReadyToOpen when system.intervalBased: system.OfferChestOpenRV(this); break;
            case ChestState.ReadyToOpen: system.Open(RemoveChest()!); break;
        }
    }

    protected override void OnEnabled() => shown = -1;

    protected override void OnFrame()
    {
        var left = chestState == ChestState.OnCountdown ? chestScheduledTime : ChestData == null && !isDefaultSlot && isActive ? slotScheduledTime : Expiry;
        var seconds = left == null ? 0 : (int)Math.Ceiling((left.Value - Time.Local).TotalSeconds);
        if (seconds != shown) Refresh(seconds);
    }

    internal void Refresh() => shown = -1;

    void Refresh(int seconds)
    {
        shown = seconds;
        var (state, waits) = (chestState, Expiry != null);
        var open = state == ChestState.ReadyToOpen && !system.intervalBased;
        chestImage.Object.Active = system.IsSeen(this);
        chestImage.Sprite = open ? ChestData!.Open : state == ChestState.OnCountdown ? ChestData!.Opening : ChestData?.Closed;
        if (open && before == ChestState.OnCountdown) chestImage.Object.PunchScale(new(.15f, .15f, 0), .5f).InRealTime();
        before = state;
        slotCountDownGO.Active = seconds > 0 && !waits;
        countdownText.Value = BWK_Utility.Clock(seconds);
        countdownBar.Value = seconds / 60f / (ChestData?.timerInMinutes ?? system.temporarySlotTimerInMinutes);
        countdownText.Color = !isOccupied && countdownBar.Value <= LastShare ? Ending : usual;
        ExpiryText?.Object.Active = waits && system.showIntervalChestTimerCountdown;
        ExpiryText?.Value = BWK_Utility.Clock(seconds);
        ExpiryText?.Color = seconds <= LastShare * 60 * system.destroySlottedIntervalChestAfterTimeInMinutes ? Ending : usual;
        StartHint.Active = state == ChestState.Idle;
        StartTime.Value = BWK_Utility.Clock((ChestData?.timerInMinutes ?? 0) * 60);
        OpenHint.Active = open;
        rvImage.Active = Videos.Offered && (state == ChestState.OnCountdown || state == ChestState.ReadyToOpen && !open || IsOffered);
    }
}
