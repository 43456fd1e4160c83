namespace Brindle.Game;

// The list of all levels, and the stars that are saved for them.
public sealed partial class GManager
{
    /// <summary>What the player carries of a kind of product, for those who make it; nothing before the store has told.</summary>
    public List<string>? EquippedTemplates(string storeType) => _storeEquippedProductValuesBridge.equippedProductDatas.Find(product => product.storeType == storeType)?.templateNames;

    public MissionInfoData missionInfoData;

    /// <summary>Shows on the start button which weapons the level needs, from the level after this one on.</summary>
    public bool ShowMissionInfo;
    public int UnlockLevelForMissionInfo;
    public Template? GunInfoTextPrefab, GunInfoPrefab;

    /// <summary>The kinds of weapons that the level needs.</summary>
    public bool SMBIC_Pistols { get; private set; }
    public bool SMBIC_Rifles { get; private set; }
    public bool SMBIC_Snipers { get; private set; }

    readonly List<SceneObject> startMissionInfo = [];

    public LevelMissionInfo? FindMissionInfo(ChapterTypeNames chapterType, string sceneName)
    {
        List<LevelMissionInfo> levels = chapterType switch
        {
            ChapterTypeNames.Normal => missionInfoData.LevelMissionInfos,
            ChapterTypeNames.Tutorail => missionInfoData.TutorialLevelMissionInfos,
            ChapterTypeNames.SpecialOps => missionInfoData.SpecialOpsLevelMissionInfos,
            _ => [],
        };
        return levels.Find(level => level.Scene.SceneName == sceneName);
    }

    /// <summary>Of the current level; -1 if none are saved.</summary>
    public int GetLevelStar
    {
        get => Preferences.GetInt(_MissionSettings.GetMissionName(), -1);
        set => Preferences.SetInt(_MissionSettings.GetMissionName(), value);
    }

    /// <summary>Of a level on the map that the player is on; -1 if none are saved.</summary>
    public int GetLevelStarWithInfo(int chapterNumber, int levelNumber) =>
        Preferences.GetInt(_MissionSettings.GetMissionNameOnMap(chapterNumber, levelNumber), -1);

    public int GetRealChapterIndex() => CalculateRealChapterIndex(_menuController.OutputSceneIndexNumber);
    public int CalculateRealChapterIndex(int levelNumber) => (int)MathF.Ceiling(levelNumber / 5f);

    /// <summary>A header, and one icon for each kind of weapon that the level needs.</summary>
    void StartMissionButtonInfoCheck()
    {
        var shown = ShowMissionInfo && SC_GlobalLevelIndex > UnlockLevelForMissionInfo;
        _uiManager.StartMissionInfoRoot.Active = shown;
        if (!shown) return;

        var kinds = _enemyLevelManager._playerTrigger.SelectMany(WeaponsAt).Distinct().ToList();
        SMBIC_Pistols = kinds.Contains(PlayerManager.PlayerGunType.Pistols);
        SMBIC_Rifles = kinds.Contains(PlayerManager.PlayerGunType.Rifles);
        SMBIC_Snipers = kinds.Contains(PlayerManager.PlayerGunType.Snipers);

        foreach (var item in startMissionInfo) item.Destroy();
        startMissionInfo.Clear();
        startMissionInfo.Add(GunInfoTextPrefab!.Make(parent: _uiManager.StartMissionInfoSpawnPoint));
        foreach (var kind in kinds)
        {
            var icon = GunInfoPrefab!.Make(parent: _uiManager.StartMissionInfoSpawnPoint);
            icon.GetBelow<Image>(inactive: true)!.Sprite = _uiManager.GunSprites[(int)kind];
            startMissionInfo.Add(icon);
        }
    }

    /// <summary>The one it changes to, and the one that the player starts with.</summary>
    IEnumerable<PlayerManager.PlayerGunType> WeaponsAt(PlayerTrigger waypoint) =>
        Enum.GetValues<PlayerManager.PlayerGunType>().Where(kind =>
            kind == _playerManager._playerGunStartType || waypoint.ChangeWeaponTo - PlayerTrigger.ChangeWeaponType.Pistols == (int)kind);
}
