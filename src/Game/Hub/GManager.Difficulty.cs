namespace Brindle.Game;

// How strong the level's people are, and whether the player's weapon is a match for them.
public sealed partial class GManager
{
    const int AsWeakAsTheFirst = -999;

    public ChapterDifficulties chapterDifficulties;

    /// <summary>Seconds out of cover until shots hurt, in levels that have no value of their own.</summary>
    public float DefaultCoverTime = 3.5f;

    /// <summary>The level's own values; 0 where it has none.</summary>
    public int enemyDifficulty_Damage { get; private set; }
    public int enemyDifficulty_Health { get; private set; }
    public int enemyDifficulty_SpawnLimit { get; private set; }
    public ChapterDifficulties.ChapterDifficulty? currentChapterDifficulty { get; private set; }

    /// <summary>How far enemies outgrow the best weapon there is, once the level does.</summary>
    public int maxLevelLeeway = 20;

    /// <summary>They do so level by level, not at once.</summary>
    public bool LeewayGrows;

    /// <summary>Of the last weapon in a store, once it is equipped; -1 before.</summary>
    public int MaxLevelOfLastProduct { get; private set; } = -1;

    /// <summary>Levels don't start with a weapon that is this much too weak.</summary>
    public bool enableCheckBeforeLevelStart, enableCheckWeaponLevel = true;
    public int minWeaponLevelDifference = 5;
    public Template<WeakWeaponView>? warningPrefab;

    void AssignChapterDifficulty()
    {
        CoverTime = DefaultCoverTime;
        enemyDifficulty_Damage = enemyDifficulty_Health = enemyDifficulty_SpawnLimit = 0;
        if (!GetChapterDifficulty(out var row)) return;
        if (row.coverTime > 0) CoverTime = row.coverTime;
        enemyDifficulty_Damage = Math.Max(row.enemyDamage, 0);
        enemyDifficulty_Health = Math.Max(row.enemyHealth, 0);
        enemyDifficulty_SpawnLimit = Math.Max(row.enemySpawnLimit, 0);
    }

    /// <summary>The table's row for this level, if it has one.</summary>
    public bool GetChapterDifficulty(out ChapterDifficulties.ChapterDifficulty difficulty)
    {
        difficulty = default;
        if (isOnExtraLevel) return false;
        if (chapterDifficulties.Find(SC_GlobalLevelIndex) is not { } row) return false;
        currentChapterDifficulty = difficulty = row;
        return true;
    }

    /// <summary>The level that enemies and hostages scale by, at least 1. A weapon is only asked to keep up with what stores have.</summary>
    public int RequestLevelScalingValue(bool forStartLevelRequirement)
    {
        var level = SC_GlobalLevelIndex;
        var best = MaxLevelOfLastProduct;
        if (best != -1 && best < level) level = forStartLevelRequirement ? best : LeewayGrows ? Math.Min(level, best + maxLevelLeeway) : best + maxLevelLeeway;
        if (isOnExtraLevel && !forStartLevelRequirement && (currentLevelMissionInfo?.extraEnemyLevel ?? CurrentBonusType?.extraEnemyLevel) is { } extra)
            level = extra == AsWeakAsTheFirst ? 1 : level + extra;
        return Math.Max(level, 1);
    }

    /// <summary>What the catalogue says about levels outside of the main story, if this is one.</summary>
    BonusChapterType? CurrentBonusType =>
        missionInfoData.bonusChapterTypes.Find(type => type.bonusChapterTypeName.Replace(" ", "") == currentChapterType.ToString());

    public void SetCheckBeforeLEvelStart(bool value) => enableCheckBeforeLevelStart = value;

    /// <summary>Starts the level, or shows how much the weapon lacks.</summary>
    public void CheckBeforeLevelStart()
    {
        var wanted = RequestLevelScalingValue(true);
        var weapon = _storeEquippedProductValuesBridge.equippedProductDatas.Find(product => product.storeType == _playerManager._playerGunStartType.ToString());
        if (!enableCheckBeforeLevelStart || !enableCheckWeaponLevel || weapon == null || weapon.level >= wanted - minWeaponLevelDifference) LevelStart();
        else if (weaponWarning == null) ShowWeaponWarning(weapon.level, wanted);
    }

    SceneObject? weaponWarning;

    void ShowWeaponWarning(int level, int wanted)
    {
        var specialOps = _mapController.ExtraPoints.FirstOrDefault()?.Get<UIAssigner>();
        _mapController.SetUpSpecialOps(specialOps);

        var kind = (int)_playerManager._playerGunStartType;
        var warning = warningPrefab!.Make(parent: _uiManager.UnderLoadingScreenPoint);
        weaponWarning = warning.Object;
        warning.Own.Value = $"{level}";
        warning.Enemies.Value = $"{wanted}";
        warning.Needed.Value = $"{wanted - minWeaponLevelDifference}";
        warning.Missing.Value = $"({level + minWeaponLevelDifference - wanted})";
        warning.Picture.Sprite = _uiManager.GunSprites[kind];
        warning.Close.OnClick += () => warning.Object.Destroy();
        warning.Upgrade.OnClick += () =>
        {
            warning.Object.Destroy();
            OpenStore(_uiManager.WeaponSideMenus[kind]);
        };
        warning.Earn.OnClick += () =>
        {
            if (specialOps != null) new ExtraPoint(specialOps).Button.Click();
            warning.Object.Destroy();
        };
    }

    /// <summary>What the player holds at the first place of the level.</summary>
    internal PlayerManager.PlayerGunType FirstWeapon =>
        _enemyLevelManager._playerTrigger.FirstOrDefault() is { } first ? _playerManager.WeaponFor(first) : _playerManager._playerGunStartType;

    /// <summary>The store of the weapons with which the level begins, with a better one in view if there is one.</summary>
    public void OpenWeaponStore() => OpenStore(_uiManager.WeaponSideMenus[(int)FirstWeapon]);

    /// <summary>If the player has come that far. It leads back to where he was.</summary>
    void OpenStore(SceneObject wayThere)
    {
        charMenuButton.ButtonClicked();
        if (charMenuButton.isLocked) return;
        var way = wayThere.Get<SideMenuButton>()!;
        way.OpenSideMenu();
        if (way.CurrentMenu?.Get<SideMenuView>() is { } store) store.Back.OnClick += () => Scenes.All<MainMenuButton>().Find(tab => tab.MainButton)?.ButtonClicked();
    }
}

/// <summary>Before a level: how strong the weapon is, and how strong it should be.</summary>
public sealed class WeakWeaponView : Component
{
    public Text Own, Enemies, Needed, Missing;
    public Image Picture;

    /// <summary>Earn leads to the special operations.</summary>
    public Button Upgrade, Earn, Close;
}
