namespace Brindle.Game;

// Which weapon he holds. Whoever makes the weapons hands them over here.
public sealed partial class PlayerManager
{
    public Template<UIAssigner>? gunChangedInfoPrefab;

    /// <summary>By kind of weapon.</summary>
    public List<SimpleAudioEvent> gunChangedAudios = [];

    /// <summary>Asks for the weapons of these names.</summary>
    public EventList<List<string>> SpawnWeaponOrder;

    /// <summary>Asks for the outfit of that name.</summary>
    public EventList<string> EquipArmorOrder;

    SceneObject? CurrentFpsWeapon;

    public PlayerGunType currentGunType { get; private set; }
    public WeaponOnHand? CurrentWeaponOnFPSHand { get; private set; }
    public Weapon? CurrentWeaponOnHand { get; private set; }
    public bool isSniperEquipped { get; private set; }
    public bool gunSwitchQueued { get; private set; }

    // ---- A weapon that was only lent
    public bool tempGunEquipped { get; set; }

    /// <summary>A change of weapon waits for its moment.</summary>
    public bool tempWeaponQueue { get; set; }

    /// <summary>The next weapon gets the damage below instead of its own.</summary>
    public bool forceNewDamage { get; set; }
    public int forcedDamageByTempGun { get; set; }

    // ---- Hand-over

    public void AssignFPSHands(SceneObject weapon)
    {
        if (CurrentFpsWeapon != null && CurrentFpsWeapon != weapon) CurrentFpsWeapon.Destroy();
        CurrentFpsWeapon = weapon;
        CurrentWeaponOnFPSHand = weapon.GetBelow<WeaponOnHand>(inactive: true);
        if (CurrentWeaponOnFPSHand is not { } hand) return;
        hand._playerManager = this;
        Screens.TargetImage.Sprite = hand.TargetImage;
        CheckBulletNumberAndPrintScreen();
        hand.RequestGunInfoEvent.Raise();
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

    public void PlayerWeaponDamageAssigned()
    {
        if (forceNewDamage && CurrentWeaponOnFPSHand is { } weapon)
        {
            weapon.defaultDamage = weapon.Damage = forcedDamageByTempGun;
            forceNewDamage = false;
        }
        PlayerWeaponAssignEvent.Raise();
    }

    public WeaponOnHand? GetCurrentWeaponOnHand() => CurrentWeaponOnFPSHand;

    // ---- Another kind for another place

    void TakeWeaponFor(PlayerTrigger here)
    {
        var wanted = here.ChangeWeaponTo switch
        {
            PlayerTrigger.ChangeWeaponType.Default => _playerGunStartType,
            PlayerTrigger.ChangeWeaponType.KeepCurrent => currentGunType,
            var kind => (PlayerGunType)(kind - PlayerTrigger.ChangeWeaponType.Pistols),
        };
        if (here.CheckPoint)
        {
            gunSwitchQueued = true;
            DoSomethingAfterCheckpoint(() =>
            {
                if (!tempWeaponQueue) SwitchBetweenEquippedGuns(wanted);
                gunSwitchQueued = false;
            });
        }
        else if (Reloading && wanted != currentGunType)
        {
            gunSwitchQueued = true;
            Screens._FocusButton.Interactable = false;
            DoSomethingAfterReloadEnd(() =>
            {
                SwitchBetweenEquippedGuns(wanted);
                gunSwitchQueued = false;
                Screens._FocusButton.Interactable = true;
            });
            ForceCompleteReloadEvent.Raise();
        }
        else SwitchBetweenEquippedGuns(wanted);
    }

    /// <summary>Once, when the checkpoint is left. Its button alone isn't enough: it may ask whether the player really wants to go on.</summary>
    public void DoSomethingAfterCheckpoint(Action action) => Hub.CheckPointLeftEvent.Once(action);

    public void SwitchBetweenEquippedGuns(string kind) => SwitchBetweenEquippedGuns(Enum.Parse<PlayerGunType>(kind));

    public void SwitchBetweenEquippedGuns(PlayerGunType kind)
    {
        if (kind != currentGunType && kind != PlayerGunType.Snipers && tempGunEquipped)
        {
            EquipTemporaryGun(Hub.temporaryGunOffer.offeredGunType, Hub.temporaryGunOffer.productData?.templateNames ?? []);
            return;
        }
        isSniperEquipped = kind == PlayerGunType.Snipers;
        Screens.FocusSniperImage.Object.Active = isSniperEquipped;
        if (Hub._storeEquippedProductValuesBridge.equippedProductDatas.Find(product => product.storeType == $"{kind}") is not { } product) return;
        var before = currentGunType;
        currentGunType = kind;
        UpdateUI(kind);
        if (before == kind) return;
        ShowGunChangeInfo(before, kind);
        Order(product.templateNames);
    }

    public void EquipTemporaryGun(PlayerGunType gunType, List<string> templateNames)
    {
        var before = currentGunType;
        currentGunType = _playerGunStartType = gunType;
        UpdateUI(gunType);
        Order(templateNames);
        tempGunEquipped = true;
        ShowGunChangeInfo(before, gunType);
    }

    void Order(List<string> templateNames)
    {
        SpawnWeaponOrder.Raise(templateNames);
        Hub.ShowReloadButton(false);
    }

    public void UpdateUI(PlayerGunType kind)
    {
        Screens.AimButtonImage.Sprite = Screens.AimButtonGunTypeSprites[(int)kind];
        Screens.WeaponInfoImage.Sprite = Screens.WeaponInfoSprites[(int)kind];
        Hub.ShowChangeGunAutoFireButton(kind == PlayerGunType.Rifles);
    }

    void ShowGunChangeInfo(PlayerGunType before, PlayerGunType now)
    {
        if (gunChangedInfoPrefab?.Make(parent: Screens.UnderLoadingScreenPoint) is { } news)
        {
            Hub.AddToDestroyOnSceneLoad(news.Object);
            news._Images[0].Sprite = Screens.WeaponInfoSprites[(int)before];
            news._Images[1].Sprite = Screens.WeaponInfoSprites[(int)now];
        }
        if ((int)now < gunChangedAudios.Count) Play(gunChangedAudios[(int)now]);
    }
}
