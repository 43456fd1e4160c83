using QuillmoorGames;
namespace Brindle.Meta;

/// <summary>
/// A reward for each day that the player comes back, in a row that starts over when it is through or when he stays away too long.
/// It pays nothing itself: whoever does hears of each reward by an event.
/// </summary>
public sealed partial class DailyReward : Component
{
    public string _RewardSystemName = "DailyReward";
    public DailyRewardManager[] _Days;

    /// <summary>After so many days more than one, it starts over.</summary>
    public int ResetDayCount = 1;

    /// <summary>Rewards can be multiplied by a video.</summary>
    public bool _RewardedVideo;
    public int MultiplierForRewardedVideo = 2;

    /// <summary>The next day can be had at once, for a video, so many times a day; 0 is without limit.</summary>
    public bool _SkipDayRewarded;
    public int _skipDayLimitForADay;

    /// <summary>The level from which its button is shown; 0 is always.</summary>
    public int _unlockDailyRewardButtonFirstTime;
    public SceneObject? DailyRewardButtonForHide;

    /// <summary>Shown while there is something to claim.</summary>
    public SceneObject? NotificationIcon;

    /// <summary>Name, amount and picture of one reward, and where it was claimed.</summary>
    public EventList<List<string>, List<int>, List<Sprite>, SceneObject> RewardClaimedEvent, RewardClaimedRewardedVideoEvent;

    /// <summary>The player wants the video. <see cref="RewardedVideoRewardClaimed"/> and <see cref="SkipDay"/> tell that he has seen it.</summary>
    public EventList RVButtonClickedEvent, SkipDayRewardButtonClickedEvent;
    public EventList<string> MessageEvent, NotificationStatusChanged;

    int dayCount;
    DateTime nextDay;

    public bool Notification { get; private set; }

    string SkipsKey => _RewardSystemName + "SkipDayLimitForADay";
    int SkipDayLimitForADay { get => Preferences.GetInt(SkipsKey); set => Preferences.SetInt(SkipsKey, value); }

    static string ClaimKey(int day) => $"RewardClaimed{day}";
    bool IsClaimed => Preferences.Has(ClaimKey(dayCount));

    protected override void OnCreated()
    {
        DebugPanel.Offer("Progress", "Daily reward: next day", SkipDay);
        DebugPanel.Offer("Progress", "Daily reward: begin anew", DeleteSaveFiles);
    }

    protected override void OnEnabled()
    {
        dayCount = Preferences.GetInt("DayCount");
        ReadTime();
        Advance();
    }

    void ReadTime() => nextDay = SavedTime.End("NextDay", TimeSpan.FromDays(1), Time.Local) ?? default;

    protected override void OnFocus(bool focused)
    {
        if (focused) ReadTime();
    }

    protected override void OnFrame()
    {
        if (Time.Local > nextDay) OnInitialize();
    }

    /// <summary>Looks whether it is another day.</summary>
    public void OnInitialize()
    {
        Advance();
        Refresh();
    }

    void Advance()
    {
        if (Time.Local > nextDay)
        {
            if ((Time.Local - nextDay).TotalDays > ResetDayCount) StartOver();
            else GoToNextDay();
            SkipDayLimitForADay = 0;
        }
        NotificationStatus(!IsClaimed);
    }

    void GoToNextDay()
    {
        if (dayCount >= _Days.Length) StartOver();
        else Remember(dayCount + 1);
    }

    void StartOver()
    {
        for (var day = 1; day <= _Days.Length; day++) Preferences.Delete(ClaimKey(day));
        Remember(1);
    }

    void Remember(int day)
    {
        (dayCount, nextDay) = (day, Time.Local.AddDays(1));
        Preferences.SetInt("DayCount", dayCount);
        SavedTime.Write("NextDay", DateTime.SpecifyKind(nextDay, DateTimeKind.Local));
    }

    /// <summary>For developers: it is the first day again. Nothing else is lost.</summary>
    public void DeleteSaveFiles()
    {
        StartOver();
        SkipDayLimitForADay = 0;
        NotificationStatus(true);
        Refresh();
    }

    public void SetCurrentLevel(int level)
    {
        if (_unlockDailyRewardButtonFirstTime != 0) DailyRewardButtonForHide?.Active = level >= _unlockDailyRewardButtonFirstTime;
    }

    public void NotificationStatus(bool status)
    {
        Notification = status;
        NotificationIcon?.Active = status;
        NotificationStatusChanged.Raise(_RewardSystemName);
    }

    // ---- Claims. Another day may begin while a video is running: what it was for is paid all the same

    (int Day, SceneObject At)? toMultiply;
    int? skipped;                                       // the day after which the next one was asked for

    void ClaimReward(int day, SceneObject at)
    {
        if (day != dayCount || IsClaimed) Log.Say("Invalid day or reward already claimed!");
        else Pay(day, at, multiplied: false);
    }

    void Pay(int day, SceneObject at, bool multiplied)
    {
        toMultiply = null;
        if (day == dayCount) Preferences.SetInt(ClaimKey(day), 1);
        foreach (var reward in _Days[day - 1].DailyRewardData)
        {
            var amount = reward.Reward * (multiplied ? MultiplierForRewardedVideo : 1);
            (multiplied ? RewardClaimedRewardedVideoEvent : RewardClaimedEvent).Raise([reward.RewardName], [amount], [reward.RewardSprite!], at);
            ReportResource(reward);
        }
        ReportClaim(day, multiplied);
        NotificationStatus(!IsClaimed);
        Refresh();
    }

    void RewardedButtonClick(int day, SceneObject at)
    {
        toMultiply = (day, at);
        RVButtonClickedEvent.Raise();
    }

    public void RewardedVideoRewardClaimed()
    {
        if (toMultiply is not var (day, at)) return;
        Pay(day, at != null ? at : Object, multiplied: true);
        CloseReward();
    }

    public void SkipDayRewardButtonClick()
    {
        if (IsClaimed)
        {
            skipped = dayCount;
            SkipDayRewardButtonClickedEvent.Raise();
        }
        else MessageEvent.Raise("You can't skip the day without claiming the reward!");
    }

    public void SkipDay()
    {
        var come = skipped is { } day && day != dayCount;                   // by itself, and with rewards that aren't claimed yet
        skipped = null;
        if (come) return;
        GoToNextDay();
        Preferences.Delete(ClaimKey(dayCount));
        SkipDayLimitForADay++;
        NotificationStatus(true);
        Refresh();
        ReportSkip();
    }
}
