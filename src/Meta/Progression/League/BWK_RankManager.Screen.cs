using QuillmoorGames;
namespace Brindle.Meta;

// Its table, its rewards, and the news that a league was reached.
public sealed partial class BWK_RankManager
{
    public LeagueView View;
    public Template<LeagueRowView> _rankDataTemplate;
    public Template<LeagueRewardView> RewardButton;
    public Template<BWK_RankAnim> _RankUpAnim;
    public Template<LeagueStatusView> LeagueStatusPopup;
    public Template<LeagueStepView> LeagueSlider;
    public LeagueReward[] _RewardDatas = [];


    /// <summary>Tells for two seconds where a reward waits, or that it was taken.</summary>
    public Template<LeagueHintView> RewardShowWindow;

    /// <summary>Words above the table's numbers, and on what was claimed.</summary>
    public string _kill = "Kill", _headShot = "HeadShot", _xp = "xp", _LTaken = "Taken";

    /// <summary>News of the league appear below it.</summary>
    public SceneObject AnimCanvasParentPoint;

    /// <summary>Shown while there is something to claim.</summary>
    public SceneObject[] NotificationObject = [];

    /// <summary>The name, the amount, and from where it comes.</summary>
    public EventList<string, int, Vector3> OnSuccessReward;

    /// <summary>The page with the table was opened.</summary>
    public EventList OnInitializedEvent;

    const float PreviewSeconds = 2;

    readonly List<LeagueRowView> rows = [];
    readonly List<LeagueRewardView> rewards = [];

    protected override void OnStarted()
    {
        UpdateRankData();
        DebugPanel.Offer("Progress", "League: begin anew", DeleteAllSave);
        DebugPanel.Offer("Progress", "League: 30 more points", () => SetAndSavePlayerRankData(Preferences.GetInt(Key("PlayerKill")), Preferences.GetInt(Key("PlayerHeadShot")), PlayerXP + 30));
    }

    public void SetLocalizations(string kill, string headshot, string xp, string Taken) => (_kill, _headShot, _xp, _LTaken) = (kill, headshot, xp, Taken);

    /// <summary>The page with the table was opened.</summary>
    public void OnInitialized()
    {
        if (rows.Count == 0) MakeViews();
        UpdateRankData();
        TellNewLeague();
        Run(ShowOwnRow());
        OnInitializedEvent.Raise();
    }

    IEnumerator<Wait> ShowOwnRow()
    {
        yield return Wait.Frames(2);                    // until they have their places
        OnSelectionChanged(ReturnPlayerOrder());
    }

    /// <summary>Brings a row into the middle, from 0.</summary>
    public void OnSelectionChanged(int newIndex) => View.Table.At = Middle(View.Table, View.Rows, newIndex, Places);

    void MakeViews()
    {
        for (var i = 0; i < Places; i++) rows.Add(_rankDataTemplate.Make(parent: View.Rows));
        foreach (var (i, reward) in _RewardDatas.Index())
        {
            var view = RewardButton.Make(parent: View.Rewards);
            view.Icon.Sprite = reward.RewardImage;
            view.Amount.Value = $"{reward.Reward}";
            view.Claim.OnClick += () =>
            {
                if (IsReady(i)) Claim(i);
                else ShowReward(i);
            };
            rewards.Add(view);
        }
    }

    public void UpdateRankData()
    {
        foreach (var mark in NotificationObject) mark.Active = _RewardDatas.Index().Any(reward => IsReady(reward.Index));
        if (rows.Count == 0) return;
        var (place, rivals) = (ReturnPlayerOrder(), RivalsIn(League));
        for (var i = 0; i < Places; i++) rows[i].Show(i, i == place ? Player : rivals[i < place ? i : i - 1], i == place);

        (View.Kills.Value, View.HeadShots.Value, View.Points.Value) = (_kill, _headShot, _xp);
        View.Name.Value = _LeagueNames[League];
        View.Emblem.Sprite = _RankImages[League];
        View.NextEmblem.Sprite = _RankImages[League + 1];
        View.Place.Value = $"{place + 1}";
        View.Way.Value = Progress;
        View.Nickname.Value = PlayerName;
        View.Flag.Sprite = flagList[PlayerFlag];
        ShowAvatar();
        foreach (var (i, view) in rewards.Index())
        {
            (view.Ready.Active, view.Claimed.Active) = (IsReady(i), IsClaimed(i));
            view.Shown.Alpha = IsReady(i) ? 1 : .45f;
        }
        GetPlayerInfoFromCurrentRank();
    }

