namespace Brindle.Game;

// What levels pay, and the bar that shows it.
public sealed partial class GManager
{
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

    internal bool HasTicketsToShow => _TicketUI && _moneyController.Ticket.Value > 0;

    /// <summary>The main story pays as the reward screen says, other chapters as the catalogue says.</summary>
    public void CalculateChapterRewardsModifiers()
    {
        var story = currentChapterType is ChapterTypeNames.Normal or ChapterTypeNames.Tutorail;
        var bonus = story ? null : CurrentBonusType;
        pvpChapterType = currentChapterType == ChapterTypeNames.PVP;
        chapterMultipliar = bonus?.EOLMultipliar ?? 1;
        bonusLevelExtraMoney = bonus?.extraMoney ?? 0;
        goldBardReward = story ? _EolScreenController.defaultGoldBardReward : bonus?.goldReward ?? 0;
        _EolScreenController.SetChapterRewardsModifiers(chapterMultipliar, bonusLevelExtraMoney, pvpChapterType, goldBardReward);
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
