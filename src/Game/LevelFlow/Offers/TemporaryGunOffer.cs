namespace Brindle.Game;

/// <summary>
/// Offers a better gun, or by turns an armour, for the rest of the level at checkpoints. The stores know what there is: they are
/// asked by events and answer at once.
/// </summary>
public sealed partial class TemporaryGunOffer : Component
{
    const string TurnKey = "TemporaryGunOffer_gunOrArmorTurn", PistolKey = "TemporaryGunOffer_currentGunOfferIndex_P",
        RifleKey = "TemporaryGunOffer_currentGunOfferIndex_R", ArmorKey = "TemporaryGunOffer_currentArmorOfferIndex", LoanKey = "TemporaryGunOffer_loan";

    // ---- When
    /// <summary>The first level that has offers.</summary>
    public int _startLevel = 3;

    /// <summary>Every so many checkpoints; 0 is only before the first, -1 always.</summary>
    public int checkpointInterval = 3;

    // ---- What
    public bool alsoOfferArmor = true;

    /// <summary>The player's own kind of weapon; otherwise the other one of pistol and rifle.</summary>
    public bool offerSameTypeOfGun = true;

    /// <summary>The store's next one that the player doesn't own, instead of those listed here.</summary>
    public bool offerNextBestGun = true;
    public List<GunType> GunOfferList = [];
    public List<ArmorOffer> ArmorOffers = [];

    // ---- Questions to the stores
    public EventList PistolStoreGetDataTemporary, RifleStoreGetDataTemporary, SniperStoreGetDataTemporary;
    public EventList<string> PistolStoreRequestProductDataByName, RifleStoreRequestProductDataByName, SniperStoreRequestProductDataByName;
    public EventList<string> ArmorStoreRequestProductDataByName;

    /// <summary>The kind of the gun that is offered.</summary>
    public PlayerManager.PlayerGunType offeredGunType { get; private set; }
    public ProductData? productData { get; private set; }

    /// <summary>Checkpoints so far.</summary>
    public int CurrentInterval { get; private set; }

    int level;
    bool offerTaken;                                    // in this level
    bool available;                                     // the last answer

    static GManager Hub => GManager.instance;
    static PlayerManager Player => Hub._playerManager;

    /// <summary>The story comes past the same places again.</summary>
    static string Here => $"{Hub.SC_GlobalLevelIndex} {Hub.SC_CurrentLevelName}";

    /// <summary>Until that level is won: who loses it and tries again keeps what he paid for, also after a restart of the game.</summary>
    static bool IsLent => Preferences.GetText(LoanKey) == Here;

    /// <summary>Whose turn it is; guns come first.</summary>
    bool GunTurn
    {
        get => !alsoOfferArmor || Preferences.GetInt(TurnKey, 1) == 1;
        set => Preferences.SetInt(TurnKey, value ? 1 : 0);
    }

    protected override void OnEnabled()
    {
        Listen(GManager.OnLevelStart, LendAgain);
        Listen(GManager.OnLevelCompleted, () =>
        {
            if (IsLent) Preferences.Delete(LoanKey);    // otherwise it waits while he earns something elsewhere
        });
    }

    void LendAgain()
    {
        offerTaken = IsLent;
        if (offerTaken) GiveLent();
    }

    public void SetLevelNumber(int level)
    {
        this.level = level;
        offerTaken = false;
    }

    public void IncreaseInterval() => CurrentInterval++;

    public bool CheckAvailability()
    {
        if (offerTaken || level < _startLevel || !Due || Base() is not { } own) return false;
        if (Ask(own) || !alsoOfferArmor) return available;
        GunTurn = !GunTurn;                             // he may have all there is of the one kind
        return Ask(own);
    }

    bool Ask(PlayerManager.PlayerGunType own)
    {
        available = false;                              // a store that doesn't know the product says nothing
        if (!GunTurn) AskForArmor();
        else if (offerNextBestGun) AskForNextGun(own);
        else AskForListedGun(own);
        return available;
    }

    bool Due => checkpointInterval switch
    {
        -1 => true,
        0 => CurrentInterval == 0,
        _ => CurrentInterval % checkpointInterval == 0,
    };

    /// <summary>The kind that the offer goes by. A sniper rifle gives way to what else the level needs.</summary>
    static PlayerManager.PlayerGunType? Base() => Player._playerGunStartType switch
    {
        PlayerManager.PlayerGunType.Snipers when Hub.SMBIC_Pistols => PlayerManager.PlayerGunType.Pistols,
        PlayerManager.PlayerGunType.Snipers when Hub.SMBIC_Rifles => PlayerManager.PlayerGunType.Rifles,
        PlayerManager.PlayerGunType.Snipers => null,
        var kind => kind,
    };

    PlayerManager.PlayerGunType Offered(PlayerManager.PlayerGunType own) =>
        own == PlayerManager.PlayerGunType.Pistols == offerSameTypeOfGun ? PlayerManager.PlayerGunType.Pistols : PlayerManager.PlayerGunType.Rifles;

    void AskForNextGun(PlayerManager.PlayerGunType own)
    {
        offeredGunType = Offered(own);
        new[] { PistolStoreGetDataTemporary, RifleStoreGetDataTemporary, SniperStoreGetDataTemporary }[(int)offeredGunType].Raise();
    }

    void AskForListedGun(PlayerManager.PlayerGunType own)
    {
        offeredGunType = Offered(own);
        var store = new[] { PistolStoreRequestProductDataByName, RifleStoreRequestProductDataByName, SniperStoreRequestProductDataByName }[(int)offeredGunType];
        var guns = GunOfferList.Find(list => list.gunType == own == offerSameTypeOfGun)?.GunsQueue ?? [];
        AskInTurn(store, own == PlayerManager.PlayerGunType.Rifles ? RifleKey : PistolKey, guns.ConvertAll(gun => gun.name));
    }

    void AskForArmor() => AskInTurn(ArmorStoreRequestProductDataByName, ArmorKey, ArmorOffers.ConvertAll(armor => armor.name));

    /// <summary>Goes on in the list from where it was last time, until there is something that the player doesn't own.</summary>
    void AskInTurn(EventList<string> store, string key, List<string> names)
    {
        for (var tries = 0; tries < names.Count && !available; tries++) store.Raise(names[Preferences.NextInTurn(key, names.Count)]);
    }

    // ---- Answers

    /// <summary>What is weaker than his own is no offer.</summary>
    public void GetNextProductData(ProductInfo record, bool available)
    {
        productData = ProductData.From(record);
        this.available = available && !IsWeaker(productData);
    }

    /// <inheritdoc cref="GetNextProductData"/>
    public void GetProductDataByName(ProductInfo record)
    {
        var product = ProductData.From(record);
        available = !record.productInfo.bought && (GunTurn ? !IsWeaker(product) : KeptOff(product) > Player.armor);
        if (available) productData = product;
    }
}

/// <summary>Guns of one kind, in the order they are offered.</summary>
public sealed class GunType
{
    public PlayerManager.PlayerGunType gunType;
    public List<StoreProductInfo> GunsQueue = [];
}

/// <summary>A product by its name in its store.</summary>
public sealed class StoreProductInfo
{
    public string name = "";
}

/// <inheritdoc cref="StoreProductInfo"/>
public sealed class ArmorOffer
{
    public string name = "";
}
