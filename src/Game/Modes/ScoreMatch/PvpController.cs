using QuillmoorGames;
namespace Brindle.Game;

/// <summary>
/// The page that looks for an opponent and takes both to an arena. Nobody else is really there: the search takes some seconds, and
/// the league lends the opponent his name.
/// </summary>
public sealed class PvpController : Component
{
    const string LastMapKey = "LastChosenPVPMap";
    const int Shuffles = 5;                             // in a second of the search
    const float Arrival = .3f;                          // seconds in which the arena falls into its frame and the other one steps in
    static readonly Vector3 above = new(0, 850, 0), aside = new(1.2f, 0, 0);

    // ---- The search
    /// <summary>What the search counts down from, and between which numbers somebody is found.</summary>
    public float _startTime = 20;
    public Vector2 _FindRandomTime;

    /// <summary>Shown while nobody is looked for: the button that begins, and what else there is on the page.</summary>
    public SceneObject BattleStartButton, PlaceButton;
    public SceneObject _searchingPanel, CancelButton, NoWifiImage;
    public SceneObject LookingForPlayersText;
    public Text _timeText, DotText;

    // ---- Who plays whom, and where
    public List<PlayerCardView> PlayerInfos = [], OpponentInfos = [];

    /// <summary>The other one in person, and what is shown along with him.</summary>
    public SceneObject OpponentImage, PlayersRoot, VSText;
    public Image MapImage;
    public Text BattleStarting, BattleStartingCountDown;

    /// <summary>The arenas, in the order of their chapter.</summary>
    public List<Sprite> LevelSprites = [];
    public string PVPSceneTypeName = "PVP";

    // ---- Around it
    public MainMenuButton pvpMainMenuButton;

    /// <summary>Covers the arena when the next opponent is looked for right there.</summary>
    public SceneObject OpenCloseForPlayAgain;
    public SceneObject newPersonalBestGO;
    public SimpleAudioEvent? CancelSearchingSound, NewOpponentFoundSound, SearchStartsound, CountSound;

    /// <summary>Heard for as long as the search goes on.</summary>
    public SceneObject? SearchingSound;

    /// <summary>A mark that hangs at one place while nobody is looked for, and at another during the search.</summary>
    public SceneObject? LiveGamobject, LiveDefaultParent, LiveActiveParent;

    // ---- News
    public EventList SearchStartEvent, SearchCancelEvent, OpponentFoundEvent, BattleStartEvent;

    /// <summary>The page is open, and all on it has had its first frame.</summary>
    public EventList OnEnableDelayed;

    /// <summary>Answered by <see cref="GetPlayerInfo"/> and <see cref="GetOpponentInfo"/>.</summary>
    public EventList GetRequestPlayerInfoEvent, GetRequestOpponentInfoEvent;

    /// <summary>With the arenas' chapter and the number of the chosen one.</summary>
    public EventList<string, int> OpenSceneEvent;

    Routine? search, notice;
    int skin, armour;                                   // what the opponent wears
    bool met;

    public bool IsSearching { get; private set; }

    static GManager Hub => GManager.instance;
    static bool InArena => Hub.currentChapterType == ChapterTypeNames.PVP;

    protected override void OnEnabled()
    {
        Listen(GManager.OnLevelStart, () => Object.Active = false);
        GetRequestPlayerInfoEvent.Raise();
        Run(OnEnablesDelay());
    }

    IEnumerator<Wait> OnEnablesDelay()
    {
        yield return Wait.EndOfFrame;
        OnEnableDelayed.Raise();
    }

    protected override void OnDisabled()
    {
        NoWifiImage.Active = false;
        StopSearch();
    }

    // ---- Looking for somebody

    public void SearchStart()
    {
        if (!Hub.isOnMenuOrInLevel)
        {
            Hub.SendMessageTitle("Not Available in Level!", false, 2);
            return;
        }
        if (IsSearching) return;
        if (InArena)
        {
            Hub._uiManager.MainMenuRoot.Active = true;
            OpenCloseForPlayAgain.Active = true;
            pvpMainMenuButton.ButtonClicked();
            if (!Running)                               // whoever tries out an arena may not be so far yet
            {
                CancelSearch();
                return;
            }
        }
        if (App.FindReachability() == Reachability.None)
        {
            notice?.Stop();
            notice = Run(CheckForConnection());
            return;
        }
        IsSearching = true;
        ShowSearch();
        SearchingSound?.Active = true;
        LiveGamobject?.StandBelow(LiveActiveParent);
        SearchStartEvent.Raise();
        SearchStartsound?.Play(Object);
        Vibrator.Vibrate(VibrationType.Medium);
        search = Run(SearchCountDown());
    }

    IEnumerator<Wait> CheckForConnection()
    {
        CancelSearchingSound?.Play(Object);
        NoWifiImage.Active = true;
        yield return 5;
        NoWifiImage.Active = false;
        if (InArena) CancelSearch();
    }

