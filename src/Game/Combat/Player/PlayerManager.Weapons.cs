namespace Brindle.Game;

// Which weapon he holds. Whoever makes the weapons hands them over here.
public sealed partial class PlayerManager
{
    public Template<GunChangeView>? gunChangedInfoPrefab;

    /// <summary>By kind of weapon.</summary>
    public List<SimpleAudioEvent> gunChangedAudios = [];

    /// <summary>Asks for the weapons of these names.</summary>
    public EventList<List<string>> SpawnWeaponOrder;

    /// <summary>Asks for the outfit of that name.</summary>
    public EventList<string> EquipArmorOrder;

    public PlayerGunType currentGunType { get; private set; }

    /// <summary>The weapon that he sees, and what it does.</summary>
    public SceneObject? CurrentFpsWeapon { get; private set; }
    public WeaponOnHand? CurrentWeaponOnFPSHand { get; private set; }

    /// <summary>The weapon that others see.</summary>
    public Weapon? CurrentWeaponOnHand { get; private set; }
    public bool isSniperEquipped => currentGunType == PlayerGunType.Snipers;

    /// <summary>Another weapon is wanted here, as soon as a checkpoint or a reload is over.</summary>
    public bool gunSwitchQueued { get; private set; }

    // ---- A weapon that was only lent
    public bool tempGunEquipped { get; private set; }
    (PlayerGunType Kind, List<string> Templates) lent;
    bool ordered;                                       // the weapon that comes; others are handed over by a store where he has chosen one

    /// <summary>It is on its way, and no other one is wanted until then.</summary>
    public bool tempWeaponQueue { get; set; }

    /// <summary>The next weapon gets the damage below instead of its own.</summary>
    public bool forceNewDamage { get; set; }
    public int forcedDamageByTempGun { get; set; }

    // ---- Hand-over

    public void AssignFPSHands(SceneObject hands)
    {
        if (CurrentFpsWeapon != null && CurrentFpsWeapon != hands) CurrentFpsWeapon.DestroyNow();      // what is set from now on is meant for the new one
        CurrentFpsWeapon = hands;
        hands.SetLayer(FpsHandPos.Layer);
        CurrentWeaponOnFPSHand = hands.GetBelow<WeaponOnHand>(inactive: true);
        if (CurrentWeaponOnFPSHand is not { } weapon) return;
        weapon._playerManager = this;
        if (weapon.TargetImage != null) Screens.TargetImage.Sprite = weapon.TargetImage;
        weapon.RequestGunInfoEvent.Raise();
        ReloadEnd();                                    // of the other one, if that was going on
    }

    public void WeaponChanged(Weapon weapon)
    {
        CurrentWeaponOnHand = weapon;
        WeaponOnHandChanged.Raise(weapon);
        Run(AskForFireMode());
    }

    IEnumerator<Wait> AskForFireMode()
    {
        yield return Wait.EndOfFrame;
        RequestAutoShootingInfoEvent.Raise();
    }

    /// <summary>The store has told what the weapon's bullets do.</summary>
    public void PlayerWeaponDamageAssigned()
    {
        if (forceNewDamage && CurrentWeaponOnFPSHand is { } weapon)
        {
            weapon.defaultDamage = forcedDamageByTempGun;
            forceNewDamage = false;
        }
        else if (!ordered && tempGunEquipped && currentGunType == lent.Kind && CurrentWeaponOnFPSHand?.defaultDamage < forcedDamageByTempGun) Run(TakeLentGunBack());
        ordered = false;
        WeighBullets();
        PlayerWeaponAssignEvent.Raise();
    }

    public WeaponOnHand? GetCurrentWeaponOnHand() => CurrentWeaponOnFPSHand;

    // ---- Another kind for another place

    internal PlayerGunType WeaponFor(PlayerTrigger place) => place.ChangeWeaponTo switch
    {
        PlayerTrigger.ChangeWeaponType.Default => _playerGunStartType,
        PlayerTrigger.ChangeWeaponType.KeepCurrent => currentGunType,
        var kind => (PlayerGunType)(kind - PlayerTrigger.ChangeWeaponType.Pistols),
    };

