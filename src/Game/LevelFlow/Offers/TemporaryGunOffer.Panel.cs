namespace Brindle.Game;

// The offer on the screen, and what follows from taking it.
public sealed partial class TemporaryGunOffer
{
    public Template<LoanOfferView>? EOLRewardPrefab;
    public SceneObject? SpawnPoint;

    /// <summary>What is offered is stronger than in the store.</summary>
    public bool buffProductValues = true;
    public float gunDamageBuffAmount = 1.5f, armorBuffAmount = 1.5f;

    LoanOfferView panel;

    public void OnInitialized()
    {
        Log.Say("TemporaryGunOffer OnInitialized invoked");
        if (productData is not { productName: not "" } && !CheckAvailability()) return;
        var product = productData!;
        panel = EOLRewardPrefab!.Make(parent: SpawnPoint);
        panel.Name.Value = StoreHint.Called(product.storeType, product.productName);
        panel.Words.Value = GunTurn ? $"A stronger {KindOffered}, for this mission" : $"Reinforced for this mission: armor {KeptOff(product):0.#}, yours has {Player.armor:0.#}";
        panel.ShowOffered();
        panel.Gun.Active = GunTurn;
        panel.Armour.Active = !GunTurn;
        foreach (var image in GunTurn ? panel.GunPictures : panel.ArmourPictures) image.Sprite = product.sprite;

        panel.OfferVideo("TemporaryOffer_" + product.productName, SuccessTaken);
        panel.EndWithCheckpoint(() => Close("left behind"));
        panel.Decline.OnClick += () =>
        {
            Close("invoked rv close");
            Hub.ShowInterstitial("TemporaryGunOffer", -1);
        };
    }

    void Close(string how)
    {
        panel.Object.Destroy();
        if (!alsoOfferArmor) return;
        GunTurn = !GunTurn;
        Log.Say($"gunOrArmorTurn = {GunTurn} {how}");
        productData = null;
    }

    public void SuccessTaken()
    {
        if (offerTaken || panel == null) return;
        offerTaken = true;
        panel.Congratulate();
        if (GunTurn) TakeGun(productData!);
        else TakeArmor(productData!);
        panel.ShowTaken();
        panel.Continue.OnClick += () => Close("invoked from success taken");
    }

    const string KindKey = LoanKey + " kind", StrengthKey = LoanKey + " strength", NamesKey = LoanKey + " names";
    const int Armour = -1;                              // in place of a kind of gun

    /// <summary>Saved in the frame that pays for it. Without a strength a gun has its own.</summary>
    static void Lend(int kind, float strength, List<string> names)
    {
        Preferences.SetText(LoanKey, Here);
        Preferences.SetInt(KindKey, kind);
        Preferences.SetFloat(StrengthKey, strength);
        Preferences.SetText(NamesKey, string.Join('\n', names));
    }

    /// <summary>The level begins once more. Meanwhile he may have bought something better.</summary>
    void GiveLent()
    {
        var (kind, strength, names) = (Preferences.GetInt(KindKey), Preferences.GetFloat(StrengthKey), Preferences.GetText(NamesKey).Split('\n').ToList());
        if (kind == Armour)
        {
            Wear(names[0], strength);
            return;
        }
        offeredGunType = (PlayerManager.PlayerGunType)kind;
        if (Player.currentGunType == PlayerManager.PlayerGunType.Snipers) Player.DoSomethingAfterCheckpoint(() => Equip(strength, names));      // the level begins with that one
        else if (!OfSameKind || Player.CurrentWeaponOnFPSHand is not { } own || strength > own.defaultDamage) Equip(strength, names);
    }

    /// <summary>With which the level will begin, if that is stronger.</summary>
    internal static BWK_StoreData? LentInPlaceOf(ProductData own)
    {
        if (!IsLent || !(Preferences.GetFloat(StrengthKey) > DamageOf(own))) return null;
        var names = Preferences.GetText(NamesKey);
        return StoreHint.Find(own.storeType)?.storeData.Find(gun => string.Join('\n', gun.TemplateNames) == names);
    }

    void TakeArmor(ProductData armor)
    {
        var value = KeptOff(armor);
        Lend(Armour, value, [armor.productName]);
        Wear(armor.productName, value);
    }

    static void Wear(string armor, float value)
    {
        if (value > Player.armor) Player.EquipTemporaryArmor(armor, value);
    }

    /// <summary>The store may rate it lower than his own, and still it is better when it is lent.</summary>
    float KeptOff(ProductData armor) => (armor.values.FirstOrDefault()?.value ?? 0) * (buffProductValues ? armorBuffAmount : 1);

    /// <summary>He may hold a sniper rifle just now; a pistol isn't measured by that.</summary>
    bool OfSameKind => Player.currentGunType == offeredGunType;

    static float? DamageOf(ProductData? gun) => gun?.values.Find(stat => stat.valueName == "Damage")?.value;

    string KindOffered => offeredGunType == PlayerManager.PlayerGunType.Pistols ? "pistol" : "rifle";

    /// <summary>Than the one of that kind that he has bought, with its upgrades. What is lent in place of the one in his hands goes by that one's damage.</summary>
    bool IsWeaker(ProductData gun) => !(buffProductValues && OfSameKind)
        && DamageOf(gun) * (buffProductValues ? gunDamageBuffAmount : 1) <= DamageOf(Hub._storeEquippedProductValuesBridge.equippedProductDatas.Find(own => own.storeType == gun.storeType));

    /// <summary>Hands change weapons neither on the checkpoint's screen nor while they reload.</summary>
    void TakeGun(ProductData gun)
    {
        var damage = buffProductValues && Player.CurrentWeaponOnFPSHand is { } weapon && weapon != null
            ? MathF.Ceiling(gunDamageBuffAmount * (OfSameKind ? weapon.defaultDamage : DamageOf(gun) ?? weapon.defaultDamage)) : 0;
        Lend((int)offeredGunType, damage, gun.templateNames);
        if (Player.CurrentPlayerTrigger is { CheckPoint: true })
        {
            Player.tempWeaponQueue = true;
            Player.DoSomethingAfterCheckpoint(() => Equip(damage, gun.templateNames));
        }
        else if (Player.Reloading)
        {
            Player.tempWeaponQueue = true;
            Player.ForceCompleteReloadEvent.Raise();
            Player.DoSomethingAfterReloadEnd(() => Equip(damage, gun.templateNames));
        }
        else Equip(damage, gun.templateNames);
    }

    void Equip(float damage, List<string> templateNames)
    {
        if (damage > 0) (Player.forceNewDamage, Player.forcedDamageByTempGun) = (true, (int)damage);       // not before: his own gun may be upgraded until then
        Player.EquipTemporaryGun(offeredGunType, templateNames);
        Player.tempWeaponQueue = false;
    }
}
