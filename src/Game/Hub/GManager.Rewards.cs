namespace Brindle.Game;

// What levels pay, and the bar that shows it.
public sealed partial class GManager
{
    const string WonKey = "Operation won: ";

    static readonly int[] coinsWorthTelling = [100000, 50000, 35000, 25000, 15000, 10000];
    static readonly int[] goldWorthTelling = [500, 350, 250, 150, 100, 50];

    /// <summary>The parts of the currency bar that are used at all.</summary>
    public bool _StarUI, _GoldBardUI, _TicketUI;

    /// <summary>A video for more money on checkpoint screens: always, or when health is full.</summary>
    public bool CheckpointExtraRewardsOffer, CheckpointExtraRewardsOfferIfHealthFull;

    // ---- What the current chapter changes about rewards
    public float chapterMultipliar { get; private set; } = 1;
    public int bonusLevelExtraMoney { get; private set; }
    public bool pvpChapterType { get; private set; }
    public int goldBardReward { get; private set; }

    public void ShowHideCurrencyUI(bool value)
    {
        _uiManager.CoinGroupRoot.Active = value;
        _uiManager.StarGroupRoot.Active = value && _StarUI;
        _uiManager.GoldBarGroupRoot.Active = value && _GoldBardUI;
        _uiManager.TicketGroupRoot.Active = value && HasTicketsToShow;
    }

    // Phones whose whole upper edge can be seen.
    static readonly string[] withoutNotch = "1,1 1,2 2,1 3,1 3,2 3,3 4,1 5,1 5,2 5,3 5,4 6,1 6,2 7,2 7,1 8,1 8,2 8,4 9,1 9,3 9,2 9,4 10,1 10,4 10,2 10,5".Split(' ');

    /// <summary>Moves the currencies out of the way of a phone's notch.</summary>
    public void CheckIfOlderThanIPhoneX()
    {
        const string phone = "iPhone";
        if (!App.DeviceModel.Contains(phone)) return;
        Log.Say("device model " + App.DeviceModel);
        if (Array.Exists(withoutNotch, number => App.DeviceModel.Contains(phone + number))) return;
        _uiManager.AllCurrenciesRoot.Get<Place>()!.At = _uiManager.neweriPhoneModelCurrencyRootLocation.Get<Place>()!.At;
    }

    internal bool HasTicketsToShow => _TicketUI && _moneyController.Ticket.Value > 0;

    /// <summary>The main story pays as the reward screen says, other chapters as the catalogue says.</summary>
    public void CalculateChapterRewardsModifiers()
    {
        var story = currentChapterType is ChapterTypeNames.Normal or ChapterTypeNames.Tutorail;
        var bonus = story ? null : CurrentBonusType;
        pvpChapterType = currentChapterType == ChapterTypeNames.PVP;
        (chapterMultipliar, bonusLevelExtraMoney, goldBardReward) = bonus == null ? (1, 0, 0) : PayOf(bonus, PaysLess);
        if (story) goldBardReward = _EolScreenController.defaultGoldBardReward;
        _EolScreenController.SetChapterRewardsModifiers(chapterMultipliar, bonusLevelExtraMoney, pvpChapterType, goldBardReward);
    }

    internal const string LessPay = "<color=teal>Won. Pays a third now</color>";

    internal static (float Multiplier, int Money, int Gold) PayOf(BonusChapterType type, bool less)
    {
        var part = less ? 3 : 1;
        return (type.EOLMultipliar * type.Share / part, type.extraMoney / part, type.goldReward / part);
    }

    bool PaysLess => OperationChosen && PaysLessAgain(CurrentBonusType, SC_CurrentLevelName);
    internal static bool PaysLessAgain(BonusChapterType? type, string operation) => type is { PaysLessAgain: true } && Preferences.Has(WonKey + operation);

    /// <summary>After its rewards were counted.</summary>
    void RememberOperation()
    {
        if (currentChapterType == ChapterTypeNames.SpecialOps) Preferences.SetInt(WonKey + SC_CurrentLevelName, 1);
    }

    /// <summary>Reports how rich the player is, in steps.</summary>
    public void SendCurrentCurrencyAnalytics(int money, int gold)
    {
        Tell("money", money, coinsWorthTelling);
        Tell("gold", gold, goldWorthTelling);

        void Tell(string currency, int amount, int[] steps)
        {
            var reached = Array.Find(steps, step => amount >= step);
            if (reached > 0) analyticsBridge.SendCustomEventDictionary("available_currency", new()
            {
                ["currency_type"] = currency,
                ["currency_amount"] = $"{reached}+",
                ["level_index"] = currentLevelIndexString,
            });
        }
    }
}
