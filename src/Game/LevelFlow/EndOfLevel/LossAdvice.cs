namespace Brindle.Game;

/// <summary>On the page of a lost level: what would have helped. Who fell hears first of better armour that he could have.</summary>
public sealed class LossAdvice : Component
{
    public List<LossHint> Hints = [];
    public Text Reason, Words;

    /// <summary>For who fell in the best armour, and could pay to have it upgraded.</summary>
    public string Upgrade = "";

    public Button Armour;
    public Text ArmourName;

    /// <summary>Before he pays for it.</summary>
    public SceneObject Question;
    public Text QuestionTitle, QuestionText;

    static GManager Hub => GManager.instance;
    static BWK_Store? Store => StoreHint.Find("Armors");

    protected override void OnEnabled()
    {
        if (GManager.Current is not { HasPlayer: true }) return;       // a gallery shows the screen alone
        var armour = Hub._playerManager.IsDead && !Hub.charMenuButton.isLocked ? Store?.BetterWithinReach : null;
        if (armour?.StatValues[0].currentValue <= Hub._playerManager.armor) armour = null;         // he may be lent a better one
        if (armour != null) ArmourName.Value = $"{(armour.bought ? "Put on" : "Buy")} better armor: <color=amber>{armour.Called}</color>";
        Show(Hub._playerManager.IsDead && Store?.BestCanBeUpgraded == true ? Upgrade : Hints.Find(hint => hint.Reason == Reason.Value)?.Text, armour != null);
    }

    void Show(string? words, bool armour)
    {
        Armour.Object.Active = armour;
        Words.Object.Active = !armour && words != null;
        Words.Value = words ?? "";
    }

    public void TakeArmour()
    {
        if (Store is not { BetterWithinReach: { } armour } store) return;
        if (armour.bought)
        {
            store.EquipProductFromOutside(armour.name);
            Show("You wear it now.", armour: false);
            return;
        }
        QuestionTitle.Value = $"Buy {armour.Called} armor?";
        var gold = armour.secondaryBuyCurrencies.Sum(price => price.currentPrice);
        QuestionText.Value = $"It costs {Sum(armour.Price, gold)}.\nYou have {Sum(Hub._moneyController.Money.Value, gold == 0 ? 0 : Hub._moneyController.Gold.Value)}.";
        Question.Active = true;
    }

    static string Sum(int money, int gold) => $"${money}" + (gold == 0 ? "" : $" and {gold} gold");

    /// <summary>It is on at once, so nothing is given up for it.</summary>
    public void BuyArmour()
    {
        if (Store is not { BetterWithinReach: { bought: false } armour } store) return;
        store.TryBuyProduct(store.storeData.IndexOf(armour));
        Show("You wear it now.", armour: false);
    }
}

public sealed class LossHint
{
    public string Reason = "", Text = "";
}
