namespace Brindle.Game;

/// <summary>
/// The page that looks for an opponent and takes both to an arena. Nobody else is really there: the search takes some seconds, and
/// the league lends the opponent his name.
/// </summary>
public sealed partial class PvpController : Component
{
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
        var leaves = notice != null && Loop.Running && InArena;
        HideNotice();
        StopSearch();
        if (leaves) Hub.LoadNextLevelAndResetparameters();              // he didn't wait, and there is nothing else to do in an arena whose match is over
    }
}