    // ---- Rewards

    string RewardKey(int league, int reward) => Key($"LeagueReward:{league}:{reward}");
    bool IsClaimed(int reward) => Preferences.Has(RewardKey(League, reward));
    bool IsReady(int reward) => !IsClaimed(reward) && Progress >= _RewardDatas[reward].CompletedValue;

    void Claim(int reward)
    {
        Pay(League, reward, rewards[reward].Icon.Position);
        UpdateRankData();
    }

    void Pay(int league, int reward, Vector3 from)
    {
        Preferences.SetInt(RewardKey(league, reward), 1);
        OnSuccessReward.Raise(_RewardDatas[reward].RewardName, _RewardDatas[reward].Reward, from);
    }

    void ShowReward(int reward)
    {
        var (hint, place) = (RewardShowWindow.Make(parent: AnimCanvasParentPoint), Places + 1 - (int)MathF.Round(_RewardDatas[reward].CompletedValue * Places));
        hint.Icon.Sprite = _RewardDatas[reward].RewardImage;
        hint.Amount.Value = IsClaimed(reward) ? _LTaken : $"{_RewardDatas[reward].Reward}";
        hint.Place.Value = $"{place}";
        hint.Where.Active = !IsClaimed(reward);
        hint.Object.Position = rewards[reward].Object.Position;
        hint.Object.Destroy(PreviewSeconds);
    }

    // ---- All leagues

    /// <summary>The window of all leagues may be opened.</summary>
    public bool LeagueStatus = true;

    /// <summary>Seconds in which each league's bar fills there.</summary>
    public float SliderAnimTime = .2f;

    /// <summary>Those that are done fill up one after the other, and the present one as far as the player has come.</summary>
    public void SpawnLeagueStatusPopup()
    {
        if (!LeagueStatus) return;
        var window = LeagueStatusPopup.Make(parent: AnimCanvasParentPoint);
        window.Close.OnClick += () => window.Object.Destroy();
        for (var league = 0; league < _LeagueNames.Length; league++)
        {
            var step = LeagueSlider.Make(parent: window.Steps);
            (step.Emblem.Sprite, step.Name.Value, step.Points.Value) = (_RankImages[league], _LeagueNames[league], $"{RankMinMaxList[league]}");
            step.Now.Active = league == League;
            if (league <= League) step.Way.SlideTo(league < League ? 1 : Progress, SliderAnimTime).After(league * SliderAnimTime);
        }
        window.Run(Show(window.Table, window.Steps.Children[League]));
    }

    static IEnumerator<Wait> Show(Scroll list, SceneObject item)
    {
        yield return Wait.Frames(2);                    // until they have their places
        list.Show(item);
    }

    // ---- Another league

    /// <summary>With "League Completed", when the player has left the last one behind.</summary>
    public EventList<string> LeagueCompleted;

    /// <summary>Once for each. The league after the last stands for having completed them all. What the player has left behind in the old ones comes along.</summary>
    void TellNewLeague()
    {
        var now = Math.Clamp(ReturnRankListFromXp(PlayerXP) - 1, 0, _LeagueNames.Length);
        var before = Math.Min(Preferences.GetInt(Key("PlayerRankPrevious")), _LeagueNames.Length);
        if (now == before) return;
        Preferences.SetInt(Key("PlayerRankPrevious"), now);
        var (done, news) = (now == _LeagueNames.Length, _RankUpAnim.Make(parent: AnimCanvasParentPoint));
        var left = 0;
        for (var league = before; league < now; league++)
            foreach (var (i, reward) in _RewardDatas.Index())
            {
                if (Preferences.Has(RewardKey(league, i))) continue;
                left += reward.Reward;
                Pay(league, i, news.Object.Position);
            }
        news.Show(_RankImages[before], _RankImages[now], done ? "League Completed" : _LeagueNames[now], PlayerXP, left);
        OnRankUp.Raise();
        if (done) LeagueCompleted.Raise("League Completed");
    }
}
