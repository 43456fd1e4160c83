namespace Brindle.Game;

/// <summary>Turns rewards that have only a name and an amount into what they stand for. Names it doesn't know pay nothing, and the log tells them.</summary>
public sealed class RewardsBridge : Component
{
    /// <summary>Whether there are tickets, some time after some were won.</summary>
    public static EventList<bool> OnTicketAvailabilityCheckEvent = new();

    public SimpleAudioEvent? UpgradeSound;

    /// <summary>Gets what is called like an item.</summary>
    public BWK_Inventory? Inventory;

    /// <summary>Store, value, whether its limit is ignored, amount.</summary>
    public EventList<string, string, bool, int> valueUpgradeEvent;

    /// <summary>The first ticket has arrived.</summary>
    public EventList CheckTickets;

    static MoneyController Wallet => GManager.instance._moneyController;
    static StoreOnlyPrdouctUnlockBridge Stores => GManager.instance._storeOnlyPrdouctUnlockBridge;

    protected override void OnCreated() => CheckTickets += () => Run(CheckTicketAvailability());

    // ---- Claims, in the forms that those who give rewards know

    public void ClaimRewards(List<string> names, List<int> amounts, List<Sprite> icons, Vector3 position) => ClaimAll(names, amounts, _ => position);
    public void ClaimRewards(List<string> names, List<int> amounts, List<Sprite> icons, SceneObject origin) => ClaimRewards(names, amounts, icons, origin.Position);
    public void ClaimRewards((List<string> names, List<int> amounts, List<Sprite> icons) chestContent, SceneObject origin) =>
        ClaimRewards(chestContent.names, chestContent.amounts, chestContent.icons, origin.Position);
    public void ClaimRewards(List<string> names, List<int> counts, List<Vector3> positions) => ClaimAll(names, counts, i => positions[i]);
    public void ClaimRewards(List<string> names, List<int> amounts) => ClaimAll(names, amounts, _ => Vector3.Zero);
    public void ClaimRewards(string name, int amount, Vector3 position) => GiveReward(name, amount, position);

    void ClaimAll(List<string> names, List<int> amounts, Func<int, Vector3> position)
    {
        for (var i = 0; i < names.Count; i++) GiveReward(names[i], amounts[i], position(i));
    }

    /// <summary>What was earned before and not paid: the program has ended too early, or the level was left. It flies in from the middle of the screen.</summary>
    public void PayOwed()
    {
        foreach (var reason in Owed.Reasons)
            foreach (var (name, amount) in Owed.Take(reason)) GiveReward(name, amount, Vector3.Zero);
    }

    public void GiveReward(string name, int amount, Vector3 spawnPosition)
    {
        switch (name)
        {
            case "Money" or "Coin": Wallet.CoinSpawnAnimation(amount, spawnPosition); break;
            case "Star": Wallet.StarSpawnAnimation(amount, spawnPosition); break;
            case "Gold": Wallet.GoldBarSpawnAnimation(amount, spawnPosition); break;
            case "Ticket": Wallet.TicketSpawnAnimation(amount, spawnPosition, null, CheckTickets); break;
            case "Health" or "Reload Speed": Upgrade("Character", name, amount); break;
            case "Armor": Upgrade("Character", "Shield", amount); break;
            case var item when BWK_Inventory.Find(item) != null: Inventory?.AddItem(item, amount); break;
            case var product when FindProduct(product) is var (store, owned): UnlockAndTryToEquip(store, product, owned); break;
            default: Log.Error($"There is no reward called '{name}'."); break;
        }
    }

    /// <summary>The store that has it, and whether the player owns it.</summary>
    static (string Store, bool Owned)? FindProduct(string name)
    {
        foreach (var store in Scenes.All<BWK_Store>(inactive: true))
            if (store.storeData.Find(product => product.name == name) is { } found) return (store.storeType, found.bought);
        return null;
    }

    IEnumerator<Wait> CheckTicketAvailability()
    {
        yield return 1;
        OnTicketAvailabilityCheckEvent.Raise(Wallet.Ticket.Value > 0);
    }

    // ---- Stores

    public void Upgrade(string storeType, string valueName, int amount)
    {
        valueUpgradeEvent.Raise(storeType, valueName, true, amount);
        UpgradeSound?.Play(Object);
    }

    public void UnlockProductInStore(string storeType, string productName, bool playSound) => Stores.UnlockAProduct(storeType, productName, playSound);

    public void EquipProductInStore(string storeType, string productName)
    {
        Stores.EquipAProduct(storeType, productName);
        UpgradeSound?.Play(Object);
    }

    /// <summary>From whichever store has it.</summary>
    public void GiveProduct(string productName)
    {
        if (FindProduct(productName) is var (store, owned)) UnlockAndTryToEquip(store, productName, owned);
    }

    /// <summary>What the player owned before, and what is worse than what he uses, stays in the wardrobe.</summary>
    public void UnlockAndTryToEquip(string storeType, string productName, bool isBoughtBefore)
    {
        UnlockProductInStore(storeType, productName, !isBoughtBefore);
        if (!isBoughtBefore && !IsWorse(storeType, productName)) EquipProductInStore(storeType, productName);
    }

    /// <summary>Skins are neither better nor worse.</summary>
    static bool IsWorse(string storeType, string productName)
    {
        if (storeType == "Skins" || Scenes.All<BWK_Store>(inactive: true).Find(store => store.storeType == storeType) is not { } store) return false;
        static float Strength(BWK_StoreData product) => product.StatValues[0].currentValue;
        return store.storeData.Find(product => product.name == productName) is { } given && Strength(given) < Strength(store.storeData[store.currentEquippedIndex]);
    }
}
