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
        panel.Name.Value = product.productName;
        panel.Words.Value = GunTurn ? $"A stronger {KindOffered}, for this mission" : "Better armor, for this mission";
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

    void TakeArmor(ProductData armor)
    {
        var value = KeptOff(armor.values.FirstOrDefault()?.value ?? 0);
        Equip();
        loan = (Here, Equip);

        void Equip()
        {
            if (value > Player.armor) Player.EquipTemporaryArmor(armor.productName, value);     // the next time he may have bought a better one
        }
    }

    float KeptOff(float armor) => buffProductValues ? armor * armorBuffAmount : armor;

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
        int? damage = buffProductValues && Player.CurrentWeaponOnFPSHand is { } weapon && weapon != null
            ? (int)MathF.Ceiling(gunDamageBuffAmount * (OfSameKind ? weapon.defaultDamage : DamageOf(gun) ?? weapon.defaultDamage)) : null;
        if (Player.CurrentPlayerTrigger is { CheckPoint: true })
        {
            Player.tempWeaponQueue = true;
            Player.DoSomethingAfterCheckpoint(Equip);
        }
        else if (Player.Reloading)
        {
            Player.tempWeaponQueue = true;
            Player.ForceCompleteReloadEvent.Raise();
            Player.DoSomethingAfterReloadEnd(Equip);
        }
        else Equip();
        loan = (Here, Again);

        void Again()
        {
            if (Player.currentGunType == PlayerManager.PlayerGunType.Snipers) Player.DoSomethingAfterCheckpoint(Equip);      // the level begins with that one
            else if (!OfSameKind || Player.CurrentWeaponOnFPSHand is not { } own || damage > own.defaultDamage) Equip();
        }

        void Equip()
        {
            if (damage is { } forced) (Player.forceNewDamage, Player.forcedDamageByTempGun) = (true, forced);      // not before: his own gun may be upgraded until then
            Player.EquipTemporaryGun(offeredGunType, gun.templateNames);
            Player.tempWeaponQueue = false;
        }
    }
}