    void ShowSearch()
    {
        BattleStartButton.Active = PlaceButton.Active = false;
        _searchingPanel.Active = CancelButton.Active = LookingForPlayersText.Active = true;
        PlayersRoot.Active = OpponentImage.Active = VSText.Active = false;
        BattleStarting.Object.Active = BattleStartingCountDown.Object.Active = false;
    }

    IEnumerator<Wait> SearchCountDown()
    {
        var found = Chance.Between(_FindRandomTime.X, _FindRandomTime.Y);
        for (var left = _startTime; left >= found; left--)
        {
            _timeText.Value = $"{left}";
            for (var i = 0; i < Shuffles; i++)
            {
                MapImage.Sprite = LevelSprites[i % LevelSprites.Count];
                DotText.Value = new('.', i / 2 % 3 + 1);
                yield return 1f / Shuffles;
            }
        }
        OpponentFound();
        for (var left = 3; left >= 0; left--)
        {
            BattleStartingCountDown.Value = $"{left}";
            CountSound?.Play(Object);
            yield return 1;
        }
        StartBattle();
    }

    /// <summary>The arenas come in turn.</summary>
    void OpponentFound()
    {
        var map = (Preferences.GetInt(LastMapKey, -1) + 1) % LevelSprites.Count;
        Preferences.SetInt(LastMapKey, map);
        MapImage.Sprite = LevelSprites[map];
        Meet();
        DressOpponent(OpponentImage);

        SearchingSound?.Active = false;
        CancelButton.Active = LookingForPlayersText.Active = false;
        PlayersRoot.Active = OpponentImage.Active = VSText.Active = true;
        BattleStarting.Object.Active = BattleStartingCountDown.Object.Active = true;
        ComeIn(MapImage.Object, above);
        ComeIn(OpponentImage, aside);
        NewOpponentFoundSound?.Play(Object);
        OpponentFoundEvent.Raise();
        Vibrator.Vibrate(VibrationType.Heavy);
    }

    static void ComeIn(SceneObject item, Vector3 from)
    {
        var place = item.LocalPosition;
        item.MoveLocalTo(place, Arrival).From(place + from).With(Ease.BackOut);
    }

    void Meet()
    {
        met = true;
        GetRequestPlayerInfoEvent.Raise();
        GetRequestOpponentInfoEvent.Raise();
        (skin, armour) = (Chance.Source.Next(), Chance.Source.Next());
    }

    void StartBattle()
    {
        var map = Preferences.GetInt(LastMapKey);
        BattleStartEvent.Raise();
        OpenSceneEvent.Raise(PVPSceneTypeName, map);
        Hub.SC_StartLevelOnLoad();
    }

    /// <summary>In an arena there is nothing to come back to: the story goes on.</summary>
    public void CancelSearch()
    {
        StopSearch();
        CancelSearchingSound?.Play(Object);
        if (InArena) Hub.LoadNextLevelAndResetparameters();
    }

    void StopSearch()
    {
        search?.Stop();
        IsSearching = false;
        SearchingSound?.Active = false;
        LiveGamobject?.StandBelow(LiveDefaultParent);
        _searchingPanel.Active = PlayersRoot.Active = OpponentImage.Active = OpenCloseForPlayAgain.Active = false;
        BattleStartButton.Active = PlaceButton.Active = true;
        SearchCancelEvent.Raise();
    }

    // ---- Who they are

    public void GetPlayerInfo(string name, int points, Sprite flag) => Fill(PlayerInfos, name, points, flag);
    public void GetOpponentInfo(string name, int points, Sprite flag) => Fill(OpponentInfos, name, points, flag);

    /// <summary>On his cards, until the league tells anew.</summary>
    public void AddPlayerPoints(int points)
    {
        foreach (var card in PlayerInfos)
            if (int.TryParse(card.Points?.Value, out var before)) card.Points.Value = $"{before + points}";
    }

    static void Fill(List<PlayerCardView> cards, string name, int points, Sprite flag)
    {
        foreach (var card in cards)
        {
            card.Name.Value = name;
            card.Points?.Value = $"{points}";
            card.Flag.Sprite = flag;
        }
    }

    public string OpponentName => OpponentInfos is [var card, ..] ? card.Name.Value : "";

    /// <summary>Gives a marksman the looks of whoever was found last. Whoever tries out an arena has looked for nobody.</summary>
    public void DressOpponent(SceneObject marksman)
    {
        if (!met) Meet();
        if (marksman.GetBelow<StoreProductSkinBridge>(inactive: true) is { } head) head.SelectSkinAndAssignToChar(skin % head.Skins.Children.Count);
        if (marksman.GetBelow<StoreProductArmorBridge>(inactive: true) is { } clothes) clothes.SelectArmorAndAssignToChar(armour % clothes.AllAccessorize.Children.Count);
    }
}

/// <summary>Who plays, with his points in the league where there is room for them.</summary>
public sealed class PlayerCardView : Component
{
    public Text Name;
    public Text? Points;
    public Image Flag;
}
