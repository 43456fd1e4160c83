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

    /// <summary>Of the time of a slot that soon closes again.</summary>
    public Color Ending = new(1, 0, 0);
    const float LastShare = .2f;

    BWK_ChestSystem system;
    Color usual;
    int index;
    int shown;

    public BWK_ChestData? ChestData { get; private set; }

    /// <summary>When the lock is open. None: nobody has started it.</summary>
    DateTime? chestScheduledTime;

    /// <summary>Until when a slot serves that was opened by a video.</summary>
    DateTime? slotScheduledTime;

    bool IsDefaultSlot => index < system.maxDefaultSlotsNumber;
    public bool isActive => IsDefaultSlot || slotScheduledTime > Time.Local;
    public bool IsFree => isActive && ChestData == null;

    public ChestState chestState =>
        ChestData == null ? ChestState.Empty
        : chestScheduledTime == null && ChestData.timerInMinutes > 0 ? ChestState.Idle
        : chestScheduledTime > Time.Local ? ChestState.OnCountdown
        : ChestState.ReadyToOpen;

    internal void Init(BWK_ChestSystem system, int index)
    {
        (this.system, this.index) = (system, index);
        usual = countdownText.Color;
        Press.OnClick += ButtonClicked;
        ChestData = system.Find(Key("chestDataID"));
        chestScheduledTime = Saved("chestScheduledTime", ChestData?.timerInMinutes ?? 0);
        slotScheduledTime = Saved("slotScheduledTime", system.temporarySlotTimerInMinutes);
    }

    string Key(string what) => $"{system.SystemName} Chest Slots {index} {what}";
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

    internal void Put(BWK_ChestData chest)
    {
        (ChestData, chestScheduledTime) = (chest, null);
        Save();
    }

    internal BWK_ChestData? TakeOut()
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

    internal void StartLock(DateTime from)
    {
        chestScheduledTime = from.AddMinutes(ChestData!.timerInMinutes);
        Save();
    }

    void ButtonClicked()
    {
        switch (chestState)
        {
            case ChestState.Empty when !isActive: system.OfferTemporarySlot(this); break;
            case ChestState.Idle when system.IsBusy:
                system.AnotherChestIsOpeningEvent.Raise();
                system.OfferToOpen(this);
                break;
            case ChestState.Idle:
                StartLock(Time.Local);
                system.CountdownStartedEvent.Raise(ChestData!.timerInMinutes);
                break;
            case ChestState.OnCountdown:
                system.NotReadyToOpenEvent.Raise(ChestData!);
                system.OfferToOpen(this);
                break;
            case ChestState.ReadyToOpen: system.Open(TakeOut()!); break;
        }
    }

    protected override void OnEnabled() => shown = -1;

    protected override void OnFrame()
    {
        var left = chestState == ChestState.OnCountdown ? chestScheduledTime : ChestData == null && !IsDefaultSlot && isActive ? slotScheduledTime : null;
        var seconds = left == null ? 0 : (int)(left.Value - Time.Local).TotalSeconds + 1;
        if (seconds != shown) Refresh(seconds);
    }

    internal void Refresh() => shown = -1;

    void Refresh(int seconds)
    {
        shown = seconds;
        var state = chestState;
        chestImage.Object.Active = ChestData != null;
        if (ChestData != null) chestImage.Sprite = ChestData.chestStateSprites[state switch { ChestState.OnCountdown => 1, ChestState.ReadyToOpen => 2, _ => 0 }];
        slotCountDownGO.Active = seconds > 0;
        countdownText.Value = BWK_Utility.Clock(seconds);
        countdownBar.Value = seconds / 60f / (ChestData?.timerInMinutes ?? system.temporarySlotTimerInMinutes);
        countdownText.Color = ChestData == null && countdownBar.Value <= LastShare ? Ending : usual;
        StartHint.Active = state == ChestState.Idle;
        StartTime.Value = BWK_Utility.Clock((ChestData?.timerInMinutes ?? 0) * 60);
        OpenHint.Active = state == ChestState.ReadyToOpen;
        rvImage.Active = state == ChestState.OnCountdown || !isActive && ChestData == null;
    }
}
