namespace Brindle.Game;

/// <summary>
/// The game's hub, one for the whole run: every level's own components register here, and all others find them here, with the
/// wallet, the screens and the state of the level. Each of its features has a file of its own.
/// </summary>
[Order(-10)]
public sealed partial class GManager : Component
{
    sealed class Slot { public GManager? Hub; }
    static readonly PerRun<Slot> live = new(() => new());

    /// <summary>Missing before the first scene that has one.</summary>
    public static GManager instance => live.Value.Hub!;

    // ---- What happens to levels, for everybody
    public static EventList OnLevelStart = new(), OnLevelCompleted = new();

    /// <summary>With the reason.</summary>
    public static EventList<string> OnLevelFailed = new();
    public static EventList TimeStart = new(), TimeOver = new();

    /// <summary>With the number of the level in the whole game.</summary>
    public static EventList<int> GetGlobalLevelInfoEvent = new();
    public static EventList ChapterInfoReadyEvent = new();

    // ---- What the current level registered
    public PlayerManager _playerManager { get; set; }
    public EnemyLevelManager _enemyLevelManager { get; set; }
    public MissionSettings _MissionSettings { get; set; }

    /// <summary>Only in score matches.</summary>
    public PVPManager? scenePvpManager { get; set; }

    // ---- What lives as long as the hub
    public UIManager _uiManager;
    public SaveLoadManager _saveLoadManager;
    public MenuController _menuController;
    public MoneyController _moneyController;
    public ComboManager _comboManager;
    public EOLScreenController _EolScreenController;
    public EOLReward _eolReward;
    public CheckPointManager _checkPointManager;
    public TemporaryGunOffer temporaryGunOffer;
    public CharacterUpgradePackOffer characterUpgradePackOffer;
    public BWK_AdIntegration _adIntegration;
    public BWK_AnalyticsBridge analyticsBridge;
    public BWKMusicManager _musicManager;
    public StoryController _storyController;
    public MapController _mapController;
    public MenuUnlockController _menuUnlockController;
    public PvpController PvpController;
    public StoreEquippedProductValuesBridge _storeEquippedProductValuesBridge;
    public StoreOnlyPrdouctUnlockBridge _storeOnlyPrdouctUnlockBridge;
    public DailyQuestBridge _dailyQuestBridge, _weeklyQuestManager;
    public IntervalChestSystemBridge intervalChestSystemBridge;
    public MainMenuButton charMenuButton;

    /// <summary>Found by its key when it is missing.</summary>
    public BWK_EventManager? _EventManager;

    /// <summary>What the camera sees behind menus and start screens.</summary>
    public Layers UILayer;

    /// <summary>Whether chests are part of the game.</summary>
    public bool chestSystemOn;

    // ---- Once per run
    public EventList AwakeOnceEvent, StartOnceEvent, FirstSessionEvent;

    /// <summary>Kills, head shots and points that a new player begins the league with.</summary>
    public EventList<int, int, int> AssignDefaultLeagueValuesEvent;

    /// <summary>Destroyed at the next change of scene.</summary>
    public List<SceneObject> destroyOnSceneLoad { get; } = [];

    public void AddToDestroyOnSceneLoad(SceneObject item) { }
    public void DestroyOnSceneLoad() { }
    public void IncreaseDailyQuest(string questName) { }
    public void AssignDefaultXPForPlayer() { }
    public void SwitchLoadingScreen() { }
    public void SetupRiflePVPLevel() { }
    public void EditorTestValues(int index) { }

    public int TotalStar { get; set; }
    public int TotalKill { get; set; }
    public int TotalHeadShot { get; set; }
}
