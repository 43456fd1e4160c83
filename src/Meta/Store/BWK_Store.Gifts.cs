namespace Brindle.Meta;

// Products that come and go without being bought.
public sealed partial class BWK_Store
{
    /// <summary>What the player could afford, or is far enough for, is his without a purchase.</summary>
    public bool autoBuyWhenMoneyIsAvailable, autoBuyWhenReachUnlockedLevel;

    /// <summary>A product that comes with the level is also equipped.</summary>
    public bool autoEquipWhenReachUnlockedLevel;

    public void ActivateThisFromIndex(int index) => SetOwned(index, true);

    public void ActivateNextProduct()
    {
        if (storeData.FindIndex(product => !product.bought) is >= 0 and var next) ActivateThisFromIndex(next);
    }

    void SetOwned(int index, bool owned)
    {
        if (storeData.ElementAtOrDefault(index) is not { } product) return;
        product.bought = owned;
        Save();
        Refresh();
    }

    // ---- From elsewhere in the game. Names that it doesn't know mean another store.

    public void UnlockProductFromOutside(string name, bool playSound)
    {
        if (Find(name) is not { } index) return;
        ActivateThisFromIndex(index);
        if (playSound) ProductBoughtSFX.Raise();
    }

    public void EquipProductFromOutside(string name)
    {
        if (Find(name) is { } index) EquipWithSound(index);
    }

    public void UnlockAndEquipProductFromOutside(string name) => UnlockAndEquipProductFromOutside(name, true);

    public void UnlockAndEquipProductFromOutside(string name, bool playSound)
    {
        if (Find(name) is { } index) UnlockAndEquipProductFromOutside(index, playSound);
    }

    /// <summary>By its place in the store, from 0. Places that it doesn't have mean nothing, too.</summary>
    public void UnlockAndEquipProductFromOutside(int index, bool playSound)
    {
        if (storeData.ElementAtOrDefault(index) is not { } product) return;
        UnlockProductFromOutside(product.name, playSound);
        EquipWithSound(index);
    }

    int? Find(string name) => storeData.FindIndex(product => product.name == name) is >= 0 and var index ? index : null;

    /// <summary>Takes a product back. If it was in use, the best of the others takes its place.</summary>
    public void RevertBuy(int index)
    {
        SetOwned(index, false);
        if (storeData.ElementAtOrDefault(index) is not { equipped: true }) return;
        var rest = storeData.Where(product => product.bought && product.UnlockLevel <= CurrentLevel);
        if (rest.MaxBy(product => (product.level, product.currentUpgradeProgress)) is { } best) EquipWithSound(storeData.IndexOf(best));
    }

    // ---- By themselves

    /// <summary>To be called when the level or the money has changed.</summary>
    public void CheckAutoBuy()
    {
        if (autoBuyWhenMoneyIsAvailable) TakeAll(AutoBuyWithMoney);
        if (autoBuyWhenReachUnlockedLevel) TakeAll(AutoBuyWithLevel);
    }

    /// <summary>The last of them is the best.</summary>
    void TakeAll(Func<int, bool> comes)
    {
        var last = -1;
        for (var i = 0; i < storeData.Count; i++)
            if (comes(i)) last = i;
        if (last >= 0) ActivateAndEquip(last);
    }

    /// <summary>Whether the product is the player's from now on. He keeps his money.</summary>
    public bool AutoBuyWithMoney(int index) => Take(index, Money.Value >= storeData[index].Price);
    public bool AutoBuyWithLevel(int index) => Take(index, storeData[index].UnlockLevel > 0 && CurrentLevel >= storeData[index].UnlockLevel);

    bool Take(int index, bool comes)
    {
        if (!comes || storeData[index] is { bought: true } or { IsSpecial: true }) return false;
        ActivateThisFromIndex(index);
        return true;
    }

    public void ActivateAndEquip(int index)
    {
        ActivateThisFromIndex(index);
        if (autoEquipWhenReachUnlockedLevel || autoBuyWhenMoneyIsAvailable) EquipCurrentUsingProduct(index);
    }
}
