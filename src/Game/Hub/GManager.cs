using QuillmoorGames;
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

    /// <summary>Missing before the first scene that has one, and in galleries, which show single things without the game.</summary>
    public static GManager? Current => live.Value.Hub;

    /// <summary>For all who can't be there without it.</summary>
    public static GManager instance => Current ?? throw new InvalidOperationException("No scene with a hub was loaded yet.");

    // ---- What happens to levels, for everybody
    public static EventList OnLevelStart = new(), OnLevelCompleted = new();

    /// <summary>With the reason.</summary>
    public static EventList<string> OnLevelFailed = new();
    public static EventList TimeStart = new(), TimeOver = new();

    /// <summary>With the number of the level in the whole game.</summary>
    public static EventList<int> GetGlobalLevelInfoEvent = new();
    public static EventList ChapterInfoReadyEvent = new();

    // ---- What the current level registered
    PlayerManager? player;
    EnemyLevelManager? roster;
    MissionSettings? mission;

    /// <summary>Between levels there is nobody.</summary>
    public bool HasPlayer => player != null;
    public PlayerManager _playerManager { get => player ?? throw Missing(nameof(PlayerManager)); set => player = value; }
    public EnemyLevelManager _enemyLevelManager { get => roster ?? throw Missing(nameof(EnemyLevelManager)); set => roster = value; }
    public MissionSettings _MissionSettings { get => mission ?? throw Missing(nameof(MissionSettings)); set => mission = value; }
    static InvalidOperationException Missing(string part) => new($"There is no {part}: no level was loaded yet, or it lacks one.");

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
    public BWK_SkillTreeManager? _skillTreeManager;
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

    bool loadingScreenShown = true;

    // ---- Counts for content; the game itself has no use for them
    public int TotalStar { get => Preferences.GetInt("TotalStar"); set => Preferences.SetInt("TotalStar", value); }
    public int TotalKill { get => Preferences.GetInt("TotalKill"); set => Preferences.SetInt("TotalKill", value); }
    public int TotalHeadShot { get => Preferences.GetInt("TotalHeadShot"); set => Preferences.SetInt("TotalHeadShot", value); }

    protected override void OnCreated()
    {
        if (Current != null)
        {
            Log.Say("GManager already exists");
            Object.DestroyNow();
            return;
        }
        live.Value.Hub = this;
        Object.Keep();
        AwakeOnceEvent.Raise();
        OnLevelCompleted += DropStartAfterRestart;
        reloadButtonScale = _uiManager.ReloadButton.LocalScale;
        fireModeButtonScale = _uiManager.ChangeGunAutoFireModeButtonRoot.LocalScale;
        timerColor = _uiManager.TimerImageBackground.Color;
    }

    protected override void OnEnabled() => Listen(AlarmDetector.AlarmEvent, AlarmStart);

    protected override void OnStarted()
    {
        StartOnceEvent.Raise();
        if (!StarSystemOn || _StarUI) _uiManager.TopStarsRoot.Active = false;
        if (_GoldBardUI) _uiManager.GoldBarGroupRoot.Active = false;
        if (_TicketUI) _uiManager.TicketGroupRoot.Active = false;
        if (Marquee.FirstSession) FirstSessionEvent.Raise();
        CheckAdSettingButton();
        _adIntegration.ShowBanner(false);               // the first start screen has none either
        AddDebugRows();
    }

    public void AddToDestroyOnSceneLoad(SceneObject item) => destroyOnSceneLoad.Add(item);

    public void DestroyOnSceneLoad()
    {
        foreach (var item in destroyOnSceneLoad)
            if (item != null) item.Destroy();
        destroyOnSceneLoad.Clear();
    }

    public void IncreaseDailyQuest(string questName)
    {
        _dailyQuestBridge.QuestInProgress(questName);
        _weeklyQuestManager.QuestInProgress(questName);
    }

    /// <summary>For content to call in the first session. The wallet counts on from there, so that the first win doesn't cost a place.</summary>
    public void AssignDefaultXPForPlayer()
    {
        const int kills = 2, headShots = 2, points = 4;
        if (_moneyController.PVPLeagueXP.Value > 0) return;
        _moneyController.IncreasePVPLeagueKills(kills);
        _moneyController.IncreasePVPLeagueHeadShots(headShots);
        _moneyController.IncreasePVPLeagueXP(points);
        AssignDefaultLeagueValuesEvent.Raise(kills, headShots, points);
    }

    public void SwitchLoadingScreen() => _uiManager.LoadingScreen.Active = loadingScreenShown = !loadingScreenShown;

    /// <summary>A short match on the first map.</summary>
    public void SetupRiflePVPLevel()
    {
        Preferences.SetInt("LastChosenPVPMap", 0);
        if (scenePvpManager != null) scenePvpManager.pvpTimer = 5;
    }

    void AddDebugRows()
    {
        void Add(string name, Action action) => DebugPanel.Offer("Game", name, action);
        Add("1000 coins and gold", () => EditorTestValues(0));
        Add("Stronger", () => EditorTestValues(1));
        Add("Next checkpoint", () => EditorTestValues(2));
        Add("Next level", GoNextLevel);
        foreach (var known in _EventManager?.Events ?? []) Add($"Event \"{known.EventName}\"", known.TestEvent);
        Add("Next map", _mapController.IncreaseMapIndex);
        Add("Stores as on the first day", () => Scenes.All<BWK_Store>(inactive: true).ForEach(store => store.RemoveAllSaveFiles()));
    }

    /// <summary>For developers: 0 gives money, 1 makes the player strong, 2 moves on to the next checkpoint.</summary>
    public void EditorTestValues(int index)
    {
        if (!App.Development) return;
        switch (index)
        {
            case 0:
                _moneyController.IncreaseDiamond(1000);
                _moneyController.IncreaseCoin(1000);
                break;
            case 1:
                if (!HasPlayer) break;
                _playerManager._health.HealthAi = _playerManager._health.Max += 100;
                if (_playerManager.CurrentWeaponOnFPSHand is { } weapon && weapon != null) weapon.Damage += 1000;
                break;
            case 2 when HasPlayer:
                _checkPointManager.ForcePlayerToCheckPoint(_checkPointManager.CurrentCheckPoint);
                break;
        }
    }
}
