using QuillmoorGames;
namespace Brindle.Meta;

// Its table, and the window of all leagues.
public sealed partial class BWK_RankManager
{
    public LeagueView View;
    public Template<LeagueRowView> _rankDataTemplate;
    public Template<LeagueStatusView> LeagueStatusPopup;
    public Template<LeagueStepView> LeagueSlider;

    /// <summary>Words above the table's numbers, and on what was claimed.</summary>
    public string _kill = "Kill", _headShot = "HeadShot", _xp = "xp", _LTaken = "Taken";

    /// <summary>News of the league appear below it.</summary>
    public SceneObject AnimCanvasParentPoint;

    /// <summary>Shown while there is something to claim.</summary>
    public SceneObject[] NotificationObject = [];

    /// <summary>The page with the table was opened.</summary>
    public EventList OnInitializedEvent;

    readonly List<LeagueRowView> rows = [];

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
        for (var i = 0; i < _RewardDatas.Length; i++) rewards.Add(CreateReward(i));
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
        ShowRewards();
        GetPlayerInfoFromCurrentRank();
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
}
