namespace Brindle.Game;

// A level from the loading of its scene until the player can accept it.
public sealed partial class GManager
{
    /// <summary>The level lies outside of the main story: special operations and score matches.</summary>
    public bool isOnExtraLevel { get; private set; }

    /// <summary>What the sequencer told was applied to the level.</summary>
    public bool isChapterInfoAssigned { get; private set; }
    public ChapterTypeNames currentChapterType { get; private set; }
    public LevelMissionInfo? currentLevelMissionInfo { get; private set; }

    /// <summary>What analytics calls the level: the number of its section, or the scene's name outside of the main story.</summary>
    public string currentLevelIndexString
    {
        get;
        set
        {
            field = value;
            CurrentLevelIndexStringChangedEvent.Raise(value);
        }
    } = "";

    public Template<SpecialOpsStartView> SpecialOpsStartScreenPrefab;
    public EventList AwakeEvent, StartEvent, StartEventLate1;
    public EventList<int> LevelNumberEvent;
    public EventList<string> CurrentLevelIndexStringChangedEvent;

    /// <summary>With the number of the level in the whole game.</summary>
    public EventList<int> ChapterInfoAssignedEvent;

    bool chapterInfoReady, levelInfoReady;
    SpecialOpsStartView? operation;                     // until it begins
    Routine? waitingForInfo, waitingChests;

    bool InfoReady => chapterInfoReady && levelInfoReady;

    /// <summary>The sequencer also repeats what it has told, as when remote settings come late. That is no news for a level in progress.</summary>
    bool WaitsForInfo => waitingForInfo is { Done: false };

    public void AwakeNewLevelByPlayer()
    {
        LeaveLastLevel();
        chapterInfoReady = levelInfoReady = hintsFollowed = false;
        _uiManager.ReloadButton.Active = showingReloadButton = false;
        AwakeEvent.Raise();
        PvpController.newPersonalBestGO.Active = false;
        _uiManager.PVPScoresAndPlayersRoot.Active = false;
    }

    /// <summary>Whatever it was doing when it was left must not reach into the new one.</summary>
    void LeaveLastLevel()
    {
        ending?.Stop();
        TimerReset();
        CheckPointLeftEvent.Clear();
        Cover(home: false);
        Enter(LevelPhase.BeforeStart);
        Open(_uiManager.StartScreen);
    }

    public void StartNewLevelByPlayer()
    {
        LevelNumberEvent.Raise(_menuController.currentSceneIndex);
        _menuController.NewLevelStart();
        _checkPointManager.SaveIndex();
        _moneyController.ScoreUpdateInStart();
        _playerManager._cameraBrain.Blend = CameraZoomTransitionTimeDefault;
        StartEvent.Raise();
        Run(StartLate());
        waitingForInfo = Run(WaitForChapterInfo());
        _musicManager.PlayMusic(StartScreenTrack);
        _menuController.SetShadow(_menuController.Shadow);
    }

    IEnumerator<Wait> StartLate()
    {
        yield return Wait.RealSeconds(1);
        StartEventLate1.Raise();
    }

    IEnumerator<Wait> WaitForChapterInfo()
    {
        currentChapterDifficulty = null;
        yield return Wait.Until(() => InfoReady);
        SetUpLevel();
    }

    void SetUpLevel()
    {
        Show(UILayer);
        ShowHideCurrencyUI(true);
        ChapterInfoAssigned();
        if (currentChapterType is ChapterTypeNames.SpecialOps or ChapterTypeNames.PVP)
        {
            Show(_playerManager.GamePlayLayer);
            ShowHideCurrencyUI(false);
        }
        AssignChapterDifficulty();
        foreach (var waypoint in _enemyLevelManager._playerTrigger) waypoint.SpawnExtraEnemiesInStart();       // before the screen counts them
        if (currentChapterType == ChapterTypeNames.SpecialOps) ShowSpecialOpsScreen();
        else SetUpStartScreen();
    }

    void Show(Layers layers) => _playerManager._mainCamera.Sees = layers;

    void SetUpStartScreen()
    {
        _MissionSettings.OnInitialized();
        _uiManager.NextMissionButton?.Active = !isOnExtraLevel && GetLevelStar >= 0;
        waitingChests?.Stop();
        waitingChests = Run(ShowWaitingChests());
        _uiManager.RVBulletButtonRoot.Active = !_MissionSettings.Tutorial;
    }

