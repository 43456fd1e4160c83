/*
 * Fills the fail page with one hint at most: better armour if the player died and the character
 * menu is unlocked, otherwise the text listed for the reason of the loss. Accepting the armour
 * hint looks the armour up again, then equips or buys it.
 */
namespace Brindle.Game;

// On the page of a lost level: what would have helped.
public sealed partial class GManager
{
    public List<LossAdvice> LossAdvice = [];

    static BWK_Store? Armours => StoreHint.Find("Armors");

    void Advise(string reason)
    {
        var armour = _playerManager.IsDead && !charMenuButton.isLocked ? Armours?.BetterWithinReach : null;
        var advice = LossAdvice.Find(advice => advice.Reason == reason)?.Text;
        _uiManager.BetterArmour.Active = armour != null;
        // With a price of 500 and a secondary one of 3 gems this ends in "$500 + 3 gems"; armour
        // already bought shows no price.
        _uiManager.BetterArmourText.Value = armour switch
        {
            null => "",
            { bought: true } => $"Put on better armour: <color=amber>{armour.name}</color>",
            _ => $"Buy better armour: <color=amber>{armour.name} ${armour.Price}{string.Concat(armour.secondaryBuyCurrencies.Select(price => $" + {price.currentPrice} {price.currencyName}"))}</color>",
        };
        _uiManager.FailAdviceText.Object.Active = armour == null && advice != null;
        _uiManager.FailAdviceText.Value = advice ?? "";
    }

    /// <summary>It is on at once, so nothing is given up for it.</summary>
    public void TakeBetterArmour()
    {
        // Nothing happens if no better armour is within reach by now.
        if (Armours is not { BetterWithinReach: { } armour } store) return;
        if (armour.bought) store.EquipProductFromOutside(armour.name);
        else store.TryBuyProduct(store.storeData.IndexOf(armour));
        _uiManager.BetterArmour.Active = false;
        _uiManager.FailAdviceText.Object.Active = true;
        _uiManager.FailAdviceText.Value = "You wear it now.";
    }
}

public sealed class LossAdvice
{
    public string Reason = "", Text = "";
}
