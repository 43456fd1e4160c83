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

    /// <summary>News of the league appear below it.</summary>
    public SceneObject AnimCanvasParentPoint;

    /// <summary>Shown while there is something to claim.</summary>
    public SceneObject[] NotificationObject = [];

    /// <summary>The name, the amount, and from where it comes.</summary>
    public EventList<string, int, Vector3> OnSuccessReward;

    readonly List<LeagueRowView> rows = [];
    readonly List<LeagueRewardView> rewards = [];

    protected override void OnStarted() => UpdateRankData();

    /// <summary>The page with the table was opened.</summary>
    public void OnInitialized()
    {
        if (rows.Count == 0) MakeViews();
        UpdateRankData();
        TellNewLeague();
        Run(ShowOwnRow());
    }

    IEnumerator<Wait> ShowOwnRow()
    {
        yield return Wait.Frames(2);                    // until they have their places
        View.Table.At = Middle(View.Table, View.Rows, ReturnPlayerOrder(), Places);
    }

    void MakeViews()
    {
        for (var i = 0; i < Places; i++) rows.Add(_rankDataTemplate.Make(parent: View.Rows));
        foreach (var (i, reward) in _RewardDatas.Index())
        {
            var view = RewardButton.Make(parent: View.Rewards);
            view.Icon.Sprite = reward.RewardImage;
            view.Amount.Value = $"{reward.Reward}";
            view.Claim.OnClick += () => Claim(i);
            rewards.Add(view);
        }
    }

    public void UpdateRankData()
    {
        foreach (var mark in NotificationObject) mark.Active = _RewardDatas.Index().Any(reward => IsReady(reward.Index));
        if (rows.Count == 0) return;
        var (place, rivals) = (ReturnPlayerOrder(), RivalsIn(League));
        for (var i = 0; i < Places; i++) rows[i].Show(i, i == place ? Player : rivals[i < place ? i : i - 1], i == place);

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
            view.Claim.Interactable = IsReady(i);
        }
        GetPlayerInfoFromCurrentRank();
    }

    // ---- Rewards

    string RewardKey(int reward) => Key($"LeagueReward:{League}:{reward}");
    bool IsClaimed(int reward) => Preferences.Has(RewardKey(reward));
    bool IsReady(int reward) => !IsClaimed(reward) && Progress >= _RewardDatas[reward].CompletedValue;

    void Claim(int reward)
    {
        if (!IsReady(reward)) return;
        Preferences.SetInt(RewardKey(reward), 1);
        OnSuccessReward.Raise(_RewardDatas[reward].RewardName, _RewardDatas[reward].Reward, rewards[reward].Icon.Position);
        UpdateRankData();
    }

    // ---- All leagues

    /// <summary>Those that are done fill up one after the other, and the present one as far as the player has come.</summary>
    public void SpawnLeagueStatusPopup()
    {
        const float each = .2f;
        var window = LeagueStatusPopup.Make(parent: AnimCanvasParentPoint);
        window.Close.OnClick += () => window.Object.Destroy();
        for (var league = 0; league < _LeagueNames.Length; league++)
        {
            var step = LeagueSlider.Make(parent: window.Steps);
            (step.Emblem.Sprite, step.Name.Value, step.Points.Value) = (_RankImages[league], _LeagueNames[league], $"{RankMinMaxList[league]}");
            step.Now.Active = league == League;
            if (league <= League) step.Way.SlideTo(league < League ? 1 : Progress, each).After(league * each);
        }
        window.Run(Show(window.Table, window.Steps.Children[League]));
    }

    static IEnumerator<Wait> Show(Scroll list, SceneObject item)
    {
        yield return Wait.Frames(2);                    // until they have their places
        list.Show(item);
    }

    // ---- Another league

    /// <summary>Once for each. The league after the last stands for having completed them all.</summary>
    void TellNewLeague()
    {
        var now = Math.Clamp(ReturnRankListFromXp(PlayerXP) - 1, 0, _LeagueNames.Length);
        var before = Preferences.GetInt(Key("PlayerRankPrevious"));
        if (now == before) return;
        Preferences.SetInt(Key("PlayerRankPrevious"), now);
        _RankUpAnim.Make(parent: AnimCanvasParentPoint).Show(_RankImages[before], _RankImages[now], now < _LeagueNames.Length ? _LeagueNames[now] : "League Completed", PlayerXP);
        OnRankUp.Raise();
    }
}