    /// <summary>What had no turn after the win, once the start screen is free: a full chest goes to its place, and spoils are offered.</summary>
    IEnumerator<Wait> ShowWaitingChests()
    {
        yield return Wait.Until(() => IsLevelStarted || !_uiManager.LoadingScreen.Active && _uiManager.StartScreen.ActiveInScene && _uiManager.UnderLoadingScreenPoint.GetBelow<InvitationView>() == null);
        if (IsLevelStarted || isOnExtraLevel) yield break;
        intervalChestSystemBridge.Get<BWK_ChestSystem>()?.PutEarnedAway();
        intervalChestSystemBridge.ShowChestProgress();
    }

    /// <summary>Special operations show what they pay instead of the map.</summary>
    void ShowSpecialOpsScreen()
    {
        Open(null);
        var screen = operation = SpecialOpsStartScreenPrefab.Make(parent: _uiManager.OperationPoint ?? _uiManager.UnderLoadingScreenPoint);
        AddToDestroyOnSceneLoad(screen.Object);

        var enemies = currentLevelMissionInfo?.EnemyCount ?? 0;
        void Row(string label, RewardIcon icon, int total, int value, bool dollarSign) =>
            _EolScreenController.SpawnNewRewards(screen.Rewards, label, _uiManager.Icon(icon), [], total, value, dollarSign);
        Row("Kills", RewardIcon.Money, enemies, (int)(enemies * _EolScreenController.KillReward * chapterMultipliar), true);
        Row("Extra", RewardIcon.Money, 0, bonusLevelExtraMoney, true);
        if (goldBardReward > 0) Row("Bonus", RewardIcon.Gold, 0, goldBardReward, false);

        screen.Title.Value = currentLevelMissionInfo?.MissionTitle ?? "";
        screen.Message.Value = currentLevelMissionInfo?.MissionDescription ?? "";
        if (PaysLess) screen.Message.Value += $"\n{LessPay}";
        screen.Start.OnClick += LevelStart;
        var leave = OperationChosen ? screen.Back : screen.Later;
        leave.Object.Active = true;
        leave.OnClick += ReturnHomeFromSettings;
    }

    /// <summary>Finds out what kind of level this is, and what follows from that.</summary>
    void ChapterInfoAssigned()
    {
        currentChapterType = SC_CurrentChapterTypeName switch
        {
            "Normal" => ChapterTypeNames.Normal,
            "Tutorial" => ChapterTypeNames.Tutorail,
            "Special Ops" => ChapterTypeNames.SpecialOps,
            "PVP" => ChapterTypeNames.PVP,
            _ => currentChapterType,
        };
        if (!OperationChosen) Preferences.Delete(ChosenKey);            // he has left it, or never got there
        var known = SC_CurrentChapterTypeName is "Normal" or "Tutorial" or "Special Ops";
        var mission = known ? FindMissionInfo(currentChapterType, SC_CurrentLevelName) : missionInfoData.LevelMissionInfos.FirstOrDefault();

        isChapterInfoAssigned = true;
        ChapterInfoAssignedEvent.Raise(SC_GlobalLevelIndex);
        ChapterInfoReadyEvent.Raise();

        isOnExtraLevel = missionInfoData.bonusChapterTypes.Exists(type => type.bonusChapterTypeName == SC_CurrentChapterTypeName);
        currentLevelIndexString = isOnExtraLevel ? Scenes.Current.Name : $"{_checkPointManager.LevelCheckPointIndex}";
        CalculateChapterRewardsModifiers();
        StartMissionButtonInfoCheck();

        if (currentChapterType == ChapterTypeNames.PVP) currentLevelMissionInfo = mission = null;          // there is nothing to tell before a match
        if (mission == null) return;
        currentLevelMissionInfo = mission;
        if (mission.MissionMusicIndex != -1) _MissionSettings.PlayMusic = mission.MissionMusicIndex;
        if (startsOnLoad) return;                       // a question would lie over the fight
        CheckSocialLinks();
        ShowFirstTimeTicketInfo();
        CheckRateUs();
        ShowNewMenus();
    }
}
