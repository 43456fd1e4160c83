/*
 * Shows the row of days and, for the day that is open, a second window with its rewards and claim
 * buttons. Day buttons aren't updated in place: Build destroys them and makes them anew from
 * dayCount, nextDay and the saved claims, at opening and whenever Refresh finds the window
 * visible. Pressing today's button leads to OpenReward, and from there to ClaimReward or, for a
 * video, to RewardedButtonClick.
 */
namespace Brindle.Meta;

// Its window: a button for each day, and the day's rewards before they are claimed.
public sealed partial class DailyReward
{
    public SceneObject DailyRewardWindow, DailyRewardButtonSpawnPoint, WindowSpawnPoint;
    public Template<RewardDayView> DailyButtonTemplate;
    public Template<DailyGiftsView> RewardWindowTemplate;
    public Template<DailyGiftView> Rewards;
    public Template<ClaimView> ClaimButton;
    public Template<ClaimView>? ClaimRVButton;

    /// <summary>Stands on the next day's button if that day can be had now.</summary>
    public Template? SkipDayButton;
    public Button[] CloseButton = [];
    public SetDifferentSize[] _SetDifferentSize = [];
    public string CompletedText = "Completed", DayText = "Day", XToReward = "X";

    /// <summary>Stands on past days whose reward was left behind. Without it, they are completed as well.</summary>
    public string MissedText = "";

    /// <summary>Seconds from one day's entrance to the next.</summary>
    public float OffsetOpenAnimation = .15f;

    readonly List<RewardDayView> _DailyButtonList = [];
    DailyGiftsView? rewardWindow;

    protected override void OnStarted()
    {
        foreach (var button in CloseButton) button.OnClick += CloseDailyRewardWindow;
    }

    public void OpenDailyRewardWindow()
    {
        DailyRewardWindow.Active = true;
        Build(opening: true);
        ReportVisit(DailyVisitOpenedEventName);
    }

    public void CloseDailyRewardWindow()
    {
        // The reward window has its own spawn point, so hiding the day window need not hide it.
        CloseReward();
        DailyRewardWindow.Active = false;
        ReportVisit(DailyVisitClosedEventName);
    }

    void Refresh()
    {
        // A hidden window can be left as it is, because opening builds it anew.
        if (DailyRewardWindow.ActiveInScene) Build(opening: false);
    }

    void Build(bool opening)
    {
        foreach (var button in _DailyButtonList) button.Object.Destroy();
        _DailyButtonList.Clear();
        for (var day = 1; day <= _Days.Length; day++) _DailyButtonList.Add(CreateDay(day, opening));
    }

    RewardDayView CreateDay(int day, bool comesIn)
    {
        // SelectIndex counts from 0 and days from 1: day 7 is index 6.
        var special = Array.Find(_SetDifferentSize, one => one.SelectIndex == day - 1);
        var view = DailyButtonTemplate.Make(parent: special?._SpawnPoint ?? DailyRewardButtonSpawnPoint);
        if (special != null) view.Object.LocalScale = new(special._size, 1);
        // At opening the days come in one after the other, day 2 after 2 × .15 = .3 seconds. On a
        // refresh both values are 0, so that the entrance isn't played again.
        if (view.Get<Entrance>() is { } entrance) (entrance.Delay, entrance.Seconds) = comesIn ? (day * OffsetOpenAnimation, entrance.Seconds) : (0, 0);

        // With dayCount 3, days 1 and 2 are over. Day 3 is open until it is claimed, then over as
        // well, and no day is open until the next begins.
        var (over, open) = (day < dayCount || day == dayCount && IsClaimed, day == dayCount && !IsClaimed);
        var button = view.Press;
        view.Day.Value = $"{DayText} {day}";
        // Hours are rounded up and never below 1: 90 minutes left show "in 2 h".
        if (day == dayCount + 1) view.Begins?.Value = $"in {Math.Max(Math.Ceiling((nextDay - Time.Local).TotalHours), 1)} h";
        view.Today.Active = open;
        view.Over.Active = over;
        button.Interactable = open;
        if (open)
        {
            button.Key = Key.Enter;
            button.OnClick += () => OpenReward(day);
        }
        var missed = over && MissedText != "" && !Preferences.Has(ClaimKey(day));
        view.Claimed?.Active = !missed;
        if (over) view.OverText.Value = missed ? MissedText : CompletedText;
        else foreach (var reward in _Days[day - 1].DailyRewardData) ShowOnDay(reward, view.Rewards);
        // A limit of 2 offers it while 0 or 1 skips are counted. On the last day of the row there
        // is no next button, hence no offer.
        if (day == dayCount + 1 && _SkipDayRewarded && (_skipDayLimitForADay == 0 || SkipDayLimitForADay < _skipDayLimitForADay)) OfferToSkip(view);
        return view;
    }

    void ShowOnDay(DailyRewardData reward, SceneObject parent)
    {
        // A window of its own takes precedence over the locked picture.
        if (reward.CustomWindow is { } special) Resize(reward, special.Make(parent: parent));
        else Show(reward, reward._IsLocked ? reward._LockedSprite : reward.RewardSprite, XToReward, parent);
    }

    void Show(DailyRewardData reward, Sprite? picture, string prefix, SceneObject parent)
    {
        var item = Rewards.Make(parent: parent);
        item.Icon.Sprite = picture;
        item.Amount.Value = $"{prefix}{reward.Reward}";
        item.Amount.Object.Active = reward.Reward != 0;
        item.About.Value = reward.RewardDescription;
        item.About.Object.Active = reward.RewardDescription != "";
        Resize(reward, item.Object);
    }

    static void Resize(DailyRewardData reward, SceneObject item)
    {
        if (!reward.CustomSize) return;
        item.LocalScale = new(reward._size, 1);
        if (reward._IconWH != default) item.Get<Place>()?.Size = reward._IconWH;
    }

    void OfferToSkip(RewardDayView view)
    {
        if (!SkipDayButton!.Make(parent: view.Skip).Active) return;         // it isn't offered yet
        // CreateDay has disabled this button, since its day isn't open yet.
        view.Press.Interactable = true;
        view.Press.OnClick += SkipDayRewardButtonClick;
    }

    // ---- The rewards of a day

    void OpenReward(int day)
    {
        CloseReward();
        var window = rewardWindow = RewardWindowTemplate.Make(parent: WindowSpawnPoint);
        window.Close.OnClick += CloseReward;
        foreach (var reward in _Days[day - 1].DailyRewardData) Show(reward, reward.RewardSprite, "", window.Rewards);

        var claim = ClaimButton.Make(parent: window.Buttons).Claim;
        claim.OnClick += () =>
        {
            // Claims before closing, because the button is handed to the event as the place of the
            // claim and goes with the window. ClaimReward checks the day again, as another may
            // have begun while this window stood open.
            ClaimReward(day, claim.Object);
            CloseReward();
        };
        if (!_RewardedVideo) return;
        var video = ClaimRVButton!.Make(parent: window.Buttons);
        video.Label.Value = $"{MultiplierForRewardedVideo}X ";
        // This only asks for the video. The window stays until RewardedVideoRewardClaimed pays and
        // closes it.
        video.Claim.OnClick += () => RewardedButtonClick(day, video.Object);
    }

    /// <summary>
    /// Can be called with no window open, as OpenReward does to keep to one at a time.
    /// </summary>
    void CloseReward()
    {
        if (rewardWindow != null) rewardWindow.Object.Destroy();
        rewardWindow = null;
    }
}