    void TakeWeaponFor(PlayerTrigger here)
    {
        var wanted = WeaponFor(here);
        if (here.OpensCheckPoint)
        {
            gunSwitchQueued = true;
            DoSomethingAfterCheckpoint(() =>
            {
                if (!tempWeaponQueue) SwitchBetweenEquippedGuns(wanted);
                gunSwitchQueued = false;
            });
        }
        else if (Reloading)
        {
            gunSwitchQueued = true;
            DoSomethingAfterReloadEnd(() =>
            {
                SwitchBetweenEquippedGuns(wanted);
                gunSwitchQueued = false;
            });
            ForceCompleteReloadEvent.Raise();
        }
        else SwitchBetweenEquippedGuns(wanted);
    }

    /// <summary>Once, when the checkpoint is left. Its button alone isn't enough: it may ask whether the player really wants to go on.</summary>
    public void DoSomethingAfterCheckpoint(Action action) => Hub.CheckPointLeftEvent.Once(action);

    /// <summary>For content; an unknown kind changes nothing.</summary>
    public void SwitchBetweenEquippedGuns(string kind)
    {
        if (Enum.TryParse<PlayerGunType>(kind, out var known)) SwitchBetweenEquippedGuns(known);
        else Log.Error($"{this}: there are no '{kind}'.");
    }

    public void SwitchBetweenEquippedGuns(PlayerGunType kind)
    {
        if (tempGunEquipped && kind != PlayerGunType.Snipers)
        {
            TakeLentGun();
            return;
        }
        if (Hub.EquippedTemplates($"{kind}") is not { } templates) return;
        if (kind == currentGunType) UpdateUI();
        else TakeInHand(kind, templates);
    }

    /// <summary>He keeps it for the rest of the level.</summary>
    public void EquipTemporaryGun(PlayerGunType gunType, List<string> templateNames)
    {
        TakeInHand(gunType, templateNames);
        (tempGunEquipped, lent) = (true, (gunType, templateNames));
        _playerGunStartType = gunType;
    }

    /// <summary>As strong as when it was lent, if it isn't in his hands anyway.</summary>
    void TakeLentGun()
    {
        if (currentGunType == lent.Kind) return;
        forceNewDamage = forcedDamageByTempGun > 0;
        TakeInHand(lent.Kind, lent.Templates);
    }

    /// <summary>He was in a store meanwhile, and what he uses from now on is weaker. It waits until the mission is won.</summary>
    IEnumerator<Wait> TakeLentGunBack()
    {
        yield return Wait.Frames(1);                    // until all is told of the other one
        forceNewDamage = ordered = true;
        SpawnWeaponOrder.Raise(lent.Templates);
        Hub.SendMessageTitle("Here you keep the stronger one on loan");
    }

    void TakeInHand(PlayerGunType kind, List<string> templateNames)
    {
        var before = currentGunType;
        var aimsFrom = IsZoomedIn ? CurrentPlayerTrigger : null;
        aimsFrom?.ZoomOutFunc();
        currentGunType = kind;
        if (aimsFrom != null) LookOverSights(aimsFrom);
        UpdateUI();
        ShowGunChangeInfo(before);
        ordered = true;
        SpawnWeaponOrder.Raise(templateNames);
    }

    void UpdateUI()
    {
        Screens.AimButtonImage.Sprite = Screens.AimButtonGunTypeSprites[(int)currentGunType];
        Screens.WeaponInfoImage.Sprite = Screens.WeaponInfoSprites[(int)currentGunType];
    }

    void ShowGunChangeInfo(PlayerGunType before)
    {
        if (gunChangedInfoPrefab?.Make(parent: Screens.GameplayScreen) is { } news)
        {
            Hub.AddToDestroyOnSceneLoad(news.Object);
            news.Before.Sprite = Screens.WeaponInfoSprites[(int)before];
            news.Now.Sprite = Screens.WeaponInfoSprites[(int)currentGunType];
        }
        Play(gunChangedAudios.ElementAtOrDefault((int)currentGunType));
    }
}

/// <summary>Tells by pictures that another kind of weapon is in his hands.</summary>
public sealed class GunChangeView : Component
{
    public Image Before, Now;
}
