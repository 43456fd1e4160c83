using QuillmoorGames;

namespace Brindle.Game;

// The offer on the screen, and what follows from taking it.
public sealed partial class TemporaryGunOffer
{
    /// <summary>Texts: 0 name, 2 congratulation. Images: 0 and 1 for guns, 2 and 3 for armour. Objects: 0 to 3 the offer, 4 and 5 what
    /// comes when it is taken, 6 for guns, 7 for armour. Buttons: video, decline, continue.</summary>
    public Template<UIAssigner>? EOLRewardPrefab;
    public SceneObject? SpawnPoint;

    /// <summary>What is offered is stronger than in the store.</summary>
    public bool buffProductValues = true;
    public float gunDamageBuffAmount = 1.5f, armorBuffAmount = 1.5f;

    UIAssigner panel;

    public void OnInitialized()
    {
        Log.Say("TemporaryGunOffer OnInitialized invoked");
        if (productData is not { productName: not "" } && !CheckAvailability()) return;
        var product = productData!;
        panel = EOLRewardPrefab!.Make(parent: SpawnPoint);
        panel._Texts[0].Value = product.productName;
        Show(true, 0, 1, 2, 3);
        panel._SceneObjects[6].Active = GunTurn;
        panel._SceneObjects[7].Active = !GunTurn;
        foreach (var image in GunTurn ? panel._Images[..2] : panel._Images[2..4]) image.Sprite = product.sprite;

        panel.OfferVideo("TemporaryOffer_" + product.productName, SuccessTaken);
        panel._Buttons[1].OnClick += () =>
        {
            Close("invoked rv close");
            Hub.ShowInterstitial("TemporaryGunOffer", -1);
        };
    }

    void Show(bool shown, params ReadOnlySpan<int> parts)
    {
        foreach (var part in parts) panel._SceneObjects[part].Active = shown;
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
        offerTaken = true;
        panel._Texts[2].Object.ScaleTo(new(1.1f), .5f).With(Ease.BackOut).Repeat(how: Loops.BackAndForth);
        if (GunTurn) TakeGun(productData!);
        else TakeArmor(productData!);
        Show(true, 4, 5);
        Show(false, 0, 1, 3);
        panel._Buttons[2].OnClick += () => Close("invoked from success taken");
    }

    void TakeArmor(ProductData armor)
    {
        var value = armor.values.FirstOrDefault()?.value ?? 0;
        Player.EquipTemporaryArmor(armor.productName, buffProductValues ? value * armorBuffAmount : value);
    }

    /// <summary>Hands change weapons neither on the checkpoint's screen nor while they reload.</summary>
    void TakeGun(ProductData gun)
    {
        if (buffProductValues && Player.CurrentWeaponOnFPSHand is { } weapon && weapon != null)
        {
            Player.forceNewDamage = true;
            Player.forcedDamageByTempGun = (int)MathF.Ceiling(gunDamageBuffAmount * weapon.Damage);
        }
        if (Player.CurrentPlayerTrigger is { CheckPoint: true })
        {
            Player.tempWeaponQueue = true;
            Player.DoSomethingAfterCheckpoint(Equip);
        }
        else if (Player.Reloading)
        {
            Player.tempWeaponQueue = true;
            Hub._uiManager._FocusButton.Interactable = false;
            Player.ForceCompleteReloadEvent.Raise();
            Player.DoSomethingAfterReloadEnd(() =>
            {
                Equip();
                Hub._uiManager._FocusButton.Interactable = true;
            });
        }
        else Equip();

        void Equip()
        {
            Player.EquipTemporaryGun(offeredGunType, gun.templateNames);
            Player.tempWeaponQueue = false;
        }
    }
}
